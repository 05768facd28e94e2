namespace SkilletStorm;

/// <summary>An offer of a pack, which costs nothing.</summary>
public abstract class OfferPopup : PackPopup
{
    PackOrder? order;
    IN_APP_POPUP name;

    public POPUP_SHOW_TYPE popup_show_type { get; private set; }

    protected void Offer(PackOrder order, IN_APP_POPUP name, POPUP_SHOW_TYPE showType)
    {
        (this.order, this.name, popup_show_type) = (order, name, showType);
        ShowRewards(order.rewards.config ?? []);
        Track(IN_APP_EVENT.IAP_POPUP_SHOW);
    }

    /// <summary>What is told of the rewards of a pack.</summary>
    protected static Dictionary<string, object?> Describe(EVENT_NAME change, string? productId = null, CURRENCY_CHANGE_LOCATION location = CURRENCY_CHANGE_LOCATION.MAP)
    {
        Dictionary<string, object?> values = new() { ["change_type"] = change.ToString(), ["location"] = location.ToString() };
        if (productId != null) values["detail"] = values["product_id"] = productId;
        return values;
    }

    protected override void OnClickBtnBuy()
    {
        if (order != null) Take(order, btnBuy);
    }

    /// <summary>From here on the events are about this pack.</summary>
    protected void Take(PackOrder pack, Button button) => PurchaseManager.Buy(pack with { track = what => Track(what, pack) }, button, () =>
    {
        order = pack;
        SetBought();
        OnTaken();
    }, OnClaimed);

    /// <summary>Writes down that the offer was taken.</summary>
    protected virtual void OnTaken() { }

    /// <summary>Whoever waits for this popup waits for what follows it too.</summary>
    void OnClaimed()
    {
        if (!this.IsAlive()) return;
        var next = CacheAndSetNullOnHideCallBack();
        Close(POPUP_CLOSE_TYPE.AUTO_CLOSE);
        if (!FollowUp(next)) next?.Invoke();
    }

    /// <summary>Opens what comes after the box. False when there is nothing.</summary>
    protected virtual bool FollowUp(Action? next) => PurchaseManager.AskFeedback(next) || PurchaseManager.OfferEmail(next);

    protected override void Close(POPUP_CLOSE_TYPE how)
    {
        Track(IN_APP_EVENT.IAP_POPUP_CLOSE, how: how);
        if (!isBuy) PurchaseManager.BackOut();
        base.Close(how);
    }

    void Track(IN_APP_EVENT what, PackOrder? pack = null, POPUP_CLOSE_TYPE? how = null)
    {
        Dictionary<string, object?> values = new()
        {
            ["show_type"] = popup_show_type.ToString(), ["show_name"] = name.ToString(), ["show_product"] = (pack ?? order)?.productId,
        };
        if (how != null) (values["close_type"], values["is_bought"]) = (how.ToString(), isBuy ? "1" : "0");
        Report(what, values);
    }

    /// <summary>Some offers tell more, or less, or on the general channel.</summary>
    protected virtual void Report(IN_APP_EVENT what, Dictionary<string, object?> values) => GameAnalyticManager.TrackEventIAP(what.ToString(), values);

    /// <summary>The general channel hears of no closing, and wants the result in words.</summary>
    protected static void ReportInGeneral(IN_APP_EVENT what, Dictionary<string, object?> values, IN_APP_EVENT? success = null)
    {
        if (what == IN_APP_EVENT.IAP_BUY_RESULT_SUCCESS) (values["buy_result"], what) = ("BUY_SUCCESSED", success ?? what);
        if (what != IN_APP_EVENT.IAP_POPUP_CLOSE) GameAnalyticManager.TrackEvent(what.ToString(), values);
    }
}
