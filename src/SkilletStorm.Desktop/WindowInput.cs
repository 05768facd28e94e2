/*
 * SDL calls Hear for each event as it arrives, and Hear turns it into calls on the StageHost. The
 * native callback gets no object, so the state is static and a second WindowInput would take over
 * from the first. View has to be set before pointer events arrive, since Point scales by its size.
 * Keys that switch the whole screen only raise a flag, which TakeScreenKey reads and clears.
 */
using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using Microsoft.Xna.Framework;
using Vector2 = System.Numerics.Vector2;

namespace SkilletStorm.Desktop;

/// <summary>Hands mouse, keys and typed text to the stage in the order in which they came, so that no quick tap is lost.</summary>
sealed unsafe class WindowInput : IDisposable
{
    static readonly Dictionary<int, Key> keys = Keys();
    static StageHost? stage;
    static Rectangle view;
    static bool screenKey;

    public WindowInput(StageHost host)
    {
        // Set before the watch is added, so that the first event already finds its stage.
        stage = host;
        Sdl.SDL_AddEventWatch(&Hear, 0);
    }

    /// <summary>Where the game lies in the window.</summary>
    public Rectangle View { set => view = value; }

    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    static int Hear(nint data, Sdl.Event* e)
    {
        if (stage == null) return 0;
        switch (e->Type)
        {
            case Sdl.MouseMove: stage.MovePointer(Point(e->X, e->Y)); break;
            case Sdl.MouseDown or Sdl.MouseUp when e->Button == 1:
                // Moves first, so that the press counts where the click happened and not where the
                // last move ended.
                stage.MovePointer(Point(e->X, e->Y));
                stage.PressPointer(e->Type == Sdl.MouseDown);
                break;
            case Sdl.MouseWheel: stage.TurnWheel(e->WheelY, e->WheelX); break;
            // Has to stand before the general key case, which would pass the key on to the stage.
            // Repeats from a held key are swallowed without raising the flag again.
            case Sdl.KeyDown when IsScreenKey(e): screenKey |= e->IsRepeat == 0; break;
            case Sdl.KeyDown or Sdl.KeyUp when keys.TryGetValue(e->KeyCode, out var key): stage.PressKey(key, e->Type == Sdl.KeyDown); break;
            case Sdl.TextInput: stage.Type(Marshal.PtrToStringUTF8((nint)e->Text) ?? ""); break;
            case Sdl.WindowEvent: Window(stage, e->Window); break;
        }
        return 0;
    }

    /// <summary>F11 or Alt+Enter, which every desktop knows. The game never hears them.</summary>
    static bool IsScreenKey(Sdl.Event* e) => keys.GetValueOrDefault(e->KeyCode) is var key && (key == Key.F11 || key == Key.Enter && (e->KeysHeld & Sdl.AnyAlt) != 0);

    /// <summary>Whether the player has asked for the whole screen, or for the window again, since the last call.</summary>
    public bool TakeScreenKey()
    {
        // Several presses between two calls count as one.
        var pressed = screenKey;
        screenKey = false;
        return pressed;
    }

    static void Window(StageHost stage, byte what)
    {
        switch (what)
        {
            case Sdl.FocusGained or Sdl.FocusLost: stage.SetFocus(what == Sdl.FocusGained); break;
            case Sdl.Minimised or Sdl.Hidden: stage.SetPaused(true); break;
            case Sdl.Restored or Sdl.Shown: stage.SetPaused(false); break;
        }
    }

    /// <summary>
    /// The window counts y downwards and the stage upwards: the view's bottom edge becomes 0 and
    /// its top edge Screen.Height.
    /// </summary>
    static Vector2 Point(int x, int y) => new((x - view.X) * Screen.Width / view.Width, (view.Bottom - y) * Screen.Height / view.Height);

    static Dictionary<int, Key> Keys()
    {
        // SDL numbers a key that has no character by its scancode with this bit set, and other
        // keys by their character.
        const int noLetter = 1 << 30;
        var map = new Dictionary<int, Key>
        {
            [27] = Key.Escape, [13] = Key.Enter, [noLetter | 88] = Key.Enter, [' '] = Key.Space, [9] = Key.Tab, [8] = Key.Backspace, [127] = Key.Delete,
            [noLetter | 80] = Key.Left, [noLetter | 79] = Key.Right, [noLetter | 82] = Key.Up, [noLetter | 81] = Key.Down, [noLetter | 74] = Key.Home,
            [noLetter | 77] = Key.End,
            [noLetter | 75] = Key.PageUp, [noLetter | 78] = Key.PageDown, [noLetter | 225] = Key.Shift, [noLetter | 229] = Key.Shift,
            [noLetter | 224] = Key.Control,
            [noLetter | 228] = Key.Control, [noLetter | 226] = Key.Alt, [noLetter | 230] = Key.Alt,
        };
        // The plus binds before the bar, so F1 to F12 are the scancodes 58 to 69.
        for (var i = 0; i < 12; i++) map[noLetter | 58 + i] = Key.F1 + i;
        for (var i = 0; i < 10; i++) map['0' + i] = Key.D0 + i;
        // Scancode 89 is 1 and 98 is 0, as 10 % 10 gives D0.
        for (var i = 1; i <= 10; i++) map[noLetter | 88 + i] = Key.D0 + i % 10; // the keypad counts from 1 to 0
        for (var i = 0; i < 26; i++) map['a' + i] = Key.A + i;
        return map;
    }

    public void Dispose()
    {
        Sdl.SDL_DelEventWatch(&Hear, 0);
        stage = null;
    }
}
