using System.Reflection;

namespace Stage;

/// <summary>
/// An operation that a template names, such as "OnPick(3)": that of the nearest component upwards which marks it [FromTemplate]. It is
/// found once and then kept.
/// </summary>
sealed class TemplateCall
{
    const BindingFlags Own = BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly;
    string? text;
    Component? target;
    Action<object?>? call;

    /// <summary>The value is that of the control; an operation without an argument in the text takes it when it can.</summary>
    public void Raise(Component from, string? text, object? value = null)
    {
        if (string.IsNullOrEmpty(text)) return;
        if (text != this.text || !target.IsAlive())
        {
            this.text = text;
            (target, call) = Bind(from, text);
        }
        if (call == null) StageLog.Error($"No component here or above has an operation \"{text}\"", from);
        else
            try { call(value); }
            catch (Exception e) { StageLog.Error(e, target); }
    }

    static (Component?, Action<object?>?) Bind(Component from, string text)
    {
        var (name, arguments) = Read(text);
        for (var node = from.Node; node != null; node = node.Parent)
            foreach (var component in node.Components)
                if (!component.IsDying && Find(component.GetType(), name) is { } method) return (component, Bind(component, method, arguments));
        return (null, null);
    }

    static Action<object?>? Bind(Component target, MethodInfo method, string[] arguments)
    {
        var wanted = method.GetParameters();
        if (wanted.Length == 0 && method.ReturnType == typeof(void))
        {
            var plain = method.CreateDelegate<Action>(target);
            return _ => plain();
        }
        var values = new object?[wanted.Length];
        for (var i = 0; i < values.Length; i++)
            if (i < arguments.Length) values[i] = Convert(arguments[i], wanted[i].ParameterType);
            else if (wanted[i].HasDefaultValue) values[i] = wanted[i].DefaultValue;
        var takesValue = wanted.Length == 1 && arguments.Length == 0;
        return value =>
        {
            if (takesValue && value != null && wanted[0].ParameterType.IsInstanceOfType(value)) values[0] = value;
            method.Invoke(target, BindingFlags.DoNotWrapExceptions, null, values, null);
        };
    }

    /// <summary>The marked operation of a class, its bases included.</summary>
    internal static MethodInfo? Find(Type? type, string name)
    {
        for (; type != null && type != typeof(Component); type = type.BaseType)
            foreach (var method in type.GetMethods(Own))
                if (method.Name == name && method.IsDefined(typeof(FromTemplateAttribute))) return method;
        return null;
    }

    /// <summary>Splits "OnPick(3, left)" into its name and its arguments.</summary>
    internal static (string Name, string[] Arguments) Read(string text)
    {
        var open = text.IndexOf('(');
        if (open < 0) return (text.Trim(), []);
        var inside = text[(open + 1)..].TrimEnd().TrimEnd(')');
        return (text[..open].Trim(), inside.Split(',', StringSplitOptions.TrimEntries | StringSplitOptions.RemoveEmptyEntries));
    }

    static object Convert(string text, Type type) =>
        type.IsEnum ? Enum.Parse(type, text)
        : type == typeof(string) ? text.Trim('\'', '"')
        : type == typeof(bool) ? text is "1" or "true"
        : System.Convert.ChangeType(text, type, System.Globalization.CultureInfo.InvariantCulture);
}
