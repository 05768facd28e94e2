using System.Collections;
using System.Diagnostics;
using Gameplay;
using Microsoft.Xna.Framework;
using SkilletStorm.Desktop;
using GameWindow = SkilletStorm.Desktop.GameWindow;

namespace SkilletStorm.Benchmarks;

/// <summary>The whole game in its window, with sound and server: a new player comes from the title into a level, wins it, and sees the map.</summary>
sealed class FirstVisit : GameWindow
{
    public const string Child = "--visit";
    const double Patience = 120;
    const int Rounds = 3;
    static double[][]? visits;

    readonly IEnumerator steps;
    readonly List<double> frames = [];
    long frameBegan;

    /// <summary>The most memory that the process held from the title to the win screen, against the empty window's.</summary>
    public static double MeasureMemory() => Visits.Select(visit => visit[0]).Median() / FirstFrame.MemoryOfEmptyWindow();

    /// <summary>The longest frame from the win screen until the map stands, against the map's steady frame.</summary>
    public static double MeasureHitch() => Visits.Select(visit => visit[1] / visit[2]).Median();

    static double[][] Visits => visits ??= [.. Enumerable.Range(0, Rounds).Select(_ => ChildProcess.Run(Child))];

    public static void Open()
    {
        var data = Directory.CreateTempSubdirectory("skillet-bench-").FullName;
        Sdl.Find();
        using (var window = new FirstVisit(Options.Read(["--data", data]))) window.Run();
        Directory.Delete(data, true);
    }

    FirstVisit(Options options) : base(options) => steps = Steps().GetEnumerator();

    IEnumerable Steps()
    {
        foreach (var frame in Until(() => Scenes.First<StartGameMain>() is { imgFade.Alpha: 0 })) yield return frame;
        foreach (var frame in Press("objButtonPlay", () => Scenes.Active != SceneName.SCENE_START_GAME)) yield return frame;
        foreach (var frame in Until(() => GameplayManager.LevelStarted || TutorialManager.HasTutorial())) yield return frame;
        foreach (var frame in For(5)) yield return frame;
        TutorialManager.OnQuitGameplay();
        GameplayManager.Instance.OnLevelCompleted(true);
        foreach (var frame in For(4)) yield return frame;
        var peak = ChildProcess.PeakMegabytes;

        frames.Clear();
        foreach (var frame in Press("btnGreat", GameUtils.InSceneMap)) yield return frame;
        foreach (var frame in Until(() => Scenes.First<UIGameWin>() == null)) yield return frame;
        foreach (var frame in For(2)) yield return frame;
        var longest = frames.Max();
        frames.Clear();
        foreach (var frame in For(2)) yield return frame;
        ChildProcess.Answer(peak, longest, frames.Median(), ChildProcess.PeakMegabytes);
    }

    static IEnumerable Until(Func<bool> done)
    {
        for (var began = Clock.Real; !done();)
            yield return Clock.Real < began + Patience ? null : throw new InvalidOperationException($"The game does not go on in {Scenes.Active}");
    }

    static IEnumerable For(double seconds)
    {
        var end = Clock.Real + seconds;
        return Until(() => Clock.Real >= end);
    }

    /// <summary>As often as it takes: a button may not listen yet.</summary>
    static IEnumerable Press(string button, Func<bool> done) => Until(() =>
    {
        Scenes.Find(button)?.Get<Button>()!.Click();
        return done();
    });

    protected override bool BeginDraw()
    {
        frameBegan = Stopwatch.GetTimestamp();
        if (!steps.MoveNext()) Exit();
        return base.BeginDraw();
    }

    protected override void EndDraw()
    {
        base.EndDraw();
        frames.Add(Stopwatch.GetElapsedTime(frameBegan).TotalMilliseconds);
    }
}
