/*
 * Adapts a keyed list of FileConfigure entries to DownloadTrigger: MetaOf turns each entry into a
 * RemoteFileMeta for the base constructor, and the overrides send validation to
 * FileConfigureValidator and version records to DownloadDefine, under the same keys.
 */
using RemoteFileSystem;

namespace SkilletStorm;

/// <summary>Downloads files that are described the older way: one address each, and versions by their keys.</summary>
public sealed class DeprecatedDownloadTrigger(Dictionary<string, FileConfigure> listFileDown, Action<bool>? onComplete, Action<float>? onProgress,
    Action<int, int>? onCompleteOne) : DownloadTrigger([.. listFileDown.Select(MetaOf)], onComplete, onProgress, onCompleteOne,
        SceneDownloadData.Instance.IsAlive() ? SceneDownloadData.AskToRetry : null, null)
{
    protected override bool IsValid => FileConfigureValidator.ValidateFileConfigures(listFileDown);
    protected override int VersionInDevice(string id) => DownloadDefine.GetFileVersionInDevice(id);
    protected override void SaveVersion(string id, int version) => DownloadDefine.SetFileVersionInLocal(id, version);

    static RemoteFileMeta MetaOf(KeyValuePair<string, FileConfigure> entry)
    {
        var (id, file) = entry;
        // The key becomes the Id, and the single address becomes a list of one; a missing address
        // gives an empty string there, not an empty list.
        return new()
        {
            Id = id, FileName = file.name_file, Version = file.version, RequireVersion = file.require_version, DownloadUrls = [file.path_download ?? ""],
            SavePath = file.save_path, IsZip = file.is_zip == 1, Hash = file.hash, GroupId = file.group_id,
        };
    }
}
