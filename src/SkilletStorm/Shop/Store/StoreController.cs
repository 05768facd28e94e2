/*
 * Runs the store from opening to closing. OnShow picks the first tab from StoreArgs, and clicks
 * and swipes then lead to OpenStoreTab too, which shows one tab's controller and hides the others.
 * Cards buy through BuyProduct, which leaves the product in buyProductId; the way out reads it to
 * tell a visit with a purchase from one without. Closing goes from OnClickBtnClose through the
 * shrinking cards to Close, where the static flags decide whether the map's popups go on.
 */
namespace SkilletStorm;

/// <summary>The store. There is an instance while it is open.</summary>
public sealed partial class StoreController : UIPopWindows
{
    const float RedDotSeconds = 2, CollectSeconds = 0.6f, NextCardGoes = 0.05f;

    /// <summary>Closing the store starts the map's chain of popups anew.</summary>
    public static bool needCallAutoPopup;

    /// <summary>A popup of an event sent the player here.</summary>
    public static bool openFromEventPopup;

    [FromTemplate] List<StoreBtn> storeBtn = [];
    [FromTemplate] BundleController bundleController = null!;
    [FromTemplate] IAPController iapController = null!;
    [FromTemplate] BoosterController boosterController = null!;
    [FromTemplate] UIHelper uiOfferWallInfor = null!;
    [FromTemplate] Node headerButton = null!, redPointBoost = null!, makePurchaseDisableInter = null!;
    [FromTemplate] Button btnHelp = null!;

    /// <summary>The pack taken last in this visit.</summary>
    string buyProductId = "";
    bool isLeaving;

    /// <summary>
    /// These statics outlive any one store, so they are cleared when the stage stops and do not
    /// reach into the next run.
    /// </summary>
    static StoreController() => StageHost.Stopped += () => (Instance, needCallAutoPopup, openFromEventPopup) = (null, false, false);

    public static StoreController? Instance { get; private set; }

    public STORE_TYPE currentTab { get; private set; } = STORE_TYPE.BUNDLE;

    public POPUP_SHOW_TYPE popupShowType { get; private set; }

    public override float FadeBlur => 0.85f;

    protected override void OnCreated()
    {
        base.OnCreated();
        // A second store gives way before it takes Instance or adds handlers, so the first one
        // stays in charge.
        if (Instance.IsAlive())
        {
            Node.Destroy();
            return;
        }
        Instance = this;
        foreach (var tab in storeBtn)
            tab.Button.Clicked.Add(() =>
            {
                AudioManager.Instance.PlaySoundBtn();
                OpenStoreTab(tab.type);
            });
        btnHelp.Clicked.Add(OnClickBtnHelp);
        btnHelp.Node.Active = AIHelpServiceManager.IsAvailable;
    }

    public override void OnShow()
    {
        base.OnShow();
        if (UITopbarManager.Instance is { } bar)
        {
            if (!bar.TopBarMap.IsAlive()) bar.ShowTopbarMap(0); // the map was not shown yet
            bar.ShowTopBarGem();
        }
        // Without StoreArgs the store opens on the bundles.
        var wishes = args as StoreArgs ?? new(STORE_TYPE.BUNDLE, -1);
        OpenStoreTab(wishes.storeTab, wishes.showAll);
        // Asked again every two seconds, because a booster sale can begin or end while the store
        // is open.
        this.InvokeRepeatingSafe(() => redPointBoost.Active = BoosterSalesManager.IsAvailable(), 0, RedDotSeconds);
    }

    public void OpenStoreTab(STORE_TYPE type, bool showAll = false)
    {
        currentTab = type;
        iapController.Node.Active = type == STORE_TYPE.IAP;
        bundleController.Node.Active = type == STORE_TYPE.BUNDLE;
        boosterController.Node.Active = type == STORE_TYPE.BOOSTER;
        switch (type)
        {
            case STORE_TYPE.IAP: iapController.Open(); break;
            case STORE_TYPE.BUNDLE: bundleController.Open(showAll); break;
            case STORE_TYPE.BOOSTER: boosterController.Open(); break;
        }
        // Any pack ends the ads between levels.
        makePurchaseDisableInter.Active = type == STORE_TYPE.BUNDLE && AdsServiceCommon.HasInterstitials && !GameUtils.IsDisableInterstitial();
        foreach (var tab in storeBtn) tab.Select(tab.type == type);
        GameAnalyticManager.TrackPosition(type switch { STORE_TYPE.IAP => "TA", STORE_TYPE.BUNDLE => "TC", STORE_TYPE.BOOSTER => "TB", _ => "" });
    }

    public void SetPopupShowType(POPUP_SHOW_TYPE type)
    {
        popupShowType = type;
        Track(IN_APP_EVENT.IAP_POPUP_SHOW, "");
    }

    void Track(IN_APP_EVENT name, string product, Dictionary<string, object?>? values = null)
    {
        // A dictionary that is passed in gets the product added in place; without one a new one is
        // made.
        values ??= [];
        values["show_product"] = product;
        GameAnalyticManager.TrackEventIAP(name, IN_APP_POPUP.SHOP, popupShowType, values);
    }

    /// <summary>A swipe to the side turns to the neighbouring tab.</summary>
    public void MoveBySwipeGesture(Vector2 way)
    {
        // A drag must go further sideways than up or down: (-80, 30) turns the tab, (40, -60) and
        // an exact diagonal do not.
        if (MathF.Abs(way.X) <= MathF.Abs(way.Y)) return;
        // A drag to the left goes to the next higher value. From BOOSTER, 2, that gives 3, which
        // is not defined, so the tabs do not wrap around.
        var next = currentTab + (way.X < 0 ? 1 : -1);
        if (Enum.IsDefined(next)) OpenStoreTab(next);
    }

    // Packs.

    /// <summary>Buys a pack of one of the cards.</summary>
    public void BuyProduct(PurchasePack pack, string productId, GameRewards rewards, string changeType, Button button)
    {
        var order = new PackOrder(pack, productId, rewards)
        {
            analytics = new() { ["detail"] = productId, ["change_type"] = changeType, ["location"] = "SHOP" },
            code = pack == PurchasePack.Bundle_Pack ? "BUNDLE" : "IAP", collectSeconds = CollectSeconds, track = what => Track(what, productId),
        };
        // The callback notes the product, which makes the visit count as bought, and hides the
        // node about the ads at once, since the tab is not opened again.
        PurchaseManager.Buy(order, button, () =>
        {
            buyProductId = productId;
            makePurchaseDisableInter.Active = false;
        });
    }

    public void ShowOfferWallInfor() => uiOfferWallInfor.Show();

    public void HideOfferWallInfor() => uiOfferWallInfor.Node.Active = false;

    // Boosters, for the tutorial.

    /// <summary>Buys for the tutorial as if the booster's button was pressed.</summary>
    public void BuyBoostTutorial(BOOST_TYPE type)
    {
        // A booster without a card is passed over silently.
        if (boosterController.Find(type) is not { } card) return;
        card.OnClickBuyBtn();
        if (boosterController.Node.Active) boosterController.UpdateSalesBooster();
    }

    /// <summary>The tutorial shows boosters at their plain prices.</summary>
    public void DisableSaleOffBoosts() => boosterController.ShowSales(false);

    public void EnableSaleOffBoosts() => boosterController.ShowSales(true);

    // The way out.

    /// <summary>A tap beside it is too easily made while one looks around.</summary>
    public override void OnClickBtnOutSide() { }

    public override void OnHideAnimation(Action? onHideDone = null)
    {
        // Hiding may also start without the close button, so the visit is ended here as well.
        Leave();
        if (Instance == this)
        {
            // Cleared when hiding starts rather than on destruction, so code that asks for the
            // store during the animation finds none.
            Instance = null;
            UITopbarManager.Instance?.UpdateTopBarState(); // the gems stay bright until then
        }
        base.OnHideAnimation(onHideDone);
    }

    void Leave()
    {
        // The close button and OnHideAnimation both come here, and the flag lets only the first of
        // them send the close event.
        if (isLeaving) return;
        isLeaving = true;
        Track(IN_APP_EVENT.IAP_POPUP_CLOSE, buyProductId, new()
        {
            ["close_type"] = nameof(POPUP_CLOSE_TYPE.CLICK_CLOSE), ["is_bought"] = buyProductId == "" ? "0" : "1",
        });
    }

    /// <summary>The cards go first, from the last that is seen to the first, and all of them are gone when it closes.</summary>
    public override void OnClickBtnClose()
    {
        // Further taps while the cards shrink are ignored; otherwise Close would be scheduled
        // twice.
        if (isLeaving) return;
        Leave();
        headerButton.Active = false;
        List<StoreCard> cards = [];
        Node.AllBelow(cards);
        var seconds = currentTab switch { STORE_TYPE.BUNDLE => 0.5f, STORE_TYPE.BOOSTER => 0.56f, _ => 0.4f };
        // The steps are spread so that the last card is gone in time. Ten cards in sight on the
        // gem tab give (0.4 - 0.12) / 10 = 0.028 seconds each, so the last starts at 0.252 and
        // ends at 0.372. Four would give 0.07, which is capped at 0.05. With none in sight the
        // float division gives infinity, and the cap holds again.
        var (gone, next) = (0, Math.Min(NextCardGoes, (seconds - StoreCard.Shrinks) / cards.Count(card => card.IsInSight)));
        // Cards out of sight shrink at once and use up no step, so they cause no pause between
        // those that are seen.
        foreach (var card in Enumerable.Reverse(cards)) card.DelayHide(card.IsInSight ? next * gone++ : 0);
        Cores.ServiceContainer.Instance.AdsService.ShowInterstitial("Shop");
        // Only a visit without a purchase counts as backing out.
        if (buyProductId == "") PurchaseManager.BackOut();
        // In real time like the cards' tweens, so both keep in step when the game's time is slowed
        // or stopped.
        Tween.Delay(seconds, Close).For(this).InRealTime();
    }

    void Close()
    {
        // The base is called because the override returns at once while isLeaving is set.
        base.OnClickBtnClose();
        // Both flags are read before the next line clears them; left set, they would affect the
        // next visit too.
        bool goesOnAtOnce = openFromEventPopup && MapController.Instance.IsAlive(), needsChain = needCallAutoPopup || goesOnAtOnce;
        needCallAutoPopup = openFromEventPopup = false;
        // The video offer comes only after a visit without a purchase, and not when an event's
        // popup led here and the map is alive. The map's chain then waits as the offer's callback,
        // or null if none is due. In the other cases it starts right away.
        if (!goesOnAtOnce && buyProductId == "" && WatchAdShopController.CanOpen()) WatchAdShopController.Open(needsChain ? GoOnOnMap : null);
        else if (needsChain) GoOnOnMap();
    }

    static void GoOnOnMap()
    {
        // Asked again here, because the chain may run only after the video offer, when the map can
        // be gone.
        if (MapController.Instance.IsAlive()) MapController.Instance.CanAutoPopLists();
    }

    protected override void OnDestroyed()
    {
        base.OnDestroyed();
        // The comparison keeps a second store, destroyed in OnCreated, from clearing the first
        // one's Instance.
        if (Instance == this) Instance = null;
    }

    static void OnClickBtnHelp()
    {
        AudioManager.Instance.PlaySoundBtn();
        AIHelpServiceManager.Instance.OpenHelp(HomeSupport.Gems);
    }
}
