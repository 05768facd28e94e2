using System.Security.Cryptography;
using System.Text;
using Stage;

namespace SkilletStorm.Server;

/// <summary>A file that the game can download. The names are those of the manifest.</summary>
public sealed class RemoteFile
{
    public string id { get; init; } = "";
    public string file_name { get; init; } = "";
    public int version { get; init; }
    /// <summary>A game with an older one cannot go on without it.</summary>
    public int require_version { get; set; }
    public List<string> download_urls { get; set; } = [];
    public string save_path { get; init; } = "";
    public bool is_zip { get; init; }
    public int group_id { get; set; }
    /// <summary>Pictures, not data.</summary>
    public bool is_assets { get; init; }
    /// <summary>Of an archive.</summary>
    public List<Content>? contents { get; init; }

    public sealed record Content(string id, int version);
}

/// <summary>
/// Remote configuration, and what the game can download. Each file lies at two addresses, "files/a/ID" and "files/b/ID": whoever spoils the
/// first one sees the game go to the second.
/// </summary>
public sealed class FileShelf
{
    const string Tables = "datas";
    /// <summary>What lies on the disk stays there until it is asked for: the server shares its memory with the game.</summary>
    readonly Dictionary<string, Func<Stream>> contents = [];
    readonly List<RemoteFile> loadings = [], packs = [], seasons = [], meals = [], holidays = [];
    readonly SortedDictionary<int, List<RemoteFile>> restaurants = [];
    int newest;

    /// <summary>By key. Records go out as texts, as the game expects them.</summary>
    public Dictionary<string, object> Config { get; } = [];

    /// <summary>By the path that asks for an event.</summary>
    public Newcomers Newcomers { get; private set; } = [];

    /// <summary>What the game says about an update on the map; see "Files/remote-config.json".</summary>
    const string Root = "REMOTE_ROOT_FILE_METAS_ANDROID";

    /// <summary>A table that replaces the one of the game, such as "table_combo.json". Those of a build have version 1.</summary>
    public RemoteFile AddTable(string name, string json, int version = 2) =>
        Add(loadings, new() { id = name, file_name = name, version = version, save_path = Tables }, Encipher(json));

    /// <summary>An archive with tables, which the game takes when it needs all of them.</summary>
    public RemoteFile AddPack(string name, byte[] zip, params RemoteFile[] files) => Add(packs, new()
    {
        id = name, file_name = name, version = 1, save_path = Tables, is_zip = true, contents = [.. files.Select(file => new RemoteFile.Content(file.id, file.version))],
    }, zip);

    /// <summary>What a season of the season pass holds and how it looks: a bundle out of the packed content of a build.</summary>
    public void AddSeason(string name, byte[] bundle) => Add(seasons, new() { id = name, file_name = name, version = 1, save_path = Tables }, bundle);

    /// <summary>The pictures of a meal for the book of secret meals, "event_tsm" and its number: a bundle out of the packed content of a build.</summary>
    public void AddMeal(string name, byte[] bundle) => Add(meals, new() { id = name, file_name = name, version = 1, save_path = Tables, is_assets = true }, bundle);

    /// <summary>All that the build has for players.</summary>
    public void AddShipped()
    {
        AddRestaurants(Stage.Content.FindFolder());
        AddFolder(Path.Combine(AppContext.BaseDirectory, "Files"));
        AddHolidays(Stage.Content.FindFolder());
    }

    /// <summary>The offers of holidays, each by the "file_id" of its table: bundles out of the packed content of a build.</summary>
    public void AddHolidays(string packed)
    {
        if (!Directory.Exists(Path.Combine(packed, "bundles"))) return;
        foreach (var file in Directory.GetFiles(Path.Combine(packed, "bundles"), "holiday_*").Order(StringComparer.Ordinal))
            Add(holidays, new() { id = Path.GetFileName(file), file_name = Path.GetFileName(file), version = VersionOf(file), save_path = Tables }, () => File.OpenRead(file));
    }

    /// <summary>Any other file, such as "pictures/chef.png", which lies under "files/".</summary>
    public void Add(string name, byte[] content) => contents[name] = () => new MemoryStream(content);

    /// <summary>Those that can be downloaded.</summary>
    public IReadOnlyCollection<int> Restaurants => restaurants.Keys;

    /// <summary>Whatever a game may have been built without.</summary>
    public void AddRestaurants(string packed)
    {
        if (!Directory.Exists(Path.Combine(packed, "restaurants"))) return;
        foreach (var folder in Directory.GetDirectories(Path.Combine(packed, "restaurants")))
            AddRestaurant(int.Parse(Path.GetFileName(folder).Split('-')[0], System.Globalization.CultureInfo.InvariantCulture), packed);
    }

    /// <summary>A restaurant out of the packed content of a build.</summary>
    /// <param name="required">A game with an older version cannot do without the files, and tells its player when they do not come.</param>
    public void AddRestaurant(int id, string packed, int version = 1, int required = 1)
    {
        var files = restaurants[id] = [];
        foreach (var file in Directory.GetFiles(Directory.GetDirectories(Path.Combine(packed, "restaurants"), $"{id}-*").Single())) Take(file, Path.GetFileName(file), false);
        foreach (var bundle in (string[])[$"atlas{id}", $"kitchen{id}", $"upgrade{id}"]) Take(Path.Combine(packed, "bundles", bundle), bundle, true);
        foreach (var wall in Directory.GetFiles(Path.Combine(packed, "images", $"restaurant_{id}")))
            Take(wall, Path.GetFileNameWithoutExtension(wall) + ".png", true);

        void Take(string file, string name, bool isAssets) => Add(files, new()
        {
            id = $"Restaurant_{id}/{name}", file_name = name, version = version, require_version = required, save_path = $"{Tables}/Restaurant_{id}", is_assets = isAssets,
        }, () => File.OpenRead(file));
    }

    /// <summary>
    /// A folder as people write it: "tables/table_combo.json" in plain JSON, pictures under "pictures", and "remote-config.json". A file that
    /// was changed later has a higher version.
    /// </summary>
    public void AddFolder(string folder)
    {
        if (!Directory.Exists(folder)) return;
        foreach (var file in Directory.GetFiles(folder, "*", SearchOption.AllDirectories).Order(StringComparer.Ordinal))
        {
            var path = Path.GetRelativePath(folder, file).Replace('\\', '/');
            if (path == "remote-config.json")
                foreach (var (key, value) in Json.Read<Dictionary<string, System.Text.Json.JsonElement>>(File.ReadAllText(file))!) Config[key] = value;
            else if (path == "newcomers.json") Newcomers = Json.Read<Newcomers>(File.ReadAllText(file))!;
            else if (path.StartsWith("tables/", StringComparison.Ordinal))
                AddTable(path["tables/".Length..], File.ReadAllText(file), VersionOf(file));
            else Add(path, File.ReadAllBytes(file));
        }
    }

    static int VersionOf(string file) => Math.Max(2, (int)(File.GetLastWriteTimeUtc(file) - new DateTime(2025, 1, 1)).TotalMinutes);

    RemoteFile Add(List<RemoteFile> list, RemoteFile file, byte[] content) => Add(list, file, () => new MemoryStream(content));

    RemoteFile Add(List<RemoteFile> list, RemoteFile file, Func<Stream> content)
    {
        list.RemoveAll(other => other.id == file.id);
        list.Add(file);
        foreach (var mirror in (string[])["a/", "b/"])
        {
            file.download_urls.Add(mirror + file.id);
            contents[mirror + file.id] = content;
        }
        newest = Math.Max(newest + 1, file.version);
        return file;
    }

    public static byte[] Encipher(string json) => Encoding.UTF8.GetBytes(TextCipher.Content.Encrypt(json));

    /// <summary>Nothing for a name that no file has. The names are a fixed list; none of them is looked for on the disk.</summary>
    internal byte[]? Find(string name)
    {
        using var stream = contents.GetValueOrDefault(name)?.Invoke();
        if (stream == null) return null;
        var bytes = new byte[stream.Length];
        stream.ReadExactly(bytes);
        return bytes;
    }

    internal bool Has(string name) => contents.ContainsKey(name);

    string HashOf(RemoteFile file)
    {
        using var stream = contents["a/" + file.id]();
        return Convert.ToHexString(MD5.HashData(stream));
    }

    internal object Manifest(string url)
    {
        object[] Of(List<RemoteFile> files) => [.. files.Select(file => new
        {
            file.id, file.file_name, file.version, file.require_version,
            download_urls = file.download_urls.ConvertAll(name => $"{url}/files/{name.Replace("#", "%23", StringComparison.Ordinal)}"),
            file.save_path, file.is_zip, hash = HashOf(file), file.group_id, file.is_assets, contents = file.contents ?? [],
        })];

        return new
        {
            loadings = Of(loadings), packs = Of(packs), royal_pass_events = Of(seasons), tsm_events = Of(meals), holiday_events = Of(holidays),
            restaurants = restaurants.Select(entry => new { id = entry.Key, version = entry.Value.Max(file => file.version), file_metas = Of(entry.Value) }),
        };
    }

    /// <summary>The game fetches the manifest when the version here is one that it does not know.</summary>
    internal Dictionary<string, string> ConfigTexts(string url)
    {
        var texts = Config.ToDictionary(entry => entry.Key, entry => entry.Value as string ?? Json.Write(entry.Value));
        if (newest == 0) return texts;
        var root = texts.TryGetValue(Root, out var text) ? Json.Read<Dictionary<string, object?>>(text)! : [];
        (root["version"], root["url"]) = (140_000 + newest, $"{url}/files/remote_metas.txt");
        texts[Root] = Json.Write(root);
        return texts;
    }
}
