namespace SkilletStorm;

/// <summary>
/// Follows logins and choices of saves for the features that lie apart from them: the story events read their data again, the first login
/// brings its gift, and the map learns where the chosen save has got to.
/// </summary>
public sealed partial class SupportListener : SingletonPersistent<SupportListener>
{
    /// <summary>The map has yet to follow the choice.</summary>
    public bool IsChooseData;

    /// <summary>The newest restaurant of the chosen save, and its place on the map.</summary>
    public int idRestSync, indexRestSync;

    /// <summary>The last restaurant that this device can play, and its place.</summary>
    public int idRestCanPlay, indexRestCanPlay;

    /// <summary>Always there: the map asks it in every game.</summary>
    public static new SupportListener Instance =>
        IsInstanced ? SingletonPersistent<SupportListener>.Instance : new Node(nameof(SupportListener)).Add<SupportListener>();

    protected override void OnEnabled()
    {
        EventManager.onAfterChooseDataEvent += OnAfterChooseDataEvent;
        EventManager.onForceSetData += OnAfterChooseDataEvent;
        EventManager.onAfterChooseDataEvent2 += OnAfterChooseDataEvent2;
        EventManager.onAfterLoginEvent += OnAfterLoginEvent;
        EventManager.onLogoutEvent += EventCT.APIManager.FetchNewDataEvent;
        NotificationCenter.DefaultCenter.AddObserver(this, NotificationCenterEvent.DOWNLOAD_TSM_EVENT_COMPLETED, OnDownloadTsmEventCompleted);
    }

    protected override void OnDisabled()
    {
        EventManager.onAfterChooseDataEvent -= OnAfterChooseDataEvent;
        EventManager.onForceSetData -= OnAfterChooseDataEvent;
        EventManager.onAfterChooseDataEvent2 -= OnAfterChooseDataEvent2;
        EventManager.onAfterLoginEvent -= OnAfterLoginEvent;
        EventManager.onLogoutEvent -= EventCT.APIManager.FetchNewDataEvent;
        NotificationCenter.DefaultCenter.RemoveObserver(this, NotificationCenterEvent.DOWNLOAD_TSM_EVENT_COMPLETED);
    }

    public bool CheckHasCacheChooseData() => IsChooseData && idRestSync > 0;

    /// <summary>The save reaches further than this device.</summary>
    public bool IsSyncUp() => indexRestCanPlay < indexRestSync;

    public bool IsSyncDown() => indexRestSync < indexRestCanPlay;

    public void ResetCacheChooseData()
    {
        IsChooseData = false;
        idRestSync = indexRestSync = idRestCanPlay = indexRestCanPlay = 0;
        DataSyncUtils.sycnResId = -1;
    }
}
