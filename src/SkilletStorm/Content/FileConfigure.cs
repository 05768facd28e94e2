namespace SkilletStorm;

/// <summary>A file as the older downloads describe it, and its place in the data folder.</summary>
public sealed class FileConfigure
{
    public string? name_file = "";
    public string? path_download = "";
    public int version;
    public string? save_path = "";
    public int res;
    public int is_zip;
    public int require_version;
    public int rest_id;
    public int local_resource;
    public string? clear_path;
    public int group_id;
    public string? hash;
    public bool is_apply_firstime_user;

    /// <summary>The game has described the file itself, knowing only its address.</summary>
    internal bool HasNoHash { get; init; }
}
