/*
 * Clones an object graph: Copy makes a shallow clone of each object and then replaces what its
 * elements or fields hold with copies of their own. A map from source to copy, compared by
 * reference, goes along through the whole walk, so two fields that shared an object share its copy
 * too.
 */
using System.Reflection;

namespace Hearthkit;

/// <summary>Copies records field by field, whatever they lead to. Texts, types, callbacks and stage objects are shared.</summary>
static class DeepCopy
{
    const BindingFlags Own = BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly;

    static readonly Func<object, object> shallow =
        typeof(object).GetMethod("MemberwiseClone", Own)!.CreateDelegate<Func<object, object>>();

    public static object? Of(object? source) => Copy(source, new(ReferenceEqualityComparer.Instance));

    static object? Copy(object? source, Dictionary<object, object> done)
    {
        if (source is null or string or Type or Delegate or StageObject or Enum || source.GetType().IsPrimitive) return source;
        if (done.TryGetValue(source, out var copy)) return copy;
        // Entered before the contents are walked, so that an object leading back to itself finds
        // its copy instead of recursing without end.
        done[source] = copy = shallow(source);
        if (copy is Array array)
        {
            if (array.GetType().GetElementType()!.IsPrimitive) return copy;
            for (var i = 0; i < array.Length; i++) array.SetValue(Copy(array.GetValue(i), done), i);
            return copy;
        }
        // Climbs the base types because GetFields does not return their private fields.
        for (var type = copy.GetType(); type != null; type = type.BaseType)
            foreach (var field in type.GetFields(Own))
                if (!field.FieldType.IsPrimitive) field.SetValue(copy, Copy(field.GetValue(source), done));
        return copy;
    }
}
