using Gameplay;

namespace SkilletStorm;

/// <summary>An offer of a pack, which costs nothing.</summary>
public abstract class OfferPopup : PackPopup
{
    PackOrder? order;
    IN_APP_POPUP name;

    public POPUP_SHOW_TYPE popup_show_type { get; private set; }

    protected void Offer(PackOrder order, IN_APP_POPUP name, POPUP_SHOW_TYPE showType, string? title, int discount, Func<double>? secondsLeft,
        IReadOnlyDictionary<string, string>? titleValues = null)
    {
        (this.order, this.name, popup_show_type) = (order, name, showType);
        Fill(title, discount, order.rewards.config ?? [], secondsLeft, titleValues);
        Track(IN_APP_EVENT.IAP_POPUP_SHOW);
    }

    /// <summary>What is told of the rewards of a pack.</summary>
    protected static Dictionary<string, object?> Describe(EVENT_NAME change, string? productId) => new()
    {
        ["change_type"] = change.ToString(), ["location"] = CURRENCY_CHANGE_LOCATION.MAP.ToString(), ["detail"] = productId, ["product_id"] = productId,
        ["rest_id"] = GameplayManager.CurrentRestaurant,
    };

    protected override void OnClickBtnBuy()
    {
        if (order == null || isBuy) return;
        PurchaseManager.Buy(order with { track = what => Track(what) }, btnBuy, () =>
        {
            SetBought();
            OnTaken();
        }, OnClaimed);
    }

    /// <summary>Writes down that the offer was taken.</summary>
    protected virtual void OnTaken() { }

    /// <summary>Whoever waits for this popup waits for the questions after it too.</summary>
    protected virtual void OnClaimed()
    {
        var next = CacheAndSetNullOnHideCallBack();
        Close(POPUP_CLOSE_TYPE.AUTO_CLOSE);
        PurchaseManager.AskBuyer(next);
    }

    protected override void Close(POPUP_CLOSE_TYPE how)
    {
        Track(IN_APP_EVENT.IAP_POPUP_CLOSE, how);
        if (!isBuy) PurchaseManager.BackOut();
        base.Close(how);
    }

    void Track(IN_APP_EVENT what, POPUP_CLOSE_TYPE? how = null)
    {
        Dictionary<string, object?> values = new() { ["show_product"] = order?.productId, ["rest_id"] = GameplayManager.CurrentRestaurant };
        if (how != null) (values["close_type"], values["is_bought"]) = (how.ToString(), isBuy ? "1" : "0");
        GameAnalyticManager.TrackEventIAP(what, name, popup_show_type, values);
    }
}
