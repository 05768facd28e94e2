namespace RemoteFileSystem;

/// <summary>Fetches one restaurant, or what is new in it. Only when all of it is there does the restaurant count as here.</summary>
public sealed class UpdateFilesRestaurantProcessor(Action<string>? onUpdateText, Action<float>? onUpdatePercentProgress, Action<bool>? onUpdateFileComplete,
    Action<Action>? onFileRequireError, int restaurantId, int restaurantVersion, UpdateFilesProcessor.TypeProgress typeProgress)
    : UpdateFilesProcessor(onUpdateText, onUpdatePercentProgress, onUpdateFileComplete, onFileRequireError, typeProgress)
{
    int totalFileNeedDownload;

    public override void Run()
    {
        UpdateInfoStartNewPhase("game_update_step_1");
        var metas = fileService.GetRestaurantFileMetasNeedDownload(restaurantId);
        totalFileNeedDownload = metas.Count;
        if (metas.Count == 0)
        {
            UpdateInfoStartNewPhase("game_update_step_2");
            // Its files are all here, perhaps from a run that was cut off at the end.
            if (restaurantVersion > 0) fileService.SaveRestaurantVersionInDevice(restaurantId, restaurantVersion);
            Finish(true);
            return;
        }
        Track("UpdateFilesRestaurantProcessor_Start", []);
        DownloadNewFile(fileService.TryReplaceFilesWithPack([.. metas]));
    }

    protected override void OnUpdateFileComplete(bool isSuccess)
    {
        UpdateInfoStartNewPhase(isSuccess ? "game_update_step_4" : "game_update_step_5");
        if (isSuccess)
        {
            fileService.SaveRestaurantVersionInDevice(restaurantId, restaurantVersion);
            TrackEnd(true, 200, "", "");
        }
        Finish(isSuccess);
    }

    /// <summary>After the first one the player may be asked whether to try again, and that takes as long as it takes.</summary>
    protected override void OnFileDownloadErrorOne(long code, string message, string fileId)
    {
        StopTime();
        base.OnFileDownloadErrorOne(code, message, fileId);
        TrackEnd(false, code, message, fileId);
    }

    void TrackEnd(bool isSuccess, long code, string message, string fileId) => Track("UpdateFilesRestaurantProcessor_Complete", new()
    {
        ["success"] = isSuccess, ["duration"] = Milliseconds, ["response_code"] = code, ["response_message"] = message, ["file_id"] = fileId,
    });

    void Track(string name, Dictionary<string, object?> values)
    {
        (values["restaurant_id"], values["version"]) = (restaurantId, restaurantVersion);
        (values["file_need_download"], values["highest_unlock_level"]) = (totalFileNeedDownload, GameAnalyticManager.GetCurrentLvlFormat());
        GameAnalyticManager.TrackEventWithBB(name, values);
    }
}
