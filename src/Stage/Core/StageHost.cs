namespace Stage;

/// <summary>Runs the stage, one at a time. Dispose is the quit.</summary>
public sealed class StageHost : IDisposable
{
    internal static ListPool Lists { get; private set; } = new();
    internal static FrameLists Frames { get; private set; } = new();
    internal static RoutineList Routines { get; private set; } = new();
    internal static ScheduleList Schedule { get; private set; } = new();
    internal static TweenList Tweens { get; private set; } = new();
    internal static List<StageObject> Dooms { get; private set; } = [];
    internal static StageSetup Setup { get; private set; } = null!;
    static StageHost? running;
    const double Asleep = 10;

    readonly MainThread thread = new();
    readonly SynchronizationContext? outside = SynchronizationContext.Current;
    List<StageObject> ending = [];

    /// <summary>After the quit: statics of the game empty themselves, so that the next start is clean.</summary>
    public static event Action? Stopped;

    public StageHost(StageSetup setup)
    {
        if (running != null) throw new InvalidOperationException("The stage is running already");
        running = this;
        Setup = setup;
        System.Globalization.CultureInfo.CurrentCulture =
            System.Globalization.CultureInfo.DefaultThreadCurrentCulture = System.Globalization.CultureInfo.InvariantCulture;
        SynchronizationContext.SetSynchronizationContext(thread);
        Clock.Reset(setup.UtcNow);
        try { Settings.Open(setup.DataFolder); }
        catch (InvalidDataException)
        {
            Leave();
            throw;
        }
        if (setup.BeginsAnew)
        {
            Settings.DeleteAll();
            Secrets.DeleteAll();
        }
        Content.Open(setup);
        App.Start(setup);
        Pointing.Reset();
        if (setup.FirstScene != "") Scenes.Load(setup.FirstScene);
        EndFrame();
    }

    /// <summary>Calls back in the next frame, on the main thread; from any thread.</summary>
    internal static void Later(Action call) => running?.thread.Post(static call => ((Action)call!)(), call);

    /// <summary>One frame. After a gap like that the machine has slept, and nobody has played meanwhile.</summary>
    public void Step(double seconds)
    {
        var slept = 0.0;
        if (!IsPaused && seconds > Asleep)
        {
            SetPaused(true);
            Step(seconds - Clock.FixedStep);
            SetPaused(false);
            (slept, seconds) = (seconds, Clock.FixedStep);
        }
        if (IsPaused) { Clock.Skip(seconds); return; }
        Clock.Move(seconds, slept);
        thread.Run();
        while (Clock.FixedSaved >= Clock.FixedStep)
        {
            Clock.FixedSaved -= Clock.FixedStep;
            Frames.Fixed();
            Routines.GoWaiting(Wait.Kind.FixedStep);
        }
        Pointing.Frame();
        Frames.Begin();
        Frames.Frame();
        Routines.GoDue();
        Schedule.GoDue();
        Tweens.Step();
        Animations.Step();
        Frames.Begin();
        Frames.Late();
        LayoutPass.Run();
        Tweens.ShowStarts(); // they begin where the layouts have put things
        Movers.Step();
        LayoutPass.Run();
        Drawing.Frame(Setup.Painter);
        Routines.GoWaiting(Wait.Kind.EndOfFrame);
        EndFrame();
    }

    /// <summary>Hands the painter one branch as it stands, between two frames.</summary>
    public static void DrawAlone(Node branch) => Drawing.Draw(Setup.Painter, branch);

    void EndFrame()
    {
        // What is destroyed by the hooks of the ending ones goes in the same frame.
        while (Dooms.Count > 0)
        {
            (ending, Dooms) = (Dooms, ending);
            foreach (var o in ending)
            {
                if (!o.IsDead) o.Release();
                o.IsDead = true;
            }
            ending.Clear();
        }
        Scenes.EndFrame();
        Frames.DropDead();
        Settings.EndFrame();
    }

    public void MovePointer(Vector2 to) => Pointing.Move(to);
    public void PressPointer(bool down) => Pointing.Press(down);
    /// <param name="by">Notches, upwards.</param>
    /// <param name="sideways">And to the right.</param>
    public void TurnWheel(float by, float sideways = 0) => Pointing.Wheel(new(sideways, by));
    public void PressKey(Key key, bool down) => Pointing.PressKey(key, down);
    public void Type(string text) => Pointing.Type(text);
    public void SetFocus(bool on) => Frames.Tell(Hook.Focus, on);
    /// <summary>The player followed a link while the game runs.</summary>
    public void OpenLink(string link) => App.TakeLink(link);

    public bool IsPaused { get; private set; }

    /// <summary>While paused no frame runs.</summary>
    public void SetPaused(bool on)
    {
        if (IsPaused == on) return;
        IsPaused = on;
        Speakers.Pause(on);
        Frames.Tell(Hook.Paused, on);
        if (on) Settings.Flush();
    }

    /// <summary>OnQuit, then all nodes end, then the settings are written.</summary>
    public void Dispose()
    {
        if (running != this) return;
        App.End();
        Frames.Tell(Hook.Quit, true);
        Scenes.Reset();
        Speakers.Reset();
        Content.Reset();
        Settings.Close();
        StageLog.Guard(() => Stopped?.Invoke(), null);
        (Lists, Frames, Routines, Schedule, Tweens, Dooms) = (new(), new(), new(), new(), new(), []);
        Animations.Reset();
        Drawing.Reset();
        Texts.Reset();
        LayoutPass.Reset();
        Movers.Reset();
        Pointing.Reset();
        Leave();
    }

    void Leave()
    {
        running = null;
        SynchronizationContext.SetSynchronizationContext(outside);
    }
}

/// <summary>Brings what other threads finished back to the main thread, one frame at a time.</summary>
sealed class MainThread : SynchronizationContext
{
    readonly Lock gate = new();
    List<(SendOrPostCallback Call, object? State)> waiting = [], taken = [];

    public override void Post(SendOrPostCallback d, object? state)
    {
        lock (gate) waiting.Add((d, state));
    }

    public void Run()
    {
        lock (gate)
        {
            if (waiting.Count == 0) return;
            (waiting, taken) = (taken, waiting);
        }
        foreach (var (call, state) in taken)
        {
            try { call(state); }
            catch (Exception e) { StageLog.Error(e); }
        }
        taken.Clear();
    }
}
