using System.Diagnostics;
using Microsoft.Xna.Framework.Graphics;
using Texture = Stage.Texture;

namespace SkilletStorm.Desktop;

/// <summary>The pictures on the graphics card. Those that are expected come ahead of time, and those that were not drawn for long make room.</summary>
/// <param name="mostPixels">In a large window. What is on the screen stays, however much that is.</param>
sealed class Pictures(GraphicsDevice device, int mostPixels = Pictures.Kitchen) : IDisposable
{
    /// <summary>Pictures have the pixels for large windows. Up to this many pixels for each unit, large ones are held at half their size: nothing would show the rest.</summary>
    const float SmallView = 0.75f;
    const int Large = 1024;

    /// <summary>The pixels of a kitchen with its guests and popups.</summary>
    const int Kitchen = 51 << 20;
    const int RecentFrames = 10;

    /// <summary>Until a frame is this old, it has time for pictures of later ones.</summary>
    static readonly TimeSpan spare = TimeSpan.FromMilliseconds(8);

    readonly List<GpuTexture> held = [];
    GpuTexture? coming;
    bool isSmallView;
    int frame;
    long began;

    /// <param name="pixels">Pixels of the window for each unit.</param>
    public void BeginFrame(float pixels)
    {
        isSmallView = pixels <= SmallView;
        frame++;
        began = Stopwatch.GetTimestamp();
    }

    /// <summary>After the frame's own work.</summary>
    public void TakeExpected()
    {
        while (Stopwatch.GetElapsedTime(began) < spare)
        {
            if (coming is { IsWhole: false, Picture.IsDisposed: false }) coming.FillBand();
            else if (Texture.NextExpected() is { } next) coming = Hold(next);
            else return;
        }
    }

    public Texture2D Of(Texture texture)
    {
        var made = Hold(texture);
        while (!made.IsWhole) made.FillBand();
        return made.Picture;
    }

    GpuTexture Hold(Texture texture)
    {
        var first = isSmallView && Math.Max(texture.Width, texture.Height) >= Large ? 1 : 0;
        if (texture.Cache is not GpuTexture made || made.First > first || made.Version != texture.Version)
        {
            texture.Cache?.Dispose();
            MakeRoom(texture.Width * texture.Height >> 2 * first);
            held.Add(made = new(device, texture, first));
            texture.Cache = made;
        }
        made.UsedIn = frame;
        return made;
    }

    void MakeRoom(int wanted)
    {
        held.RemoveAll(one => one.Picture.IsDisposed);
        var excess = held.Sum(one => one.Pixels) + wanted - (isSmallView ? mostPixels / 4 : mostPixels);
        foreach (var one in held.Where(one => !one.Texture.IsAwaited).OrderBy(one => one.UsedIn))
        {
            if (excess <= 0 || one.UsedIn > frame - RecentFrames) return;
            excess -= one.Pixels;
            one.Dispose();
        }
    }

    public void Dispose()
    {
        foreach (var one in held) one.Dispose();
    }
}
