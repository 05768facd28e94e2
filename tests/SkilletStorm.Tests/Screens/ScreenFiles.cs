/*
 * Loads the XML templates under content/screens once, keyed by relative path without extension.
 * Previews find theirs by the last path segment alone. From those matches and any extra templates
 * given, NotReachedFrom follows the references in attributes and returns the paths it never met.
 */
using System.Xml.Linq;

namespace SkilletStorm.Tests;

/// <summary>The templates as they are written, by the last part of their paths.</summary>
static class ScreenFiles
{
    /// <summary>
    /// Must stay above files, whose initializer reads it: static fields are set in the order
    /// written.
    /// </summary>
    static readonly string folder = Path.GetFullPath(Path.Combine(Content.FindFolder(), "..", "..", "content", "screens"));
    static readonly Dictionary<string, XElement> files = Directory.EnumerateFiles(folder, "*.xml", SearchOption.AllDirectories)
        .ToDictionary(file => Path.ChangeExtension(Path.GetRelativePath(folder, file), null).Replace('\\', '/'), file => XElement.Load(file));

    /// <summary>Without folders and variant.</summary>
    public static string NameOf(string preview) => PopupManager.LastSegment(preview.Split('+')[0]);

    /// <summary>What a copy of the preview's template is called; null for a preview that is named after none.</summary>
    public static string? RootOf(string preview) => Named(NameOf(preview)).Select(path => files[path].Attribute("name")?.Value).FirstOrDefault();

    public static List<string> NotReachedFrom(IEnumerable<string> previews, IEnumerable<string> templates)
    {
        HashSet<string> reached = [];
        foreach (var path in previews.Select(NameOf).SelectMany(Named).Concat(templates.Where(files.ContainsKey))) Reach(path);
        return [.. files.Keys.Except(reached).Order()];

        void Reach(string path)
        {
            // Stops the recursion when templates refer to each other in a circle.
            if (!reached.Add(path)) return;
            // For "bundles/shop/Row" this is "bundles/shop/", so the word "Tile" in it is also
            // tried as "bundles/shop/Tile".
            var bundle = path[..(path.LastIndexOf('/') + 1)];
            foreach (var value in files[path].DescendantsAndSelf().Attributes().Where(attribute => attribute.Name != "name"))
                foreach (var word in value.Value.Split([',', '"'], StringSplitOptions.TrimEntries))
                    if (files.ContainsKey(word)) Reach(word);
                    else if (path.StartsWith("bundles/", StringComparison.Ordinal) && files.ContainsKey(bundle + word)) Reach(bundle + word);
        }
    }

    /// <summary>
    /// Two folders may hold the same last segment; then both paths come back and both count as
    /// reached.
    /// </summary>
    static IEnumerable<string> Named(string name) => files.Keys.Where(path => PopupManager.LastSegment(path) == name);
}
