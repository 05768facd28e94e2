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
            empty.Add(Start(Empty));
            whole.Add(Start(Whole));
        }
        return Median(whole) / Median(empty);
    }

    static double Median(List<double> times) => times.Order().ElementAt(times.Count / 2);

    static double Start(string kind) => double.Parse(ChildProcess.Run(Child, kind));

    public static void Open(string kind)
    {
        if (kind == Empty)
        {
            using var window = new EmptyWindow();
            window.Run();
            return;
        }
        var data = Directory.CreateTempSubdirectory("skillet-bench-").FullName;
        Sdl.Find();
        using (var window = new TimedGame(Options.Read(["--data", data]))) window.Run();
        Directory.Delete(data, true);
    }

    static void Tell() => Console.WriteLine((DateTime.Now - Process.GetCurrentProcess().StartTime).TotalSeconds);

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
            base.EndDraw();
            Tell();
            Exit();
        }
    }
}
