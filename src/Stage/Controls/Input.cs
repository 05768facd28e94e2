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
    public static bool Enabled { get; set; } = true;
    public static Vector2 Position => throw new NotImplementedException();
    public static bool Pressed => throw new NotImplementedException();
    public static bool Released => throw new NotImplementedException();
    public static bool Held => throw new NotImplementedException();
    public static bool KeyPressed(Key key) => throw new NotImplementedException();
    public static bool KeyReleased(Key key) => throw new NotImplementedException();
    public static bool AnyPressed => throw new NotImplementedException();
    public static bool AnyHeld => throw new NotImplementedException();
}
