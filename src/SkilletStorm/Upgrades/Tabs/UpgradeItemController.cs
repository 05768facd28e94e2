/*
 * Draws one upgrade as a card with picture, stars, price and marks, and reports its selection to
 * the controller. Init binds the card to an item and calls Refresh, which works out Step; the
 * drawing, Order and the recommended mark all follow from that Step. Refresh must therefore run
 * again after a purchase or delivery, before others read the card. Init also plays the unlocking
 * animation, once for each item.
 */
namespace SkilletStorm;

/// <summary>An item in a tab.</summary>
public sealed class UpgradeItemController : Component
{
    const string Unlocking = "open";
    const float FullAnimSeconds = 1.2f;

    [FromTemplate] Image imgItem = null!;
    [FromTemplate] Node imgLock = null!, imgFull = null!, imgRecommend = null!, starRoot = null!;
    [FromTemplate] List<Image> imgStars = [];
    [FromTemplate] CostItem costCoin = null!, costGem = null!, costCoins = null!, costGems = null!;
    [FromTemplate] Node priceBar = null!;
    [FromTemplate] UpgradeEffectController upgradeFullAnim = null!;
    [FromTemplate] Skeleton animationUnlock = null!;
    [FromTemplate] Sprite spriteBoxLock = null!, spriteStarFull = null!, spriteStarEmpty = null!;
    UpgradeController controller = null!;
    Tween? blink;

    public int ItemId { get; private set; }
    public UpgradeStep Step { get; private set; }
    public bool IsRecommended { get; private set; }

    /// <summary>Its place among what can be bought or is on its way; 0 for anything else.</summary>
    public int Order => Step.State switch { UPGRADE_STATE.AVAILABLE => Step.Next.recommend, UPGRADE_STATE.COUNT_DOWN => Step.Current.recommend, _ => 0 };

    public void Init(int itemId, UpgradeController screen)
    {
        (ItemId, controller) = (itemId, screen);
        // Adds a handler without clearing, so a card is meant to get one Init.
        Node.Get<Button>()?.Clicked.Add(() => OnSelectItem(true, true));
        var upgrades = GameUtils.GetDataRest(screen.mapId).dataUpgrade;
        Refresh();
        var record = upgrades.GetUpgradeData(itemId);
        if (screen.upgradeArgs.upgradeCfg is { } config) priceBar.ExtraSize = priceBar.ExtraSize with { X = config.priceBarSize };
        // Unlocking plays for a visible item that can be bought and has eff 0. Any other card goes
        // straight to the effect for a full pack, if the arguments ask for it.
        if (Step.State != UPGRADE_STATE.AVAILABLE || record.eff != 0 || !Node.ActiveInScene)
        {
            if (screen.upgradeArgs.playFullEffect) PlayFullAnim();
            return;
        }
        // Saved before the animation starts, so that it does not play again if the screen closes
        // halfway.
        record.eff = 1;
        upgrades.SetData(record);
        imgItem.Node.Active = false;
        animationUnlock.Node.Active = true;
        AudioManager.Instance.PlayMusicNormal(TypeAudio.Sound_Upgrade_Unbox);
        animationUnlock.Play(Unlocking, false).Completed += _ =>
        {
            Afterimage.Of(animationUnlock.Node).Vanish(UpgradeDeliverController.BoxFades);
            // Shows the picture and hides the box in one step; the assignment inside yields true.
            animationUnlock.Node.Active = !(imgItem.Node.Active = true);
        };
    }

    /// <summary>A pack has brought all its upgrades at once.</summary>
    public void PlayFullAnim()
    {
        // Sorted one above the screen's own order.
        upgradeFullAnim.Init(controller.orderInLayer + 1);
        upgradeFullAnim.Node.Active = true;
        Bounce(0.3f, 1.1f);
        Schedule(HideFullAnim, FullAnimSeconds);
    }

    /// <summary>
    /// Sets the scale back to one as well, whatever the bounce has left.
    /// </summary>
    public void HideFullAnim() => (upgradeFullAnim.Node.Active, imgItem.Node.LocalScale) = (false, Vector3.One);

    /// <summary>Shows what the player has of it now.</summary>
    public void Refresh()
    {
        Step = UpgradeUtils.GetStep(controller.mapId, controller.upgradeData, ItemId);
        // The level limit of the restaurant overrides the stored state, so an item whose unlockAt
        // is above it is shown and treated as locked.
        if (Step.State == UPGRADE_STATE.AVAILABLE && controller.levelCanPlayInRes < Step.Current.unlockAt) Step = Step with { State = UPGRADE_STATE.LOCK };
        var (state, isOnItsWay) = (Step.State, Step.State == UPGRADE_STATE.COUNT_DOWN);
        var isLocked = state == UPGRADE_STATE.LOCK;
        // Until the delivery ends the card keeps the picture of the level before.
        imgItem.Sprite = isLocked ? spriteBoxLock : controller.GetSprite((isOnItsWay ? Step.Previous : Step.Current).image);
        imgLock.Active = isLocked;
        imgFull.Active = state == UPGRADE_STATE.FULL;
        starRoot.Active = !isLocked;
        // On its way, Current is the level that was ordered, so its price is shown and not that of
        // the level after it.
        var priced = isOnItsWay ? Step.Current : Step.Next;
        CostItem.ShowPrice(costCoin, costGem, costCoins, costGems, isLocked || state == UPGRADE_STATE.FULL ? null : priced.Price);
        ShowStars(isOnItsWay);
    }

    void ShowStars(bool isOnItsWay)
    {
        blink?.Kill();
        // Current already counts the level on its way. With level 3 coming, reached is 2: two
        // stars are full and the third blinks.
        var reached = Step.Current.level - (isOnItsWay ? 1 : 0);
        // Alpha is set back to 1 because a stopped blink can leave a star partly faded.
        for (var index = 0; index < imgStars.Count; index++)
            (imgStars[index].Node.Active, imgStars[index].Sprite, imgStars[index].Alpha) =
                (index < Step.Levels, index < reached ? spriteStarFull : spriteStarEmpty, 1);
        // Past the end of the list there is no star to blink.
        if (!isOnItsWay || imgStars.ElementAtOrDefault(reached) is not { } next) return;
        next.Sprite = spriteStarFull;
        // Loops without end until the next ShowStars kills it.
        blink = next.FadeTo(0.9f, 0.3f).Loop(-1, true).InRealTime();
    }

    public void SetRecommend(bool active)
    {
        // The mark needs both the request and a state in which the item can be bought, so a
        // recommended item that is locked does not get it.
        IsRecommended = active && Step.State is UPGRADE_STATE.AVAILABLE;
        imgRecommend.Active = IsRecommended;
    }

    public void OnSelectItem(bool playAnimation, bool playSound)
    {
        controller.OnSelectItem(this);
        if (playSound) AudioManager.Instance.PlayMusicNormal(TypeAudio.Sound_Upgrade_Item_Click);
        if (playAnimation) Bounce(0.25f, 0.92f);
    }

    void Bounce(float seconds, float scale)
    {
        var item = imgItem.Node;
        // A quick second press would otherwise leave two sequences changing the scale.
        Tween.KillAll(item);
        new Sequence().Then(item.ScaleTo(seconds, scale).Eased(Ease.OutBack)).Then(item.ScaleTo(seconds, 1)).For(item).InRealTime();
    }
}
