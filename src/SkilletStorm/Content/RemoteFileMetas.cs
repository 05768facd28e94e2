using System.Text.Json.Serialization;

namespace RemoteFileSystem;

/// <summary>Tells the version of the full manifest, where it is, and what to say after an update.</summary>
public sealed class RootRemoteFileMeta
{
    [JsonPropertyName("version")] public int Version;
    [JsonPropertyName("url")] public string? Url;
    [JsonPropertyName("update_content")] public string? UpdateContent;
    [JsonPropertyName("update_title")] public string? UpdateTitle;
    [JsonPropertyName("show_update_content")] public string? ShowUpdateContent;
    [JsonPropertyName("has_reward")] public string? HasReward;
    [JsonPropertyName("key_reward")] public string? KeyReward;
    public List<string> lstUserId = []; // the devices that may take it; all when empty
}

/// <summary>The full manifest: every file that can be downloaded.</summary>
public sealed class RemoteFileMetas : IJsonOnDeserialized
{
    [JsonPropertyName("loadings")] public RemoteFileMeta[] Loadings = [];
    [JsonPropertyName("restaurants")] public RemoteRestaurantMeta[] Restaurants = [];
    [JsonPropertyName("packs")] public PackFileMeta[] Packs = [];
    [JsonPropertyName("tsm_events")] public RemoteFileMeta[] TsmEvents = [];
    [JsonPropertyName("holiday_events")] public RemoteFileMeta[] HolidayEvents = [];
    [JsonPropertyName("royal_pass_events")] public RemoteFileMeta[] RoyalPassEvents = [];

    public RemoteRestaurantMeta? GetRestaurantMeta(int id) => Array.Find(Restaurants, restaurant => restaurant.Id == id);

    /// <summary>A list that is null is empty, and an entry that is null is none.</summary>
    void IJsonOnDeserialized.OnDeserialized()
    {
        (Loadings, Restaurants, Packs) = (Whole(Loadings), Whole(Restaurants), Whole(Packs));
        (TsmEvents, HolidayEvents, RoyalPassEvents) = (Whole(TsmEvents), Whole(HolidayEvents), Whole(RoyalPassEvents));
        foreach (var restaurant in Restaurants) restaurant.FileMetas = Whole(restaurant.FileMetas);
        foreach (var pack in Packs) (pack.Id, pack.Contents) = (pack.Id ?? "", [.. Whole(pack.Contents).Where(item => item.Id != null)]);

        static T[] Whole<T>(IEnumerable<T>? list) => [.. (list ?? []).OfType<T>()];
    }
}

public class RemoteFileMeta
{
    [JsonPropertyName("id")] public string Id = "";
    [JsonPropertyName("file_name")] public string? FileName;
    [JsonPropertyName("version")] public int Version;

    /// <summary>A device below this version cannot go on without the file.</summary>
    [JsonPropertyName("require_version")] public int RequireVersion;
    [JsonPropertyName("download_urls")] public string[]? DownloadUrls;
    [JsonPropertyName("old_download_urls")] public string[]? OldEcoDownloadUrls;
    [JsonPropertyName("save_path")] public string? SavePath;
    [JsonPropertyName("is_zip")] public bool IsZip;

    /// <summary>MD5 of the file, in upper-case hexadecimal digits.</summary>
    [JsonPropertyName("hash")] public string? Hash;

    /// <summary>Above 0: once a file of the group fails, the rest is skipped.</summary>
    [JsonPropertyName("group_id")] public int GroupId;

    public static RemoteFileMeta Clone(RemoteFileMeta meta) => (RemoteFileMeta)meta.MemberwiseClone();
}

public sealed class RemoteRestaurantMeta
{
    [JsonPropertyName("id")] public int Id;
    [JsonPropertyName("version")] public int Version;
    [JsonPropertyName("file_metas")] public RestaurantRemoteFileMeta[] FileMetas = [];

    public bool ContainFile(string id) => Array.Exists(FileMetas, file => file.Id == id);
}

public sealed class RestaurantRemoteFileMeta : RemoteFileMeta
{
    /// <summary>Pictures rather than data: the loading screen does not wait for them.</summary>
    [JsonPropertyName("is_assets")] public bool IsAssets;
}

/// <summary>An archive that carries several files at once.</summary>
public sealed class PackFileMeta : RemoteFileMeta
{
    [JsonPropertyName("contents")] public List<PackFileContentItemMeta> Contents = [];
}

public sealed class PackFileContentItemMeta
{
    [JsonPropertyName("id")] public string Id = "";
    [JsonPropertyName("version")] public int Version;
}
