namespace Stage;

/// <summary>A pointer event in screen points, which count from the lower left.</summary>
public readonly record struct Pointer(Vector2 Position, Vector2 Pressed, Vector2 Delta);

public enum Key
{
    None, Escape, Enter, Space, Tab, Backspace, Delete, Left, Right, Up, Down, Home, End, PageUp, PageDown, Shift, Control, Alt,
    F1, F2, F3, F4, F5, F6, F7, F8, F9, F10, F11, F12,
    D0, D1, D2, D3, D4, D5, D6, D7, D8, D9,
    A, B, C, D, E, F, G, H, I, J, K, L, M, N, O, P, Q, R, S, T, U, V, W, X, Y, Z,
}

/// <summary>Pointer and keys of the present frame.</summary>
public static class Input
{
    /// <summary>Off: no node is hit any more, and a held press ends without a click. The rest of this class goes on.</summary>
    public static bool Enabled { get; set; } = true;
    /// <summary>In screen points.</summary>
    public static Vector2 Position => Pointing.Position;
    public static bool Pressed => Pointing.WasPressed;
    public static bool Released => Pointing.WasReleased;
    public static bool Held => Pointing.IsHeld;
    public static bool KeyPressed(Key key) => Pointing.Pressed[(int)key];
    /// <summary>Presses a node whatever lies over it. False when nothing on it takes a press.</summary>
    public static bool PressOn(Node node)
    {
        var at = Screen.FromWorld(new(node.WorldCorners.Center, 0));
        var pointer = new Pointer(at, at, default);
        var isTaken = false;
        foreach (var component in node.Components.ToArray())
        {
            if (!component.IsRunning || !component.Hooks.Has(Hook.PointerDown)) continue;
            component.Tell(Hook.PointerDown, pointer);
            isTaken = true;
        }
        return isTaken;
    }

    public static bool KeyHeld(Key key) => Pointing.IsKeyHeld(key);
    public static bool KeyReleased(Key key) => Pointing.Released[(int)key];
    /// <summary>Keys write into a text field.</summary>
    public static bool IsTyping => Pointing.Focused != null;
    /// <summary>Leaves that field.</summary>
    public static void EndTyping() => Pointing.Focus(null);
    /// <summary>A key or the pointer.</summary>
    public static bool AnyPressed => Pointing.AnyPressed;
    public static bool AnyHeld => Pointing.AnyHeld;
}
