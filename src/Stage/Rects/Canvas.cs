namespace Stage;

/// <summary>A part of the screen with its own place in the drawing order.</summary>
public sealed class Canvas : Component
{
    string? layer;
    int order;

    /// <summary>Without a layer it has that of the canvas above.</summary>
    public string? Layer { get => layer; set { layer = value; SortsItself = true; } }
    public int Order { get => order; set { order = value; SortsItself = true; } }
    public bool SortsItself { get; set; }
    public bool TakesHits { get; set; } = true;
}

/// <summary>The one fixed view, measured in canvas units.</summary>
public static class Screen
{
    public const float Width = 1920, Height = 1080;
    /// <summary>How many canvas units one world unit has.</summary>
    public const float UnitsPerWorld = 100;
    public static Vector3 ToWorld(Vector2 point) => new((point.X - Width / 2) / UnitsPerWorld, (point.Y - Height / 2) / UnitsPerWorld, 0);
    public static Vector2 FromWorld(Vector3 point) => new(point.X * UnitsPerWorld + Width / 2, point.Y * UnitsPerWorld + Height / 2);
}
