/*
 * Indexes the drawings of one restaurant by name when constructed, then answers questions about
 * them from those four tables. The Has methods and Looks only look up keys, while SizeOf and
 * AnimationsOf open the file itself on each call. Those two expect a name that exists, so callers
 * ask HasSprite, HasImage or HasSkeleton first.
 */
using System.Globalization;
using System.Xml;

namespace ContentPacker.Restaurants;

/// <summary>What has been drawn for a restaurant. Items stand in the kitchen at the size of their drawings.</summary>
sealed class Art
{
    public const string Look = "#"; // "Grill#2" is how the grill looks at its second level
    readonly Dictionary<string, string> sprites, images, skeletons, icons;
    readonly string content;

    public Art(string content, int restaurant)
    {
        this.content = content;
        (Atlas, Kitchen) = ($"atlas{restaurant}", $"kitchen{restaurant}");
        sprites = Named("art/" + Atlas, ".svg");
        images = Named($"art/images/restaurant_{restaurant}", ".svg");
        skeletons = Named("art/" + Kitchen, AssetShelf.SkeletonFile);
        icons = Named($"art/upgrade{restaurant}", ".svg");
    }

    public string Atlas { get; }
    public string Kitchen { get; }

    /// <summary>
    /// Maps file names without the ending to full paths, subfolders included. A missing folder
    /// gives an empty table; the same file name in two subfolders makes ToDictionary throw.
    /// </summary>
    Dictionary<string, string> Named(string folder, string ending)
    {
        var path = Path.Combine(content, folder);
        return !Directory.Exists(path) ? []
            : Directory.GetFiles(path, "*" + ending, SearchOption.AllDirectories).ToDictionary(f => Path.GetFileName(f)[..^ending.Length]);
    }

    public bool HasImage(string name) => images.ContainsKey(name + Look + 1);
    public bool HasSprite(string name) => sprites.ContainsKey(name) || sprites.ContainsKey(name + Look + 1);
    public bool HasIcon(string name) => icons.ContainsKey(name);
    public bool HasSkeleton(string name) => skeletons.ContainsKey(name);

    /// <summary>1 for a picture that upgrades do not change.</summary>
    public int Looks(string sprite)
    {
        // Counting stops at the first gap: with "Grill#2" and "Grill#4" but no "Grill#3" the
        // result is 2.
        var looks = 1;
        while (sprites.ContainsKey(sprite + Look + (looks + 1))) looks++;
        return looks;
    }

    public Vector2 SizeOf(string name)
    {
        // The plain name wins over the first level, and sprites win over images. Width and height
        // must be bare numbers with a point as decimal sign, since float.Parse takes no unit.
        var file = sprites.GetValueOrDefault(name) ?? sprites.GetValueOrDefault(name + Look + 1) ?? images[name + Look + 1];
        using var reader = XmlReader.Create(file, new() { DtdProcessing = DtdProcessing.Ignore });
        reader.MoveToContent();
        return new(Length("width"), Length("height"));

        float Length(string attribute) =>
            float.Parse(reader.GetAttribute(attribute) ?? throw new ContentException(file, 1, $"the drawing needs a {attribute}"),
                CultureInfo.InvariantCulture);
    }

    public string[] AnimationsOf(string skeleton)
    {
        var file = Path.GetRelativePath(content, skeletons[skeleton]);
        return [.. JsonPart.Read(File.ReadAllBytes(skeletons[skeleton]), file)["animations"]!.Object.Keys];
    }
}
