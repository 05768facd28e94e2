/*
 * Decides by a small root manifest whether a newer full manifest is to be downloaded, then puts
 * the device's copy, or else the build's, to use. Both public methods go through Fetch and differ
 * in where the root text comes from and whether its device list counts. The answer given to the
 * caller tells whether a manifest could be put to use, not whether a new one was downloaded.
 */
using DownloadManager;

namespace RemoteFileSystem;

public partial interface FileService
{
    /// <summary>Gets the newest manifest and answers whether there is one to work with.</summary>
    void FetchRemoteFileMetas(Action<bool>? finishAction);

    /// <summary>The same by a root manifest of the caller's, which may be meant for certain devices only.</summary>
    void FetchRemoteFileMetasFirtTime(Action<bool>? finishAction, string rootMetas);

    /// <summary>A file server has announced itself since the start. Without one there is nothing to ask for.</summary>
    bool HasFileServer { get; }
}

public sealed partial class FileServiceImpl
{
    const string LIVE_REMOTE_KEY_ANDROID = "REMOTE_ROOT_FILE_METAS_ANDROID";

    /// <summary>
    /// Set anew by each Fetch. Any root that can be parsed makes it true, even one with an old
    /// version or no address.
    /// </summary>
    public bool HasFileServer { get; private set; }

    public void FetchRemoteFileMetas(Action<bool>? finishAction) =>
        Fetch(finishAction, () => FirebaseController.GetRemoteConfigValue(LIVE_REMOTE_KEY_ANDROID), false);

    public void FetchRemoteFileMetasFirtTime(Action<bool>? finishAction, string rootMetas) => Fetch(finishAction, () => rootMetas, true);

    void Fetch(Action<bool>? finishAction, Func<string> readRoot, bool isForSomeDevices)
    {
        GameAnalyticManager.TrackEvent("FetchRemoteFileMetas");
        // Without internet the root is not even read, which also turns HasFileServer false.
        var root = InternetManager.Instance.HasInternet() ? ReadRoot(CheatRestaurantManager.txtRemoteFirebase = readRoot()) : null;
        HasFileServer = root != null;
        // The version must exceed both the build's 140000 and the saved one: with 140005 saved, a
        // root of 140005 goes straight to Finish. An empty device list admits every device.
        if (root is not { Url: { } url } || root.Version <= INBUILD_REMOTE_METAS_VERSION || root.Version <= GetVersionRootRemoteFileMeta()
            || isForSomeDevices && root.lstUserId.Count > 0 && !root.lstUserId.Contains(DataLoginUtils.GetDeviceID()))
        {
            Finish();
            return;
        }
        new DownloadFileProcessor(new(url, Path.Combine(Files.Data, PATH_LOCAL_REMOTE_METAS_FILE)), null, (isSuccess, _) =>
        {
            // Saved before Finish, because the downloaded copy is read only when the saved version
            // is above the build's. After a failed download the old number stays, so a later fetch
            // tries again.
            if (isSuccess) SaveVersionRootRemoteFileMeta(root.Version);
            Finish();
        }).Run();

        void Finish()
        {
            var isReady = UseRemoteFileMetasFromDevice();
            if (!isReady) GameAnalyticManager.TrackEvent("TryGetLoadingFileMetasFromFirebase_Error");
            finishAction?.Invoke(isReady);
        }
    }

    static RootRemoteFileMeta? ReadRoot(string text)
    {
        if (text == "") return null;
        try
        {
            var root = Json.Read<RootRemoteFileMeta>(text);
            PopupUpdateFileRemoteController.SetRootRemoteFileMeta_FromFirebase(root);
            return root;
        }
        catch (Exception exception)
        {
            StageLog.Warning($"The root manifest cannot be read: {exception.Message}");
            return null;
        }
    }
}
