namespace RemoteFileSystem;

/// <summary>Brings several restaurants up to date in one run, in which an archive may carry files of all of them.</summary>
public sealed class UpdateFileRestaurantsByPackProcessor(Action<string>? onUpdateText, Action<float>? onUpdatePercentProgress,
    Action<bool>? onUpdateFileComplete, Action<Action>? onFileRequireError, List<RemoteRestaurantMeta> restaurantMetas,
    UpdateFilesProcessor.TypeProgress typeProgress)
    : UpdateFilesProcessor(onUpdateText, onUpdatePercentProgress, onUpdateFileComplete, onFileRequireError, typeProgress)
{
    public override void Run() =>
        DownloadNewFile(fileService.TryReplaceFilesWithPack([.. restaurantMetas.SelectMany(fileService.GetRestaurantFileMetasNeedDownload)]));

    protected override void OnUpdateFileComplete(bool isSuccess)
    {
        if (isSuccess) foreach (var restaurant in restaurantMetas) fileService.SaveRestaurantVersionInDevice(restaurant.Id, restaurant.Version);
        Finish(isSuccess);
    }
}

/// <summary>Brings them up to date one after another. One that fails does not hold up the others.</summary>
public sealed class UpdateFilesRestaurantsProcessor(Action<string>? onUpdateText, Action<float>? onUpdatePercentProgress, Action? onComplete,
    Action<Action>? onFileRequireError, List<RemoteRestaurantMeta> restaurantMetas, UpdateFilesProcessor.TypeProgress typeProgress)
{
    readonly Queue<RemoteRestaurantMeta> left = new(restaurantMetas);

    public void Run()
    {
        if (left.TryDequeue(out var restaurant))
            new UpdateFilesRestaurantProcessor(onUpdateText, onUpdatePercentProgress, _ => Run(), onFileRequireError, restaurant.Id, restaurant.Version,
                typeProgress).Run();
        else onComplete?.Invoke();
    }
}
