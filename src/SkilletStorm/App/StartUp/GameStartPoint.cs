/*
 * Leads the start from the first frame to the first scene as a chain of callbacks. Firebase and
 * the remote configuration each hand their next step to TryRunNextStepOrWaitFakeProgress, which
 * runs it at once if the bar is full and otherwise keeps it and speeds the bar up. From the file
 * lists on, each callback leads straight to the next. Online, GameUpdateProcessor does the update
 * and moves the bar; offline, the tables are read on the spot. Both ways meet in
 * OnGameUpdateComplete.
 */
using Cores;
using RemoteFileSystem;

namespace SkilletStorm;

/// <summary>
/// Starts the game: services, remote configuration, file lists, common pictures, new content, tables, then the first scene. Each step waits
/// until the bar has run to its end.
/// </summary>
public sealed partial class GameStartPoint : SingletonPersistent<GameStartPoint>
{
    const string CONFIG_REMOTE_KEY = "starter_config_remote_prod";

    [FromTemplate] StarterConfig fallbackConfig = new();
    FileService fileService = null!;

    public StarterConfig Config { get; set; } = new();
    /// <summary>The player has not finished the first lesson; holds for the whole start.</summary>
    public bool IsFirstTimeUser { get; set; }

    public void DisableFirstTimeUserMark() => IsFirstTimeUser = false;

    protected override void OnCreated()
    {
        base.OnCreated();
        // A second instance ends here, so that it neither starts the services again nor resets the
        // splash time.
        if (Instance != this) return;
        ByteBrewController.Start();
        GameAnalyticManager.TimeSplash = (float)Clock.Real;
        GameAnalyticManager.TrackEvent("Game_Loading_Start");
        TimeMeasure.Instance.Start("Loading");
        fileService = ServiceContainer.Instance.FileService;
        // Holds until LoadStarterConfig has read the remote one, and beyond that when there is no
        // internet.
        Config = fallbackConfig;
    }

    /// <summary>Begins when the whole loading scene stands.</summary>
    protected override void OnFirstFrame()
    {
        IsFirstTimeUser = APILevelSupport.IsFirstTimePlay();
        ShowBar("initialize_game");
        SetupNewRunFakeProgress();
        GameAnalyticManager.TrackEventWithBB("Initialize_Firebase");
        FirebaseController.Instance.Initialize(OnInitializedFirebase);
    }

    static void ShowBar(string term) => DownloadController.Instance?.ShowProgressBar(I18nExtension.GetTextI18n(term));

    void OnInitializedFirebase()
    {
        GameAnalyticManager.TrackEventWithBB("Initialize_Firebase_Complete",
            new() { ["duration"] = FloatUtils.GetExactFormat(FirebaseController.initDuration) });
        // Firebase may answer before the bar is full; then the step is stored and OnFrame runs it
        // at the end of the bar.
        TryRunNextStepOrWaitFakeProgress(FetchRemoteConfiguration);
    }

    void FetchRemoteConfiguration()
    {
        SetupNewRunFakeProgress();
        ShowBar("fetch_remote_configure");
        GameAnalyticManager.TrackEvent("Fetch_Data_Firebase");
        FirebaseController.Instance.FetchDataAsync(OnFetchDataAsync);
    }

    void OnFetchDataAsync()
    {
        GameAnalyticManager.TrackEvent("Fetch_Data_Firebase_Complete");
        TryRunNextStepOrWaitFakeProgress(FetchFileLists);
        // Comes after the next step is handed over. If the bar is already full, FetchFileLists has
        // been called by now.
        CheckingGDPR();
    }

    void FetchFileLists()
    {
        // Has to come before the fetch, because it sets the validator's IgnoreValidate and
        // IgnoreHash.
        LoadStarterConfig();
        fileService.FetchRemoteFileMetas(OnFileLists);
    }

    void OnFileLists(bool fetched)
    {
        // A list that fails to load is only tracked; the start goes on with what there is.
        if (!fetched) GameAnalyticManager.TrackEvent("LoadRemoteFileMetas_Error");
        if (!fileService.LoadOldEcoDefines()) GameAnalyticManager.TrackEvent("LoadOldEcoDefines_Error");
        if (!fileService.LoadInBuildFileMetas()) GameAnalyticManager.TrackEvent("LoadInBuildFileMetas_Error");
        GameAnalyticManager.TrackEvent("LoadCommonImage_Start");
        AssetBundleLoader.Instance.LoadCommonImage(UpdateContent);
    }

    void UpdateContent()
    {
        GameAnalyticManager.TrackEvent("LoadCommonImage_End");
        if (InternetManager.Instance.HasInternet())
        {
            // Stops the bar that runs by itself; otherwise OnFrame would write over the progress
            // of the download.
            SetupNewRunRealProgress();
            new GameUpdateProcessor(OnUpdateText, OnDownloadProgress, OnGameUpdateComplete).Start();
            return;
        }
        GameAnalyticManager.TrackEventWithBB("Load_Config_Start");
        ReadDataConfigure();
        GameAnalyticManager.TrackEventWithBB("Load_Config_End");
        OnGameUpdateComplete();
    }

    static void OnUpdateText(string text) => DownloadController.Instance?.UpdateProgressBarText(text);

    void OnGameUpdateComplete()
    {
        GameAnalyticManager.TrackEventWithBB("Game_Loading_Complete");
        TimeMeasure.Instance.End("GameUpdateProcessor");
        GameAnalyticManager.TrackInstallTime();
        GameRewardController.CreditLeftOver();
        // No step is handed over this time: the bar just runs on while the scene loads.
        SetupNewRunFakeProgress();
        OnUpdateText(I18nExtension.GetTextI18n("go_to_game"));
        // The mark was taken in the first frame, so it is not asked again here; only
        // DisableFirstTimeUserMark or the setter changes it meanwhile.
        if (IsFirstTimeUser) SceneLoadingHandle.Instance.LoadFirstGamePlay();
        else SceneLoadingHandle.Instance.LoadSceneMapFromDownload();
    }
}
