using Gameplay;

namespace SkilletStorm;

// What the shop offers. Each offer's own class says whether its button shows; this only asks, and writes the time that is left.
public sealed partial class WorldMapUIController
{
    const string Store = "Prefabs/UI/Map/UIStore", StarterPackV2 = "Prefabs/UI/Map/UIStarterPackV2", SpecialOfferV2 = "Prefabs/UI/Map/UISpecialOfferV2",
        GemSlider = "Prefabs/UI/Map/UIGemSlider";
    const int HurrySeconds = 3600;
    const float StoreNoticePeriod = 2;

    public Button? btnShop, btnFailurePack;
    public StoreBtnController? storeBtnCtrl { get; private set; }
    public StarterPackBtn? starterPackBtn;
    public GemPackBtn? gemPackBtn;
    public SpecialOfferButton? specialOfferButton;
    [FromTemplate] BtnActivityController? btnStarterPackV2, btnIapSale;
    [FromTemplate] MapButton? specialOfferV2Btn;
    [FromTemplate] UIFlavorButton? uiFlavorButton;
    [FromTemplate] UIDynamicOfferButton? uiDynamicOfferButton;
    [FromTemplate] UIDynamicOfferPurchaserButton? uiDynamicOfferPurchaserButton;
    [FromTemplate] BtnNoAds? btnNoAds;
    [FromTemplate] SecretDealButton? secretDealButton;
    [FromTemplate] GemSliderButton? btnGemSlider;
    HolidayOfferButton? holidayOfferButton;

    /// <summary>The time that is left of an offer, or that it is about to end.</summary>
    public static string GetOfferTime(double seconds) =>
        seconds < HurrySeconds ? I18nExtension.GetTextI18n(KeyMultiHurryUp) : GameUtils.GetTimeStringMapBtn((int)Math.Min(seconds, int.MaxValue));

    void SetUpOffers()
    {
        btnShop?.Node.Active = PopupManager.HasTemplate(Store);
        btnShop?.Clicked.Add(OnClickButtonShop);
        storeBtnCtrl = btnShop?.Node.Get<StoreBtnController>();
        btnIapSale?.OnClickEvent(OnClickButtonShop);
        btnStarterPackV2?.OnClickEvent(OnClickBtnStarterPackV2);
        specialOfferV2Btn?.txtSale?.Text = $"+{GameConfigManager.Instance.tableSpecialOfferV2.discount}%";
        specialOfferV2Btn?.onClick = () => Open(SpecialOfferV2, popup => (popup as UISpecialOfferV2)?.SetOpenType(POPUP_SHOW_TYPE.CLICK_OPEN));
        btnGemSlider?.onClick = () => Open(GemSlider);
        if (storeBtnCtrl != null) this.InvokeRepeatingSafe(UpdateShopNotePoint, 0, StoreNoticePeriod);
        StoreManager.onNewRewardEvent += UpdateBtnIAPSale;
        EventPopupListener.onBuyInApp += OnBoughtInAppEvent;
        UINoAds.onWatchAdsCoolDownSuccess += UpdateBtnNoAds;
        UISecretDeal.onUpdateButton += UpdateSecretDealButton;
        InitHolidayEventButton();
        UpdateStarterPack();
        UpdateGemPackBtn();
        UpdateBtnStarterPackV2();
        UpdateSpecialOfferButton();
        UpdateSpecialOfferV2Button();
        UpdateBtnIAPSale();
        OnBoughtInAppEvent();
    }

    void LeaveOffers()
    {
        StoreManager.onNewRewardEvent -= UpdateBtnIAPSale;
        EventPopupListener.onBuyInApp -= OnBoughtInAppEvent;
        UINoAds.onWatchAdsCoolDownSuccess -= UpdateBtnNoAds;
        UISecretDeal.onUpdateButton -= UpdateSecretDealButton;
    }

    /// <summary>A purchase may end other offers.</summary>
    void OnBoughtInAppEvent()
    {
        UpdateFlavorPackButton();
        UpdateDynamicOfferButton();
        UpdateDynamicOfferPurchaserButton();
        UpdateBtnNoAds();
        UpdateBtnGemSlider();
        UpdateSecretDealButton();
        UpdateHolidayEventButton();
        UpdateEmailGiftCodeButton();
    }

    // The store.

    [FromTemplate]
    public void OnClickButtonShop() => Open(Store, args: new StoreArgs(STORE_TYPE.BUNDLE, GameplayManager.CurrentRestaurant));

    public void UpdateShopNotePoint()
    {
        var isSale = BoosterSalesManager.IsAvailable();
        storeBtnCtrl?.SetRedDot(isSale);
        if (isSale) storeBtnCtrl?.ShowNote("Map/SALE");
        else storeBtnCtrl?.HideNote();
    }

    public void UpdateBtnIAPSale()
    {
        var isOn = StoreManager.canShowCountDown && GameConfigManager.Instance.tableGlobal.enable_new_reward_logic == 1;
        btnIapSale?.SetState(isOn);
        if (isOn) btnIapSale?.SetText(StoreManager.timeCountDownString);
    }

    // Packs.

    public void UpdateStarterPack() => EverySecond(() =>
    {
        var restaurant = GameplayManager.CurrentRestaurant;
        if (starterPackBtn?.IsAvailable(restaurant) != true)
        {
            starterPackBtn?.Hide();
            return false;
        }
        starterPackBtn.Show();
        starterPackBtn.CountDown(restaurant);
        return true;
    });

    public void ShowBtnFailuePack() => btnFailurePack?.Node.Active = true;

    public void UpdateBtnStarterPackV2() => EverySecond(() =>
    {
        var isOn = StarterPackV2Manager.CanShowButton(out var timeLeft);
        btnStarterPackV2?.SetState(isOn);
        if (isOn) btnStarterPackV2?.SetText(GetOfferTime(timeLeft.TotalSeconds));
        return isOn;
    });

    public void OnClickBtnStarterPackV2() => Open(StarterPackV2,
        popup => (popup as StarterPackV2Controller)?.Init(GameConfigManager.Instance.tableStarterPackV2.data, POPUP_SHOW_TYPE.CLICK_OPEN));

    public void UpdateFlavorPackButton() => uiFlavorButton?.UpdateUi();

    public void UpdateDynamicOfferButton() => uiDynamicOfferButton?.UpdateUi();

    public void UpdateDynamicOfferPurchaserButton() => uiDynamicOfferPurchaserButton?.UpdateUi();

    // Special offers.

    public void UpdateSpecialOfferButton() => EverySecond(() =>
    {
        var isOn = SpecialOfferManager.CanShowButton();
        specialOfferButton?.SetActive(isOn);
        if (isOn)
        {
            SpecialOfferManager.GetTimeLeft(out var timeLeft, out _, out _);
            specialOfferButton?.SetCountDown(GetOfferTime(timeLeft.TotalSeconds));
        }
        else SpecialOfferManager.CheckIfNeedIgnoredTime();
        return isOn;
    });

    public void UpdateSpecialOfferV2Button() => EverySecond(() =>
    {
        var isOn = SpecialOfferManagerV2.CanShowBtn(out var seconds);
        specialOfferV2Btn?.Node.Active = isOn;
        specialOfferV2Btn?.txtTime?.Text = GetOfferTime(seconds);
        return isOn;
    });

    public void UpdateSecretDealButton()
    {
        var isOn = SecretDealManager.CanShowBtn();
        secretDealButton?.Node.Active = isOn;
        if (isOn) secretDealButton?.Initialize();
        else secretDealButton?.Stop();
    }

    void UpdateBtnGemSlider()
    {
        var isOn = UIGemSlider.IsFeatureUnlocked() && PopupManager.HasTemplate(GemSlider);
        btnGemSlider?.Node.Active = isOn;
        if (!isOn) return;
        btnGemSlider?.StartCountDownText();
        btnGemSlider?.UpdateUiAnimation();
    }

    public void UpdateBtnNoAds()
    {
        btnNoAds?.Node.Active = !GameUtils.IsDisableInterstitial() && BtnNoAds.CanShowBtn();
        btnNoAds?.txtTimeCoutDown?.Text = I18nExtension.GetTextI18n("Map/NO_ADS");
    }

    /// <summary>This button comes with the holiday.</summary>
    void InitHolidayEventButton()
    {
        if (!HolidayOfferMgr.IsReadyToShow() || GameConfigManager.Instance.tableHolidayEvent.data is not { file_id: { } file, button_asset_name: { } name } offer
            || AssetBundleLoader.Instance.LoadAssetFromBundle<Node>(file, name) is not { } template) return;
        var made = template.Copy(scrollGroupBtnLeft?.Content);
        holidayOfferButton = made.Get<HolidayOfferButton>();
        holidayOfferButton?.Initialize(offer);
        if (made.GetBelow<Skeleton>() is { } skeleton) listActiveSkeletonGraphics.Add(skeleton);
    }

    void UpdateHolidayEventButton()
    {
        if (holidayOfferButton.IsAlive()) holidayOfferButton.Node.Active = !HolidayOfferMgr.IsBuy();
    }

    // The piggy bank.

    void UpdateGemPackBtn()
    {
        gemPackBtn?.Node.Active = false;
        gemPackBtn?.gemEffectRect?.Active = false;
        if (gemPackBtn == null || !GemPackManager.IsUnlock()) return;
        gemPackBtn.txtQuantity?.Text = DataUtils.Key(GemPackManager.GetGemPackAmount());
        if (GemPackManager.needPlayEffect) gemPackBtn.PlayAddEffect();
        EverySecond(() =>
        {
            ShowGemPack(gemPackBtn);
            return true;
        });
    }

    static void ShowGemPack(GemPackBtn bank)
    {
        bank.Node.Active = GemPackManager.CanShowGemPackBtn();
        if (!bank.Node.Active)
        {
            bank.txtQuantity?.Text = "0";
            return;
        }
        if (GemPackManager.NeedReset())
        {
            GemPackManager.Reset();
            GemPackManager.SetGemPackReactiveTimeIfHasLogic();
            bank.txtQuantity?.Text = DataUtils.Key(GemPackManager.GetGemPackAmount());
        }
        if (GemPackManager.GetGemPackAmount() >= GemPackManager.GetCountDownAmount() && DataManager.GetDataModel().store.GetString("gp_timer") == "")
            GemPackManager.SetGemPackTimer();
        var isEnding = GemPackManager.IsCountDown();
        bank.timeBar?.Active = isEnding;
        bank.txtTime?.Text = isEnding ? GetOfferTime((GemPackManager.GetGemPackTimer() - Clock.Local).TotalSeconds) : I18nExtension.GetTextI18n("Map/PIGGY_BANK");
    }
}
