/*
 * Brings the screen up to date after a purchase or a delivery, and runs the clock of a pass that
 * delivers at once. OnUpgradeSuccess refills the bought card, tags all cards again, tells the
 * kitchen and then decides whether the cards move. Arrived deliveries are looked for by
 * CheckDelivered, which the screen repeats every second, and a claimed one comes back through
 * OnDeliveryClaimEvent. CheckTimerNoDelivery starts the countdown and ShowPass ends it, giving the
 * delivery offer and the cards their usual look again.
 */
namespace SkilletStorm;

// After a purchase, and what arrives while the screen is open.
public sealed partial class UIUpgrade
{
    const int Day = 86400;

    /// <summary>How long a pass still delivers at once; new passes fly to it.</summary>
    public Node objTimerNoDelivery = null!;
    [FromTemplate] FlipClock passClock = null!;
    Routine? passCountdown;

    /// <summary>A purchase has begun the lesson about deliveries.</summary>
    [NonSerialized] public bool hasTutDelivery;

    static DataManagerBase Common => DataManager.GetDataModel().common;

    public void SetUpgradedItem(UIUpgradeItem card) => currentUpgradedItem = card;

    public void OnUpdateUpgradeProgress() => upgradeHUD.UpdateUpgradeBar(true);

    /// <summary>The purchase is saved; now it shows.</summary>
    public void OnUpgradeSuccess(UpgradeData bought)
    {
        if (FindCard(bought.id) is not { } card) return;
        // Read before the card is filled and tagged again, to tell below whether the purchase
        // changed its tag.
        var before = card.itemTag;
        Fill(card, bought.id);
        UpdateRecommend(true);
        card.UpdateUI(false);
        UpgradeUtils.TellKitchen(mapId, bought.configName);
        // Items named as targets of this upgrade are told to the kitchen as well; there may be
        // none.
        foreach (var id in bought.targetIds ?? []) UpgradeUtils.TellKitchen(mapId, id);
        OnUpdateUpgradeProgress();
        var hasPass = UpgradeManager.HasNoDelivery(mapId);
        // A card that a lesson points at stays where it is.
        if (!hasTutDelivery && (bought.waittingTime < 1 || hasPass || card.itemTag != before)) PlayAnimFadeInOut(bought.id);
        // The state is the new one, set by Fill above. Only purchases that really wait count
        // towards the pass offer, which opens after a configured number of them.
        if (card.currentItemState == UPGRADE_STATE.COUNT_DOWN && !hasPass) UpgradeManager.AddNumCoutDownDelivery(1);
        UpdateCheckShowDeliveryOffer();
        DailyQuestManager.TrackUpgrade(mapId, bought.id, bought.level);
        EventManager.RaiseOnUpgradeItemEvent();
    }

    /// <summary>Shows what the player has of an item now.</summary>
    public void ForceUpdateItem(int itemId)
    {
        if (FindCard(itemId) is not { } card) return;
        Fill(card, itemId);
        card.UpdateUI(false);
        UpgradeUtils.TellKitchen(mapId, card.currentItemData.configName);
    }

    public void OnDeliveryClaimEvent(UpgradeData row) => ForceUpdateItem(row.id);

    // Arrivals

    void CheckDelivered()
    {
        // While the help popup is open nothing is opened over it; the next check, a second later,
        // tries again.
        if (!PopupManager.Instance.IsActivePopup<UpgradeHelpPopup>()) CheckDeliveredItem();
    }

    public void CheckDeliveredItem() => UpgradeDeliverController.OpenArrived(mapId, atlasHub);

    /// <summary>
    /// With a pass nothing counts as waiting, even if cards are still in COUNT_DOWN.
    /// </summary>
    public int GetNumItemShowDelivery() =>
        UpgradeManager.HasNoDelivery(mapId) ? 0 : listUpgradeItems.Count(card => card.currentItemState == UPGRADE_STATE.COUNT_DOWN);

    public void HideDeliveryAllItem()
    {
        foreach (var card in listUpgradeItems) card.HideDelivery();
    }

    public void CheckShowDeliveryAllItem()
    {
        foreach (var card in listUpgradeItems) card.ShowDelivery();
    }

    // A pass delivers at once while it lasts.

    /// <summary>When the pass ends; null without one.</summary>
    DateTime? EndOfPass() => DeliveryOfferManager.HasDeliveryOffer() ? Common.GetTime("timebuydelivery")?.AddSeconds(Common.GetInt("numdaydelivery") * Day)
        : UpgradeManager.HasNoDelivery(mapId) ? Common.GetTime(UpgradeManager.KeyTimeNoDelivery)?.AddSeconds(GameConfigManager.Instance.tableGlobal.timeNoDelivery)
        : null;

    /// <summary>
    /// May be called again at any time: the old countdown stops first, so two never run side by
    /// side. Without a pass, or with one already over, the clock stays hidden.
    /// </summary>
    public void CheckTimerNoDelivery()
    {
        passCountdown.Stop();
        objTimerNoDelivery.Active = false;
        if (EndOfPass() is not { } end || end <= Clock.Local) return;
        objTimerNoDelivery.Active = true;
        passCountdown = this.InvokeRepeatingSafe(() => ShowPass(end), 0, 1);
    }

    void ShowPass(DateTime end)
    {
        // Cut to whole seconds, so the pass ends here when less than one second is left.
        var left = (int)(end - Clock.Local).TotalSeconds;
        passClock.SetTextCoutDown(Math.Max(left, 0));
        if (left > 0) return;
        // The countdown has to stop, or the steps below would run again each second.
        passCountdown.Stop();
        objTimerNoDelivery.Active = false;
        UpdateUIIAP(false);
        CheckShowDeliveryAllItem();
    }

    // Ads

    public bool IsWatchAdsLimit() => UpgradeAds.IsLimit();
    public void WatchAdsCount() => UpgradeAds.Count();
    public bool IsAdsAvailable() => UpgradeAds.IsReady();
    public bool IsEnableSpeedUpBtn() => UpgradeAds.CanWatch();

    public void UpdateBtnSpeedAdsAllItems()
    {
        foreach (var card in listUpgradeItems) card.CheckUpdateBtnSpeedUpAds();
    }
}
