/*
 * Lets the box fly in and brings its rewards out. ShowReward sets the landing place, starts the
 * box that fits the gift's type and darkens the background; the opened box calls back into Reveal
 * or RevealEvent. These send a flying copy from the box to each tile, and the tile pops up when
 * its copy lands. The last tile of the list brings the claim button. The tiles must be arranged
 * beforehand, as the copies fly to their positions.
 */
using System.Collections;
using QX.Tools;

namespace SkilletStorm;

// The box opens and the rewards come out.
public sealed partial class GameRewardController
{
    [FromTemplate] Image fadeImage = null!;
    [FromTemplate] Node blurImage = null!;
    [FromTemplate] GiftBoxReward giftBox = null!;
    [FromTemplate] ChestReward chest = null!;
    [FromTemplate] GiftBoxEventReward eventBox = null!;
    [FromTemplate] Node eventBoxPoint = null!, giftBoxPoint = null!, flyStartPoint = null!, rays = null!, imgLuckyBox = null!, claimPicture = null!;
    [FromTemplate] RewardItem itemFly = null!;
    [FromTemplate] Button btnClaim = null!;
    [FromTemplate] Canvas contentCanvas = null!;
    [FromTemplate] List<Particles> particleSystemRenderers = [];
    [FromTemplate] float delayFlyItemSpawn = 0.02f, flyScaleItem = 1, flyScaleDuration = 0.2f;

    public void ShowReward(List<Route>? routes)
    {
        groupReward.Node.Active = true;
        btnClaim.Node.Active = false;
        giftBox.Node.Active = chest.Node.Active = eventBox.Node.Active = false;
        IReadOnlyList<Route> ways = routes ?? RouteController.Instance.routesGameReward;
        // Comes before StartOpenBox, because BoxFlight takes the target from the shared setup as
        // it finds it.
        LandAt(IsEvent ? eventBoxPoint : giftBoxPoint);
        switch (gift.Type)
        {
            case BoxType.Event:
                eventBox.StartOpenBox(ways, () => Run(RevealEvent()), null, gift.Speed, gift.Variant);
                // PlayFlyAnimation calls this when the rewards leave for the top bar.
                onFlyStart = eventBox.OnPlayAnimationStart;
                Fade(fadeValueEvent);
                break;
            case BoxType.Chest:
                // A chest flies on the shared paths; routes from the caller serve the other boxes.
                chest.StartOpenBox(RouteController.Instance.routesGameReward, RevealWithTitle, null, gift.Speed, gift.Chest);
                Fade(fadeValue);
                break;
            default:
                giftBox.StartOpenBox(ways, RevealWithTitle, null, gift.Speed, gift.Variant);
                Fade(fadeValue);
                break;
        }
    }

    static void LandAt(Node point)
    {
        var setup = RouteController.Instance.RouteGameRewardSetup;
        var target = point.WorldPosition.Flat();
        // Only the target changes, so that the starting point and scale which Start has put into
        // the setup remain.
        if (setup != null) setup.Target = target;
        else RouteController.Instance.RouteGameRewardSetup = new(Vector2.Zero, target, null, null, REWARD_TYPE.NONE);
    }

    void Fade(float alpha)
    {
        fadeImage.Node.Active = true;
        Veil.Come(fadeImage, alpha, fadeOnDuration);
    }

    /// <summary>A tile's own flight may open the box once more, with its usual paths.</summary>
    public void ShowItemReward(Action onShowReward, Action? onComplete)
    {
        giftBox.Node.Active = chest.Node.Active = false;
        var routes = RouteController.Instance.routesGameReward;
        // Kinds other than a chest open as a gift box here, that of an event too.
        if (gift.Type == BoxType.Chest) chest.StartOpenBox(routes, onShowReward, onComplete, -1, ChestType.Normal);
        else giftBox.StartOpenBox(routes, onShowReward, onComplete, -1, GiftBoxType.Type1);
    }

    void RevealWithTitle()
    {
        ShowTitleReward();
        rays.Active = true;
        SetActiveSubTitle();
        Run(Reveal());
    }

    IEnumerator Reveal()
    {
        for (var i = 0; i < listRewardItems.Count; i++)
        {
            // Each pass has its own tile and isLast, as the callback runs when the loop has moved
            // on.
            var tile = listRewardItems[i];
            var isLast = i == listRewardItems.Count - 1;
            FlyOut(tile, () => Pop(tile, isLast));
            // With the default of 0.02 seconds and five tiles, the last one leaves at least 0.08
            // seconds after the first.
            yield return Wait.Seconds(delayFlyItemSpawn);
        }
        // With no tiles there is no last one to bring the button, and the player could not leave
        // the box.
        if (listRewardItems.Count == 0) ShowClaim();
    }

    /// <summary>All at once, as lights that become things where they land.</summary>
    IEnumerator RevealEvent()
    {
        yield return null;
        imgLuckyBox.Active = APIItemMapSupport.isShowingGiftBox;
        SetActiveSubTitle();
        for (var i = 0; i < listRewardItems.Count; i++)
        {
            var tile = listRewardItems[i];
            var isLast = i == listRewardItems.Count - 1;
            // The background stays invisible until the light lands, and then fades in together
            // with the number.
            tile.SetAlphaImgRewardBG(0, false, null);
            FlyOut(tile, () =>
            {
                tile.SetImgIconActive(true);
                onCompletedAnimCallBack?.Invoke();
                tile.OnFadeItemImgGlow(null);
                // A NO_ADS reward has no quantity text, so its number and background stay hidden.
                if (!hideQuantityAndText && (REWARD_TYPE)tile.Item!.type != REWARD_TYPE.NO_ADS)
                {
                    tile.ShowImgQtyAndText();
                    tile.SetAlphaImgRewardBG(1, true, null);
                }
                Pop(tile, isLast);
            });
        }
        if (listRewardItems.Count == 0) ShowClaim();
    }

    /// <summary>
    /// Sends a copy of itemFly, dressed with the tile's data, from the box to the tile. It grows
    /// from nothing to flyScaleItem times the group's scale, 1 * 1.45 = 1.45 for instance, which is
    /// the size at which the tile will stand there.
    /// </summary>
    void FlyOut(RewardItem tile, Action onArrived)
    {
        var copy = itemFly.Node.Copy(itemFly.Node.Parent);
        copy.Active = true;
        var icon = copy.Get<RewardItem>()!;
        icon.SetIsBoxEventItem(IsEvent);
        if (tile.Icon is { } sprite) icon.SetDataItem(tile.Item!, tile.type, tile.quantity, "", sprite);
        else icon.SetDataItem(tile.Item!, tile.type, tile.quantity, "");
        icon.HideImgQtyAndText();
        if (IsEvent) LookLikeLight(icon);
        copy.WorldPosition = flyStartPoint.WorldPosition;
        var setup = new RouteSetup(flyStartPoint.WorldPosition.Flat(), tile.Node.WorldPosition.Flat(), new(0, 0, 0, Ease.Linear),
            new(flyScaleItem * groupReward.Node.LocalScale.X, flyScaleDuration, 0, Ease.OutBack),
            REWARD_TYPE.NONE);
        icon.PlayFlyToItemReward(setup, () =>
        {
            // The tile takes over first, and then the copy goes.
            onArrived();
            copy.Destroy();
        });
    }

    void Pop(RewardItem tile, bool isLast)
    {
        // Starts a quarter too large and settles within 0.2 seconds: with flyScaleItem at 1, from
        // 1.25 to 1.
        tile.Node.LocalScale = new(flyScaleItem * 1.25f, flyScaleItem * 1.25f, 1);
        tile.Node.ScaleTo(0.2f, flyScaleItem).Eased(Ease.OutQuad);
        if (isLast) ShowClaim();
    }

    /// <summary>One button is enough: this one, or that of the event box, which waits until the sparks have settled.</summary>
    void ShowClaim()
    {
        btnClaim.Node.Active = true;
        // When the event box has a hint, the button still takes the press, only without its
        // picture.
        claimPicture.Active = !IsEvent || !eventBox.HasHint;
    }
}
