/*
 * Offers helpers for collections, delegates, JSON and reflection, many of which accept null where
 * the plain call would throw. IsNullOrEmpty is the common test: IsValid is its opposite, and
 * paging, comparing and logging ask one of them before they touch a collection. ShuffleList drives
 * the stepwise shuffle to its end in one call. The JSON readers turn failures into a default value
 * and hand the reason to Report.
 */
using System.Collections;
using System.Linq.Expressions;

namespace Hearthkit;

public static partial class Utilities
{
    public delegate int CollectionCountDelegate<T>(T item);

    public static bool IsNullOrEmpty<T>(this ICollection<T>? item) => item == null || item.Count == 0;
    public static bool IsValid<T>(this ICollection<T>? item) => !item.IsNullOrEmpty();

    public static void SafeCall(this Action? item) => item?.Invoke();
    public static void SafeCall<T>(this Action<T>? item, T arg) => item?.Invoke(arg);
    public static void SafeCall<T1, T2>(this Action<T1, T2>? item, T1 a, T2 b) => item?.Invoke(a, b);

    /// <summary>
    /// Null lists, negative indices and indices past the end all give the default. With value types
    /// that may look like a stored element, so pass a defaultValue that cannot occur.
    /// </summary>
    public static T? Get<T>(this IReadOnlyList<T>? items, int index, T? defaultValue = default) =>
        items != null && index >= 0 && index < items.Count ? items[index] : defaultValue;
    public static TValue? TryGetFromDictionary<TKey, TValue>(this IReadOnlyDictionary<TKey, TValue> dic, TKey key) =>
        dic.TryGetValue(key, out var value) ? value : default;
    /// <summary>
    /// An empty dictionary gives a pair of default key and default value, while null throws.
    /// </summary>
    public static KeyValuePair<TKey, TValue> GetFirstItemOfDictionaryNotChecking<TKey, TValue>(IReadOnlyDictionary<TKey, TValue> dic) =>
        dic.FirstOrDefault();
    public static int FindIndex<T>(T[]? content, T item) => content == null ? -1 : Array.IndexOf(content, item);
    /// <summary>Null for an empty array.</summary>
    public static List<T>? ToList<T>(T[]? arr) => arr.IsValid() ? [.. arr!] : null;
    /// <summary>
    /// Adds up the numbers that the delegate returns, so items counting 2, 0 and 3 give 5. Null
    /// gives 0, and a sum beyond int throws.
    /// </summary>
    public static int Count<T>(ICollection<T>? items, CollectionCountDelegate<T> collectionCountDelegate) =>
        items?.Sum(i => collectionCountDelegate(i)) ?? 0;

    public static void AddSafe<T>(this ICollection<T>? list, T value) => list?.Add(value);
    public static void ClearSafe<T>(this HashSet<T>? list) => list?.Clear();

    public static void Swap<T>(this IList<T>? list, int index1, int index2)
    {
        // The cast turns a negative index into a huge number, -1 into 4294967295, so one
        // comparison covers both ends. Bad indices leave the list as it is.
        if (list == null || (uint)index1 >= list.Count || (uint)index2 >= list.Count) return;
        (list[index1], list[index2]) = (list[index2], list[index1]);
    }

    /// <summary>Every order is equally likely.</summary>
    public static void ShuffleList<T>(this IList<T> list)
    {
        // The iterator's body runs only while it is stepped, so the loop is what does the
        // shuffling.
        var steps = ShuffleList_CRT(list);
        while (steps.MoveNext()) { }
    }

    /// <summary>One exchange in each frame.</summary>
    public static IEnumerator ShuffleList_CRT<T>(IList<T> list)
    {
        // Places from n onwards are settled, and each step settles place n - 1 with an element
        // from the front. Four elements take three steps, with n at 4, 3 and 2; none or one take
        // no step. Stopping early leaves the front part unsettled.
        for (var n = list.Count; n > 1; n--)
        {
            list.Swap(Chance.Int(0, n), n - 1);
            yield return null;
        }
    }

    public static List<T>? GetElementsOfPage<T>(List<T>? list, int pageIndex, int maxElementPerPage)
    {
        if (list.IsNullOrEmpty()) return null;
        if (pageIndex < 0 || maxElementPerPage < 1)
        {
            StageLog.Error(CreateLogContent("Params invalid!", list, pageIndex, maxElementPerPage));
            return null;
        }
        // Pages count from 0. With 7 elements and 3 per page, page 2 skips 6 and holds one
        // element, while page 3 skips 9, finds nothing and gives null.
        var page = list!.Skip(pageIndex * maxElementPerPage).Take(maxElementPerPage).ToList();
        return page.Count > 0 ? page : null;
    }

    /// <summary>Whether the list holds every element of the array and as many as it. The order is not compared.</summary>
    public static bool ListEquals<T>(List<T>? list, T[]? arr, bool withOrder = false)
    {
        if (withOrder) throw new NotImplementedException();
        if (list == null && arr == null) return true;
        // Only two nulls have passed as equal above; here a null or empty side gives false.
        // Repeats are not compared by number, so 1, 1, 2 matches 1, 2, 2.
        return list.IsValid() && arr.IsValid() && list!.Count == arr!.Length && arr.All(list.Contains);
    }

    /// <summary>A copy of everything that the source leads to. What is shared in it is shared in the copy.</summary>
    public static T? Clone<T>(T? source)
    {
        // Tests the declared T, not the object's own class or the objects it leads to.
        if (!typeof(T).IsDefined(typeof(SerializableAttribute), false))
            throw new ArgumentException("The type must be serializable.", nameof(source));
        return (T?)DeepCopy.Of(source);
    }

    public static string? CreateLogContent_List<T>(ICollection<T>? items, bool inline = true) =>
        items.IsNullOrEmpty() ? null : string.Join(inline ? " | " : "\n", items!.Select(i => i?.ToString() ?? "null"));

    public static void LogDictionary<TKey, TValue>(IReadOnlyDictionary<TKey, TValue>? dic, string? title = null)
    {
        if (dic == null || dic.Count == 0)
        {
            StageLog.Error("LogDictionary - Dictionary is null!");
            return;
        }
        List<string> lines = [.. dic.Select(entry => $"{entry.Key} - {entry.Value}\n")];
        if (title.IsValid()) lines.Insert(0, title + "\n");
        StageLog.Info(CreateLogContent_List(lines, false));
    }

    /// <summary>The default when the text cannot be read; the reason goes to the callback, or to the log.</summary>
    public static T? SafeJsonDeserializeObject<T>(string? content, Action<string>? onError = null)
    {
        // Whatever the reader throws ends in Report, and the caller gets the default. Where 0 or
        // null could also be a proper result, only the callback tells the two apart.
        try
        {
            return Json.Read<T>(content!);
        }
        catch (Exception e)
        {
            Report(e.ToString(), onError);
            return default;
        }
    }

    public static void SafeJsonDeserializeObject<T>(out T? ob, ref string? content, Action<string>? onError = null) =>
        ob = SafeJsonDeserializeObject<T>(content, onError);

    public static T? SafeJsonDeserializeObject_FromFilepath<T>(string path, Action<string>? onError = null)
    {
        // The text is read before the other method's try begins, so an exception while reading the
        // file reaches the caller.
        if (FileExist(path)) return SafeJsonDeserializeObject<T>(ReadAllText(path), onError);
        Report($"File not found to deseri: {path}", onError);
        return default;
    }

    static void Report(string error, Action<string>? onError)
    {
        // A callback replaces the log entry, so a caller that passes one must make the error
        // visible itself.
        if (onError != null) onError(error);
        else StageLog.Error(error);
    }

    /// <summary>
    /// Reads the name from the expression without running it: () =&gt; speed gives "speed". The
    /// body must be a bare field, property or captured variable; a call or a conversion fails the
    /// cast.
    /// </summary>
    public static string GetVariableName<T>(Expression<Func<T>> memberExpression) => ((MemberExpression)memberExpression.Body).Member.Name;

    /// <summary>Calls a public static operation without arguments, if there is one.</summary>
    public static void SafeInvokeMethod<T>(string methodName)
    {
        try
        {
            // The empty type list picks the overload without parameters, and a missing method is
            // passed over silently. What the method throws arrives wrapped by reflection and is
            // only logged.
            typeof(T).GetMethod(methodName, [])?.Invoke(null, null);
        }
        catch (Exception e)
        {
            StageLog.Info(e);
        }
    }
}
