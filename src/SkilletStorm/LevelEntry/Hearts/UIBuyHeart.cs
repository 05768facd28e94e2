/*
 * Shows the popup for buying hearts and keeps its price, heart row and countdown current. Open
 * creates it, records how it was opened and calls InitData, which decides whether the pack is on
 * offer, prepares its reward and has UpdateUi run every second. UpdateUi also answers the
 * heart-change event and leaves priceHeart behind as the price of the gem purchase. The close
 * button, a tap outside and a finished purchase meet in Close, which reports the closing before
 * the popup goes.
 */
using System.Globalization;

namespace SkilletStorm;

/// <summary>What to do without hearts: wait, pay gems, or take a time without limits.</summary>
public sealed partial class UIBuyHeart : UIPopWindows
{
    const string Template = "Prefabs/UI/Map/UIBuyHeart", FreeHeart = "Prefabs/UI/Map/UIFreeHeart";

    [FromTemplate] Label txtPrice = null!, txtTitle = null!, txtTimer = null!, txtTimeInfiniti = null!, txtDailyLimit = null!;
    [FromTemplate] Label txtNumHeart = null!;
    [FromTemplate] Node countDownObject = null!, fullObject = null!, objMain = null!, objItemIAP = null!;
    [FromTemplate] Button btnBuy = null!, btnGetMore = null!, btnBuyIAP = null!, btnOk = null!;

    /// <summary>One for each heart that the player can hold.</summary>
    [FromTemplate] List<Image> lstHeart = [];
    [FromTemplate] Sprite sprHeart = null!, sprNoHeart = null!;

    [NonSerialized] public POPUP_SHOW_TYPE popup_show_type;

    int priceHeart = 49;
    GameRewards rewardsIAP = new();

    /// <summary>The pack is on offer.</summary>
    bool enableTracking;
    bool isBuy;

    static DataCurrency Currency => DataManager.GetDataModel().currency;
    static TableStoreCommon Store => GameConfigManager.Instance.tableStoreCommon;

    /// <summary>For a player who wants to play and cannot.</summary>
    public static void Open(POPUP_SHOW_TYPE showType = POPUP_SHOW_TYPE.CLICK_OPEN, Action? onHide = null) =>
        PopupManager.Instance.OpenPopupWindows(Template, popup =>
    {
        if (popup is not UIBuyHeart hearts) return;
        // The show type must be set before InitData, because InitData already sends it with the
        // show event.
        hearts.SetPopupShowType(showType);
        hearts.InitData();
    }, onHideCallBack: onHide);

    public void SetPopupShowType(POPUP_SHOW_TYPE popup_show_type) => this.popup_show_type = popup_show_type;

    public override void OnShow()
    {
        base.OnShow();
        UITopbarManager.Instance?.ShowTopBarCustom(true, false, true, false, true, false, true, -1, true);
    }

    protected override void OnFirstFrame()
    {
        base.OnFirstFrame();
        EventManager.onHeartChange += UpdateUi;
        btnBuy.Clicked.Add(OnClickButtonBuy);
        btnBuyIAP.Clicked.Add(OnClickBuyIAP);
        btnGetMore.Clicked.Add(() => PopupManager.Instance.OpenPopupWindows(FreeHeart));
        btnOk.Clicked.Add(OnClickBtnClose);
    }

    protected override void OnDestroyed()
    {
        // The event belongs to EventManager, so a handler left behind would go on updating the
        // labels of a destroyed popup.
        EventManager.onHeartChange -= UpdateUi;
        base.OnDestroyed();
    }

    public void InitData()
    {
        var isLimited = GameConfigManager.Instance.tableGlobal.islimitbuyheart > 0;
        // With a limit of 3 and 1 pack taken today it shows 2; the floor at 0 covers a limit below
        // what was already taken.
        txtDailyLimit.SetTextI18n("UIBuyHeart/daily_limit", new Dictionary<string, string>
        {
            ["DAILY_LIMIT"] = Math.Max(Store.dailyLimitBuyHeart - TakenToday, 0).ToString(CultureInfo.InvariantCulture),
        });
        txtDailyLimit.Node.Active = isLimited;
        // The check stands first because it also sets enableTracking, which Track needs below;
        // behind isLimited it could be skipped and leave the flag unset. Where no limit applies,
        // the pack's item stays visible whatever the check says.
        if (!CheckShowIAPBuyHeart() && isLimited)
        {
            objItemIAP.Active = false;
            objMain.LocalPosition = Vector3.Zero;
        }
        rewardsIAP = new([new() { type = (int)REWARD_TYPE.HEART, quantity = Store.timeInfinitiBuyHeart }]);
        txtTimeInfiniti.Text = GameUtils.GetTimeString(Store.timeInfinitiBuyHeart);
        this.EverySecond(UpdateUi);
        Track(IN_APP_EVENT.IAP_POPUP_SHOW, []);
    }

    void UpdateUi()
    {
        var hearts = HeartController.GetCurrentHeart();
        var isFull = HeartController.CheckMaxHeart();
        // The price covers the missing hearts: with 5 as the most, 2 held and a unit price of 10,
        // it is 30. More hearts than the most give 0, not a negative price.
        priceHeart = Store.priceGemHeart * Math.Max(HeartController.MaxHeart - hearts, 0);
        txtPrice.Text = priceHeart.ToShown();
        txtNumHeart.Text = hearts.ToString(CultureInfo.InvariantCulture);
        for (var i = 0; i < lstHeart.Count; i++) lstHeart[i].Sprite = i < hearts ? sprHeart : sprNoHeart;
        txtTitle.SetTextI18n(hearts == 0 ? "UIBuyHeart/title_buyheart1" : "UIBuyHeart/title_buyheart2");
        fullObject.Active = isFull;
        countDownObject.Active = !isFull;
        btnBuy.Node.Active = !isFull;
        btnGetMore.Node.Active = !isFull && UIFreeHeart.CanHelp;
        btnOk.Node.Active = isFull;
        if (isFull || !HeartController.CheckHasTimeHeart()) return;
        // What is left is the restore time less the seconds already waited: 1800 less 500 gives
        // 1300. At 0 or below, the label keeps its last text.
        var left = (GameConfigManager.Instance.tableStore.heartCfg?.durationRestore
            ?? 0) - HeartController.SecondsBetween(HeartController.GetTimeHeartDt(), Clock.Local);
        if (left > 0) HeartController.OnCountTimeHeart(txtTimer, left);
    }

    /// <summary>A second tap finds the hearts full and costs nothing.</summary>
    void OnClickButtonBuy()
    {
        if (HeartController.CheckMaxHeart()) return;
        AudioManager.Instance.PlaySoundBtn();
        if (Currency.Gems < priceHeart)
        {
            UIUtils.OpenSmallIAP(priceHeart - Currency.Gems);
            return;
        }
        HeartController.AddHeart(GameConfigManager.Instance.tableStore.heartCfg?.heartBuyGem ?? HeartController.MaxHeart);
        Currency.CostGem(priceHeart, new() { ["change_type"] = EVENT_NAME.BUY_HEART.ToString(), ["location"] = CURRENCY_CHANGE_LOCATION.MAP.ToString() }, true);
        UpdateUi();
    }

    // Closing.

    public override void OnClickBtnClose() => Close(POPUP_CLOSE_TYPE.CLICK_CLOSE);

    /// <summary>
    /// Without a pack on offer, a tap outside is ignored and the popup stays open.
    /// </summary>
    public override void OnClickBtnOutSide()
    {
        if (enableTracking) Close(POPUP_CLOSE_TYPE.CLICK_OUTSIDE);
    }

    public void CloseByPurchasing() => Close(POPUP_CLOSE_TYPE.AUTO_CLOSE);

    void Close(POPUP_CLOSE_TYPE how)
    {
        Track(IN_APP_EVENT.IAP_POPUP_CLOSE, new() { ["close_type"] = how.ToString(), ["is_bought"] = isBuy ? "1" : "0" });
        UITopbarManager.Instance?.UpdateTopBarState();
        AchievementManager.SortListAchievement();
        if (MapController.Instance.IsAlive()) onHideCallBack = MapController.Instance.CanAutoPopLists;
        // The base method is called directly, since this class's own override leads back into
        // Close and would never end.
        base.OnClickBtnClose();
    }

    /// <summary>
    /// Handed to the feedback and email steps of OnClickBuyIAP; it lets the map go on but leaves
    /// this popup open.
    /// </summary>
    static void OnHide()
    {
        AchievementManager.SortListAchievement();
        if (MapController.Instance.IsAlive()) MapController.Instance.CanAutoPopLists();
    }

    void Track(IN_APP_EVENT name, Dictionary<string, object?> values)
    {
        // The flag keeps its value from InitData, so buying the day's last pack still reports the
        // close.
        if (!enableTracking) return;
        values["show_product"] = Store.buyHeartPack;
        GameAnalyticManager.TrackEventIAP(name, IN_APP_POPUP.BUY_HEART, popup_show_type, values);
    }
}
