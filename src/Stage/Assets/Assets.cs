namespace Stage;

/// <summary>What lies in the build, by its path without extension: "Prefabs/UI/Common/UITips".</summary>
public static class Content
{
    internal static void Open(StageSetup setup) { }
    internal static void Reset() { }

    /// <summary>A missing name or another kind gives null. T is Node, Atlas, Sprite, Texture, Sound, SkeletonData, string or byte[].</summary>
    public static T? Get<T>(string path) where T : class => throw new NotImplementedException();
}

/// <summary>A packed group of assets. What was taken out stays usable after Close.</summary>
public sealed class Bundle : StageObject
{
    public static Bundle? Open(string file) => throw new NotImplementedException();
    public static Bundle? Open(byte[] bytes) => throw new NotImplementedException();
    public static Task<Bundle?> OpenAsync(string file) => throw new NotImplementedException();
    public static void CloseAll(bool withAssets) => throw new NotImplementedException();
    public T? Get<T>(string name) where T : class => throw new NotImplementedException();
    public T[] GetAll<T>() where T : class => throw new NotImplementedException();
    public Task<T?> GetAsync<T>(string name) where T : class => throw new NotImplementedException();
    public IReadOnlyList<string> Names => throw new NotImplementedException();
    public void Close(bool withAssets = false) => throw new NotImplementedException();
}

public sealed class Atlas : StageObject
{
    public Sprite? Get(string sprite) => throw new NotImplementedException();
}

/// <summary>A part of a texture, in pixels from the lower left.</summary>
public sealed class Sprite : StageObject
{
    public Sprite(Texture texture, Box area, Vector2 pivot, float pixelsPerUnit = 100)
    {
        Texture = texture;
        Area = area;
        Pivot = pivot;
        PixelsPerUnit = pixelsPerUnit;
    }

    public Texture Texture { get; }
    public Box Area { get; }
    /// <summary>0 to 1 over the whole picture, from the lower left.</summary>
    public Vector2 Pivot { get; }
    /// <summary>Pixels of the texture for each world unit of 100 canvas units.</summary>
    public float PixelsPerUnit { get; }
    /// <summary>What the packer trimmed off around the area, in pixels.</summary>
    public Edges Padding { get; init; }
    /// <summary>The borders that do not stretch, in pixels.</summary>
    public Edges Borders { get; init; }
    /// <summary>The whole picture in canvas units, trimmed parts included.</summary>
    public Vector2 Size => new Vector2(Area.Width + Padding.Left + Padding.Right, Area.Height + Padding.Bottom + Padding.Top) * (100 / PixelsPerUnit);

    /// <summary>What is left of the picture, measured from its pivot in canvas units.</summary>
    internal Box FromPivot
    {
        get
        {
            var (unit, size) = (100 / PixelsPerUnit, Size);
            return new(Padding.Left * unit - Pivot.X * size.X, Padding.Bottom * unit - Pivot.Y * size.Y, Area.Width * unit, Area.Height * unit);
        }
    }
}

public sealed class Texture : StageObject
{
    public Texture(int width, int height) => (Width, Height, Pixels) = (width, height, new Color32[width * height]);
    /// <summary>PNG or JPEG by its bytes, whatever the file was called.</summary>
    public static Texture? FromImage(byte[] bytes) => throw new NotImplementedException();
    public int Width { get; }
    public int Height { get; }
    /// <summary>Rows from the bottom; setting shows them.</summary>
    public Color32[] Pixels { get; set; }
    public byte[] ToPng() => throw new NotImplementedException();
    public byte[] ToJpeg(int quality) => throw new NotImplementedException();
}

/// <summary>An OGG or WAV clip.</summary>
public sealed class Sound : StageObject
{
    public float Seconds => throw new NotImplementedException();
}
