/*
 * Puts a made-up mouse click into SDL's own event queue and checks where the game sees it after
 * one step.
 */
using System.Runtime.InteropServices;
using SkilletStorm.Desktop;

namespace SkilletStorm.Tests.Window;

public class WindowInputTests
{
    /// <summary>Bars of 80 pixels at the sides, and of 40 above and below.</summary>
    [Fact]
    public void A_click_falls_on_what_is_drawn_there_in_a_window_with_bars()
    {
        Assert.SkipUnless(OperatingSystem.IsLinux(), "the window library has another name here");
        using var stage = new TestStage();
        Sdl.Find();
        using var input = new WindowInput(stage.Host) { View = new(80, 40, 640, 360) };
        // Without the bars the click is at 160 of 640 and 90 of 360, a quarter from the left and
        // from the top. The game counts y upwards, hence three quarters of the height.
        SDL_PushEvent(new() { Type = Sdl.MouseDown, Button = 1, X = 80 + 160, Y = 40 + 90 });
        stage.Step();
        Assert.Equal((true, new(Screen.Width / 4, Screen.Height * 3 / 4)), (Input.Pressed, Input.Position));
    }

    /// <summary>
    /// SDL copies a whole event of 56 bytes, so the size must be kept though few fields are named.
    /// </summary>
    [StructLayout(LayoutKind.Explicit, Size = 56)]
    struct Click
    {
        [FieldOffset(0)] public uint Type;
        [FieldOffset(16)] public byte Button;
        [FieldOffset(20)] public int X;
        [FieldOffset(24)] public int Y;
    }

    [DllImport("libSDL2-2.0.so.0")] static extern int SDL_PushEvent(in Click click);
}
