/*
 * Measures how long a process takes to its first frame, as the game's median divided by that of an
 * empty window. Each start is a child process that runs Open; its window calls Tell at the end of
 * the first frame and exits. Tell prints the seconds since the process began, then its peak
 * memory, and the callers pick theirs by position.
 */
using System.Diagnostics;
using Microsoft.Xna.Framework;
using SkilletStorm.Desktop;
using GameWindow = SkilletStorm.Desktop.GameWindow;

namespace SkilletStorm.Benchmarks;

/// <summary>From the start of the process to the first frame on the screen: the game against an empty window.</summary>
static class FirstFrame
{
    public const string Child = "--open";
    const string Empty = "empty", Whole = "game";
    const int Rounds = 7;

    public static double Measure()
    {
        var (empty, whole) = (new List<double>(), new List<double>());
        for (var i = 0; i < Rounds; i++)
        {
            // Both kinds take turns, so changes in the machine's load touch both.
            empty.Add(Start(Empty));
            whole.Add(Start(Whole));
        }
        return whole.Median() / empty.Median();
    }

    public static double MemoryOfEmptyWindow() => ChildProcess.Run(Child, Empty)[1];

    static double Start(string kind) => ChildProcess.Run(Child, kind)[0];

    public static void Open(string kind)
    {
        if (kind == Empty)
        {
            using var window = new EmptyWindow();
            window.Run();
            return;
        }
        // A fresh folder for each start keeps saved data of one round out of the next.
        var data = Directory.CreateTempSubdirectory("skillet-bench-").FullName;
        Sdl.Find();
        using (var window = new TimedGame(Options.Read(["--data", data]))) window.Run();
        Directory.Delete(data, true);
    }

    static void Tell() => ChildProcess.Answer((DateTime.Now - Process.GetCurrentProcess().StartTime).TotalSeconds, ChildProcess.PeakMegabytes);

    sealed class EmptyWindow : Game
    {
        public EmptyWindow() => _ = new GraphicsDeviceManager(this) { PreferredBackBufferWidth = 1280, PreferredBackBufferHeight = 720 };

        protected override void EndDraw()
        {
            base.EndDraw();
            Tell();
            Exit();
        }
    }

    sealed class TimedGame(Options options) : GameWindow(options)
    {
        protected override void EndDraw()
        {
            // The base call presents the frame, so it must come before the clock is read.
            base.EndDraw();
            Tell();
            Exit();
        }
    }
}
