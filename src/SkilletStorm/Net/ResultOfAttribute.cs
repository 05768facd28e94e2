/*
 * Finds the result class for a protocol path: the first Create scans the assembly by reflection,
 * and later calls reuse that table.
 */
using System.Reflection;

namespace SkilletStorm;

/// <summary>Names the paths whose answers a result class reads.</summary>
[AttributeUsage(AttributeTargets.Class, Inherited = false)]
public sealed class ResultOfAttribute(params string[] paths) : Attribute
{
    static Dictionary<string, Type>? kinds;

    public IReadOnlyList<string> Paths => paths;

    /// <summary>
    /// A path that no class names gets a plain APIResultBase.
    /// </summary>
    internal static APIResultBase Create(string path) =>
        (kinds ??= Find()).TryGetValue(path, out var kind) ? (APIResultBase)Activator.CreateInstance(kind)! : new APIResultBase();

    static Dictionary<string, Type> Find()
    {
        Dictionary<string, Type> found = [];
        // Two classes naming the same path make Add throw, so each path needs one reader.
        foreach (var type in typeof(APIResultBase).Assembly.GetTypes())
            if (type.IsSubclassOf(typeof(APIResultBase)))
                foreach (var path in type.GetCustomAttribute<ResultOfAttribute>()?.Paths ?? [])
                    found.Add(path, type);
        return found;
    }
}
