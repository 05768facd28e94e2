namespace Stage;

/// <summary>
/// What the player sees, in canvas units. Its heart always fits; a window of another shape shows more around it, up to a limit, and has bars
/// beyond that.
/// </summary>
public static class Screen
{
    public const float HeartWidth = 1920, HeartHeight = 1080;
    /// <summary>A monitor sold as 21:9 can have 3440 x 1440 pixels; an old one has 4:3.</summary>
    const float MostWidth = 2580, MostHeight = 1440;
    /// <summary>How many canvas units one world unit has.</summary>
    public const float UnitsPerWorld = 100;

    public static float Width { get; private set; } = HeartWidth;
    public static float Height { get; private set; } = HeartHeight;
    public static Box Area => new(0, 0, Width, Height);
    /// <summary>What is seen beyond the heart, on each side.</summary>
    public static Vector2 More => new((Width - HeartWidth) / 2, (Height - HeartHeight) / 2);

    /// <summary>Rises with each change, so that every node knows whether its place is that on this screen.</summary>
    internal static int Shape { get; private set; } = 1;

    /// <summary>Takes the shape of a window, between two frames.</summary>
    public static void Fit(int width, int height)
    {
        if (width <= 0 || height <= 0) return; // minimised
        // Whole units, or the heart would not fill its own shape to the last pixel.
        var (wide, high) = (Math.Clamp(MathF.Round(HeartHeight * width / height), HeartWidth, MostWidth),
            Math.Clamp(MathF.Round(HeartWidth * height / width), HeartHeight, MostHeight));
        if (wide == Width && high == Height) return;
        (Width, Height) = (wide, high);
        Shape++;
    }

    public static Vector3 ToWorld(Vector2 point) => new((point.X - Width / 2) / UnitsPerWorld, (point.Y - Height / 2) / UnitsPerWorld, 0);
    public static Vector2 FromWorld(Vector3 point) => new(point.X * UnitsPerWorld + Width / 2, point.Y * UnitsPerWorld + Height / 2);
}
