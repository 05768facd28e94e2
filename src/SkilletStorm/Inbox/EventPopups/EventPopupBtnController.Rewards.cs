/*
 * Carries out the button actions that sell a pack, claim a gift or reward a survey, and reports
 * how an offer fared. Act enters through Buy, Claim or FinishSurvey, which read their product,
 * reward and code from actionDatas and end in Close, at once or when a gift is taken.
 * UpdateButtonText decides whether the button is an offer, and TrackClose relies on that later, so
 * it has to run after Init. A purchase sets isBuy, which changes what a later tap does and what
 * the closing reports.
 */
using System.Globalization;

namespace SkilletStorm;

// The buttons that give something: a pack, a gift, the thanks for an answer.
public sealed partial class EventPopupBtnController
{
    readonly Errand claiming = new(hidesMap: false);
    bool isInAppPurchaseBtn, isBuy;

    string Product => ValueOf("bundle");

    GameRewards Rewards() => new(GameRewards.Read(ValueOf("reward")));

    /// <summary>
    /// Builds a new dictionary per call, because Buy adds its own entries to a copy and the gifts
    /// take theirs as it is.
    /// </summary>
    Dictionary<string, object?> Details() => new() { ["change_location"] = nameof(CURRENCY_CHANGE_LOCATION.MAP), ["detail"] = Data.id };

    /// <summary>From here on a button with a pack counts as a shown offer.</summary>
    public void UpdateButtonText()
    {
        // Node.Active counts because Init switches off a button without a text; such a button must
        // not be reported as a shown offer.
        isInAppPurchaseBtn = Node.Active && action == EVENT_BUTTON_ACTION.BUY_IAP_SPECIAL_OFFER && Product != "";
        if (!isInAppPurchaseBtn) return;
        if (ValueOf("btn_text") == Price) ShowPrice();
        Track(IN_APP_EVENT.IAP_POPUP_SHOW, []);
    }

    public void TrackClose(POPUP_CLOSE_TYPE how)
    {
        // After a purchase the given way of closing is replaced: CLICK_CLOSE with isBuy set is
        // reported as AUTO_CLOSE with is_bought "1".
        if (isInAppPurchaseBtn)
            Track(IN_APP_EVENT.IAP_POPUP_CLOSE, new() { ["close_type"] = (isBuy ? POPUP_CLOSE_TYPE.AUTO_CLOSE : how).ToString(), ["is_bought"] = isBuy ? "1" : "0" });
    }

    void Track(IN_APP_EVENT name, Dictionary<string, object?> values)
    {
        // Writes into the caller's dictionary, so pass one that nobody else uses.
        values["show_product"] = Product;
        GameAnalyticManager.TrackEventIAP(name, IN_APP_POPUP.EVENT_POPUP, controller.popup_show_type, values);
    }

    void Buy()
    {
        // A tap without a product, or after the purchase, just closes, so this button cannot start
        // a second purchase once isBuy is set.
        if (Product == "" || isBuy)
        {
            Close();
            return;
        }
        var condition = Data.ParseCondition();
        PurchaseManager.Buy(new(PurchasePack.Event_Popup, Product, Rewards())
        {
            code = "EVENT_POPUP", track = what => Track(what, []),
            analytics = new(Details())
            {
                ["change_type"] = "EVENT_POPUP_BUY_SPECIAL_OFFER", ["product_id"] = Product, ["des"] = Data.note, ["track_name"] = condition?.track_name,
            },
        }, Node.Get<Button>()!, () =>
        {
            (controller.onCloseNotBuy, isBuy) = (null, true);
            EventPopupUtils.SetKey(condition?.set_key_buy_offer);
            EventPopupUtils.AddToListBoughtEvent(Data.id);
            EventPopupListener.RaiseOnBoughtEvent(Data.id);
            EventPopupUtils.SetClicked(Data);
            SendIgnoredUser(Data.id);
            GameAnalyticManager.TrackEvent("evt_popup_btn_click_success", new(Click()) { ["product_id"] = Product });
        }, () => PurchaseManager.AskBuyer(Close));
    }

    /// <summary>The server says whether there is a gift.</summary>
    void Claim()
    {
        // Without a reward there is nothing to ask the server for. Otherwise Begin has to agree
        // before a request goes out, and the answer is handed to End.
        if (ValueOf("reward") == "") Close();
        else if (claiming.Begin())
            new EventPopupClaim { popup = Data, code = ValueOf("reward_code"), rewards = Rewards().config ?? [], details = Details(), From = Node, OnTaken = Close }
                .Send(answer => claiming.End(answer, Node));
    }

    void FinishSurvey()
    {
        if (controller.Survey is { } survey) TrackAnswers(survey);
        Node.Get<Button>()!.Clicked.Clear(); // one answer, one gift
        // A missing or empty reward closes the popup at once; with a gift it stays until OnTaken
        // runs Close.
        if (Rewards() is not { config: { Count: > 0 } gift }) Close();
        else UIUtils.CreateGiftBox(EventPopupClaim.AsPresent(new(gift, "EVENT_POPUP_SURVEY_REWARD_CLAIM", Details()) { From = RewardBox.At(Node), OnTaken = Close }));
    }

    void TrackAnswers(EventPopupSurveyController survey)
    {
        var currency = DataManager.GetDataModel().currency;
        var answers = new Dictionary<string, object?>
        {
            ["event_id"] = Data.id, ["total_money_spent"] = currency.TotalMoneySpent.ToString(CultureInfo.InvariantCulture),
            ["count_iap"] = currency.BuyInAppCount, ["user_type"] = GameUtils.GetUserType(),
        };
        // Numbers the items from 0 in list order: of three items with the second ticked, the
        // values are 0, 1, 0.
        foreach (var (number, item) in survey.items.Index()) answers["item_" + DataUtils.Key(number)] = item.IsSelected ? 1 : 0;
        GameAnalyticManager.TrackEvent("evt_popup_survey", answers);
    }
}
