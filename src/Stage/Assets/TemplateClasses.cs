using System.Reflection;

namespace Stage;

/// <summary>The component classes that a template may name: those of the stage and of the game, and nothing else.</summary>
static class TemplateClasses
{
    /// <summary>Written by the packer, as walking through all types of the game takes longer than opening a screen.</summary>
    public const string ListFile = "classes.txt";
    static readonly Dictionary<string, (Assembly Assembly, string FullName)?> byName = [];
    static IReadOnlyList<Assembly> game = [];
    static string? list;

    /// <param name="folder">Where the list may lie.</param>
    public static void Open(IReadOnlyList<Assembly> assemblies, string folder)
    {
        byName.Clear();
        (game, list) = (assemblies, Path.Combine(folder, ListFile));
    }

    /// <summary>By its name, with the namespace where two classes share it.</summary>
    public static Type? Find(string name)
    {
        Read();
        return byName.GetValueOrDefault(name) is var (assembly, full) ? assembly.GetType(full) : null;
    }

    public static bool IsShared(string name) => byName.TryGetValue(name, out var place) && place == null;

    public static IEnumerable<Type> All => game.Prepend(typeof(Component).Assembly).SelectMany(Of);

    /// <summary>The version of the assembly, then its classes.</summary>
    public static IEnumerable<string> List(Assembly assembly) =>
        Of(assembly).Select(t => t.FullName!).Prepend(assembly.ManifestModule.ModuleVersionId.ToString());

    static IEnumerable<Type> Of(Assembly assembly) =>
        assembly.GetTypes().Where(t => t.IsSubclassOf(typeof(Component)) && !t.IsAbstract && !t.IsGenericTypeDefinition
            && t.GetConstructor(BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic, []) != null);

    static void Read()
    {
        if (list == null) return;
        var lines = File.Exists(list) ? File.ReadAllLines(list) : [""];
        list = null;
        foreach (var assembly in game.Prepend(typeof(Component).Assembly))
            foreach (var full in assembly.ManifestModule.ModuleVersionId.ToString() == lines[0] ? lines.Skip(1) : Of(assembly).Select(t => t.FullName!))
            {
                byName[full.Replace('+', '.')] = (assembly, full);
                // A short name that two classes share stands for neither.
                var name = full[(full.LastIndexOfAny(['.', '+']) + 1)..];
                if (name != full && !byName.TryAdd(name, (assembly, full)) && byName[name] is var (_, other) && other != name) byName[name] = null;
            }
    }
}
