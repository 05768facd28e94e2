using Microsoft.Xna.Framework.Graphics;
using Rectangle = Microsoft.Xna.Framework.Rectangle;
using Texture = Stage.Texture;

namespace SkilletStorm.Desktop;

/// <summary>One version of a picture as the graphics card holds it. It is unpacked a band of rows at a time, so it is never in memory twice.</summary>
sealed class GpuTexture : IDisposable
{
    const int PixelBytes = 4;
    static readonly byte[] band = new byte[256 << 10];

    readonly IEnumerator<Rectangle> bands;

    /// <param name="first">How often it is halved.</param>
    public GpuTexture(GraphicsDevice device, Texture texture, int first)
    {
        (Texture, First, Version) = (texture, first, texture.Version);
        Picture = new(device, Math.Max(1, texture.Width >> first), Math.Max(1, texture.Height >> first), true, SurfaceFormat.Color);
        bands = Fill(texture.Levels(first)).GetEnumerator();
        App.GraphicsBytes += Bytes;
    }

    public Texture Texture { get; }
    public Texture2D Picture { get; }
    public int First { get; }
    public int Version { get; }
    public int Pixels => Picture.Width * Picture.Height;
    public bool IsWhole { get; private set; }
    /// <summary>The frame in which it was last wanted.</summary>
    public int UsedIn { get; set; }

    /// <summary>A third more for the smaller copies.</summary>
    long Bytes => (long)Pixels * PixelBytes * 4 / 3;

    public void FillBand()
    {
        try { IsWhole = !bands.MoveNext(); }
        catch (Exception e) when (e is IOException or InvalidDataException or UnauthorizedAccessException)
        {
            IsWhole = true;
            StageLog.Error($"The picture {Texture.Name} cannot be read: {e.Message}");
        }
    }

    IEnumerable<Rectangle> Fill(IEnumerable<Stream> levels)
    {
        var level = 0;
        foreach (var stream in levels)
        {
            using var bytes = stream;
            var (width, height) = (Math.Max(1, Picture.Width >> level), Math.Max(1, Picture.Height >> level));
            var rows = band.Length / (width * PixelBytes);
            for (var y = 0; y < height; y += rows)
            {
                var part = new Rectangle(0, y, width, Math.Min(rows, height - y));
                var length = part.Width * part.Height * PixelBytes;
                bytes.ReadExactly(band, 0, length);
                Picture.SetData(level, part, band, 0, length);
                yield return part;
            }
            level++;
        }
    }

    public void Dispose()
    {
        if (Picture.IsDisposed) return;
        App.GraphicsBytes -= Bytes;
        Texture.Cache = null;
        bands.Dispose();
        Picture.Dispose();
    }
}
