/*
 * Runs each description through a chain of conditions; the first one that holds is logged as the
 * reason and refuses the file.
 */
using RemoteFileSystem;

namespace SkilletStorm;

/// <summary>Whether files that are described the older way can be downloaded. Says what is missing.</summary>
public static class FileConfigureValidator
{
    /// <summary>
    /// A null dictionary is refused without a log line, an empty one passes. All stops at the first
    /// refused file, so the log names only that one.
    /// </summary>
    public static bool ValidateFileConfigures(Dictionary<string, FileConfigure>? fileConfigures) =>
        fileConfigures != null && fileConfigures.Values.All(ValidateFileConfigure);

    public static bool ValidateFileConfigure(FileConfigure? fileConfigure)
    {
        if (Fault(fileConfigure) is not { } fault) return true;
        StageLog.Warning("A file cannot be downloaded: " + fault);
        return false;
    }

    /// <summary>
    /// The order matters: the data folder check stands before IgnoreValidate, so that switch turns
    /// off only the checks below it.
    /// </summary>
    static string? Fault(FileConfigure? file) =>
        file == null ? "fileConfigure is null"
        : Files.Inside(Files.Data, $"{file.save_path}/{file.name_file}") == null ? "fileConfigure.save_path leaves the data folder"
        : RemoteFileMetaValidator.IgnoreValidate ? null
        : string.IsNullOrEmpty(file.name_file) ? "fileConfigure.name_file is null or empty"
        : string.IsNullOrEmpty(file.path_download) ? "fileConfigure.path_download is null or empty"
        : string.IsNullOrEmpty(file.hash) && !file.HasNoHash && !RemoteFileMetaValidator.IgnoreHash ? "fileConfigure.hash is null or empty"
        : file.save_path == null ? "fileConfigure.save_path is null"
        : null;
}
