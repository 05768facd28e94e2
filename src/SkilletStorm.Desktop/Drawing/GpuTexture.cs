using Microsoft.Xna.Framework.Graphics;
using Texture = Stage.Texture;

namespace SkilletStorm.Desktop;

/// <summary>A picture as the graphics card holds it, kept with the picture itself.</summary>
sealed class GpuTexture : IDisposable
{
    /// <summary>Pictures have the pixels for large windows. Up to this many pixels for each unit, large ones are held at half their size: nothing would show the rest.</summary>
    const float SmallView = 0.75f;
    const int Large = 1024;

    /// <summary>What was unpacked for the graphics card is garbage at once, and after the loading little else makes the collector run.</summary>
    const int MuchGarbage = 24 << 20;
    static int unpackedPixels;

    readonly Texture2D picture;
    readonly int first;
    int version;

    GpuTexture(GraphicsDevice device, Texture texture, int first)
    {
        (picture, this.first) = (new(device, Math.Max(1, texture.Width >> first), Math.Max(1, texture.Height >> first), true, SurfaceFormat.Color), first);
        App.GraphicsBytes += Bytes;
    }

    /// <summary>Four for each pixel, and a third more for the smaller copies.</summary>
    long Bytes => 4L * picture.Width * picture.Height * 4 / 3;

    /// <param name="pixels">Pixels of the window for each unit.</param>
    public static Texture2D Of(Texture texture, GraphicsDevice device, float pixels)
    {
        var first = pixels <= SmallView && Math.Max(texture.Width, texture.Height) >= Large ? 1 : 0;
        var made = texture.Cache as GpuTexture;
        var fits = made != null && made.first <= first && made.picture.GraphicsDevice == device;
        if (fits && made!.version == texture.Version) return made.picture;
        if (!fits)
        {
            made?.Dispose();
            texture.Cache = made = new(device, texture, first);
        }
        made!.version = texture.Version;
        var levels = texture.TakeLevels();
        unpackedPixels += texture.Width * texture.Height;
        for (var i = made.first; i < levels.Length; i++) made.picture.SetData(i - made.first, null, levels[i], 0, levels[i].Length);
        return made.picture;
    }

    /// <summary>To be called when all pictures that were asked for are there: the player still looks at the loading screen.</summary>
    public static void ReturnMemory()
    {
        if (unpackedPixels < MuchGarbage) return;
        unpackedPixels = 0;
        GC.Collect(GC.MaxGeneration, GCCollectionMode.Aggressive, true, true);
    }

    public void Dispose()
    {
        App.GraphicsBytes -= Bytes;
        picture.Dispose();
    }
}
