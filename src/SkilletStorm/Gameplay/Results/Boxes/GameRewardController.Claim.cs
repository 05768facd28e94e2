/*
 * Takes the box from the press on the claim button to its end. OnClaimDone clears the decoration
 * and calls ClosePopup, which brings up the top bar; then PlayFlyAnimation sends copies of the
 * tiles to their counters. When the last copy has landed, or at once if nothing flies, Finish
 * credits what is still owed, and End destroys the box and calls OnTaken.
 */
using System.Collections;
using QX.Tools;

namespace SkilletStorm;

// The player takes the rewards, and they fly to the top bar.
public sealed partial class GameRewardController
{
    const float BarWaits = 0.5f, NextIcon = 0.01f, EndsAfter = 0.6f;
    const string BuyHeart = "Prefabs/UI/Map/UIBuyHeart";

    [FromTemplate] RewardItem itemFlyTopBar = null!;
    [FromTemplate] Node header = null!;

    protected override void OnEnabled() => btnClaim.Clicked.Add(OnClaimDone);

    protected override void OnDisabled() => btnClaim.Clicked.Remove(OnClaimDone);

    public void OnClaimDone()
    {
        // IsClaim is not reset, so a second press does not send the rewards off again.
        if (IsClaim) return;
        IsClaim = true;
        AudioManager.Instance?.PlaySoundBtn();
        if (titleRoot.Active) titleRoot.Get<Motions>()!.Play("Close");
        welcomeBackRoot.Active = subTitleRoot.Active = imgLuckyBox.Active = false;
        HideParticles();
        Tween.Delay(BarWaits, () => fadeImage.FadeTo(fadeOffDuration, 0).Finally(() => fadeImage.Node.Active = false)).For(this);
        blurImage.Active = false;
        if (IsEvent) eventBox.Dim();
        else rays.GetOrAdd<Group>().FadeTo(BarWaits, 0);
        if (gift.Type is BoxType.GiftBox or BoxType.DeliveryOffer) giftBox.Close();
        ClosePopup();
    }

    public void ClosePopup()
    {
        btnClaim.Node.Active = false;
        HideParticles();
        Tween.Delay(BarWaits, () =>
        {
            if (UITopbarManager.IsInstanced)
            {
                // ShowTopBar noted barOrder and then put the bar back to its earlier order; now it
                // rises.
                UITopbarManager.Instance.SetLayerTopbarMap(barOrder);
                UITopbarManager.Instance.ShowTopBarMapRunAnimMove(PlayFlyAnimation);
            }
            else PlayFlyAnimation();
        }).For(this).InRealTime();
    }

    void HideParticles()
    {
        foreach (var particles in particleSystemRenderers) particles.Node.Active = false;
    }

    void PlayFlyAnimation()
    {
        // The top bar may call back when the box is already gone.
        if (!this.IsAlive()) return;
        onFlyStart?.Invoke();
        // The grid stops arranging, so that the other tiles keep their places while SendIcon hides
        // them one by one.
        groupReward.Enabled = false;
        header.Active = false;
        AudioManager.Instance?.PlayMusicNormal(TypeAudio.Sound_Fly_Item);
        // Restaurants, decorations and full upgrades do not fly. A star or key that came with one
        // does, since AddExtra gave it an item with its own type.
        var flying = listRewardItems.FindAll(tile =>
            (REWARD_TYPE)tile.Item!.type is not (REWARD_TYPE.RESTAURANT or REWARD_TYPE.DECORATE or REWARD_TYPE.UPGRADE_FULL_ITEM));
        if (flying.Count == 0) Finish();
        else Run(SendIcons(flying));
    }

    IEnumerator SendIcons(List<RewardItem> flying)
    {
        // Counted before the first icon leaves, because one may land while others still wait for
        // their turn.
        var onTheirWay = flying.Count;
        foreach (var tile in flying)
        {
            SendIcon(tile, () =>
            {
                if (--onTheirWay == 0) Finish();
            });
            yield return Wait.Seconds(NextIcon);
        }
        groupReward.Node.Active = false;
    }

    void SendIcon(RewardItem tile, Action onLanded)
    {
        var copy = itemFlyTopBar.Node.Copy(itemFlyTopBar.Node.Parent);
        copy.Active = true;
        copy.WorldPosition = tile.Node.WorldPosition;
        var icon = copy.Get<RewardItem>()!;
        // The copy starts at the size the tile has in its scaled group: a tile at 1 in a group at
        // 1.45 gives 1.45, and the flight shrinks it to half, 0.725.
        var scale = tile.Node.LocalScale.X * groupReward.Node.LocalScale.X;
        if (tile.Icon is { } sprite) icon.SetDataItem(tile.Item!, scale, tile.type, tile.quantity, tile.QuantityText, sprite);
        else icon.SetDataItem(tile.Item!, scale, tile.type, tile.quantity, tile.QuantityText);
        if (tile.Icon is { } shown) icon.SetImage(shown, 1);
        icon.SetupLayer();
        icon.HideImgQtyAndText();
        if (!hideQuantityAndText) icon.ShowQuantity();
        tile.Node.Active = false;

        var counter = EffectManager.Instance.GetFlyEndPos(tile.type);
        var setup = new RouteSetup(tile.Node.WorldPosition.Flat(), counter.Now.Flat(), new(scale, 0, 0, Ease.Linear),
            new(scale * 0.5f, 0.5f, 0, Ease.InQuad), tile.type) { Counter = counter };
        if (tile.type == REWARD_TYPE.NODELIVERY && UIUpgrade.Instance.IsAlive()) icon.PlayFlyToNodelivery(setup, onLanded, false);
        else icon.PlayFlyToTopBar(setup, onLanded, false);
    }

    void Finish()
    {
        // Does nothing for a box that its opener has paid, as Hold then noted no debt.
        CreditPending();
        DataManagerEvent.RaiseCurrencyEvents(DATA_CURRENCY.GEMS, 0);
        Tween.Delay(EndsAfter, End).For(this).InRealTime();
    }

    void End()
    {
        if (UITopbarManager.IsInstanced) UITopbarManager.Instance.UpdateTopBarState();
        Node.Active = false;
        Node.Destroy();
        gift.OnTaken?.Invoke();
        // Checked after OnTaken, which may open another popup or box: the map comes back only if
        // none is active.
        if (WorldMapUIController.Instance is { IsHideCanvas: true } map && PopupManager.Instance.IsNoActivePopup() && !UIUtils.AnyGiftBoxActive())
            map.ShowCanvas(null);
        if (GameUtils.InSceneGamePlay() && PopupManager.Instance.IsActivePopup(BuyHeart) && HeartController.CheckHasTimeInfinity())
            PopupManager.Instance.GetActiveUIPopup(BuyHeart)!.OnHide();
    }
}
