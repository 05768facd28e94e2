using System.Reflection;

namespace Stage;

/// <summary>What lies in the build, by its path without extension: "Prefabs/UI/Common/UITips".</summary>
public static class Content
{
    internal const string BundleFolder = "bundles", StylesFile = "styles.xml";
    static BuildShelf? shelf;
    static Task? ahead;

    /// <summary>The full path of the build; null while there is none open.</summary>
    internal static string? Folder { get; private set; }

    /// <summary>
    /// Reads the first scene and the texts on another thread, while the program opens its window. The stage that starts next takes them over, in
    /// place of the build that its setup names; until then nobody may ask for content.
    /// </summary>
    public static void OpenAhead(string folder, IReadOnlyList<Assembly> game, string scene) => ahead = Task.Run(() =>
    {
        Open(folder, game, true);
        Get<Node>(Scenes.Folder + scene);
        Texts.Read();
    });

    internal static void Open(StageSetup setup)
    {
        (var opening, ahead) = (ahead, null);
        if (opening == null) Open(setup.BuildFolder, setup.Game, setup.DrawsTextures);
        else opening.GetAwaiter().GetResult();
    }

    static void Open(string folder, IReadOnlyList<Assembly> game, bool isDrawn)
    {
        (Folder, Texture.AreDrawn) = (Path.GetFullPath(folder), isDrawn);
        TemplateClasses.Open(game, folder);
        shelf = new BuildShelf(folder);
    }

    internal static void Reset()
    {
        Bundle.Reset();
        Texture.Reset();
        (shelf, Folder) = (null, null);
    }

    /// <summary>A missing name or another kind gives null. T is Node, Atlas, Sprite, Texture, Sound, SkeletonData, string or byte[].</summary>
    public static T? Get<T>(string path) where T : class => string.IsNullOrEmpty(path) ? null : shelf?.Get<T>(path);

    /// <summary>Whether there is a template. To take it would also read all pictures that it shows.</summary>
    public static bool HasTemplate(string path) => shelf?.Has(path + AssetShelf.Template) == true;

    /// <summary>The paths of all templates that lie in no bundle.</summary>
    public static IEnumerable<string> Templates => shelf?.Templates ?? [];

    /// <summary>The packed content: beside the program, or where a build of the sources leaves it.</summary>
    public static string FindFolder()
    {
        var beside = Path.Combine(AppContext.BaseDirectory, "content");
        if (File.Exists(Path.Combine(beside, StylesFile))) return beside;
        for (var folder = new DirectoryInfo(AppContext.BaseDirectory); folder != null; folder = folder.Parent)
            if (Path.Combine(folder.FullName, "artifacts", "content") is var built && Directory.Exists(built)) return built;
        return beside;
    }

    /// <summary>The names in one folder, as Get takes them.</summary>
    public static IReadOnlyList<string> Names(string folder) => shelf?.Names(folder) ?? [];

    internal static Markup? Markup(string path) => shelf?.Markup(path);
    internal static Styles Styles => shelf?.Styles ?? Styles.None;
}

/// <summary>The folder that the packer writes: plain files, and the bundles of which atlases and skeletons are taken by name.</summary>
sealed class BuildShelf(string root) : AssetShelf
{
    readonly Dictionary<string, string[]> folders = [];

    public override string Name => "the build";
    public Styles Styles => field ??= Read(Content.StylesFile) is { } text ? Styles.Read(Stage.Markup.Read(text, Content.StylesFile), Report) : Styles.None;

    public IEnumerable<string> Templates => Directory.EnumerateFiles(root, "*" + Template, SearchOption.AllDirectories)
        .Select(file => Path.GetRelativePath(root, file).Replace('\\', '/')).Where(file => file != Content.StylesFile).Select(file => file[..^Template.Length]);

    protected override Stored? Find(string file) => Has(file) ? Stored.OfFile(Path.Combine(root, file)) : null;

    public bool Has(string file)
    {
        var (folder, name) = Split(file);
        return Array.BinarySearch(Files(folder), name, StringComparer.Ordinal) >= 0;
    }

    protected override IEnumerable<string> FilesOf(string name)
    {
        var (folder, start) = Split(name);
        return Files(folder).Where(f => f == start || f.StartsWith(start + ".", StringComparison.Ordinal)).Select(f => folder == "" ? f : folder + "/" + f);
    }

    public IReadOnlyList<string> Names(string folder) =>
        [.. Files(folder.TrimEnd('/')).Select(f => folder.TrimEnd('/') + "/" + f.Split('.')[0]).Distinct()];

    static (string Folder, string Name) Split(string path)
    {
        var slash = path.LastIndexOf('/');
        return slash < 0 ? ("", path) : (path[..slash], path[(slash + 1)..]);
    }

    /// <summary>Listing a folder once also makes names case-sensitive everywhere and keeps them inside the build.</summary>
    string[] Files(string folder)
    {
        if (folders.TryGetValue(folder, out var files)) return files;
        var path = Path.GetFullPath(Path.Combine(root, folder));
        var inside = !folder.Split('/').Contains("..") && !Path.IsPathRooted(folder) && Directory.Exists(path);
        files = inside ? [.. Directory.EnumerateFiles(path).Select(f => Path.GetFileName(f))] : [];
        Array.Sort(files, StringComparer.Ordinal);
        return folders[folder] = files;
    }

    BundleShelf? BundleOf(string name)
    {
        if (name.Contains('/') || Bundle.Share(Path.Combine(root, Content.BundleFolder, name)) is not { } bundle) return null;
        bundle.IsOfBuild = true;
        return bundle;
    }

    protected override Atlas? MakeAtlas(string name) => BundleOf(name)?.Get<Atlas>(name);

    /// <summary>"pim/Pim": a skeleton of a bundle.</summary>
    protected override SkeletonData? MakeSkeleton(string name) =>
        name.Split('/') is [var bundle, var skeleton] ? BundleOf(bundle)?.Get<SkeletonData>(skeleton) : null;
}
