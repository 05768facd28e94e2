namespace SkilletStorm;

public enum BundleType
{
    Normal = 0,

    /// <summary>Read at the start and kept.</summary>
    Common = 1,
}

/// <summary>
/// A bundle of the shared interface, the map or the sounds. What came with the build needs no file: it is found by its bundle_name.
/// </summary>
public sealed class AssetModel
{
    public string? key_bundle;
    public string? bundle_name;
    public string? local_path;
    public string? download_path;
    public string key_code = "None";
    public int id_res = -1;
    public BundleType type;
    public int build_bundle = 1;
    public int new_canvas; // 1: the popup lies under the new canvas

    /// <summary>The id under which the file service knows the bundle; that of a restaurant has the restaurant's folder before it.</summary>
    public string? GetFileId()
    {
        if (string.IsNullOrEmpty(download_path)) return null;
        var pieces = download_path.Split('/');
        if (id_res < 1) return pieces[^1];
        if (pieces.Length >= 2) return $"{pieces[^2]}/{pieces[^1]}";
        StageLog.Warning("GetFileId: " + download_path);
        return null;
    }
}
