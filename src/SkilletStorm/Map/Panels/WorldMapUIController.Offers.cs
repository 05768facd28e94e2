/*
 * Sets up the shop button, the sale button, the piggy bank and the left column's offers, and keeps
 * them current. SetUpOffers gathers the offer buttons into one list, which UpdateOffers refreshes
 * every second, after a purchase and when the map changes. The shop's note, the sale countdown,
 * the coin pack and the piggy bank are updated on their own. LeaveOffers must remove both event
 * handlers when the controller goes.
 */
using Gameplay;

namespace SkilletStorm;

// What the shop offers. Each offer's own class says whether its button shows; this only asks, and writes the time that is left.
public sealed partial class WorldMapUIController
{
    const string Store = "Prefabs/UI/Map/UIStore";
    const float StoreNoticePeriod = 2;

    public Button btnShop = null!;
    public StoreBtnController? storeBtnCtrl { get; private set; }
    public StarterPackBtn starterPackBtn = null!;
    public GemPackBtn gemPackBtn = null!;
    public SpecialOfferButton specialOfferButton = null!;
    [FromTemplate] BtnActivityController btnIapSale = null!;
    [FromTemplate] CoinPackBtn coinPackBtn = null!;

    /// <summary>They come and go with their time.</summary>
    readonly List<MapButtonBase> offers = [];

    void SetUpOffers()
    {
        btnShop.Node.Active = GameUtils.IsFeatureUnlocked(GameConfigManager.Instance.tableGlobal.unlockShop);
        btnShop.Clicked.Add(OnClickButtonShop);
        storeBtnCtrl = btnShop.Node.Get<StoreBtnController>();
        btnIapSale.OnClickEvent(OnClickButtonShop);
        // Without a StoreBtnController on the shop button there is no note to show, so no timer is
        // started.
        if (storeBtnCtrl != null) this.InvokeRepeatingSafe(UpdateShopNotePoint, 0, StoreNoticePeriod);
        StoreManager.onNewRewardEvent += UpdateBtnIAPSale;
        PurchaseManager.onAfterPack += OnBoughtInAppEvent;
        // Has to run before the loop below: the holiday button is copied into the left column, and
        // the loop collects only what is there by then.
        InitHolidayEventButton();
        foreach (var button in scrollGroupBtnLeft.Content.Children)
            if (button.Get<MapButtonBase>() is { } offer) offers.Add(offer);
        this.EverySecond(UpdateOffers);
        this.EverySecond(coinPackBtn.UpdateState);
        UpdateGemPackBtn();
        UpdateBtnIAPSale();
        OnBoughtInAppEvent();
    }

    void LeaveOffers()
    {
        StoreManager.onNewRewardEvent -= UpdateBtnIAPSale;
        PurchaseManager.onAfterPack -= OnBoughtInAppEvent;
    }

    /// <summary>A purchase may end other offers.</summary>
    void OnBoughtInAppEvent()
    {
        UpdateOffers();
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
        // Needs both the store's countdown and a config value of exactly 1. The text is written
        // only while the button is on, and moves on only when this method is called again.
        var isOn = StoreManager.canShowCountDown && GameConfigManager.Instance.tableGlobal.enable_new_reward_logic == 1;
        btnIapSale.SetState(isOn);
        if (isOn) btnIapSale.SetText(StoreManager.timeCountDownString);
    }

    // Offers.

    public void UpdateOffers()
    {
        foreach (var offer in offers) offer.Refresh();
    }

    /// <summary>This button comes with the holiday.</summary>
    void InitHolidayEventButton()
    {
        // Returns without a button when the holiday is not ready, when the config lacks the bundle
        // or asset name, or when the bundle yields no node. The pattern binds both names before
        // the load uses them.
        if (!HolidayOfferMgr.IsReadyToShow() || GameConfigManager.Instance.tableHolidayEvent.data is not { file_id: { } file, button_asset_name: { } name }
            || AssetBundleLoader.Instance.LoadAssetFromBundle<Node>(file, name) is not { } template) return;
        var made = template.Copy(scrollGroupBtnLeft.Content);
        // Listed so that FreezeAllSpine halts this animation with the others while the panels are
        // away.
        if (made.GetBelow<Skeleton>() is { } skeleton) listActiveSkeletonGraphics.Add(skeleton);
    }

    // The piggy bank.

    void UpdateGemPackBtn()
    {
        // Hidden before the unlock check, so a locked bank stays hidden and gets no timer.
        gemPackBtn.Node.Active = false;
        gemPackBtn.gemEffectRect.Active = false;
        if (!GemPackManager.IsUnlock()) return;
        gemPackBtn.ShowAmount();
        // The effect would be lost on panels that are still away, so it waits for OnFrame to find
        // them back in place; if they already are, it plays at once.
        WhenBack(gemPackBtn.PlayAddEffect);
        this.EverySecond(() => ShowGemPack(gemPackBtn));
    }

    /// <summary>
    /// Runs every second for an unlocked bank and decides anew whether it shows. A hidden one has
    /// its quantity reset and its time left untouched.
    /// </summary>
    static void ShowGemPack(GemPackBtn bank)
    {
        bank.Node.Active = GemPackManager.CanShowGemPackBtn();
        if (!bank.Node.Active)
        {
            bank.txtQuantity.Text = "0";
            return;
        }
        if (GemPackManager.KeepTime()) bank.txtQuantity.Text = "0";
        bank.txtTime.Node.Parent?.Active = GemPackManager.IsCountDown();
        if (GemPackManager.IsCountDown()) bank.txtTime.ShowTime(GemPackManager.SecondsLeft(), TimeFormat.OfferOnMap);
        else bank.txtTime.SetTextI18n("IAP/piggy_bank_title");
    }
}
