using System.Text.Json.Serialization;

namespace Stage;

/// <summary>A colour of four parts from 0 to 1, not multiplied by its alpha.</summary>
public readonly record struct Color(float R, float G, float B, float A = 1)
{
    public static readonly Color White = new(1, 1, 1), Black = new(0, 0, 0), Clear = new(1, 1, 1, 0);

    /// <summary>Reads "RRGGBB" or "RRGGBBAA", with or without "#".</summary>
    public static Color FromHex(string code) =>
        TryHex(code, out var color) ? color : throw new FormatException($"\"{code}\" is no colour: write RRGGBB or RRGGBBAA");

    public static bool TryHex(string? code, out Color color)
    {
        color = White;
        var hex = (code ?? "").TrimStart('#');
        if (hex.Length is not (6 or 8) || !uint.TryParse(hex, System.Globalization.NumberStyles.HexNumber, null, out var bits)) return false;
        if (hex.Length == 6) bits = (bits << 8) | 0xFF;
        color = new Color((bits >> 24) / 255f, (bits >> 16 & 0xFF) / 255f, (bits >> 8 & 0xFF) / 255f, (bits & 0xFF) / 255f);
        return true;
    }

    public string ToHex() { Color32 c = this; return $"{c.R:X2}{c.G:X2}{c.B:X2}{c.A:X2}"; }
    public Color WithAlpha(float alpha) => this with { A = alpha };

    public static Color Lerp(Color a, Color b, float t)
    {
        t = Math.Clamp(t, 0, 1);
        return new(a.R + (b.R - a.R) * t, a.G + (b.G - a.G) * t, a.B + (b.B - a.B) * t, a.A + (b.A - a.A) * t);
    }

    public static Color operator *(Color a, Color b) => new(a.R * b.R, a.G * b.G, a.B * b.B, a.A * b.A);
    public static implicit operator Color32(Color c) => new(Part(c.R), Part(c.G), Part(c.B), Part(c.A));
    public static implicit operator Color(Color32 c) => new(c.R / 255f, c.G / 255f, c.B / 255f, c.A / 255f);
    static byte Part(float value) => (byte)(Math.Clamp(value, 0, 1) * 255 + 0.5f);
}

/// <summary>A colour of four bytes, as pixels are stored. Files have its parts in small letters.</summary>
public readonly record struct Color32([property: JsonPropertyName("r")] byte R, [property: JsonPropertyName("g")] byte G,
    [property: JsonPropertyName("b")] byte B, [property: JsonPropertyName("a")] byte A = 255);

/// <summary>A rectangle: its lower left corner and its size.</summary>
public readonly record struct Box(float X, float Y, float Width, float Height)
{
    public float Right => X + Width;
    public float Top => Y + Height;
    public Vector2 Center => new(X + Width / 2, Y + Height / 2);
    public Vector2 Size => new(Width, Height);
    public bool Contains(Vector2 point) => point.X >= X && point.X <= Right && point.Y >= Y && point.Y <= Top;
}

/// <summary>Distances from the four sides.</summary>
public readonly record struct Edges(float Left, float Bottom, float Right, float Top);

/// <summary>Four points of a rectangle that may be turned.</summary>
public readonly record struct Corners(Vector2 LowerLeft, Vector2 UpperLeft, Vector2 UpperRight, Vector2 LowerRight)
{
    public Vector2 Center => (LowerLeft + UpperRight) / 2;

    public bool IsOffScreen
    {
        get
        {
            var low = Vector2.Min(Vector2.Min(LowerLeft, UpperLeft), Vector2.Min(UpperRight, LowerRight));
            var high = Vector2.Max(Vector2.Max(LowerLeft, UpperLeft), Vector2.Max(UpperRight, LowerRight));
            return high.X <= 0 || high.Y <= 0 || low.X >= Screen.Width || low.Y >= Screen.Height;
        }
    }

    internal bool FillsScreen => LowerLeft is { X: <= 0, Y: <= 0 } && UpperLeft.X <= 0 && UpperLeft.Y >= Screen.Height
        && UpperRight.X >= Screen.Width && UpperRight.Y >= Screen.Height && LowerRight.X >= Screen.Width && LowerRight.Y <= 0;

    /// <summary>Where a box lands that is moved, turned and scaled.</summary>
    public static Corners Of(in Box box, in Matrix3x2 by)
    {
        var corner = Vector2.Transform(new(box.X, box.Y), by);
        var right = new Vector2(by.M11, by.M12) * box.Width;
        var up = new Vector2(by.M21, by.M22) * box.Height;
        return new(corner, corner + up, corner + right + up, corner + right);
    }
}

public enum Align { Center, Left, Right, Top, Bottom, TopLeft, TopRight, BottomLeft, BottomRight }
public enum Corner { TopLeft, TopRight, BottomLeft, BottomRight }
public enum Blend { Normal, Add, Multiply }
public enum Fill { Whole, FromLeft, FromBottom, Clockwise }
public enum GridLimit { None, Columns, Rows }

public static class VectorExtensions
{
    /// <summary>Whether two points are the same but for rounding.</summary>
    public static bool IsNear(this Vector2 a, Vector2 b) => Vector2.DistanceSquared(a, b) < 1e-10f;
    public static bool IsNear(this Vector3 a, Vector3 b) => Vector3.DistanceSquared(a, b) < 1e-10f;
    public static Vector2 Flat(this Vector3 v) => new(v.X, v.Y);
}

/// <summary>Marks private fields and operations that a template may set or call.</summary>
[AttributeUsage(AttributeTargets.Field | AttributeTargets.Method | AttributeTargets.Property)]
public sealed class FromTemplateAttribute : Attribute;

static class AlignExtensions
{
    /// <summary>Where it lies in the free room: 0 is left or bottom, 1 right or top.</summary>
    public static Vector2 Share(this Align align) => align switch
    {
        Align.Left => new(0, 0.5f), Align.Right => new(1, 0.5f), Align.Top => new(0.5f, 1), Align.Bottom => new(0.5f, 0),
        Align.TopLeft => new(0, 1), Align.TopRight => new(1, 1), Align.BottomLeft => new(0, 0), Align.BottomRight => new(1, 0),
        _ => new(0.5f),
    };
}
