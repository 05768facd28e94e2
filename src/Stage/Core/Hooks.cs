/*
 * Finds by reflection which hooks a component class overrides and keeps the answer as flags per
 * type, so that Tell and the frame lists can pass over the empty ones.
 */
using System.Reflection;

namespace Stage;

[Flags]
enum Hook
{
    None = 0, Created = 1, Enabled = 2, FirstFrame = 4, Frame = 8, LateFrame = 16, FixedStep = 32, Disabled = 64, Destroyed = 128,
    Paused = 256, Focus = 512, Quit = 1024, PointerDown = 2048, PointerUp = 4096, Click = 8192, DragStart = 16384, Drag = 32768, DragEnd = 65536,
}

/// <summary>Which hooks a class overrides, found once for each class.</summary>
sealed class Hooks
{
    static readonly Dictionary<Type, Hooks> known = [];
    Hook overridden;

    public bool Has(Hook hook) => (overridden & hook) != 0;

    public static Hooks Of(Type type)
    {
        if (known.TryGetValue(type, out var hooks)) return hooks;
        hooks = new Hooks();
        foreach (var hook in Enum.GetValues<Hook>())
        {
            if (hook == Hook.None) continue;
            // The order of the enum matters: everything from PointerDown up is looked up with a
            // Pointer by reference, as Click (8192) is.
            Type[] taken = hook >= Hook.PointerDown ? [typeof(Pointer).MakeByRefType()] : hook is Hook.Paused or Hook.Focus ? [typeof(bool)] : [];
            // Each flag needs a method on Component named "On" plus its name; otherwise this gives
            // null and the next line throws.
            var method = type.GetMethod("On" + hook, BindingFlags.Instance | BindingFlags.NonPublic | BindingFlags.Public, taken)!;
            if (method.DeclaringType != typeof(Component)) hooks.overridden |= hook;
        }
        return known[type] = hooks;
    }
}
