/*
 * Runs the update as a chain in which each step starts the next from its callback: loading files,
 * outdated restaurants, the special event's restaurant, reading the tables, event popups, then
 * onComplete. Without a file server it begins at reading the tables. With one, the files of three
 * kinds of events follow after onComplete, one kind after the other, without text or progress. A
 * step's success flag is reported or chooses a path, but a failure does not end the chain.
 */
using Cores;
using RemoteFileSystem;

namespace SkilletStorm;

/// <summary>
/// Fetches new files behind the loading screen and lets the tables be read halfway. What belongs to events
/// follows in the background.
/// </summary>
public sealed partial class GameUpdateProcessor(Action<string>? onUpdateText, Action<float>? onUpdatePercentProgress, Action? onComplete)
{
    const float Pause = 0.2f;

    /// <summary>The list of popups may also come when the game has begun.</summary>
    const float Patience = 4;

    /// <summary>
    /// Must stay in ascending order, since the search takes the first bound above the time: 4.9
    /// seconds give Less_5, exactly 5 give Less_10. The last entry catches all longer times.
    /// </summary>
    static readonly (int Below, string Event)[] durations =
    [
        (2, "Less_2"), (5, "Less_5"), (10, "Less_10"), (20, "Less_20"), (30, "Less_30"), (40, "Less_40"), (50, "Less_50"), (int.MaxValue, "More_50"),
    ];

    readonly FileService fileService = ServiceContainer.Instance.FileService;
    readonly Watch stopWatch = new();

    public void Start() => DownloadCoroutineRunner.After(Pause, () =>
    {
        GameAnalyticManager.TrackEvent("GameUpdateProcessor_Start");
        stopWatch.Start();
        // What an earlier manifest still asks for must not hold up a player whose server is gone.
        if (fileService.HasFileServer) UpdateLoadingFiles();
        else ReadConfiguration();
    });

    /// <summary>
    /// The result is dropped, so the restaurants get their turn even when loading files failed.
    /// </summary>
    void UpdateLoadingFiles() => new UpdateFilesInLoadingProcessor(onUpdateText, onUpdatePercentProgress,
        _ => DownloadCoroutineRunner.After(Pause, UpdateRestaurants), SceneDownloadData.AskToRetry).Run();

    void UpdateRestaurants()
    {
        var restaurants = fileService.GetRestaurantsNeedDownloadInLoading();
        if (restaurants.Count == 0)
        {
            Next();
            return;
        }
        // Packs are tried first, with one progress for the whole. Only if that fails does the
        // second processor take the same restaurants file by file, and its Next carries no result,
        // so the chain goes on either way.
        new UpdateFileRestaurantsByPackProcessor(onUpdateText, onUpdatePercentProgress, isSuccess =>
        {
            if (isSuccess) Next();
            else
                new UpdateFilesRestaurantsProcessor(onUpdateText, onUpdatePercentProgress, Next, SceneDownloadData.AskToRetry, restaurants,
                    UpdateFilesProcessor.TypeProgress.EachFile).Run();
        }, SceneDownloadData.AskToRetry, restaurants, UpdateFilesProcessor.TypeProgress.TotalFile).Run();

        void Next() => DownloadCoroutineRunner.After(Pause, UpdateSpecialEvent);
    }

    /// <summary>The event's restaurant may be one that the player does not have yet.</summary>
    void UpdateSpecialEvent()
    {
        GameAnalyticManager.TrackEventWithBB("DownloadSpecialEvent_Start");
        StartPhase("game_update_step_4");
        // A restaurant the player lacks has device version 0 and is fetched here, though
        // UpdateRestaurants skips it. One that the manifest does not list has remote version 0, so
        // nothing is below it and the step ends as a success.
        if (TableSpecialEvent.LoadCfg()?.data is { enable_download: 1, restaurantId: var restaurant }
            && fileService.GetRestaurantVersionInRemote(restaurant) is var version && fileService.GetRestaurantVersionInDevice(restaurant) < version)
            new UpdateFilesRestaurantProcessor(onUpdateText, onUpdatePercentProgress, End, SceneDownloadData.AskToRetry, restaurant, version,
                UpdateFilesProcessor.TypeProgress.EachFile).Run();
        else End(true);

        void End(bool isSuccess)
        {
            GameAnalyticManager.TrackEventWithBB("DownloadSpecialEvent_End_" + isSuccess);
            if (!isSuccess) GameAnalyticManager.TrackEvent("Download_SpecialEvent_Have_Errors");
            ReadConfiguration();
        }
    }

    /// <summary>
    /// The paths with and without a file server meet here. It comes after the downloads so that the
    /// tables can be read from the new files.
    /// </summary>
    void ReadConfiguration()
    {
        GameAnalyticManager.TrackEventWithBB("Load_Config_Start");
        GameStartPoint.ReadDataConfigure();
        GameAnalyticManager.TrackEventWithBB("Load_Config_End");
        DownloadCoroutineRunner.After(Pause, DownloadEventPopups);
    }

    void DownloadEventPopups()
    {
        GameAnalyticManager.TrackEventWithBB("DownloadEventPopupData_Start");
        StartPhase("game_update_step_5");
        // End hangs on this delay alone: it is reached when Patience runs out or when the answer
        // below kills the delay, whichever comes first. Calling End from the answer as well could
        // complete the update twice. A late answer still records its result.
        var patience = Tween.Delay(Patience).InRealTime().Finally(End);
        EventPopupManager.Instance.StartDownloadEventPopupData(isSuccess =>
        {
            GameAnalyticManager.TrackEventWithBB("DownloadEventPopupData_End_" + isSuccess);
            PopupUpdateFileRemoteController.SetIsSucessDownloadRemoteFileResult(isSuccess);
            patience.Kill();
        });
    }

    void End()
    {
        TrackDuration();
        // Called before the background downloads start, so the caller does not wait for them.
        onComplete?.Invoke();
        if (fileService.HasFileServer) UpdateSecretMeal();
    }

    void TrackDuration()
    {
        GameAnalyticManager.TrackEvent("GameUpdateProcessor_Complete");
        // Stopped before the time is read, so the reported range covers Start's work up to End,
        // without the first pause.
        stopWatch.Stop();
        GameAnalyticManager.TrackEvent("GameUpdateProcessor_" + Array.Find(durations, step => stopWatch.Seconds < step.Below).Event);
    }

    /// <summary>
    /// Sets the progress back to 0, so that the new text does not appear beside the previous step's
    /// value.
    /// </summary>
    void StartPhase(string term)
    {
        onUpdateText?.Invoke(I18nExtension.GetTextI18n(term));
        onUpdatePercentProgress?.Invoke(0);
    }

    // Behind the map.

    void UpdateSecretMeal()
    {
        // An empty list moves straight on to the holiday, and so does a finished download whatever
        // its result.
        var files = fileService.GetTsmFileNeedDownloadInLoading();
        if (files.Count == 0) UpdateHoliday();
        else new UpdateFilesTopSecretMealProcessor(files, onUpdateFileComplete: _ => UpdateHoliday()).Run();
    }

    void UpdateHoliday()
    {
        // Any enable_download but 0 will do here, whereas the special event asks for exactly 1. A
        // missing table, a null file_id or an inactive holiday gives an empty list, which passes
        // on to the season pass.
        var files = TableHolidayEvent.LoadCfg()?.data is { enable_download: not 0, file_id: { } id } holiday && holiday.IsActive()
            ? fileService.GetHolidayFileNeedDownloadInLoading(id) : [];
        if (files.Count == 0) UpdateSeasonPass();
        else new UpdateHolidayEventProcessor(files, onUpdateFileComplete: _ => UpdateSeasonPass()).Run();
    }

    void UpdateSeasonPass()
    {
        // Last link of the chain: nothing waits for it, so no callback is given.
        var files = fileService.GetRoyalPassEventNeedDownloadInLoading();
        if (files.Count > 0) new UpdateFilesRoyalPassEventProcessor(files).Run();
    }
}
