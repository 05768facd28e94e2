namespace SkilletStorm;

public enum BundleType
{
    Normal = 0,
    Common = 1,
}

/// <summary>A bundle of the shared interface, the map or the sounds.</summary>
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
    public int new_canvas; // 1: the popup gets a canvas of its own
}
