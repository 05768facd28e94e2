namespace DownloadManager;

/// <summary>A download that runs or has ended.</summary>
public sealed partial class DownloadFileProcessor
{
    /// <summary>The status of a failed request.</summary>
    public long responseCode { get; internal set; }

    /// <summary>Why it failed; nothing while it has not.</summary>
    public string? responseError { get; internal set; }
}
