using System.Runtime.InteropServices;

namespace SkilletStorm.Desktop;

/// <summary>
/// Without a graphics card, each frame takes some megabytes from the C library and frees them. GNU's would return them to the system
/// every time, and to get them back costs more than the drawing. What is as large as a picture does go back, or the holes would add up.
/// </summary>
static partial class NativeMemory
{
    const int TrimThreshold = -1, MapThreshold = -3, Kept = 256 << 20, Large = 1 << 20;

    [LibraryImport("libc.so.6")] private static partial int mallopt(int parameter, int value);

    public static void KeepFreed()
    {
        if (!OperatingSystem.IsLinux()) return;
        try
        {
            _ = mallopt(TrimThreshold, Kept);
            _ = mallopt(MapThreshold, Large);
        }
        catch (Exception e) when (e is DllNotFoundException or EntryPointNotFoundException) { } // another C library, with its own ways
    }
}
