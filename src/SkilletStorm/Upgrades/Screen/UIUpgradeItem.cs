/*
 * Draws an upgrade card in one of four states: locked, for sale, on its way or full. Init stores
 * the three rows, the top level and the state, and fills in name, picture, price and stars;
 * UpdateUI then picks the root that fits the state and redraws the rest. The controller field must
 * be set before either, since pictures and the restaurant's id come from it. Tags set by the
 * screen change the colours and badges through UpdateTagUi. Buying, delivery and effects work on
 * the same rows and state.
 */
namespace SkilletStorm;

/// <summary>A card of the upgrade screen: an item, what its next level changes, and what that costs.</summary>
public sealed partial class UIUpgradeItem : Component
{
    const string TEXT_COLOR_NORMAL = "3E2C7A", TEXT_COLOR_REQUIRED = "a83a05", LINE_COLOR_BUY = "96390F", LINE_COLOR_GREY = "655E78";

    [NonSerialized] public UIUpgrade controller = null!;

    /// <summary>The rows of the level before, of the player's level, and of the next, which can be bought. At the ends they are the same.</summary>
    [NonSerialized] public UpgradeData prevItemData = new(), currentItemData = new(), upgradeData = new();
    [NonSerialized] public UPGRADE_STATE currentItemState = UPGRADE_STATE.AVAILABLE;
    [NonSerialized] public ITEM_TAG itemTag, itemTagForTracking;
    /// <summary>
    /// It is a count in spite of its name: with 3, the stars at 0, 1 and 2 are shown.
    /// </summary>
    int indexMaxUpgrade;

    public Image imgItem = null!;
    [FromTemplate] Image imgItemType = null!;
    [FromTemplate] Label txtItemName = null!, txtLock = null!, txtDeliveryTime = null!;
    [FromTemplate] Group imgRequired = null!, imgRecommend = null!;
    [FromTemplate] Node availableRoot = null!, fullRoot = null!, lockRoot = null!, deliveryRoot = null!, starRoot = null!, deliveryTimeRoot = null!;
    [FromTemplate] CostItem costCoin = null!, costGem = null!, costCoins = null!, costGems = null!;
    [FromTemplate] List<Image> imgCoins = [], stars = [], starsGrey = [];
    [FromTemplate] List<UpgradeProgressController> upgradeProperties = [], upgradePropertiesFull = [];
    [FromTemplate] List<Label> textsChangeColorRequired = [];
    [FromTemplate] Sprite spriteImgBg = null!, spriteImgBgRequired = null!, spritePropertyBg = null!, spritePropertyBgRequired = null!,
        spriteItemMachine = null!, spriteItemMachineRequired = null!, spriteItemIngredient = null!, spriteItemIngredientRequired = null!, spriteStar = null!,
        spriteStarGrey = null!, spriteStarGreyRequired = null!, spriteBoxLock = null!, spriteBtnBuy = null!, spriteBtnGrey = null!;

    /// <summary>The card's place in the recommended order.</summary>
    public int recommendOrder => currentItemState == UPGRADE_STATE.COUNT_DOWN ? currentItemData.recommend : upgradeData.recommend;

    int RestId => controller.mapId;
    bool IsRequired => itemTag is ITEM_TAG.REQUIRED or ITEM_TAG.REQUIRED_CHANGE_COLOR_ONLY;

    /// <summary>
    /// The fields are assigned before anything is drawn, because InitStars and the ad buttons read
    /// them rather than the parameters. Which root is visible remains UpdateUI's work.
    /// </summary>
    public void Init(UpgradeData previous, UpgradeData current, UpgradeData next, string? prefix, int topLevel, UPGRADE_STATE state)
    {
        (prevItemData, currentItemData, upgradeData, indexMaxUpgrade, currentItemState) = (previous, current, next, topLevel, state);
        imgItem.Sprite = controller.LoadItemImg(current.image);
        txtItemName.SetTextI18n(UpgradeUtils.NameKey(prefix, RestId, current.id));
        imgItemType.Sprite = current.tab == UpgradeTab.Machine ? spriteItemMachine : spriteItemIngredient;
        imgItemType.UseSpriteSize();
        InitCost(next);
        InitStars();
        UpdateProgress(current, next, upgradeProperties, state == UPGRADE_STATE.FULL);
        CheckUpdateBtnSpeedUpAds();
    }

    /// <summary>
    /// The sprite comes through a callback, so the icons change when it has been loaded.
    /// </summary>
    public void SetIconCoins() => ResourceManager.LoadSpriteFromCommonAtlas("coin", coin =>
    {
        foreach (var icon in imgCoins) icon.Sprite = coin;
    });

    // Looks

    public void UpdateUI(bool playAnimation, Action? onShown = null)
    {
        // A countdown left from the former state would go on drawing over the new one.
        // ShowDelivering starts it again if it is needed.
        StopDeliveryTimer();
        switch (currentItemState)
        {
            case UPGRADE_STATE.LOCK:
                ShowLocked(true);
                break;
            // This is the one case that runs onShown, and only once the box has opened. In the
            // other states, or without animation, it is not called.
            case UPGRADE_STATE.AVAILABLE when playAnimation:
                // Without the box this hides all four roots and the item picture, so that nothing
                // shows behind the opening box until ShowAvailable.
                ShowLocked(false);
                PlayUnlock(() =>
                {
                    ShowAvailable();
                    onShown?.Invoke();
                });
                break;
            case UPGRADE_STATE.COUNT_DOWN:
                ShowDelivering();
                break;
            case UPGRADE_STATE.FULL:
                ShowFull();
                break;
            default:
                ShowAvailable();
                break;
        }
    }

    /// <summary>
    /// Null hides all four, since none of them equals it.
    /// </summary>
    void ShowRoot(Node? shown)
    {
        foreach (var root in new[] { availableRoot, fullRoot, lockRoot, deliveryRoot }) root.Active = root == shown;
    }

    void ShowItem(UpgradeData row)
    {
        imgItem.Node.Active = true;
        imgItem.Sprite = controller.LoadItemImg(row.image);
        imgItem.KeepAspect = true;
        imgItem.Node.ExtraSize = new(row.iconWidth, row.iconHeight);
        imgItem.Node.LocalPosition = new(row.iconPosX, row.iconPosY + 4, 0);
        // ShowLocked moves the picture 14 to the left for the box; this brings it back to the
        // middle and keeps the height set above.
        imgItem.Node.AnchorOffset = new(0, imgItem.Node.AnchorOffset.Y);
    }

    void ShowLocked(bool hasBox)
    {
        imgItem.Node.Active = hasBox;
        imgItem.Sprite = spriteBoxLock;
        imgItem.Node.ExtraSize = new(190, 190);
        imgItem.Node.AnchorOffset = new(-14, imgItem.Node.AnchorOffset.Y);
        InitCost(null);
        StopStar();
        starRoot.Active = true;
        // A locked card shows as many stars as the item has levels to reach, all grey.
        for (var index = 0; index < stars.Count; index++) ShowStar(index, index < indexMaxUpgrade, spriteStarGrey);
        ShowRoot(hasBox ? lockRoot : null);
        // An unlockAt of 0 is raised to 1 before the level is worked out.
        txtLock.SetTextI18n("Upgrade/Unlock_at",
            new Dictionary<string, string> { ["LEVEL"] = DataUtils.Key(APILevelSupport.CalculateLevelNewLogic(RestId, Math.Max(upgradeData.unlockAt, 1))) });
        ShowPlain();
    }

    void ShowAvailable()
    {
        ShowItem(currentItemData);
        InitCost(upgradeData);
        StopStar();
        starRoot.Active = true;
        InitStars();
        ShowRoot(availableRoot);
        ShowPayable();
        ShowDelivery();
        UpdateTagUi();
    }

    void ShowDelivering()
    {
        // The level on its way already counts as current, so the card shows the picture of the
        // level before it and the price of the current row.
        ShowItem(prevItemData);
        InitCost(currentItemData);
        starRoot.Active = true;
        InitStars();
        ShowRoot(deliveryRoot);
        StartDeliveryTimer();
        UpdateTagUi();
    }

    void ShowFull()
    {
        ShowItem(currentItemData);
        InitCost(null);
        StopStar();
        starRoot.Active = true;
        InitStars();
        ShowRoot(fullRoot);
        UpdateProgress(currentItemData, upgradeData, upgradePropertiesFull, true);
        ShowPlain();
    }

    /// <summary>
    /// Locked and full cards look plain whatever their tag. The tag itself is kept, so the flags
    /// are passed as false here instead of being read from IsRequired.
    /// </summary>
    void ShowPlain()
    {
        SetRequired(false, false);
        SetRecommend(false, false);
        ShowColours(false);
    }

    /// <summary>The button greys while the player cannot pay. It still answers.</summary>
    public void ShowPayable()
    {
        var canPay = UpgradeUtils.CanPay(RestId, upgradeData);
        btnUpgrade.Node.Get<Image>()!.Sprite = canPay ? spriteBtnBuy : spriteBtnGrey;
        List<Shadow> lines = [];
        btnUpgrade.Node.AllBelow(lines, true);
        foreach (var line in lines) line.Color = Color.FromHex(canPay ? LINE_COLOR_BUY : LINE_COLOR_GREY);
    }

    public void ShowDelivery()
    {
        // On a full card upgradeData is the same row as the current one, so its waiting time would
        // announce a delivery that cannot be bought. The state rules that out.
        var isDelivered = upgradeData.waittingTime > 0 && currentItemState != UPGRADE_STATE.FULL && !UpgradeManager.HasNoDelivery(RestId);
        deliveryTimeRoot.Active = isDelivered;
        if (isDelivered) txtDeliveryTime.SetTextI18n("Upgrade/deliver_in",
            new Dictionary<string, string> { ["NUM"] = GameUtils.GetTimeStringMapBtn(upgradeData.waittingTime) });
    }

    public void HideDelivery() => deliveryTimeRoot.Active = false;

    /// <summary>
    /// Locked and full cards pass null, which reaches ShowPrice as a null price.
    /// </summary>
    public void InitCost(UpgradeData? priced) => CostItem.ShowPrice(costCoin, costGem, costCoins, costGems, priced?.Price);

    // Stars

    public void InitStars()
    {
        var isOnItsWay = currentItemState == UPGRADE_STATE.COUNT_DOWN;
        // A level on its way is not reached yet. With level 3 coming and 5 at most, reached is 2:
        // stars 0 and 1 are lit, 2 blinks, and 3 and 4 stay grey.
        var reached = currentItemData.level - (isOnItsWay ? 1 : 0);
        for (var index = 0; index < stars.Count; index++)
            ShowStar(index, index < indexMaxUpgrade, index < reached ? spriteStar : IsRequired ? spriteStarGreyRequired : spriteStarGrey);
        // The former blink has to end before a new one starts, or two tweens would work on the
        // stars.
        StopStar();
        // An index outside the list gives null here, so nothing blinks.
        if (!isOnItsWay || stars.ElementAtOrDefault(reached) is not { } next) return;
        next.Sprite = spriteStar;
        // The grey star stays visible while the lit one above the same place fades out and in.
        starsGrey[reached].Node.Active = true;
        blink = next.FadeTo(0.6f, 0).Loop(-1, true).InRealTime();
    }

    /// <summary>
    /// Both lists are read with the same index, so starsGrey must be at least as long as stars.
    /// </summary>
    void ShowStar(int index, bool isShown, Sprite? sprite)
    {
        (stars[index].Node.Active, stars[index].Sprite, stars[index].Alpha) = (isShown, sprite, 1);
        starsGrey[index].Node.Active = false;
    }

    Tween? blink;

    void StopStar()
    {
        blink?.Kill();
        // A killed blink leaves its star half faded, so full opacity is restored.
        foreach (var star in stars) star.Alpha = 1;
    }

    // What the next level changes

    public static List<UPGRADE_PROPERTY> GetUpgradeProperty(UpgradeData current, UpgradeData next, bool isFull)
    {
        // Normally a property is listed when the two rows differ: cook time 5 to 4, capacity 2 to
        // 2 and price 10 to 12 give COOK_TIME and FOOD_PRICE. At the top the rows are the same and
        // a comparison would find nothing, so isFull lists what the item has.
        List<UPGRADE_PROPERTY> changed = [];
        if (isFull ? next.cookTime > 0 : next.cookTime != current.cookTime) changed.Add(UPGRADE_PROPERTY.COOK_TIME);
        // A single place is nothing that an upgrade has brought.
        if (isFull ? next.capacity > 1 : next.capacity != current.capacity) changed.Add(UPGRADE_PROPERTY.SLOT_COUNT);
        if (isFull ? next.foodPrice > 0 : next.foodPrice != current.foodPrice) changed.Add(UPGRADE_PROPERTY.FOOD_PRICE);
        return changed;
    }

    /// <summary>Shows the rows that change. Without a level to begin with, none.</summary>
    public static void UpdateProgress(UpgradeData? current, UpgradeData? next, List<UpgradeProgressController> rows, bool isFull)
    {
        var changed = current == null || next == null ? [] : GetUpgradeProperty(current, next, isFull);
        foreach (var row in rows)
        {
            row.Node.Active = changed.Contains(row.upgradeProperty);
            // If either level is null, changed is empty and no row is active, so neither is null
            // here.
            if (row.Node.Active) row.Init(current!, next!, row.upgradeProperty);
        }
    }

    // Attention

    public void SetItemTag(ITEM_TAG tag) => itemTag = tag;

    /// <summary>
    /// SetItemTag only stores the tag; this makes it visible. The grey of the stars also depends on
    /// the tag, but it changes only when InitStars runs again.
    /// </summary>
    public void UpdateTagUi()
    {
        SetRequired(IsRequired, false);
        if (imgRequired.Node.Get<Motions>() is { } ringing)
            if (itemTag == ITEM_TAG.REQUIRED) ringing.Play("Next"); // the one to buy first
            else ringing.Stop();
        SetRecommend(itemTag == ITEM_TAG.RECOMMENDED, false);
        ShowColours(IsRequired);
    }

    void ShowColours(bool isRequired)
    {
        Node.Get<Image>()!.Sprite = isRequired ? spriteImgBgRequired : spriteImgBg;
        imgItemType.Sprite = currentItemData.tab == UpgradeTab.Machine
            ? isRequired ? spriteItemMachineRequired : spriteItemMachine
            : isRequired ? spriteItemIngredientRequired : spriteItemIngredient;
        foreach (var text in textsChangeColorRequired) text.Color = Color.FromHex(isRequired ? TEXT_COLOR_REQUIRED : TEXT_COLOR_NORMAL);
        foreach (var row in upgradeProperties)
            if (isRequired) row.ShowUiRequired(spritePropertyBgRequired);
            else row.ShowUiNormal(spritePropertyBg);
    }

    public void SetRequired(bool isShown, bool animate, Action? onDone = null) => ShowBadge(imgRequired, isShown, animate, onDone);
    public void SetRecommend(bool isShown, bool animate, Action? onDone = null) => ShowBadge(imgRecommend, isShown, animate, onDone);

    static void ShowBadge(Group badge, bool isShown, bool animate, Action? onDone)
    {
        var node = badge.Node;
        // A badge that is already up does not come in a second time, and onDone is not called
        // then.
        if (animate && isShown && node.Active) return;
        // The fade works on the group and the scaling on the node, so both are stopped before the
        // badge is put back to its normal look.
        Tween.KillAll(badge);
        Tween.KillAll(node);
        (badge.Alpha, node.LocalScale) = (1, Vector3.One);
        if (!animate)
        {
            node.Active = isShown;
            onDone?.Invoke();
        }
        else if (isShown)
        {
            node.Active = true;
            (badge.Alpha, node.LocalScale) = (0, new(0.4f, 0.4f, 1));
            new Sequence().Then(node.ScaleTo(0.25f, 1.05f)).Then(node.ScaleTo(0.25f, 1).Eased(Ease.InOutBack)).For(node).InRealTime();
            // The fade takes 0.5 seconds, as long as the two scalings together, so onDone comes
            // when both are through.
            badge.FadeTo(0.5f, 1).InRealTime().Finally(() => onDone?.Invoke());
        }
        else badge.FadeTo(0.5f, 0).InRealTime().OnDone(() => node.Active = false).Finally(() => onDone?.Invoke());
    }
}
