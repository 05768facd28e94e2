/*
 * Writes down what follows from a taken pack, in two steps that both read the PackOrder. Record
 * picks, by order.pack, the one offer manager whose state has to change. Count does the
 * bookkeeping that hardly depends on the kind: analytics, the counters in the currency data, and
 * the refresh of ads and other offers. It raises onAfterPack at its end.
 */
namespace SkilletStorm;

// What a pack leaves behind besides its rewards.
public static partial class PurchaseManager
{
    /// <summary>A pack was taken, and all is written down.</summary>
    public static event Action? onAfterPack;

    /// <summary>What a kind of pack changes. It also runs for a pack that was paid after its popup had closed.</summary>
    static void Record(PackOrder order)
    {
        // There is no default case, so a kind without one here, such as IAP_Pack, passes through
        // and changes nothing.
        switch (order.pack)
        {
            case PurchasePack.Starter_Pack: StarterPackManager.OnBuyStarterPack(order.productId); break;
            case PurchasePack.Starter_Pack_New: StarterPackManager.OnBuyFailurePack(order.productId); break;
            case PurchasePack.Special_Offer: SpecialOfferManager.OnBuy(); break;
            // Two offers share this kind and only the product id tells them apart. The guarded
            // case has to stay above the plain one, which takes all other ids.
            case PurchasePack.Special_Offer_V2 when order.productId == GameConfigManager.Instance.tableStarterPackV2.data?.product_id:
                StarterPackV2Manager.OnBuy();
                break;
            case PurchasePack.Special_Offer_V2: SpecialOfferManagerV2.OnBuy(); break;
            case PurchasePack.Beginner_Pack: FlavorPackManager.OnBuy(); break;
            case PurchasePack.Dynamic_Offer_NonPurchaser: DynamicOfferNonPurchaser.OnBuy(); break;
            case PurchasePack.Dynamic_Offer: DynamicOfferPurchaser.OnBuy(); break;
            case PurchasePack.DeliveryOffer1 or PurchasePack.DeliveryOffer2 or PurchasePack.DeliveryOffer3: UIDeliveryOffer.OnBuy(order.pack); break;
            case PurchasePack.Daily_Bonus_Pack1: DailyBonusManager.OnBuy(); break;
            case PurchasePack.Holiday_Offer: HolidayOfferMgr.SetBuy(); break;
            // The order must carry at least one reward, since the amount is read from the first.
            case PurchasePack.Piggy_Bank: GemPackManager.OnBuy(order.rewards.config![0].quantity); break;
            case PurchasePack.Royal_Pass: RoyalPass.EventRoyalPassController.TakePass(); break;
            case PurchasePack.Coin_Pack: CoinPackManager.OnBuy(order.rewards.config![0].resId); break;
        }
    }

    static void Count(PackOrder order)
    {
        var currency = DataManager.GetDataModel().currency;
        // Has to run before the count goes up: at 0 both this event and the next are sent, from 1
        // on only the next.
        if (currency.BuyInAppCount == 0) GameAnalyticManager.TrackEvent("FIRST_PURCHASE", new() { ["product_id"] = order.productId });
        GameAnalyticManager.TrackEvent("BUY_INAPP_PURCHASE", new(order.analytics));
        currency.BuyInAppCount++;
        currency.TotalMoneySpent += order.price;
        AchievementManager.PurcharseEvent();
        if (order.code != "") GameAnalyticManager.TrackEvent("BUY_" + order.code, new() { ["product_id"] = order.productId });
        currency.LastBuyProductId = order.productId;
        // Without server time an empty text is stored, not the time of the device.
        currency.LasTimeBuy = TimeUtils.useServerTime ? DateTimeUtils.ToStringFormatExact(TimeUtils.GetStableServerTime()) : "";
        EventPopupListener.RaiseOnBuyInAppEvent();
        // A delivery offer leaves the flag as it was; it does not set it back to 0.
        if (order.pack is not (PurchasePack.DeliveryOffer1 or PurchasePack.DeliveryOffer2 or PurchasePack.DeliveryOffer3)) currency.DisableInterstitialAds = 1;
        Cores.ServiceContainer.Instance.AdsService.UpdateSegment();
        DynamicOfferPurchaser.ResetActiveDayCount();
        SecretDealManager.SetKeyLastPurchaseDt();
        EmailGiftCodeManager.SetForceShowBtn();
        // Comes last, so listeners find the counters and the last product id already updated.
        onAfterPack?.Invoke();
    }
}
