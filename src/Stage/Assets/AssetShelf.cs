namespace Stage;

/// <summary>Assets by name, each read from its file when it is first asked for.</summary>
abstract class AssetShelf
{
    internal const string Template = ".xml", AtlasList = ".atlas", Picture = ".pix", SkeletonFile = ".skeleton.json";
    static readonly string[] pictures = [".png", ".jpg", ".jpeg"], sounds = [".ogg", ".wav"], texts = [".json", ".txt", ".csv"];
    readonly Dictionary<(Type Kind, string Name), object?> ready = [];
    readonly HashSet<string> building = [];

    /// <summary>For faults, and the place where its own atlas lies.</summary>
    public abstract string Name { get; }
    /// <summary>What stands before its files where a fault is shown.</summary>
    protected virtual string Place => "";
    /// <summary>Null where there is no such file.</summary>
    protected abstract Stored? Find(string file);
    public byte[]? Read(string file) => Find(file)?.Read();
    /// <summary>The files whose names begin with a name and a dot.</summary>
    protected abstract IEnumerable<string> FilesOf(string name);

    /// <summary>What a player's copy does with a fault: it goes on without the faulty piece.</summary>
    public static Action<Exception> Report { get; set; } = static e => StageLog.Error(e.Message);

    /// <summary>Tells tests which templates are in use.</summary>
    public static Action<string>? TemplateTaken { get; set; }

    public T? Get<T>(string name) where T : class
    {
        if (typeof(T) == typeof(StageObject) || typeof(T) == typeof(object))
            return (Get<Node>(name) ?? Get<Atlas>(name) ?? Get<Texture>(name) ?? Get<Sound>(name) ?? (object?)Get<SkeletonData>(name)) as T;
        var key = (typeof(T), name);
        if (ready.TryGetValue(key, out var known) && known is not StageObject { IsDead: true }) return (T?)known;
        var asset = Make(typeof(T), name);
        if (asset is StageObject { Name: "" } fresh) fresh.Name = name[(name.LastIndexOf('/') + 1)..];
        ready[key] = asset;
        return (T?)asset;
    }

    object? Make(Type kind, string name)
    {
        try
        {
            if (kind == typeof(Node)) return MakeTemplate(name);
            if (kind == typeof(Atlas)) return MakeAtlas(name);
            if (kind == typeof(Sprite)) return MakeSprite(name);
            if (kind == typeof(Texture)) return MakeTexture(name);
            if (kind == typeof(Sound)) return First(name, sounds) is { } sound ? new Sound(sound) : null;
            if (kind == typeof(SkeletonData)) return MakeSkeleton(name);
            if (kind == typeof(string)) return First(name, texts) is { } text ? System.Text.Encoding.UTF8.GetString(text.Read()).TrimStart('\uFEFF') : null;
            if (kind == typeof(byte[])) return FilesOf(name).Order().Select(Read).FirstOrDefault();
        }
        catch (ContentException e) { Report(e); }
        catch (Exception e) when (e is InvalidDataException or IOException) { Report(new ContentException(Place + name, 1, e.Message)); }
        return null;
    }

    Stored? First(string name, string[] endings)
    {
        foreach (var ending in endings)
            if (Find(name + ending) is { } file) return file;
        return null;
    }

    Texture? MakeTexture(string name) =>
        Find(name + Picture) is { } packed ? new(new PackedPixels(packed)) : First(name, pictures) is { } picture ? Texture.FromImage(picture.Read()) : null;

    protected virtual Atlas? MakeAtlas(string name) =>
        Read(name + AtlasList) is { } list ? Atlas.Read(name, list, page => MakePage(name, page)) : null;

    Texture MakePage(string atlas, int page) =>
        new(new PackedPixels(Find($"{atlas}.{page}{Picture}") ?? throw new InvalidDataException("a page is missing"))) { Name = atlas };

    protected virtual Sprite? MakeSprite(string name)
    {
        var slash = name.IndexOf('/');
        if (slash > 0 && Get<Atlas>(name[..slash])?.Get(name[(slash + 1)..]) is { } sprite) return sprite;
        return Get<Texture>(name)?.Whole;
    }

    protected virtual SkeletonData? MakeSkeleton(string name)
    {
        if (Read(name + SkeletonFile) is not { } bytes) return null;
        var file = JsonPart.Read(bytes, Place + name + SkeletonFile);
        var atlasName = SkeletonReader.AtlasOf(file) ?? Name;
        var atlas = Get<Atlas>(atlasName) ?? Content.Get<Atlas>(atlasName) ?? throw file["atlas"]!.Fault($"there is no atlas \"{atlasName}\"");
        return SkeletonReader.Read(file, name, atlas.Get);
    }

    /// <summary>The text of a template that another one uses.</summary>
    public Markup? Markup(string name) => Read(name + Template) is { } text ? Stage.Markup.Read(text, Place + name + Template) : null;

    /// <summary>A skeleton is also a template, unless one was written for it.</summary>
    Node? MakeTemplate(string name)
    {
        if (Read(name + Template) is { } text)
        {
            TemplateTaken?.Invoke(Place + name);
            if (!building.Add(name)) throw new InvalidDataException("This template contains itself");
            try { return TemplateReader.Read(Stage.Markup.Read(text, Place + name + Template), this, Report); }
            finally { building.Remove(name); }
        }
        if (Get<SkeletonData>(name) is not { } data) return null;
        var node = Node.NewTemplate(name);
        node.Add<Skeleton>().Data = data;
        return node;
    }

    /// <summary>Ends everything that was taken from here.</summary>
    public void DestroyAll()
    {
        foreach (var asset in ready.Values)
            if (asset is StageObject o) o.Destroy();
        ready.Clear();
    }
}
