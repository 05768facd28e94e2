namespace SkilletStorm;

/// <summary>The way of every pack. None costs money: a click takes it, once, and the game keeps count.</summary>
public static class PurchaseManager
{
    const float DoubleClick = 0.6f;

    static GameRewardController? box;
    static double nextAt;

    static PurchaseManager() => StageHost.Stopped += () => (box, nextAt, onAfterPack) = (null, 0, null);

    /// <summary>A pack was taken, and all is written down.</summary>
    public static event Action? onAfterPack;

    /// <summary>Takes a pack. Its rewards come out of a box over the button.</summary>
    /// <param name="onTaken">The offer's own records; the box has just opened.</param>
    /// <param name="onClaimed">The player has emptied the box. Without it the usual questions follow.</param>
    /// <returns>False without a connection, and for a click that comes while the last pack is still handed over.</returns>
    public static bool Buy(PackOrder order, Button button, Action? onTaken = null, Action? onClaimed = null)
    {
        if (Clock.Real < nextAt || (box.IsAlive() && box.Node.Active)) return false;
        if (!GameUtils.HasInternet())
        {
            UIUtils.NoInternetNotice();
            return false;
        }
        nextAt = Clock.Real + DoubleClick;
        order.track?.Invoke(IN_APP_EVENT.IAP_CLICK_BUY);
        AudioManager.Instance?.PlayMusicNormal(TypeAudio.Purchase);
        if (order.rewards.config is { Count: > 0 }) box = OpenBox(order, button, onClaimed ?? (() => AskBuyer()));
        onTaken?.Invoke();
        order.track?.Invoke(IN_APP_EVENT.IAP_BUY_RESULT_SUCCESS);
        Count(order);
        Settings.Flush(); // what waits in the box and the record that it was taken reach the disk together
        return true;
    }

    /// <summary>The box of a pack, or of a deal for gems.</summary>
    public static GameRewardController OpenBox(PackOrder order, Button button, Action? onClaimed)
    {
        var opened = UIUtils.CreateGiftBoxIAP(new(order.rewards.config, new Dictionary<string, object?>(order.analytics))
        {
            From = RewardBox.At(button.Node), ChangeType = order.changeType, Restaurant = order.restaurant, CollectSeconds = order.collectSeconds,
            OnTaken = onClaimed,
        });
        order.onBox?.Invoke(opened);
        return opened;
    }

    static void Count(PackOrder order)
    {
        var currency = DataManager.GetDataModel().currency;
        var isFirst = currency is { BuyInAppCount: 0, LastBuyProductId: "" };
        if (isFirst) GameAnalyticManager.TrackEvent("FIRST_PURCHASE", new() { ["product_id"] = order.productId });
        GameAnalyticManager.TrackEvent("BUY_INAPP_PURCHASE", new(order.analytics));
        // The chef leads everybody to the calendar's gift: who has only followed is still new to packs.
        if (!isFirst || order.pack != PurchasePack.Daily_Bonus_Pack1) currency.BuyInAppCount++;
        AchievementManager.PurcharseEvent();
        if (order.code != "") GameAnalyticManager.TrackEvent("BUY_" + order.code, new() { ["product_id"] = order.productId });
        currency.LastBuyProductId = order.productId;
        currency.LasTimeBuy = TimeUtils.useServerTime ? DateTimeUtils.ToStringFormatExact(TimeUtils.GetStableServerTime()) : "";
        EventPopupListener.RaiseOnBuyInAppEvent();
        if (order.pack is not (PurchasePack.DeliveryOffer1 or PurchasePack.DeliveryOffer2 or PurchasePack.DeliveryOffer3)) currency.DisableInterstitialAds = 1;
        Cores.ServiceContainer.Instance.AdsService.UpdateSegment();
        DynamicOfferPurchaser.ResetActiveDayCount();
        SecretDealManager.SetKeyLastPurchaseDt();
        EmailGiftCodeManager.SetForceShowBtn();
        onAfterPack?.Invoke();
    }

    /// <summary>The player looked at packs and left without one.</summary>
    public static void BackOut() => APIHandler.SendPost(new APIUserPotential());

    /// <summary>What follows the box of most packs, unless guests would have to wait.</summary>
    public static void AskBuyer(Action? next = null)
    {
        if (!AskFeedback(next) && !OfferEmail(next)) next?.Invoke();
    }

    /// <summary>Asks why the pack was taken, and thanks for many. False when nothing opens.</summary>
    public static bool AskFeedback(Action? next)
    {
        if (Gameplay.GameplayManager.IsLevelOn || !UIBuyFeedBack.NeedOpenBuyFeedBack()) return false;
        PopupManager.Instance.OpenPopupWindows("Prefabs/UI/Map/UIBuyFeedBack", onHideCallBack: PurchaseUnicornController.CheckShowUnicornPopup(next));
        return true;
    }

    /// <summary>Offers the letter with gift codes. False when nothing opens.</summary>
    public static bool OfferEmail(Action? next)
    {
        if (Gameplay.GameplayManager.IsLevelOn || !EmailGiftCodeManager.CanAutoPopupEmail()) return false;
        EmailGiftCodeManager.OpenPopupEmail(next);
        return true;
    }
}
