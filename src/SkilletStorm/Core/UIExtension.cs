namespace SkilletStorm;

public static class UIExtension
{
    public static Vector2 GetSize(this Node trans) => trans.Size;

    /// <summary>Across the whole lower edge of its parent.</summary>
    public static void StretchBottom(this Node trans) => (trans.LowerAnchor, trans.UpperAnchor, trans.Pivot) = (Vector2.Zero, Vector2.UnitX, new(0.5f, 0));
}
