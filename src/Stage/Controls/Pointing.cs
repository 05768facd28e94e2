namespace Stage;

/// <summary>Gathers input between frames and hands it to the nodes under the pointer.</summary>
static class Pointing
{
    public static void Move(Vector2 to) { }
    public static void Press(bool down) { }
    public static void Wheel(float by) { }
    public static void PressKey(Key key, bool down) { }
    public static void Type(string text) { }
    public static void Frame() { }
    public static void Reset() { }
}
