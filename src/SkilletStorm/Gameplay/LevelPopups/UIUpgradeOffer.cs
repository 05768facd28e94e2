/*
 * SetUI fills in the offer and reports that it was shown. Buying starts the time without delivery,
 * refreshes the upgrade screen, opens a gift box and closes the popup; OnClaimed follows when the
 * box has been taken. Closing only opens the question in objSure: yes leads to Refuse, no hides
 * the question again. Each way out is tracked with its close type and whether something was
 * bought.
 */
namespace SkilletStorm;

/// <summary>Gems, and a time in which upgrades arrive at once.</summary>
public sealed class UIUpgradeOffer : UpgradeHelpPopup
{
    /// <summary>What the player lacks, which pack it is, and what is in it.</summary>
    [NonSerialized] public int numberGem, numberPack = 1, rewardGem;
    [NonSerialized] public POPUP_SHOW_TYPE popupShowType = POPUP_SHOW_TYPE.AUTO_POP;

    [FromTemplate] Label txtGem = null!, txtTime = null!, txtBonus = null!;
    [FromTemplate] Button btnBuy = null!, btnYes = null!, btnNo = null!;

    /// <summary>Asks whether the offer is really to be missed.</summary>
    [FromTemplate] Node objSure = null!;
    string productCode = "";

    static TableGlobal Table => GameConfigManager.Instance.tableGlobal;

    public override void InitBtnEvents()
    {
        btnBuy.Clicked.Add(OnClickbtnBuy);
        btnYes.Clicked.Add(Refuse);
        btnNo.Clicked.Add(() => objSure.Active = false);
    }

    public override void SetUI()
    {
        // Any number other than 1 counts as the second pack. The code travels with the gift as its
        // change_type.
        productCode = numberPack == 1 ? "UPGRADE_OFFER_PACK1" : "UPGRADE_OFFER_PACK2";
        txtBonus.SetTextI18n("UIPopup/bonus", new Dictionary<string, string> { ["NUM"] = $"{Table.numbonus}" });
        // Whole hours are shown short: 7200 seconds give "2h", while 5400 leave a remainder and go
        // through GetTimeString2.
        txtTime.Text = Table.timeNoDelivery % 3600 == 0 ? $"{Table.timeNoDelivery / 3600}h" : GameUtils.GetTimeString2(Table.timeNoDelivery);
        txtGem.Text = rewardGem.ToShown();
        objSure.Active = false;
        Track(IN_APP_EVENT.IAP_POPUP_SHOW, []);
    }

    /// <summary>Asks first.</summary>
    public override void OnClickBtnClose() => objSure.Active = true;

    public void OnClickbtnBuy()
    {
        if (!btnBuy.Interactable) return;
        // SetUI does not unlock the button again, so one opened popup hands out its pack once.
        btnBuy.Interactable = false;
        Track(IN_APP_EVENT.IAP_CLICK_BUY, new() { ["restaurant"] = Gameplay.GameplayManager.CurrentRestaurant });
        OnBuyOk(new([new() { type = (int)REWARD_TYPE.GEM, quantity = rewardGem },
            new() { type = (int)REWARD_TYPE.NODELIVERY, quantity = Table.timeNoDelivery }]),
            new() { ["change_type"] = productCode });
    }

    void OnBuyOk(GameRewards gameRewards, Dictionary<string, object?> giftAnalyticData)
    {
        // The start is stored before the upgrade screen is refreshed, so the calls below already
        // find it.
        StartNoDelivery();
        DeliveryOfferManager.AddTimeToDeliveryOffer(Table.timeNoDelivery);
        if (UIUpgrade.Instance is { } upgrades)
        {
            upgrades.HideDeliveryAllItem();
            upgrades.CheckTimerNoDelivery();
            upgrades.UpdateUIIAP(true);
        }
        UIUtils.CreateGiftBox(new(gameRewards.config, giftAnalyticData)
        {
            Title = "BoxTitle/PACK", ChangeType = CURRENCY_CHANGE_TYPE.PURCHASE, Restaurant = Gameplay.GameplayManager.CurrentRestaurant, Speed = 1.2f,
            OnTaken = OnClaimed,
        });
        // The base method is needed here, since this class's own override would only ask the
        // question again.
        base.OnClickBtnClose();
    }

    /// <summary>
    /// The popup has already been told to close when this runs, so it touches none of the labels or
    /// buttons. The success is tracked before the closing.
    /// </summary>
    void OnClaimed()
    {
        UpgradeManager.ForceDeliveryAllRest();
        Track(IN_APP_EVENT.IAP_BUY_RESULT_SUCCESS, []);
        TrackClosing(POPUP_CLOSE_TYPE.AUTO_CLOSE, true);
    }

    /// <summary>
    /// What is stored is the present local time, not an end time, so a second call replaces the
    /// earlier start.
    /// </summary>
    static void StartNoDelivery() =>
        DataManager.GetDataModel().common.SetTime(UpgradeManager.KeyTimeNoDelivery, Clock.Local);

    /// <summary>A mail brings the same time, without gems.</summary>
    public static void DoActionFromEmailExt()
    {
        StartNoDelivery();
        UpgradeManager.ForceDeliveryAllRest();
    }

    void Refuse()
    {
        TrackClosing(POPUP_CLOSE_TYPE.CLICK_CLOSE, false);
        base.OnClickBtnClose();
    }

    void TrackClosing(POPUP_CLOSE_TYPE how, bool isBought) =>
        Track(IN_APP_EVENT.IAP_POPUP_CLOSE, new() { ["close_type"] = how.ToString(), ["is_bought"] = isBought ? "1" : "0" });

    void Track(IN_APP_EVENT name, Dictionary<string, object?> values) =>
        GameAnalyticManager.TrackEventIAP(name, IN_APP_POPUP.UPGRADE_OFFER, popupShowType, values);
}
