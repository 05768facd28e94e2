using Microsoft.Xna.Framework.Graphics;
using Texture = Stage.Texture;

namespace SkilletStorm.Desktop;

/// <summary>A picture as the graphics card holds it, kept with the picture itself.</summary>
sealed class GpuTexture : IDisposable
{
    readonly Texture2D picture;
    int version;

    GpuTexture(GraphicsDevice device, Texture texture) => picture = new(device, texture.Width, texture.Height, true, SurfaceFormat.Color);

    public static Texture2D Of(Texture texture, GraphicsDevice device)
    {
        if (texture.Cache is GpuTexture known && known.version == texture.Version && known.picture.GraphicsDevice == device) return known.picture;
        if (texture.Cache is not GpuTexture made || made.picture.GraphicsDevice != device) texture.Cache = made = new(device, texture);
        made.version = texture.Version;
        var levels = texture.TakeLevels();
        for (var i = 0; i < levels.Length; i++) made.picture.SetData(i, null, levels[i], 0, levels[i].Length);
        return made.picture;
    }

    public void Dispose() => picture.Dispose();
}
