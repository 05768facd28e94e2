namespace Stage;

/// <summary>Bones that carry sprites and play animations; there is one track. Ready as soon as it has data, shown or not.</summary>
public partial class Skeleton : Graphic
{
    SkeletonData? data;

    public SkeletonData? Data { get => data; set { data = value; Build(); } }
    public bool IsReady => data != null;
    /// <summary>Plays at the first showing, if nothing plays by then.</summary>
    public string StartAnimation { get; set; } = "";
    public string StartSkin { get; set { field = value; if (Current == null) Skin = value; } } = "";
    public bool StartLoops { get; set; }
    public float Speed { get; set; } = 1;
    public bool Frozen { get; set; }
    public SkeletonRun? Current { get; private set; }

    public event Action<SkeletonRun>? Started;
    public event Action<SkeletonRun>? Completed;
    public event Action<SkeletonRun, string>? Marked;

    /// <summary>As it was made, without listeners.</summary>
    public void Restart()
    {
        (Started, Completed, Marked) = (null, null, null);
        Current = null;
        Build();
        Skin = StartSkin;
        Begin();
    }

    /// <summary>From time 0, also when that animation is playing.</summary>
    public SkeletonRun Play(string animation, bool loop)
    {
        var run = NewRun(animation, loop);
        Start(run);
        return run;
    }

    /// <summary>After the present run, or its present round.</summary>
    public SkeletonRun Queue(string animation, bool loop)
    {
        if (Current == null) return Play(animation, loop);
        var last = Current;
        while (last.Next != null) last = last.Next;
        return last.Next = NewRun(animation, loop);
    }

    /// <summary>Shows another moment of what plays, also while it stands still.</summary>
    public void Seek(float time)
    {
        if (Current is not { } run) return;
        run.Time = time;
        isPosed = false;
    }

    /// <summary>Plays nothing; the pose stays.</summary>
    public void Clear()
    {
        Settle();
        Current = null;
    }

    SkeletonRun NewRun(string animation, bool loop) =>
        new(data?.Find(animation) ?? throw new ArgumentException($"{Node.Path}: the skeleton {data?.Name ?? "(none)"} has no animation \"{animation}\""), loop);

    void Start(SkeletonRun run)
    {
        Settle();
        Current = run;
        run.Since = Clock.Frame;
        Array.Clear(cursors);
        isPosed = false;
        Started?.Invoke(run);
    }

    internal void RaiseMarked(SkeletonRun run, string mark) => Marked?.Invoke(run, mark);

    internal override void Switched(bool on)
    {
        base.Switched(on);
        if (!on) { Animations.Shown.Remove(this); return; }
        Animations.Shown.Add(this);
        if (Current == null) Begin();
    }

    void Begin()
    {
        if (data != null && StartAnimation != "") Play(StartAnimation, StartLoops);
    }

    /// <summary>Moves on by game time. Handlers may play, hide or destroy: the run that they start goes on.</summary>
    internal override void Step()
    {
        var run = Current;
        if (run == null || Frozen || run.Since == Clock.Frame) return;
        var by = Clock.Delta * Speed * run.Speed;
        if (by <= 0) return;
        isPosed = false;
        var ended = run.Move(by);
        run.PassMarks(this);
        if (!ended || Current != run) return;
        if (!run.Loop) run.StopAtEnd();
        run.RaiseCompleted();
        Completed?.Invoke(run);
        if (Current != run) return;
        if (run.Next is { } next) Start(next);
        else if (run.Loop) run.Wrap();
    }
}
