/*
 * Fetches a restaurant's bundle through FileDownloadHelper, while DownloadDefine keeps the current
 * restaurant and the waiting list for all items. OnClickDownloadRestaurant decides between
 * opening, waiting and StartDirectDownload. The handlers for progress, success and failure ask
 * DownloadDefine.GetCurrentIndex whose download it is, so they must read it before they clear it.
 * Success and failure end in ShowAnew, which draws the figures and resolves the state again;
 * OnSetupButton restores the waiting or downloading look for a newly opened list.
 */
namespace SkilletStorm;

// The download that passes the queue by: one bundle at a time, while the other restaurants wait in a list of their own.
public sealed partial class NaviItem
{
    /// <summary>
    /// True from just before the transfer starts until its end is reported; further taps on this
    /// item do nothing meanwhile.
    /// </summary>
    bool isDownloading;

    static bool IsListOpen => UINavigation.Instance.IsAlive();
    static bool IsTeaching => TutorialMapManager.Instance.CheckHasCurrentTutorial();

    public void OnClickDownloadRestaurant(Action? onDownloading, Action? onComplete, Action? onError)
    {
        AudioManager.Instance.PlaySoundBtn();
        if (isDownloading) return;
        // Without a connection, files already on the device can still be opened. No callback runs
        // on this path, nor when the item has to wait or opens at once.
        if (!GameUtils.HasInternet())
        {
            if (IsReady) OpenWithoutDownload();
            if (!IsTeaching) UIUtils.NoInternetNotice();
        }
        else if (DownloadDefine.GetCurrentIndex() != -1)
        {
            DownloadDefine.AddToListQueueDownload(idRest);
            ShowWaiting();
        }
        else if (IsReady) OpenWithoutDownload();
        else StartDirectDownload(onDownloading, onComplete, onError);
    }

    void OpenWithoutDownload()
    {
        // Keys are only brought up to date if the restaurant may be unlocked; leaving the waiting
        // list and the new state follow in either case.
        if (APIItemMapSupport.CheckCanToUnlockCurrentRest(idRest)) APIItemMapSupport.UpdateKeyUnlockForRest(idRest);
        DownloadDefine.RemoveFromListQueueDownload(idRest);
        ResolveState(false);
    }

    void StartDirectDownload(Action? onDownloading, Action? onComplete, Action? onError)
    {
        var bundle = AssetBundleDefine.NAME_BUNDLE_RESTAURANT + DataUtils.Key(idRest);
        // An unknown bundle ends here, before a button, list or flag has been touched.
        if (!AssetBundleGamePlay.ListBundleGamePlay.TryGetValue(bundle, out var file))
        {
            StageLog.Error("map not contain " + bundle);
            return;
        }
        HideAllButtons();
        DownloadDefine.AddRestaurantToList(idRest);
        // OnDownloadProgress draws nothing unless GetCurrentIndex is this restaurant, so it comes
        // after the entry in the list above.
        OnDownloadProgress(0);
        onDownloading?.Invoke();
        DownloadDefine.SetCurrentRestDownloading(idRest);
        isDownloading = true;
        FileDownloadHelper.StartDownloadListFile(new Dictionary<string, FileConfigure> { [bundle] = file }, isSuccess =>
        {
            // The flag and the current restaurant are released before the outcome is handled, so
            // that code called from there can start the next download.
            isDownloading = false;
            DownloadDefine.ResetCurrentRestDownloading();
            if (isSuccess)
            {
                DownloadDefine.RemoveFromListQueueDownload(idRest);
                OnDownloadComplete();
                APIItemMapSupport.RecheckAllRestKey();
            }
            else OnDownloadError();
            (isSuccess ? onComplete : onError)?.Invoke();
        }, share => OnDownloadProgress(share * 100));
        APIItemMapSupport.DownAvatarRest(idRest);
    }

    void OnDownloadProgress(float percent)
    {
        // Reports for another restaurant, or for an item that is already destroyed, are not drawn.
        if (DownloadDefine.GetCurrentIndex() != idRest || !this.IsAlive()) return;
        groupDownloading.Active = true;
        groupQueue.Active = false;
        // Percent becomes a share again: the helper's 0.5 arrived as 50, goes on as 0.5 and is
        // shown as 50%.
        OnDownloadRestaurantProgress(percent / 100);
    }

    /// <summary>Keys that were won while the levels were not on the device are counted now.</summary>
    void OnDownloadComplete()
    {
        // Kept in a local because RemoveCurrentIndex below clears the entry, while
        // FixDataKeyAndStage still needs the id.
        var arrived = DownloadDefine.GetCurrentIndex();
        if (arrived == -1) return;
        if (!DataManager.IsInstanced)
        {
            GameAnalyticManager.TrackEvent("zException NaviItem DataManager Instance null");
            return;
        }
        if (!APIItemMapSupport.IsValidRestID(arrived))
        {
            GameAnalyticManager.TrackEvent("try_fix_exception", new() { ["NaviItem"] = "dataRestaurant null" });
            GameAnalyticManager.TrackEvent("zException, NaviItem, dataRestaurant null");
            return;
        }
        if (APIItemMapSupport.CheckCanToUnlockCurrentRest(arrived) && APIItemMapSupport.GetKeyClaimGiftUnlockRest(APIItemMapSupport.GetIdPreviousRest(idRest)) == 1)
            APIItemMapSupport.UpdateKeyUnlockForRest(arrived);
        DownloadDefine.RemoveCurrentIndex();
        TellLevelPanel();
        APIItemMapSupport.FixDataKeyAndStage(arrived);
        ShowAnew();
    }

    /// <summary>The restaurant is the first to be tried again.</summary>
    void OnDownloadError()
    {
        var failed = DownloadDefine.GetCurrentIndex();
        // The notice is for this item's own failure, in an open list, outside a lesson, and not if
        // the restaurant is already waiting. The test must come before AddFirstQueueDownload,
        // which puts it in that very list.
        if (failed == idRest && IsListOpen && !IsTeaching && !DownloadDefine.IsQueueDownload(failed)) UIUtils.NoInternetNotice();
        DownloadDefine.ClearListRestaurantDownload();
        if (failed != -1) DownloadDefine.AddFirstQueueDownload(failed);
        ShowAnew();
    }

    void ShowAnew()
    {
        // A download can outlast the list, so the item may be gone when it ends.
        if (!this.IsAlive()) return;
        InitUI();
        ResolveState(false);
    }

    void ShowWaiting()
    {
        if (!IsListOpen) return;
        HideAllButtons();
        groupQueue.Active = true;
        // IndexOf counts from 0 and the text from 1: the third in the list reads 3.
        txtQueueAdded.SetTextI18n("queue_download_index",
            new Dictionary<string, string> { ["INDEX"] = DataUtils.Key(DownloadDefine.listDownloadQueueRest.IndexOf(idRest) + 1) });
    }

    void HideAllButtons()
    {
        // The main button is not among them; ChangeState decides about that one.
        foreach (var shown in (Node?[])[btnUnlock.Node, btnDownload.Node, updateBadge]) shown?.Active = false;
    }

    // For templates and their motions.

    /// <summary>Also finds a download of this kind that began before the list opened, and starts the one whose turn it is.</summary>
    [FromTemplate]
    public void OnSetupButton()
    {
        if (!IsListOpen) return;
        // The ordinary state comes first because ChangeState sets both groups itself and would
        // wipe out the waiting or downloading look laid over it below.
        ResolveState(false);
        if (DownloadDefine.IsQueueDownload(idRest))
        {
            ShowWaiting();
            // Only the head of the list starts, and only while nothing is being fetched, so
            // several items set up together do not all begin.
            if (DownloadDefine.currentRestIdDownloading == -1 && DownloadDefine.listDownloadQueueRest[0] == idRest) OnClickDownloadRestaurant(null, null, null);
        }
        else if (DownloadDefine.CheckHasDownloadCurrentRes(idRest) || DownloadDefine.currentRestIdDownloading == idRest)
        {
            HideAllButtons();
            groupDownloading.Active = true;
        }
    }

    [FromTemplate] public void OnDownloadCompleteHandle() => OnDownloadComplete();

    [FromTemplate]
    public void OnDownloadErrorHandle()
    {
        StageLog.Error("OnDownloadErrorHandle ");
        OnDownloadError();
    }

    /// <summary>
    /// The first entry must be a boxed float; a boxed int or double would throw at the cast.
    /// </summary>
    public void OnDownloadProgressHandle(object[] pars) => OnDownloadProgress((float)pars[0]);
}
