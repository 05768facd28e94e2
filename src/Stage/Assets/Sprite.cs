namespace Stage;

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
    /// <summary>The borders that do not stretch, in pixels from the edges of the whole picture.</summary>
    public Edges Borders { get; init; }
    /// <summary>The whole picture in canvas units, trimmed parts included.</summary>
    public Vector2 Size =>
        new Vector2(Area.Width + Padding.Left + Padding.Right, Area.Height + Padding.Bottom + Padding.Top) * (Screen.UnitsPerWorld / PixelsPerUnit);

    /// <summary>What is left of the picture, measured from its pivot in canvas units.</summary>
    internal Box FromPivot
    {
        get
        {
            var (unit, size) = (Screen.UnitsPerWorld / PixelsPerUnit, Size);
            return new(Padding.Left * unit - Pivot.X * size.X, Padding.Bottom * unit - Pivot.Y * size.Y, Area.Width * unit, Area.Height * unit);
        }
    }
}

/// <summary>Sprites that share a few textures.</summary>
public sealed class Atlas : StageObject
{
    readonly Dictionary<string, Sprite> sprites = [];

    public Sprite? Get(string sprite) => sprites.GetValueOrDefault(sprite);
    internal IReadOnlyList<Texture> Pages { get; init; } = [];

    /// <summary>The packed list of sprites; the pages lie beside it.</summary>
    internal static Atlas Read(string name, byte[] list, Func<int, Texture> page)
    {
        using var reader = new BinaryReader(new MemoryStream(list));
        var pages = new Texture[reader.ReadInt32()];
        for (var i = 0; i < pages.Length; i++) pages[i] = page(i);
        var atlas = new Atlas { Name = name, Pages = pages };
        for (var left = reader.ReadInt32(); left > 0; left--)
        {
            var sprite = reader.ReadString();
            var texture = pages[reader.ReadInt32()];
            var perUnit = reader.ReadSingle();
            var (area, padding, borders) = (ReadFour(reader), ReadFour(reader), ReadFour(reader));
            var pivot = new Vector2(reader.ReadSingle(), reader.ReadSingle());
            atlas.sprites[sprite] = new Sprite(texture, new(area.Left, area.Bottom, area.Right, area.Top), pivot, perUnit)
            {
                Name = sprite, Padding = padding, Borders = borders,
            };
        }
        return atlas;
    }

    internal static byte[] Write(int pages,
        IReadOnlyCollection<(string Name, int Page, float PerUnit, Box Area, Edges Padding, Edges Borders, Vector2 Pivot)> sprites)
    {
        var bytes = new MemoryStream();
        using var writer = new BinaryWriter(bytes);
        writer.Write(pages);
        writer.Write(sprites.Count);
        foreach (var s in sprites)
        {
            writer.Write(s.Name);
            writer.Write(s.Page);
            writer.Write(s.PerUnit);
            foreach (var number in (ReadOnlySpan<float>)[s.Area.X, s.Area.Y, s.Area.Width, s.Area.Height, s.Padding.Left, s.Padding.Bottom, s.Padding.Right,
                s.Padding.Top,
                s.Borders.Left, s.Borders.Bottom, s.Borders.Right, s.Borders.Top, s.Pivot.X, s.Pivot.Y]) writer.Write(number);
        }
        return bytes.ToArray();
    }

    static Edges ReadFour(BinaryReader reader) => new(reader.ReadSingle(), reader.ReadSingle(), reader.ReadSingle(), reader.ReadSingle());

    internal override void Release()
    {
        foreach (var page in Pages) page.Destroy();
        foreach (var sprite in sprites.Values) sprite.Destroy();
    }
}
