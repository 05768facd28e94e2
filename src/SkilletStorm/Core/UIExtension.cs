namespace SkilletStorm;

public static class UIExtension
{
    public static Vector2 GetSize(this Node trans) => trans.Size;
}
