/*
 * Builds the folder paths of the application, looks for a writable folder outside it, and wraps
 * the file calls of System.IO. The path getters all go through Folder, which only joins text and
 * creates nothing on disk. Writers create the parent folder when asked to, by way of
 * CreateFolderOf. The search for an external folder tests each candidate by really writing to it,
 * and keeps the result in Settings. Failures of System.IO reach the caller, except in that test.
 */
using System.Diagnostics;

namespace Hearthkit;

public static partial class Utilities
{
    /// <summary>
    /// The runtime data, download and temp names are parts of the paths below. After a change the
    /// getters point to new folders, and files already stored under the old names are no longer
    /// found.
    /// </summary>
    public static readonly string ASSET_BUNDLE_FOLDER_NAME = "AssetBundleBuilds", CHEAT_FOLDER_NAME = "Cheat",
        RUNTIME_DATA_FOLDER_NAME = "RuntimeData", DOWNLOADED_FOLDER_NAME = "Downloaded", RUNTIME_TMP_FOLDER_NAME = "Temp";

    const string ExternalFolderKey = "external_folder_path";

    // Folders. The forms named "Resources" are relative: they are for what lies in the build.

    public static string GetProjectPath(bool withSeparator = false) => Folder(withSeparator, Files.Data);
    public static string GetAssetsPath(bool withSeparator = false) => Folder(withSeparator, Files.Data, "Assets");
    public static string GetResourcesPath(bool withSeparator = false) => Folder(withSeparator, Files.Data, "Assets", "Resources");
    public static string GetRuntimeDataFolderPath(bool withSeparator = false) =>
        Folder(withSeparator, Files.Data, RUNTIME_DATA_FOLDER_NAME);
    public static string GetDownloadedFolderPath(bool withSeparator = false) =>
        Folder(withSeparator, Files.Data, RUNTIME_DATA_FOLDER_NAME, DOWNLOADED_FOLDER_NAME);
    public static string GetRuntimeTempFolderPath(bool withSeparator = false) =>
        Folder(withSeparator, Files.Data, RUNTIME_DATA_FOLDER_NAME, RUNTIME_TMP_FOLDER_NAME);
    /// <summary>
    /// The same place as the relative form below, but starting at Files.Data, for direct file
    /// access. GetResourcesPath is called without its separator because Folder puts one between the
    /// parts.
    /// </summary>
    public static string GetRuntimeDataFolderPath_Resources_FullPathIO(bool withSeparator = false) =>
        Folder(withSeparator, GetResourcesPath(), RUNTIME_DATA_FOLDER_NAME);
    public static string GetRuntimeDataFolderPath_Resources(bool withSeparator = false) => Folder(withSeparator, RUNTIME_DATA_FOLDER_NAME);
    public static string GetDownloadedFolderPath_Resources(bool withSeparator = false) =>
        Folder(withSeparator, RUNTIME_DATA_FOLDER_NAME, DOWNLOADED_FOLDER_NAME);
    public static string GetRuntimeTempFolderPath_Resources(bool withSeparator = false) =>
        Folder(withSeparator, RUNTIME_DATA_FOLDER_NAME, RUNTIME_TMP_FOLDER_NAME);

    /// <summary>
    /// Folder(true, "a", "b") gives "a/b/" where the separator is a slash. The parts are not
    /// tidied, so one that already ends in a separator yields a double one.
    /// </summary>
    static string Folder(bool withSeparator, params string[] parts) =>
        string.Join(Path.DirectorySeparatorChar, parts) + (withSeparator ? Path.DirectorySeparatorChar : "");

    /// <summary>A writable folder outside the application's own area, remembered once found. Null when there is none.</summary>
    public static string? GetExternalFolderPath(bool withSeparator, string folderName)
    {
        // The list is in order of preference, and each Insert(0) below goes before what is there:
        // the remembered folder first, then the storage that holds the application's data, then
        // these roots.
        string[] roots = ["/storage/sdcard0", "/storage/emulated/0", "/storage/sdcard1", "/storage", "/sdcard", "/mnt/sdcard"];
        List<string> candidates = [.. roots.Select(root => Path.Combine(root, folderName))];
        var android = Files.Data.IndexOf("Android", StringComparison.Ordinal);
        // Cuts before the separator in front of "Android": "/storage/emulated/0/Android/data" has
        // it at index 20, and the first 19 characters are "/storage/emulated/0". An index below 2
        // means that it is missing or that no root would be left.
        if (android >= 2) candidates.Insert(0, Path.Combine(Files.Data[..(android - 1)], folderName));
        if (Settings.GetText(ExternalFolderKey) is { Length: > 0 } remembered) candidates.Insert(0, remembered);

        // Stops at the first folder that passes. The test creates the folder, so the one returned
        // exists.
        var found = candidates.Find(CanCreateFolderAndCanWrite);
        if (found == null) return null;
        // Stored without the closing separator, which each call adds for itself if wanted.
        Settings.Set(ExternalFolderKey, found);
        return Folder(withSeparator, found);
    }

    public static bool CanCreateFolderAndCanWrite(string folder_path)
    {
        try
        {
            // Only a real write shows whether the folder can be used. The folder stays afterwards,
            // while the probe is deleted, along with any earlier file of that name, which it
            // overwrites.
            var probe = Path.Combine(folder_path, "tmpfile_hearthkit");
            WriteAllText(probe, "", true);
            File.Delete(probe);
            return true;
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException or ArgumentException or NotSupportedException)
        {
            return false;
        }
    }

    // Files

    public static bool FileExist(string? filepath) => File.Exists(filepath);
    public static string ReadAllText(string filepath) => File.ReadAllText(filepath);
    /// <summary>
    /// Null stands for a missing file only; one that exists but cannot be read still throws.
    /// </summary>
    public static string? ReadAllTextSafe(string filepath) => FileExist(filepath) ? ReadAllText(filepath) : null;
    public static string? ReadAllText_Resources(string path) => Content.Get<string>(path);
    public static byte[] ReadAllBytes(string filepath) => File.ReadAllBytes(filepath);

    /// <summary>
    /// Replaces an existing file. Without createFolder, a missing folder makes the write throw.
    /// </summary>
    public static void WriteAllText(string filepath, string text, bool createFolder)
    {
        if (createFolder) CreateFolderOf(filepath);
        File.WriteAllText(filepath, text);
    }

    public static void WriteAllBytes(string filepath, byte[] data, bool createFolder)
    {
        if (createFolder) CreateFolderOf(filepath);
        File.WriteAllBytes(filepath, data);
    }

    static void CreateFolderOf(string filepath)
    {
        // A bare file name has an empty folder part and a root has none; CreateDirectory would
        // throw on either, so both are skipped.
        if (Path.GetDirectoryName(filepath) is { Length: > 0 } folder) Directory.CreateDirectory(folder);
    }

    public static void CheckAndCreateDirectory(string path) => Directory.CreateDirectory(path);

    public static void CopyDirectory(string SourcePath, string DestinationPath)
    {
        // All folders are made before any file is copied, because File.Copy does not create them;
        // this also brings empty folders along. Files already in the destination are overwritten
        // if the source has them, and otherwise stay.
        Directory.CreateDirectory(DestinationPath);
        foreach (var folder in Directory.EnumerateDirectories(SourcePath, "*", SearchOption.AllDirectories))
            Directory.CreateDirectory(Target(folder));
        foreach (var file in Directory.EnumerateFiles(SourcePath, "*", SearchOption.AllDirectories))
            File.Copy(file, Target(file), true);
        // Swaps the source for the destination: from "a" to "b", the file "a/x/y.txt" lands in
        // "b/x/y.txt".
        string Target(string path) => Path.Combine(DestinationPath, Path.GetRelativePath(SourcePath, path));
    }

    public static void CopyFile(string filepath, string toFolder, bool overwrite)
    {
        Directory.CreateDirectory(toFolder);
        // Keeps the file name. Without overwrite, a file already there makes this throw.
        File.Copy(filepath, Path.Combine(toFolder, Path.GetFileName(filepath)), overwrite);
    }

    public static void CutFile(string filepath, string toFolder, bool overwrite)
    {
        // The copy comes first: if it throws, the delete is not reached and the source remains.
        CopyFile(filepath, toFolder, overwrite);
        File.Delete(filepath);
    }

    public static void FileDeleteSafe(string filepath)
    {
        if (FileExist(filepath)) File.Delete(filepath);
    }

    public static void DirectoryDeleteSafe(string filepath, bool recursive)
    {
        // Without recursive, a folder that still holds something makes the delete throw.
        if (Directory.Exists(filepath)) Directory.Delete(filepath, recursive);
    }

    /// <summary>Whether no file lies directly in it; folders do not count.</summary>
    public static bool IsEmptyFoder(string dirPath) => !Directory.EnumerateFiles(dirPath).Any();

    /// <summary>The first of "shot0", "shot1" and so on that is no folder yet.</summary>
    public static string GetFolderPathNotExist(string path_with_prefix)
    {
        // Gaps are filled: with "shot0" and "shot2" present the result is "shot1". Nothing is
        // created, so a second call returns the same path until the caller makes the folder.
        var i = 0;
        while (Directory.Exists(path_with_prefix + i)) i++;
        return path_with_prefix + i;
    }

    /// <summary>For developers on a desktop.</summary>
    public static void OpenFileWithDefaultApp(string path) =>
        Process.Start(new ProcessStartInfo(path) { UseShellExecute = true })?.Dispose();
}
