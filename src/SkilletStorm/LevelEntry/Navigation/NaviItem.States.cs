/*
 * Works out the item's state and puts it on screen. ResolveState picks the state from downloads,
 * progress and files, and ChangeState shows it and keeps the subscription to download reports in
 * step with it. The OnDownloadRestaurant handlers bring those reports back: start moves a queuing
 * state on, progress fills the bar, and completion resolves the state anew. Download in the same
 * class passes the same handlers to the queue directly, which is why the InState variants do not
 * subscribe.
 */
namespace SkilletStorm;

// What it offers follows from the player's progress, the files on the device and the downloads under way.
public sealed partial class NaviItem
{
    /// <summary>
    /// The first match wins, so a running download hides every other condition. A locked restaurant
    /// with its files gives LockedDownloaded; an unlocked one whose files need an update gives
    /// NewUpdate. fromLoading only matters for a queued restaurant.
    /// </summary>
    public void ResolveState(bool fromLoading) => ChangeState(
        Downloads.IsRestaurantDownloading(idRest) ? NaviItemState.DownloadingFromLoad
        : Downloads.IsRestaurantInQueue(idRest) ? fromLoading ? NaviItemState.QueuingFromLoad : NaviItemState.QueuingInState
        : IsUnlocked() ? IsReady && !Files.IsRestaurantNeedUpdate(idRest) ? NaviItemState.UnlockDownloaded
            : IsReady || IsOldSystemDownloaded(idRest) ? NaviItemState.NewUpdate : NaviItemState.UnlockedNotDownloadedYet
        : IsReady ? NaviItemState.LockedDownloaded : NaviItemState.LockedNotDownloadYet);

    /// <summary>The last restaurant of the journey needs no ceremony.</summary>
    bool IsUnlocked()
    {
        var data = GameUtils.GetDataRest(idRest);
        // This question also writes: the last restaurant is marked as unlocked in the player's
        // data as soon as its conditions are met.
        if (data.UnlockState == 0 && APIItemMapSupport.IsLastRest(idRest) && APIItemMapSupport.CheckCanToUnlockCurrentRest(idRest)) data.UnlockState = 1;
        return data.UnlockState == 1;
    }

    /// <summary>
    /// Restaurants 1 and 4 never count here, whatever the stored key says.
    /// </summary>
    static bool IsOldSystemDownloaded(int id) => id is not (1 or 4) && DataManager.GetDataModel().downloadKey.GetInt("BundleRes" + DataUtils.Key(id)) > 0;

    public void ChangeState(NaviItemState newState)
    {
        // The old state decides, so this must come before State is overwritten. Going from
        // QueuingFromLoad to DownloadingFromLoad thus ends one subscription before it makes the
        // next.
        if (State is NaviItemState.DownloadingFromLoad or NaviItemState.DownloadingInState or NaviItemState.QueuingFromLoad)
            Downloads.UnsubscribeRestaurantDownloadProgress(idRest);
        State = newState;
        var isLocked = newState is NaviItemState.LockedDownloaded or NaviItemState.LockedNotDownloadYet;
        bool isMissing = newState is NaviItemState.UnlockedNotDownloadedYet or NaviItemState.NewUpdate, isToCome = APIItemMapSupport.IsStillToCome(idRest);
        groupDownloading.Active = newState is NaviItemState.DownloadingFromLoad or NaviItemState.DownloadingInState;
        groupQueue.Active = newState is NaviItemState.QueuingFromLoad or NaviItemState.QueuingInState;
        updateBadge.Active = newState == NaviItemState.NewUpdate;
        // A restaurant still to come shows the unlock button with the coming-soon text, and its
        // download button stays hidden even if files are missing.
        btnUnlock.Node.Active = isLocked || isToCome;
        btnDownload.Node.Active = isMissing && !isToCome;
        btnMain.Node.Active = newState == NaviItemState.UnlockDownloaded;
        // No place in the queue is given here; ShowWaiting writes the text with its number
        // afterwards.
        txtQueueAdded.SetTextI18n("queue_download_index");
        txtUnlock.SetTextI18n(isToCome ? "Map/COMING_SOON" : APIItemMapSupport.CheckCanToUnlockCurrentRest(idRest) ? "btn_unlock" : "locked_navigation");
        // It reads State for the icon and the details, so it has to follow the assignment above.
        UpdateLayoutItem();
        if (newState is not (NaviItemState.DownloadingFromLoad or NaviItemState.QueuingFromLoad)) return;
        Downloads.SubscribeRestaurantDownloadProgress(idRest, OnDownloadRestaurantStart, OnDownloadRestaurantProgress, OnDownloadRestaurantComplete);
        // Shows the last known share at once instead of waiting for the next report. A value
        // outside 0 to 1 is passed over.
        if (Downloads.GetCurrentProgressCached(idRest) is >= 0 and <= 1 and float progress) OnDownloadRestaurantProgress(progress);
    }

    void OnDownloadRestaurantStart()
    {
        if (!this.IsAlive()) return;
        // Each queuing state moves to its own downloading state, which keeps the way of listening;
        // in other states a start changes nothing.
        if (State == NaviItemState.QueuingFromLoad) ChangeState(NaviItemState.DownloadingFromLoad);
        else if (State == NaviItemState.QueuingInState) ChangeState(NaviItemState.DownloadingInState);
    }

    void OnDownloadRestaurantProgress(float progress)
    {
        if (!this.IsAlive()) return;
        // Rounded down, so 0.999 still reads 99% and 100% appears only at a full share.
        txtPercentDown.Text = $"{(int)MathF.Floor(progress * 100)}%";
        processDownload.FillAmount = progress;
    }

    void OnDownloadRestaurantComplete(bool isSuccess)
    {
        if (!this.IsAlive()) return;
        if (idRest == Gameplay.GameplayManager.CurrentRestaurant) AssetBundleLoader.Instance.ReleaseCachedBundle();
        justDownloaded = true;
        ResolveState(false);
    }
}
