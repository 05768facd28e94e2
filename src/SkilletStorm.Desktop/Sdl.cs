/*
 * Calls the native SDL2 library directly for the clipboard, the windows, message boxes, the screen
 * saver and the watching of events. Program calls Find first, because its resolver tells the
 * runtime which file the imports mean, and then Name, before GameWindow is made. The numbers and
 * the layout of Event repeat SDL's C headers; a wrong one would misread memory without an error.
 */
using System.Reflection;
using System.Runtime.InteropServices;

namespace SkilletStorm.Desktop;

/// <summary>The few calls of the window library that the drawing library does not pass on.</summary>
static unsafe partial class Sdl
{
    /// <summary>
    /// Not a file name but the key that the resolver in Find compares with; for other libraries it
    /// returns 0, which leaves the search to the runtime.
    /// </summary>
    const string Library = "SDL2";

    public const uint WindowEvent = 0x200, KeyDown = 0x300, KeyUp = 0x301, TextInput = 0x303, MouseMove = 0x400, MouseDown = 0x401, MouseUp = 0x402,
        MouseWheel = 0x403;
    public const uint ErrorBox = 0x10;
    /// <summary>
    /// Left Alt is 0x100 and right Alt 0x200, so KeysHeld &amp; AnyAlt is not zero when either is
    /// down.
    /// </summary>
    public const ushort AnyAlt = 0x300;
    /// <summary>
    /// These are values of Event.Window and mean something only when Type is WindowEvent.
    /// </summary>
    public const byte Minimised = 7, Restored = 9, FocusGained = 12, FocusLost = 13, Shown = 1, Hidden = 2;

    /// <summary>
    /// SDL's event is a union, so the fields overlap and Type decides which of them count: bytes 20
    /// to 23 are KeyCode for a key, X for a mouse button or movement, and WheelY for the wheel. The
    /// struct ends after 44 bytes, before SDL's own does, so read it through SDL's pointer and
    /// don't give it to SDL to fill.
    /// </summary>
    [StructLayout(LayoutKind.Explicit)]
    public struct Event
    {
        [FieldOffset(0)] public uint Type;
        [FieldOffset(12)] public byte Window;
        [FieldOffset(13)] public byte IsRepeat;
        [FieldOffset(12)] public fixed byte Text[32];
        [FieldOffset(20)] public int KeyCode;
        [FieldOffset(24)] public ushort KeysHeld;
        [FieldOffset(16)] public byte Button;
        [FieldOffset(20)] public int X;
        [FieldOffset(24)] public int Y;
        [FieldOffset(16)] public int WheelX;
        [FieldOffset(20)] public int WheelY;
    }

    /// <summary>
    /// SDL may call the function on another thread than the one that added it. Removing it takes
    /// the same pair of function and data.
    /// </summary>
    [LibraryImport(Library)] public static partial void SDL_AddEventWatch(delegate* unmanaged[Cdecl]<nint, Event*, int> heard, nint data);
    [LibraryImport(Library)] public static partial void SDL_DelEventWatch(delegate* unmanaged[Cdecl]<nint, Event*, int> heard, nint data);
    [LibraryImport(Library)] public static partial nint SDL_GetClipboardText();
    [LibraryImport(Library, StringMarshalling = StringMarshalling.Utf8)] public static partial int SDL_SetClipboardText(string text);
    [LibraryImport(Library, StringMarshalling = StringMarshalling.Utf8)] public static partial int SDL_ShowSimpleMessageBox(uint kind, string title,
        string text, nint window);
    [LibraryImport(Library)] public static partial void SDL_free(nint memory);
    [LibraryImport(Library)] public static partial void SDL_RestoreWindow(nint window);
    [LibraryImport(Library)] public static partial void SDL_RaiseWindow(nint window);
    [LibraryImport(Library)] public static partial void SDL_DisableScreenSaver();
    [LibraryImport(Library)] public static partial void SDL_EnableScreenSaver();

    /// <summary>False where a window opens, but nobody can ever see it. Known once there is a game.</summary>
    public static bool HasScreen => Marshal.PtrToStringUTF8(SDL_GetCurrentVideoDriver()) != "offscreen";
    /// <summary>
    /// The text belongs to SDL and must not be freed.
    /// </summary>
    [LibraryImport(Library)] private static partial nint SDL_GetCurrentVideoDriver();

    /// <summary>What docks and lists of windows call the program, unless it was given another name outside. Only before the first window.</summary>
    public static void Name(string name)
    {
        // The 0 keeps a value that is set already. SDL_setenv is needed because on Unix .NET's own
        // setter does not reach the environment that native code reads.
        foreach (var variable in (string[])["SDL_VIDEO_X11_WMCLASS", "SDL_VIDEO_WAYLAND_WMCLASS"]) SDL_setenv(variable, name, 0);
    }
    [LibraryImport(Library, StringMarshalling = StringMarshalling.Utf8)] private static partial int SDL_setenv(string name, string value, int overwrites);

    /// <summary>The same file that the drawing library loads.</summary>
    public static void Find() => NativeLibrary.SetDllImportResolver(Assembly.GetExecutingAssembly(), static (name, assembly, path) =>
        name != Library ? 0
            : NativeLibrary.Load(OperatingSystem.IsWindows() ? "SDL2.dll" : OperatingSystem.IsMacOS() ? "libSDL2-2.0.0.dylib" : "libSDL2-2.0.so.0",
                assembly, path));
}
