using System.Collections;

namespace DownloadManager;

/// <summary>An address, and the full path of the file that it fills. What does not match the hash, if there is one, counts as not received.</summary>
public sealed record DownloadFileMeta(string Url, string SavePath, string? Hash = null);

/// <summary>Downloads one address into one file. The file appears when all of it has arrived, never before.</summary>
public partial class DownloadFileProcessor(DownloadFileMeta meta, Action<float>? progressCallback, Action<bool, bool>? resultDownloadCallback)
{
    /// <summary>A server that has gone silent for so long will not go on.</summary>
    const double SilentSeconds = 30;

    Action<float>? progressCallback = progressCallback;
    Action<bool, bool>? resultDownloadCallback = resultDownloadCallback;
    float currentProgressCached;

    /// <summary>The status of a failed request; 0 without an answer.</summary>
    public long responseCode { get; private set; }

    /// <summary>Why it failed; nothing while it has not.</summary>
    public string? responseError { get; private set; }

    public void Run() => DownloadCoroutineRunner.Instance.Run(IEDownloadFile());

    /// <summary>From 0 to 1.</summary>
    public float GetCurrentProgressCached() => currentProgressCached;

    public void Subscribe(Action<float>? onProgress, Action<bool, bool>? onResult) => (progressCallback, resultDownloadCallback) = (onProgress, onResult);

    public void Unsubscribe() => Subscribe(null, null);

    /// <param name="dontTryAgain">There is no use in another try.</param>
    protected virtual void OnResultDownload(bool isSuccess, bool dontTryAgain) => resultDownloadCallback?.Invoke(isSuccess, dontTryAgain);

    void OnProgress(float progress)
    {
        currentProgressCached = progress;
        progressCallback?.Invoke(progress);
    }

    IEnumerator IEDownloadFile()
    {
        using var call = WebCall.Get(meta.Url).Send();
        var error = "It was cut off";
        try
        {
            var (received, heard) = (0L, Clock.Real);
            OnProgress(0);
            while (!call.IsDone && Clock.Real - heard < SilentSeconds)
            {
                if (call.Received != received) (received, heard) = (call.Received, Clock.Real);
                OnProgress(call.Progress);
                yield return null;
            }
            error = !call.IsDone ? "The server has gone silent" : call.Error ?? Save(call.Bytes);
            OnProgress(1);
        }
        finally
        {
            (responseError, responseCode) = (error, error == null ? 0 : call.Status);
            if (error != null) StageLog.Warning($"The download of {meta.Url} failed: {error}");
            OnResultDownload(error == null, error == null);
        }
    }

    /// <summary>Nothing when it worked, else why it did not.</summary>
    string? Save(byte[] data)
    {
        if (data.Length == 0) return "The answer is empty";
        if (!string.IsNullOrEmpty(meta.Hash) && !FileVerifier.IsValid(meta.Hash, data)) return "The file is damaged";
        try
        {
            Directory.CreateDirectory(Path.GetDirectoryName(meta.SavePath)!);
            var part = meta.SavePath + ".part";
            File.WriteAllBytes(part, data);
            File.Move(part, meta.SavePath, true);
            return null;
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException or ArgumentException)
        {
            return e.Message;
        }
    }
}
