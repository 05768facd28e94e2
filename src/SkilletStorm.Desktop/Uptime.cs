using System.Diagnostics;
using System.Runtime.InteropServices;

namespace SkilletStorm.Desktop;

/// <summary>A stopwatch that goes on while the computer sleeps. The usual one does that only on Windows.</summary>
sealed partial class Uptime
{
    const int LinuxBootTime = 7, MacMonotonic = 6;
    double start;

    public double Seconds => Now - start;

    static double Now => !OperatingSystem.IsWindows() && clock_gettime(OperatingSystem.IsLinux() ? LinuxBootTime : MacMonotonic, out var time) == 0
        ? time.Seconds + time.Nanoseconds / 1e9
        : (double)Stopwatch.GetTimestamp() / Stopwatch.Frequency;

    public void Start() => start = Now;

    readonly record struct TimeSpec(nint Seconds, nint Nanoseconds);

    [LibraryImport("libc")] private static partial int clock_gettime(int clock, out TimeSpec time);
}
