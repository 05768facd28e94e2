namespace SkilletStorm;

public static class UIExtension
{
    /// <summary>Lays it along the lower edge of its parent.</summary>
    public static void StretchBottom(this Node trans)
    {
        (trans.LowerAnchor, trans.UpperAnchor, trans.Pivot) = (Vector2.Zero, new(1, 0), new(0.5f, 0));
    }

    public static Vector2 GetSize(this Node trans) => trans.Size;
}
