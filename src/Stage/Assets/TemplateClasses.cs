using System.Reflection;

namespace Stage;

/// <summary>The component classes that a template may name: those of the stage and of the game, and nothing else.</summary>
static class TemplateClasses
{
    static readonly Dictionary<string, Type?> byName = [];
    static readonly List<Type> all = [];

    public static void Open(IReadOnlyList<Assembly> game)
    {
        byName.Clear();
        all.Clear();
        foreach (var assembly in game.Prepend(typeof(Component).Assembly))
            foreach (var type in assembly.GetTypes())
            {
                if (!type.IsSubclassOf(typeof(Component)) || type.IsAbstract || type.IsGenericTypeDefinition || type.GetConstructor(BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic, []) == null) continue;
                all.Add(type);
                byName[type.FullName!.Replace('+', '.')] = type;
                // A short name that two classes share stands for neither.
                if (!byName.TryAdd(type.Name, type) && byName[type.Name] != type && type.FullName != type.Name) byName[type.Name] = null;
            }
    }

    public static IReadOnlyList<Type> All => all;

    /// <summary>By its name, with the namespace where two classes share it.</summary>
    public static Type? Find(string name) => byName.GetValueOrDefault(name);
    public static bool IsShared(string name) => byName.TryGetValue(name, out var type) && type == null;
}
