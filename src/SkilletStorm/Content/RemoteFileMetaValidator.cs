namespace RemoteFileSystem;

/// <summary>Whether an entry of the manifest can be downloaded. Says what is missing.</summary>
public static class RemoteFileMetaValidator
{
    /// <summary>Test servers may leave out the hashes, or everything.</summary>
    public static bool IgnoreHash { get; set; }
    public static bool IgnoreValidate { get; set; }

    static RemoteFileMetaValidator() => StageHost.Stopped += () => IgnoreHash = IgnoreValidate = false;

    public static bool Validate(RemoteFileMeta? meta)
    {
        if (Fault(meta) is not { } fault) return true;
        StageLog.Warning("A file of the manifest cannot be downloaded: " + fault);
        return false;
    }

    /// <summary>An empty list has nothing to download.</summary>
    public static bool Validate(IReadOnlyCollection<RemoteFileMeta>? metas) => metas is { Count: > 0 } && metas.All(Validate);

    static string? Fault(RemoteFileMeta? meta)
    {
        if (meta == null) return "meta is null";
        // Where a file may lie is not a matter of trust in the server.
        if (!string.IsNullOrEmpty(meta.SavePath) && PathOf(meta) == null) return $"{meta.Id} : SavePath is no folder for downloads";
        if (IgnoreValidate) return null;
        if (string.IsNullOrEmpty(meta.Id)) return "Id is null or empty";
        if (string.IsNullOrEmpty(meta.FileName)) return $"{meta.Id} : FileName is null or empty";
        if (meta.DownloadUrls is not { Length: > 0 }) return $"{meta.Id} : DownloadUrls is null or empty";
        var missing = Array.FindIndex(meta.DownloadUrls, string.IsNullOrEmpty);
        if (missing >= 0) return $"{meta.Id} : DownloadUrls[{missing}] is null or empty";
        if (string.IsNullOrEmpty(meta.SavePath)) return $"{meta.Id} : SavePath is null or empty";
        return string.IsNullOrEmpty(meta.Hash) && !IgnoreHash ? $"{meta.Id} : Hash is null or empty" : null;
    }

    /// <summary>What the file is checked against; nothing when it is not checked.</summary>
    public static string? HashOf(RemoteFileMeta meta) => IgnoreHash ? null : meta.Hash;

    /// <summary>The place of a downloaded file; null when it would lie outside a folder for downloads.</summary>
    public static string? PathOf(RemoteFileMeta meta, string? fileName = null) =>
        FolderOf(meta.SavePath ?? "") is { } folder ? Files.Inside(folder, fileName ?? meta.FileName ?? "") : null;

    /// <summary>
    /// Downloads lie in folders below the data folder, never in it: there are the save and the secrets. A folder with a dot could take the place
    /// of one of their files. Null for any other.
    /// </summary>
    public static string? FolderOf(string savePath) =>
        Files.Inside(Files.Data, savePath) is { } folder && !Path.GetRelativePath(Files.Data, folder).Split(Path.DirectorySeparatorChar)[0].Contains('.') ? folder : null;
}
