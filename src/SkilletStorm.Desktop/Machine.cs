/*
 * Passes the game's wishes on to the computer. Quitting and picture taking go to the delegates
 * that GameWindow hands in, the clipboard and the screen saver to SDL, links and kept pictures to
 * the system. OpenLink and KeepPicture turn the failures they expect into false and a warning in
 * the log.
 */
using System.Diagnostics;
using System.Runtime.InteropServices;

namespace SkilletStorm.Desktop;

/// <summary>What the game asks of the player's computer.</summary>
sealed class Machine(Action quit, Action<Action<Texture?>, Node?> takePicture) : IMachine
{
    /// <summary>Windows keeps a program with a window from writing into the console that it was started from.</summary>
    public static void FindConsole()
    {
        const int Output = -11, OfParent = -1;
        // Zero means that the process has no output yet. Output that was redirected into a file or
        // a pipe has a handle, and stays as it is.
        if (OperatingSystem.IsWindows() && GetStdHandle(Output) == 0) AttachConsole(OfParent);
    }

    public string Clipboard
    {
        get
        {
            // SDL gives memory that the caller must free, so the text is copied before SDL_free. A
            // null pointer becomes an empty text.
            var text = Sdl.SDL_GetClipboardText();
            var copy = Marshal.PtrToStringUTF8(text) ?? "";
            Sdl.SDL_free(text);
            return copy;
        }
        set => Sdl.SDL_SetClipboardText(value);
    }

    public bool KeepAwake { set { if (value) Sdl.SDL_DisableScreenSaver(); else Sdl.SDL_EnableScreenSaver(); } }

    public string Locale => SystemLocale.Name;

    public bool OpenLink(string url)
    {
        try
        {
            using var opened = Process.Start(new ProcessStartInfo(url) { UseShellExecute = true });
            return true;
        }
        catch (System.ComponentModel.Win32Exception e)
        {
            StageLog.Warning($"There is no program that opens {url}: {e.Message}");
            return false;
        }
    }

    public void TakePicture(Action<Texture?> answer, Node? alone) => takePicture(answer, alone);

    public bool KeepPicture(string file)
    {
        var folder = Environment.GetFolderPath(Environment.SpecialFolder.MyPictures);
        if (folder == "") return false;
        try
        {
            // Two pictures within one second get the same name; true lets the later one replace
            // the earlier instead of failing.
            File.Copy(file, Path.Combine(folder, $"Skillet Storm {Clock.Local:yyyy-MM-dd HH.mm.ss}{Path.GetExtension(file)}"), true);
            return true;
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            StageLog.Warning($"The picture could not be kept: {e.Message}");
            return false;
        }
    }

    public void Quit() => quit();

    [DllImport("kernel32")] static extern nint GetStdHandle(int which);
    [DllImport("kernel32")] static extern bool AttachConsole(int process);
}
