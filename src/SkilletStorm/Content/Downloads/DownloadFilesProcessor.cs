/*
 * Works through a list by starting a DownloadFileProcessor for one file, whose result calls Run
 * again, until the index reaches the count.
 */
namespace DownloadManager;

/// <summary>Downloads files one after another. One that fails does not hold up the others.</summary>
public sealed class DownloadFilesProcessor(List<DownloadFileMeta> fileMetas, Action<float>? progressCallback, Action<bool, bool>? resultDownloadOnceCallback,
    Action<bool>? resultDownloadCallback, Action<int, int>? startDownloadOneCallback)
{
    readonly int totalFile = fileMetas.Count;
    int currentFileIndex;

    public void Run()
    {
        if (currentFileIndex >= totalFile)
        {
            // Also true when files have failed: those are told only through
            // resultDownloadOnceCallback.
            resultDownloadCallback?.Invoke(true);
            return;
        }
        // The index moves on first, so three files are announced as 1, 2 and 3 of 3.
        new DownloadFileProcessor(fileMetas[currentFileIndex++], progressCallback, OnResultDownloadOnce).Run();
        startDownloadOneCallback?.Invoke(currentFileIndex, totalFile);
    }

    void OnResultDownloadOnce(bool isSuccess, bool dontTryAgain)
    {
        resultDownloadOnceCallback?.Invoke(isSuccess, dontTryAgain);
        Run();
    }
}
