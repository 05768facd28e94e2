using System.Text.Json.Serialization;

namespace RemoteFileSystem;

/// <summary>The data files that came with the game.</summary>
public sealed class InBuildFileMetas
{
    [JsonPropertyName("loadings")] public InBuildFileMeta[] Loadings = [];
    [JsonPropertyName("restaurants")] public InBuildRestaurantMeta[] Restaurants = [];

    public InBuildRestaurantMeta? GetRestaurantMeta(int id) => Array.Find(Restaurants, restaurant => restaurant.Id == id);
}

public sealed class InBuildFileMeta
{
    [JsonPropertyName("id")] public string Id = "";
    [JsonPropertyName("file_name")] public string FileName = "";
    [JsonPropertyName("version")] public int Version;
    [JsonPropertyName("in_build_path")] public string InBuildPath = "";
    [JsonPropertyName("locate")] public FileLocateInDevice Locate;
}

public sealed class InBuildRestaurantMeta
{
    [JsonPropertyName("id")] public int Id;
    [JsonPropertyName("version")] public int Version;
    [JsonPropertyName("file_metas")] public List<InBuildFileMeta> FileMetas = [];
}

public enum FileLocateInDevice
{
    /// <summary>A text among the content, without its extension.</summary>
    Resource = 0,

    /// <summary>A plain file in the folder of the build.</summary>
    StreamingAsset = 1,
}
