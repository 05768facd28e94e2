using System.Globalization;

namespace SkilletStorm;

// A time without limits, a few times a day.
public sealed partial class UIBuyHeart
{
    const string keyBuyIAPHeart = "keyBuyIAPHeart";

    static DataManagerBase Common => DataManager.GetDataModel().common;

    static string Today => string.Create(CultureInfo.InvariantCulture, $"{Clock.Local.Month}{Clock.Local.Day}");

    /// <summary>The keys come again every year, and some days share one: only the time of the last pack tells whether it was today.</summary>
    static DateTime LastPack => HeartController.Read(Common.GetString(Today));

    static int TakenToday => LastPack.Date == Clock.Local.Date ? Common.GetInt(keyBuyIAPHeart + Today) : 0;

    bool CheckShowIAPBuyHeart() => enableTracking = Store.dailyLimitBuyHeart >= 1 && TakenToday < Store.dailyLimitBuyHeart
        && HeartController.SecondsBetween(LastPack, Clock.Local) >= Store.timespaceBuyHeart;

    void OnClickBuyIAP()
    {
        AudioManager.Instance.PlaySoundBtn();
        var product = Store.buyHeartPack ?? "";
        PurchaseManager.Buy(new(PurchasePack.Heart_Refill, product, rewardsIAP)
        {
            analytics = new()
            {
                ["change_type"] = nameof(EVENT_NAME.BUY_HEART), ["location"] = nameof(CURRENCY_CHANGE_LOCATION.MAP), ["detail"] = product, ["product_id"] = product,
            },
            changeType = CURRENCY_CHANGE_TYPE.EARNED,
        }, btnBuyIAP, () =>
        {
            isBuy = true;
            Common.SetInt(keyBuyIAPHeart + Today, TakenToday + 1);
            Common.SetTime(Today, Clock.Local);
            CloseByPurchasing();
        }, () =>
        {
            if (!PurchaseManager.AskFeedback(OnHide)) PurchaseManager.OfferEmail(OnHide);
        });
    }
}
