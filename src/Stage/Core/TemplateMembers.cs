using System.Collections;
using System.Reflection;

namespace Stage;

/// <summary>One field or property of a component that a template can set.</summary>
abstract class TemplateMember(MemberInfo member, Type type)
{
    public string Name { get; } = member.Name;
    public Type Type { get; } = type;
    /// <summary>Numbers, texts, assets: a copy may hold the same value.</summary>
    public bool IsPlain { get; } = TemplateMembers.IsPlainType(type);
    /// <summary>A property of the stage's own widgets, written in lower case in templates.</summary>
    public bool IsWidget { get; } = member is PropertyInfo && member.DeclaringType!.Assembly == typeof(Component).Assembly;

    /// <summary>A widget, a picture or a marked field that is not declared as nullable: the code counts on it.</summary>
    public bool IsRequired => member is FieldInfo declared && (declared.IsDefined(typeof(FromTemplateAttribute)) || Type.IsAssignableTo(typeof(StageObject)))
        && new NullabilityInfoContext().Create(declared).ReadState == NullabilityState.NotNull;

    public abstract object? Get(object of);
    public abstract void Set(object of, object? value);
    public virtual void Copy(object from, object to) => Set(to, Get(from));
}

sealed class FieldMember(FieldInfo field) : TemplateMember(field, field.FieldType)
{
    public override object? Get(object of) => field.GetValue(of);
    public override void Set(object of, object? value) => field.SetValue(of, value);
}

/// <summary>Delegates are ready at once, where compiled code would cost the first screen a tenth of a second.</summary>
sealed class PropertyMember<TOwner, TValue>(PropertyInfo property) : TemplateMember(property, property.PropertyType) where TOwner : class
{
    readonly Func<TOwner, TValue> get = property.GetMethod!.CreateDelegate<Func<TOwner, TValue>>();
    readonly Action<TOwner, TValue> set = property.SetMethod!.CreateDelegate<Action<TOwner, TValue>>();

    public override object? Get(object of) => get((TOwner)of);
    public override void Set(object of, object? value) => set((TOwner)of, (TValue)value!);
    public override void Copy(object from, object to) => set((TOwner)to, get((TOwner)from));
}

/// <summary>
/// What a template can set of a class, found once for each class: the settable properties of the stage's own components, the public
/// fields of the game's, and whatever is marked.
/// </summary>
static class TemplateMembers
{
    static readonly Dictionary<Type, TemplateMember[]> known = [];

    /// <summary>Those of the base classes first.</summary>
    public static TemplateMember[] Of(Type type) => known.TryGetValue(type, out var members) ? members : known[type] = [.. Inherited(type), .. Own(type)];

    static TemplateMember[] Inherited(Type type) =>
        type.BaseType is { } above && above != typeof(Component) && above != typeof(object) && above != typeof(ValueType) ? Of(above) : [];

    public static TemplateMember? Find(Type type, string name)
    {
        foreach (var member in Of(type))
            if (member.Name == name) return member;
        return null;
    }

    static IEnumerable<TemplateMember> Own(Type type)
    {
        const BindingFlags own = BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly;
        var ofStage = type.Assembly == typeof(Component).Assembly;
        foreach (var property in type.IsClass ? type.GetProperties(own) : [])
        {
            if (property.SetMethod == null || property.GetMethod == null || property.GetIndexParameters().Length > 0) continue;
            var of = property.PropertyType;
            if (ofStage && property.SetMethod.IsPublic && !typeof(Delegate).IsAssignableFrom(of) && !IsSignal(of)
                || property.IsDefined(typeof(FromTemplateAttribute)))
                yield return (TemplateMember)Activator.CreateInstance(typeof(PropertyMember<,>).MakeGenericType(type, of), property)!;
        }
        foreach (var field in type.GetFields(own))
            if (!field.IsInitOnly && (field.IsPublic || field.IsDefined(typeof(FromTemplateAttribute)))
                && !field.IsDefined(typeof(NonSerializedAttribute)) && !typeof(Delegate).IsAssignableFrom(field.FieldType))
                yield return new FieldMember(field);
    }

    static bool IsSignal(Type type) => type == typeof(Signal) || type.IsGenericType && type.GetGenericTypeDefinition() == typeof(Signal<>);

    internal static bool IsPlainType(Type type) =>
        type.IsPrimitive || type.IsEnum || type == typeof(string) || type.IsValueType && !type.IsGenericType && !HoldsReferences(type)
        || typeof(StageObject).IsAssignableFrom(type) && !typeof(Component).IsAssignableFrom(type) && type != typeof(Node);

    static bool HoldsReferences(Type type) =>
        type.GetFields(BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic).Any(f => !IsPlainType(f.FieldType));
}

/// <summary>Copies a branch: references inside it lead to the copies, lists and records become copies of their own.</summary>
sealed class BranchCopy
{
    readonly Dictionary<object, object> copies = new(ReferenceEqualityComparer.Instance);
    readonly List<(Component From, Component To)> pairs = [];

    public static Node Run(Node source, Node? parent)
    {
        var copy = new BranchCopy().CopyWhole(source);
        copy.Name = source.Name + "(Clone)";
        copy.EnterScene(parent);
        return copy;
    }

    /// <summary>What lies in the template comes to the top of the scene, under its own names.</summary>
    public static void OpenScene(Node template)
    {
        foreach (var node in new BranchCopy().CopyWhole(template).Leave()) node.EnterScene(null);
    }

    Node CopyWhole(Node source)
    {
        var copy = CopyNodes(source, null);
        foreach (var (from, to) in pairs)
            foreach (var member in TemplateMembers.Of(from.GetType()))
                if (member.IsPlain) member.Copy(from, to);
                else member.Set(to, CopyValue(member.Get(from)));
        foreach (var (from, to) in pairs) to.TakeEnabled(from.Enabled);
        return copy;
    }

    /// <summary>The copies are put together outside the scene, so that no hook runs before all is in place.</summary>
    Node CopyNodes(Node source, Node? parent)
    {
        var copy = Node.NewTemplate(source.Name, parent);
        copies[source] = copy;
        copy.TakeRect(source);
        foreach (var component in source.Components)
        {
            if (component.IsDying) continue;
            var twin = (Component)Activator.CreateInstance(component.GetType(), true)!;
            copies[component] = twin;
            pairs.Add((component, twin));
            copy.Add(twin);
        }
        foreach (var child in source.Children)
            if (!child.IsDying) CopyNodes(child, copy);
        return copy;
    }

    object? CopyValue(object? value)
    {
        if (value == null) return null;
        if (copies.TryGetValue(value, out var copy)) return copy;
        if (value is StageObject || TemplateMembers.IsPlainType(value.GetType())) return value;
        var type = value.GetType();
        if (value is Array array)
        {
            var twins = Array.CreateInstance(type.GetElementType()!, array.Length);
            for (var i = 0; i < array.Length; i++) twins.SetValue(CopyValue(array.GetValue(i)), i);
            return twins;
        }
        if (value is IList list)
        {
            var twins = (IList)Activator.CreateInstance(type)!;
            foreach (var entry in list) twins.Add(CopyValue(entry));
            return twins;
        }
        if (!type.IsDefined(typeof(SerializableAttribute), false)) return value;
        var record = System.Runtime.CompilerServices.RuntimeHelpers.GetUninitializedObject(type);
        copies[value] = record;
        for (var t = type; t != null && t != typeof(object); t = t.BaseType)
            foreach (var field in t.GetFields(BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly))
                field.SetValue(record, CopyValue(field.GetValue(value)));
        return record;
    }
}
