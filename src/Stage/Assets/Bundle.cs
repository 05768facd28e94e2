namespace Stage;

/// <summary>A packed group of assets. What was taken out stays usable after Close.</summary>
public sealed class Bundle : StageObject
{
    static readonly List<Bundle> open = [];
    /// <summary>Bundles of the build are read once, however often they are opened.</summary>
    static readonly Dictionary<string, BundleShelf> shared = [];
    readonly BundleShelf shelf;
    bool isClosed;

    Bundle(BundleShelf shelf)
    {
        this.shelf = shelf;
        Name = shelf.Name;
        shelf.Users++;
        open.Add(this);
    }

    /// <summary>Null for a missing, damaged or foreign file.</summary>
    public static Bundle? Open(string file) => Share(file) is { } shelf ? new(shelf) : null;
    public static Bundle? Open(byte[] bytes) => BundleShelf.TryOpen(Stored.Of(bytes)) is { } shelf ? new(shelf) : null;

    public static async Task<Bundle?> OpenAsync(string file)
    {
        var key = Key(file);
        if (StageHost.Setup.ReadsAtOnce) Share(file);
        if (!shared.ContainsKey(key) && await Task.Run(() => BundleShelf.TryOpen(file)) is { } read && !shared.ContainsKey(key)) shared[key] = read;
        else await Task.Yield();
        return shared.TryGetValue(key, out var shelf) ? new(shelf) : null;
    }

    internal static BundleShelf? Share(string file)
    {
        var key = Key(file);
        if (shared.TryGetValue(key, out var shelf)) return shelf;
        if (BundleShelf.TryOpen(file) is not { } read) return null;
        return shared[key] = read;
    }

    /// <summary>A file that was replaced is another one.</summary>
    static string Key(string file) => File.Exists(file) ? $"{Path.GetFullPath(file)}|{File.GetLastWriteTimeUtc(file).Ticks}" : file;

    public static void CloseAll(bool withAssets)
    {
        foreach (var bundle in open.ToArray()) bundle.Close(withAssets);
    }

    internal static void Reset()
    {
        open.Clear();
        shared.Clear();
    }

    public T? Get<T>(string name) where T : class => isClosed || string.IsNullOrEmpty(name) ? null : shelf.Get<T>(name);
    public T[] GetAll<T>() where T : class => isClosed ? [] : [.. shelf.Names.Select(Get<T>).OfType<T>()];

    public async Task<T?> GetAsync<T>(string name) where T : class
    {
        await Task.Yield();
        return Get<T>(name);
    }

    /// <summary>Atlases, templates and whatever else lies in it, without extensions.</summary>
    public IReadOnlyList<string> Names => shelf.Names;

    /// <summary>With its assets: they are destroyed, unless another opened bundle has the same file.</summary>
    public void Close(bool withAssets = false)
    {
        if (isClosed) return;
        isClosed = true;
        open.Remove(this);
        if (--shelf.Users > 0 || shelf.IsOfBuild) return;
        foreach (var (key, value) in shared)
            if (value == shelf) { shared.Remove(key); break; }
        if (withAssets) shelf.DestroyAll();
    }
}

/// <summary>The zip behind a bundle. It begins with a small index that tells what it is.</summary>
sealed class BundleShelf : AssetShelf
{
    internal const string Index = "bundle.json";
    internal const int Format = 1;
    readonly ZipReader zip;

    BundleShelf(ZipReader zip, string name)
    {
        this.zip = zip;
        Name = name;
        Names = [.. zip.Names.Where(f => f != Index).Select(f => f.Split('.')[0]).Distinct()];
    }

    public override string Name { get; }
    public IReadOnlyList<string> Names { get; }
    public int Users;
    /// <summary>It stays, because templates of the build hold its sprites.</summary>
    public bool IsOfBuild;

    public static BundleShelf? TryOpen(string file)
    {
        var isOfBuild = Content.Folder is { } build && Path.GetFullPath(file).StartsWith(build, StringComparison.Ordinal);
        try
        {
            // A downloaded file may be replaced or deleted while its pictures are in use.
            var shelf = File.Exists(file) ? TryOpen(isOfBuild ? Stored.OfFile(file) : Stored.Of(File.ReadAllBytes(file))) : null;
            shelf?.IsOfBuild = isOfBuild;
            return shelf;
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException) { return null; }
    }

    public static BundleShelf? TryOpen(Stored file)
    {
        try
        {
            var zip = new ZipReader(file);
            if (zip.Find(Index)?.Read() is not { } text) return null;
            var index = JsonPart.Read(text, Index);
            return index["format"]?.Number == Format ? new(zip, index["name"]!.Text) : null;
        }
        catch (Exception e) when (e is InvalidDataException or ContentException) { return null; }
    }

    protected override string Place => $"{Content.BundleFolder}/{Name}/";
    protected override Sprite? MakeSprite(string name) => Get<Atlas>(Name)?.Get(name) ?? base.MakeSprite(name);

    protected override Stored? Find(string file) => zip.Find(file);
    protected override IEnumerable<string> FilesOf(string name) => zip.Names.Where(f => f.StartsWith(name + "."));
}
