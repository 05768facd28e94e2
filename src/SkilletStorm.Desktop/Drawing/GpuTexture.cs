using Microsoft.Xna.Framework.Graphics;
using Texture = Stage.Texture;

namespace SkilletStorm.Desktop;

/// <summary>A picture as the graphics card holds it, kept with the picture itself.</summary>
sealed class GpuTexture : IDisposable
{
    /// <summary>Pictures have the pixels for large windows. Up to this many pixels for each unit, large ones are held at half their size: nothing would show the rest.</summary>
    const float SmallView = 0.75f;
    const int Large = 1024;

    readonly Texture2D picture;
    readonly int first;
    int version;

    GpuTexture(GraphicsDevice device, Texture texture, int first) =>
        (picture, this.first) = (new(device, Math.Max(1, texture.Width >> first), Math.Max(1, texture.Height >> first), true, SurfaceFormat.Color), first);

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
        for (var i = made.first; i < levels.Length; i++) made.picture.SetData(i - made.first, null, levels[i], 0, levels[i].Length);
        return made.picture;
    }

    public void Dispose() => picture.Dispose();
}
