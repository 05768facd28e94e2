namespace Stage;

/// <summary>One playing of an animation.</summary>
public sealed class SkeletonRun
{
    readonly SkeletonAnimation animation;
    float time;
    /// <summary>Marks up to here were raised; before the first frame not even those at 0.</summary>
    float marked = -1;

    internal SkeletonRun(SkeletonAnimation animation, bool loop)
    {
        this.animation = animation;
        Loop = loop;
        End = animation.Length;
        Since = Clock.Frame;
    }

    internal SkeletonAnimation Data => animation;
    internal long Since { get; set; }

    public string Animation => animation.Name;
    public float Length => animation.Length;
    /// <summary>Setting it raises nothing.</summary>
    public float Time { get => time; internal set => time = marked = Math.Max(0, value); }
    /// <summary>Where it completes, or begins anew.</summary>
    public float End { get; set; }
    public float Speed { get; set; } = 1;
    public bool Loop { get; set; }
    /// <summary>Stays true after the first time.</summary>
    public bool IsComplete { get; private set; }
    /// <summary>What plays when this one, or its present round, ends.</summary>
    public SkeletonRun? Next { get; internal set; }
    public event Action<SkeletonRun>? Completed;

    internal void RaiseCompleted() => Completed?.Invoke(this);

    /// <summary>Moves on, up to the end of the present round; answers whether it ended just now.</summary>
    internal bool Move(float by)
    {
        if (IsComplete && !Loop && time >= End) return false;
        time += by;
        if (time < End) return false;
        return IsComplete = true;
    }

    /// <summary>Begins the next round with what went past the end.</summary>
    internal void Wrap()
    {
        time = End > 0 ? (time - End) % End : 0;
        marked = -1;
    }

    internal void StopAtEnd() => time = End;

    /// <summary>Raises the marks that were passed, as long as the run is still the one that plays.</summary>
    internal void PassMarks(Skeleton skeleton)
    {
        var (from, to) = (marked, Math.Min(time, End));
        marked = Math.Max(marked, to);
        if (animation.Marks.Length == 0 || animation.Round <= 0) return;
        for (var round = MathF.Floor(Math.Max(0, from) / animation.Round) * animation.Round; round <= to
            && (round < End || round == 0); round += animation.Round)
            foreach (var mark in animation.Marks)
                if (round + mark.Time > from && round + mark.Time <= to && skeleton.Current == this) skeleton.RaiseMarked(this, mark.Name);
    }
}
