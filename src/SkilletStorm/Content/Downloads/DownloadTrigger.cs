using System.Collections;
using Cores;
using DownloadManager;
using RemoteFileSystem;

namespace SkilletStorm;

/// <summary>
/// Downloads a list of files, one at a time, and puts them into place when all have been tried, so that a start that is cut off leaves the
/// old files as they were. A file that fails at every address is left out, or asked for again when the game cannot do without it.
/// </summary>
/// <param name="onProgress">Of the file being downloaded, from 0 to 1.</param>
/// <param name="onCompleteOne">How many files are done, and of how many.</param>
/// <param name="onFileRequireError">Gets the way to try a required file again.</param>
/// <param name="onFileDownloadErrorOne">The status, the message and the id of the file, for each address that failed.</param>
public partial class DownloadTrigger(List<RemoteFileMeta> listFileDown, Action<bool>? onComplete, Action<float>? onProgress, Action<int, int>? onCompleteOne,
    Action<Action>? onFileRequireError, Action<long, string, string>? onFileDownloadErrorOne)
{
    const float Pause = 0.25f;

    readonly FileService fileService = ServiceContainer.Instance.FileService;
    readonly int countFileNeedDownload = listFileDown.Count;

    /// <summary>False once a file of the group has failed.</summary>
    readonly Dictionary<int, bool> groupResults = [];
    int countFileDownloaded;
    bool isError;

    /// <summary>The newest attempt.</summary>
    public DownloadFileProcessor? currentProcessor { get; private set; }

    /// <summary>Answers once at the end, whether every file is in its place.</summary>
    public void Run()
    {
        if (IsValid) DownloadCoroutineRunner.Instance.Run(DownloadAndInstall());
        else onComplete?.Invoke(false);
    }

    protected virtual bool IsValid => RemoteFileMetaValidator.Validate(listFileDown);
    protected virtual int VersionInDevice(string id) => fileService.GetVersionInDevice(id);
    protected virtual void SaveVersion(string id, int version) => fileService.SaveVersionInDevice(id, version);

    IEnumerator DownloadAndInstall()
    {
        var isTried = false;
        try
        {
            foreach (var file in listFileDown.ToArray())
            {
                yield return Wait.RealSeconds(Pause);
                yield return Download(file);
                onCompleteOne?.Invoke(++countFileDownloaded, countFileNeedDownload);
            }
            foreach (var file in listFileDown.ToArray()) yield return Install(file);
            isTried = true;
        }
        finally { onComplete?.Invoke(isTried && !isError); }
    }

    // The first pass.

    IEnumerator Download(RemoteFileMeta file)
    {
        for (var isTwin = false; ;)
        {
            var urls = (isTwin ? file.OldEcoDownloadUrls : file.DownloadUrls) ?? [];
            var isHere = false;
            for (var (i, canTry) = (0, true); canTry && !isHere; canTry &= ++i < urls.Length)
            {
                if (i > 0) Track("DownloadFile_Retry", file);
                Track("DownloadFile_Start", file);
                // Then the attempt fails at once, and another address would not help.
                canTry = i < urls.Length && GameUtils.HasInternet() && !HasFailed(file.GroupId);
                bool? result = canTry ? null : false;
                if (canTry) Attempt(file, urls[i], isTwin, isSuccess => result = isSuccess);
                while (result == null) yield return null;
                isHere = result.Value;
                if (!isHere) onFileDownloadErrorOne?.Invoke(currentProcessor?.responseCode ?? 0, currentProcessor?.responseError ?? "", file.Id);
            }
            if (isHere && !isTwin && fileService.HasOldEcoFile(file.Id))
            {
                isTwin = true;
                continue;
            }
            if (isHere) break;
            if (VersionInDevice(file.Id) < file.RequireVersion)
            {
                Track("DownloadFile_Error", file, new()
                    { ["response_code"] = currentProcessor?.responseCode ?? 0, ["response_message"] = currentProcessor?.responseError ?? "" });
                if (onFileRequireError != null)
                {
                    var isAgain = false;
                    onFileRequireError(() => isAgain = true);
                    while (!isAgain) yield return null;
                    // Else a group that failed once would never let it through.
                    groupResults.Remove(file.GroupId);
                    continue;
                }
            }
            GiveUp(file);
            yield break;
        }
        Track("DownloadFile_Complete", file);
        if (file.GroupId > 0) groupResults.TryAdd(file.GroupId, true);
    }

    void Attempt(RemoteFileMeta file, string url, bool isTwin, Action<bool> onResult)
    {
        currentProcessor = new(new(url, TempPath(file, isTwin), RemoteFileMetaValidator.HashOf(file)), progress => OnProgress(file, progress),
            (isSuccess, _) => onResult(isSuccess));
        currentProcessor.Run();
        GameAnalyticManager.StartTimeDownload();
    }

    void OnProgress(RemoteFileMeta file, float progress)
    {
        onProgress?.Invoke(progress);
        NotificationCenter.DefaultCenter.PostNotification("navi" + file.Id, progress * 100);
    }

    void GiveUp(RemoteFileMeta file)
    {
        if (file.GroupId > 0) groupResults[file.GroupId] = false;
        listFileDown.RemoveAll(other => other.Id == file.Id);
        isError = true;
        Try(() =>
        {
            File.Delete(TempPath(file, false));
            File.Delete(TempPath(file, true));
        });
    }

    bool HasFailed(int group) => group > 0 && groupResults.TryGetValue(group, out var isWell) && !isWell;

    // The second pass.

    IEnumerator Install(RemoteFileMeta file)
    {
        if (file.IsZip && HasFailed(file.GroupId))
        {
            Try(() => File.Delete(TempPath(file, false)));
            yield break;
        }
        var isInPlace = Try(() => File.Move(TempPath(file, false), RemoteFileMetaValidator.PathOf(file)!, true));
        if (isInPlace && fileService.HasOldEcoFile(file.Id))
            isInPlace = Try(() => File.Move(TempPath(file, true), RemoteFileMetaValidator.PathOf(file, NameOf(file, true))!, true));
        if (isInPlace && file.IsZip)
        {
            yield return ExtractFileController.Instance.UnzipFile(file.FileName!, file.SavePath!, file.SavePath!, isSuccess => isInPlace = isSuccess);
            Try(() => File.Delete(RemoteFileMetaValidator.PathOf(file)!));
        }
        if (!isInPlace)
        {
            isError = true;
            yield break;
        }
        if (file is PackFileMeta pack) foreach (var item in pack.Contents) SaveVersion(item.Id, item.Version);
        else SaveVersion(file.Id, file.Version);
    }

    string NameOf(RemoteFileMeta file, bool isTwin) => isTwin ? fileService.GetOldNameFile(file.FileName!) : file.FileName!;

    /// <summary>Inside the data folder, as the file itself is.</summary>
    string TempPath(RemoteFileMeta file, bool isTwin) => RemoteFileMetaValidator.PathOf(file, "temp/" + NameOf(file, isTwin)) ?? "";

    static bool Try(Action step)
    {
        try
        {
            step();
            return true;
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException or ArgumentException)
        {
            StageLog.Warning("A downloaded file cannot be put in its place: " + e.Message);
            return false;
        }
    }

    static void Track(string name, RemoteFileMeta file, Dictionary<string, object?>? more = null)
    {
        more ??= [];
        (more["file_id"], more["version"]) = (file.Id, file.Version);
        GameAnalyticManager.TrackEventWithBB(name, more);
    }
}
