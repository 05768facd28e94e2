namespace SkilletStorm;

public static class ListExtensions
{
    public static bool IsNullOrEmpty<T>(this IEnumerable<T>? enumerable) => enumerable == null || !enumerable.Any();
}

public static class ArrayExtension
{
    public static T? ArrayFind<T>(this T[]? array, Predicate<T> condition) => array == null ? default : Array.Find(array, condition);
}

public static class DictionaryExtensions
{
    /// <summary>A new dictionary of both. Where both have a key, the second one counts.</summary>
    public static Dictionary<string, T> Merge2Dictionary<T>(this IReadOnlyDictionary<string, T> dictionary,
        IReadOnlyDictionary<string, T> dictionary2)
    {
        var merged = new Dictionary<string, T>(dictionary);
        foreach (var (key, value) in dictionary2) merged[key] = value;
        return merged;
    }
}
