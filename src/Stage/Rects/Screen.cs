namespace Stage;

/// <summary>The one fixed view, measured in canvas units.</summary>
public static class Screen
{
    public const float Width = 1920, Height = 1080;
    /// <summary>How many canvas units one world unit has.</summary>
    public const float UnitsPerWorld = 100;
    public static Vector3 ToWorld(Vector2 point) => new((point.X - Width / 2) / UnitsPerWorld, (point.Y - Height / 2) / UnitsPerWorld, 0);
    public static Vector2 FromWorld(Vector3 point) => new(point.X * UnitsPerWorld + Width / 2, point.Y * UnitsPerWorld + Height / 2);
}
