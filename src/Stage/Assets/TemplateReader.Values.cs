/*
 * Turns the text of an attribute, or a piece of JSON, into a value of a given type. TryValue
 * chooses the way by type: nodes and components go to TryPart, assets to TryAsset, lists and
 * records to the comma form or TryJson, and the rest to Plain. TryJson hands its plain values back
 * to TryValue, so both notations share one set of rules. False means that a fault was already
 * handed on; true may still come with null, as for an empty path or a JSON null.
 */
using System.Collections;
using System.Globalization;
using System.Runtime.CompilerServices;
using System.Text.Json;

namespace Stage;

/// <summary>From the texts of a template to the values of fields.</summary>
sealed partial class TemplateReader
{
    /// <summary>Texts without a value are a fault and leave the default.</summary>
    internal T Value<T>(Markup element, string text) => TryValue(element, text, typeof(T), null, out var value) ? (T)value! : default!;

    /// <param name="from">Where paths of nodes begin.</param>
    bool TryValue(Markup element, string text, Type type, Node? from, out object? value)
    {
        // A nullable type is read as the type inside it, so int? takes the same texts as int.
        type = Nullable.GetUnderlyingType(type) ?? type;
        value = null;
        var isJson = text.StartsWith('[') || text.StartsWith('{');
        // A string is kept whole, even when it is empty or begins with a bracket.
        if (type == typeof(string)) value = text;
        else if (IsPart(type)) return TryPart(element, text, type, from, out value);
        else if (type.IsAssignableTo(typeof(StageObject))) return text == "" || TryAsset(element, text, type, out value);
        else if (ItemOf(type) is not null || IsRecord(type))
        {
            // Commas part the items and spaces stay inside them: for Vector2 items "1 2, 3 4"
            // gives (1, 2) and (3, 4). A record has no short form and goes on to the JSON reader.
            if (!isJson && ItemOf(type) is { } item)
            {
                // "a, b" is the short form of a list.
                var items = new List<object?>();
                foreach (var one in text.Split(',', StringSplitOptions.TrimEntries | StringSplitOptions.RemoveEmptyEntries))
                    if (TryValue(element, one, item, from, out var entry)) items.Add(entry);
                // An item that failed has reported itself and is missing here, so one bad entry
                // shortens the list but does not discard it.
                value = List(type, item, items);
                return true;
            }
            try { return TryJson(element, JsonPart.Read(System.Text.Encoding.UTF8.GetBytes(text), element.File), type, from, out value); }
            catch (ContentException e) { fault(element.Fault(e.Fault)); return false; }
        }
        else value = Plain(text, type);
        // Plain reports nothing itself; its null becomes a fault here. The branches that returned
        // earlier have told their own.
        if (value == null) fault(element.Fault($"\"{text}\" is no {Says(type)}"));
        return value != null;
    }

    static string Says(Type type) =>
        type.IsEnum ? $"{type.Name}: write {string.Join(", ", Enum.GetNames(type))}"
            : type == typeof(bool) ? "truth value: write 1 or 0"
                : type.IsPrimitive ? "number" : type == typeof(Color) ? "colour: write RRGGBB or RRGGBBAA" : type.Name;

    static object? Plain(string text, Type type)
    {
        if (type == typeof(bool)) return text switch { "1" or "true" => true, "0" or "false" => false, _ => null };
        if (type.IsEnum) return Enum.TryParse(type, text, true, out var member) ? member : null;
        if (type == typeof(Color)) return Color.TryHex(text, out var color) ? color : null;
        if (type == typeof(Color32)) return Color.TryHex(text, out var bytes) ? (Color32)bytes : null;
        if (type.IsPrimitive)
        {
            // The invariant culture reads "1.5" alike on every machine. A number out of range,
            // such as 300 for a byte, overflows and counts as unreadable.
            try { return Convert.ChangeType(text, type, CultureInfo.InvariantCulture); }
            catch (Exception e) when (e is FormatException or OverflowException or InvalidCastException) { return null; }
        }
        if (Floats(text) is not { } n) return null;
        // One number serves for both axes, as n[^1] is then n[0]: "5" gives (5, 5).
        if (type == typeof(Vector2)) return n.Length is 1 or 2 ? new Vector2(n[0], n[^1]) : null;
        // Two numbers leave z at 0; a single one is refused.
        if (type == typeof(Vector3)) return n.Length is 2 or 3 ? new Vector3(n[0], n[1], n.Length == 3 ? n[2] : 0) : null;
        if (type == typeof(Edges)) return n.Length is 1 or 2 or 4 ? ToEdges(n) : null;
        if (type == typeof(Box)) return n.Length == 4 ? new Box(n[0], n[1], n[2], n[3]) : null;
        return null;
    }

    /// <summary>One number for all sides, two for the sides and for below and above, or left, bottom, right, top.</summary>
    static Edges ToEdges(float[] n) => n.Length switch { 1 => new(n[0], n[0], n[0], n[0]), 2 => new(n[0], n[1], n[0], n[1]), _ => new(n[0], n[1], n[2], n[3]) };

    /// <summary>
    /// Gives null both for a missing attribute and for a wrong one, but only the wrong one is a
    /// fault. Either way the attribute is taken out, so Build does not report it again as unknown.
    /// </summary>
    float[]? Numbers(Markup element, OrderedDictionary<string, string> attributes, string key, params ReadOnlySpan<int> counts)
    {
        if (Take(attributes, key) is not { } text) return null;
        if (Floats(text) is { } numbers && counts.Contains(numbers.Length)) return numbers;
        fault(element.Fault($"\"{key}\" is {string.Join(" or ", counts.ToArray())} numbers, not \"{text}\""));
        return null;
    }

    /// <summary>
    /// Only spaces part the numbers, so "1 -1.5" gives two and "1,5" gives null. One unreadable
    /// part spoils the whole, and an empty text gives null too, so callers may index the first
    /// number.
    /// </summary>
    static float[]? Floats(string text)
    {
        var parts = text.Split(' ', StringSplitOptions.RemoveEmptyEntries);
        var numbers = new float[parts.Length];
        for (var i = 0; i < parts.Length; i++)
            if (!float.TryParse(parts[i], NumberStyles.Float, CultureInfo.InvariantCulture, out numbers[i])) return null;
        return numbers.Length == 0 ? null : numbers;
    }

    /// <summary>A path whose first name is looked for downwards; else another template.</summary>
    bool TryPart(Markup element, string path, Type type, Node? from, out object? value)
    {
        value = null;
        // An empty path is a valid way to say "none": the value is null and no fault is raised.
        if (path == "") return true;
        var slash = path.IndexOf('/');
        var first = slash < 0 ? path : path[..slash];
        // With "panel/title" the nearest node called panel is tried first, then title is looked
        // for from there. A match without the wanted component is passed over and the search goes
        // on. Without a starting node only templates are left.
        foreach (var node in from == null ? [] : Nearest(from))
            if (node.Name == first && (slash < 0 ? node : node.Find(path[(slash + 1)..])) is { } found
                && Fitting(found, type) is { } part) { value = part; return true; }
        if ((shelf.Get<Node>(path) ?? Content.Get<Node>(path)) is { } template) value = Fitting(template, type);
        if (value == null) fault(element.Fault($"there is no node or template \"{path}\"{(type == typeof(Node) ? "" : " with a " + type.Name)}"));
        return value != null;
    }

    bool TryAsset(Markup element, string path, Type type, out object? value)
    {
        // The type must be exactly one of these; for another the result is null and the fault
        // below follows. A sound is tried under its own path before the one in "sounds/".
        value = type == typeof(Sprite) ? Asset<Sprite>(path) : type == typeof(Texture) ? Asset<Texture>(path) : type == typeof(Atlas) ? Asset<Atlas>(path)
            : type == typeof(Sound) ? Asset<Sound>(path) ?? Asset<Sound>("sounds/" + path) : type == typeof(SkeletonData) ? Asset<SkeletonData>(path) : null;
        if (value == null) fault(element.Fault($"there is no {type.Name} \"{path}\""));
        return value != null;
    }

    /// <summary>
    /// The shelf goes first, so its asset hides one of the same path in Content.
    /// </summary>
    T? Asset<T>(string path) where T : class => shelf.Get<T>(path) ?? Content.Get<T>(path);

    bool TryJson(Markup element, JsonPart part, Type type, Node? from, out object? value)
    {
        value = null;
        if (part.Kind == JsonTokenType.Null) return true;
        if (part.Kind == JsonTokenType.StartArray && ItemOf(type) is { } item)
        {
            var items = new List<object?>();
            foreach (var one in part.Items)
                if (TryJson(element, one, item, from, out var entry)) items.Add(entry);
            value = List(type, item, items);
            return true;
        }
        // An array for a type that is no list becomes a text with spaces: [1, 2] for a Vector2 is
        // read as "1 2".
        if (part.Kind == JsonTokenType.StartArray) return TryValue(element, string.Join(' ', part.Items.Select(i => i.Plain)), type, from, out value);
        if (!part.IsObject) return TryValue(element, part.Plain, type, from, out value);
        if (!IsRecord(type)) { fault(element.Fault($"{{ }} is no {type.Name}")); return false; }
        // The record starts with its defaults. An unknown key or a bad value is reported and
        // skipped, and the others are still set.
        value = New(type);
        foreach (var (key, one) in part.Members)
            if (TemplateMembers.Find(type, key) is not { } member) fault(element.Fault($"{type.Name} has no field \"{key}\""));
            else if (TryJson(element, one, member.Type, from, out var entry)) member.Set(value, entry);
        return true;
    }

    /// <summary>
    /// Knows arrays and exactly List&lt;T&gt;; null means that the type is not treated as a list.
    /// </summary>
    static Type? ItemOf(Type type) =>
        type.IsArray ? type.GetElementType() : type.IsGenericType && type.GetGenericTypeDefinition() == typeof(List<>) ? type.GetGenericArguments()[0] : null;

    /// <summary>
    /// The type must carry [Serializable] itself, as an inherited mark does not count. Collections
    /// and types whose namespace starts with System are kept out.
    /// </summary>
    static bool IsRecord(Type type) =>
        (type.IsClass || type.IsValueType && !type.IsPrimitive && !type.IsEnum) && type.IsDefined(typeof(SerializableAttribute), false)
        && !type.IsArray && !type.IsAssignableTo(typeof(IEnumerable)) && type.Namespace?.StartsWith("System") != true;

    /// <summary>
    /// A class without a public parameterless constructor is made without running one, so its field
    /// initialisers do not run either and its fields start as zero or null.
    /// </summary>
    static object New(Type type) =>
        type.IsValueType || type.GetConstructor(Type.EmptyTypes) != null ? Activator.CreateInstance(type)! : RuntimeHelpers.GetUninitializedObject(type);

    /// <summary>
    /// Expects a type for which ItemOf gave the item; the order of the values is kept.
    /// </summary>
    static object List(Type type, Type item, IReadOnlyList<object?> values)
    {
        if (type.IsArray)
        {
            var array = Array.CreateInstance(item, values.Count);
            for (var i = 0; i < values.Count; i++) array.SetValue(values[i], i);
            return array;
        }
        var list = (IList)Activator.CreateInstance(type)!;
        foreach (var value in values) list.Add(value);
        return list;
    }
}
