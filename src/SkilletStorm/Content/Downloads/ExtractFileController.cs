/*
 * Unpacks a zip archive step by step from a coroutine. UnzipFile finds the folder and the archive,
 * then drives the iterator Unpack through Next, which runs one step and turns a failure into a
 * message. Unpack fills a folder beside the archive and moves the files on only after the last
 * entry. A message left at the end means failure.
 */
using System.Collections;
using System.IO.Compression;
using Hearthkit;

namespace SkilletStorm;

/// <summary>Unpacks archives in the data folder.</summary>
public sealed class ExtractFileController : SingletonTiny<ExtractFileController>
{
    public void StartUnzip(string fileName, string folderName, string destinationFolder, Action<bool>? onFinish) =>
        DownloadCoroutineRunner.Instance.Run(UnzipFile(fileName, folderName, destinationFolder, onFinish));

    /// <summary>
    /// Everything is unpacked aside, a file in each frame, and moved into place when all is well. An archive with a path that leaves the
    /// folder is refused as a whole.
    /// </summary>
    /// <param name="folderName">Only names the folder in the log.</param>
    public IEnumerator UnzipFile(string fileName, string folderName, string destinationFolder, Action<bool>? onFinish)
    {
        // Stays false when an exception that Try does not catch breaks out; the finally block
        // still answers then.
        var isUnpacked = false;
        try
        {
            yield return null;
            var fault = "it is in no folder for downloads";
            if (RemoteFileSystem.RemoteFileMetaValidator.FolderOf(destinationFolder) is { } folder && Files.Inside(folder, fileName) is { } archive)
            {
                var aside = archive + ".unpacked";
                using var steps = Unpack(archive, aside, folder).GetEnumerator();
                while (Next(steps, out fault)) yield return null;
                // The result is ignored: a folder left behind does not spoil the outcome, and the
                // next Unpack of this archive clears it.
                Try(() =>
                {
                    if (Directory.Exists(aside)) Directory.Delete(aside, true);
                });
            }
            if (fault != null) StageLog.Warning($"{folderName}/{fileName} cannot be unpacked: {fault}");
            isUnpacked = fault == null;
        }
        finally { onFinish?.Invoke(isUnpacked); }
    }

    static IEnumerable<string> Unpack(string archive, string aside, string folder)
    {
        // Leftovers of a run that was cut off would otherwise be moved into place with the new
        // files.
        if (Directory.Exists(aside)) Directory.Delete(aside, true);
        Directory.CreateDirectory(aside);
        using (var zip = ZipFile.OpenRead(archive))
            foreach (var entry in zip.Entries)
            {
                // The exception becomes the fault in Next, before any file has been moved to the
                // folder.
                var path = Files.Inside(aside, entry.FullName) ?? throw new InvalidDataException($"{entry.FullName} leaves the folder");
                if (entry.Name == "") continue; // a folder
                Directory.CreateDirectory(Path.GetDirectoryName(path)!);
                entry.ExtractToFile(path, true);
                yield return path;
            }
        foreach (var path in Directory.GetFiles(aside, "*", SearchOption.AllDirectories))
        {
            // The path below aside is kept: aside/a/b.png goes to folder/a/b.png. No yield lies
            // between the moves, so they share one step.
            var target = Path.Combine(folder, Path.GetRelativePath(aside, path));
            Directory.CreateDirectory(Path.GetDirectoryName(target)!);
            File.Move(path, target, true);
        }
    }

    /// <summary>
    /// C# allows no yield return inside a try with a catch, so the step is guarded here. False ends
    /// the loop: with a null fault the work is done, otherwise the step has failed.
    /// </summary>
    static bool Next(IEnumerator<string> steps, out string? fault)
    {
        var more = false;
        fault = Try(() => more = steps.MoveNext());
        return more;
    }

    static string? Try(Action step)
    {
        try
        {
            step();
            return null;
        }
        catch (Exception e) when (e is IOException or InvalidDataException or UnauthorizedAccessException or NotSupportedException)
        {
            return e.Message;
        }
    }
}
