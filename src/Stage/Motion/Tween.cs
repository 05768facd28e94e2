namespace Stage;

/// <summary>A value on its way. Reads where it starts when it begins to move, and sets its exact end before OnDone.
/// OnDone is for looks; what must follow, however the tween ends, goes to Finally.</summary>
public class Tween
{
    readonly Action? begin;
    readonly Action<float>? apply;
    Ease ease;
    bool back, real, paused, begun;
    int loops = 1, round;
    float delay;
    double elapsed, waited;
    Action? onLoop, onDone, onEnd;
    internal long Since;
    internal object? Owner { get; private set; }
    /// <summary>Runs on the clock of its sequence alone.</summary>
    internal bool IsInside;

    /// <param name="begin">Reads the start value.</param>
    /// <param name="apply">Is handed the eased way from 0 to 1.</param>
    internal Tween(float seconds, Action? begin, Action<float>? apply)
    {
        Seconds = Math.Max(0, seconds);
        this.begin = begin;
        this.apply = apply;
        IsActive = true;
        Since = Clock.Frame;
        StageHost.Tweens.Add(this);
        if (seconds <= 0 && apply != null) Seek(0);
    }

    public bool IsActive { get; internal set; }
    public float Elapsed => (float)Math.Min(elapsed, Seconds);
    public float Seconds { get; private protected set; }

    public static Tween Value(float seconds, float from, float to, Action<float> step) => new(seconds, null, t => step(t >= 1 ? to : from + (to - from) * t));
    public static Tween Count(float seconds, int from, int to, Action<int> step) => new(seconds, null, t => step((int)MathF.Round(from + (to - from) * t)));
    public static Tween Delay(float seconds, Action call) => Delay(seconds).OnDone(call);
    public static Tween Delay(float seconds) => new(seconds, null, null);
    public static bool IsMoving(object target) => StageHost.Tweens.IsMoving(target);
    public static void KillAll(object target) => StageHost.Tweens.KillAll(target);

    public Tween Eased(Ease value) { ease = value; return this; }
    /// <summary>With "back" every second round runs backwards; -1 is endless.</summary>
    public Tween Loop(int times, bool back = false) { loops = times; this.back = back; return this; }
    public Tween After(float seconds) { delay = seconds; return this; }
    public Tween InRealTime() { real = true; return this; }
    public Tween For(object target) { Owner = target; return this; }
    public Tween OnLoop(Action a) { onLoop += a; return this; }
    public Tween OnDone(Action a) { onDone += a; return this; }
    /// <summary>Called once when the tween is over: done, killed, or its owner gone.</summary>
    public Tween Finally(Action a) { onEnd += a; return this; }
    public void Pause() => paused = true;
    public void Resume() => paused = false;

    public void Restart()
    {
        elapsed = waited = 0;
        round = 0;
        paused = false;
        Since = Clock.Frame;
        if (IsActive || IsInside) return;
        IsActive = true;
        StageHost.Tweens.Return(this);
    }

    /// <summary>The whole time with delay and rounds, as a sequence counts it.</summary>
    internal float Total => delay + Seconds * Math.Max(1, loops);
    internal bool HasLostOwner => Owner is StageObject { IsDead: true };

    /// <summary>Shows the state at a time of the present round.</summary>
    private protected virtual void Seek(float time)
    {
        if (!begun) { begun = true; begin?.Invoke(); }
        var t = Seconds <= 0 ? 1 : Math.Clamp(time / Seconds, 0, 1);
        if (back && round % 2 == 1) t = 1 - t;
        apply?.Invoke(Easing.Apply(ease, t));
    }

    private protected virtual void StartRound() { }

    internal virtual void End()
    {
        var last = onEnd;
        onEnd = null;
        // Each by itself: a fault in one must not cost the next its call.
        foreach (var call in Delegate.EnumerateInvocationList(last)) StageLog.Guard(call, Owner as StageObject);
    }

    /// <summary>Nothing moves in the frame in which it was started, but what is drawn there is its start.</summary>
    internal void ShowStart()
    {
        if (IsActive && !paused && delay <= 0) SeekStart();
    }

    private protected virtual void SeekStart() => Seek(0);

    internal void Step()
    {
        if (!paused && Since != Clock.Frame) Advance(real ? Clock.RealDelta : Clock.Delta);
    }

    internal void Advance(double by)
    {
        if (waited < delay)
        {
            waited += by;
            if (waited < delay - 1e-6) return;
            (by, waited) = (Math.Max(0, waited - delay), delay);
        }
        elapsed += by;
        while (true)
        {
            var ends = elapsed >= Seconds - 1e-6;
            Seek(ends ? Seconds : (float)elapsed);
            if (!IsActive || !ends) return;
            round++;
            var over = Math.Max(0, elapsed - Seconds);
            if (loops >= 0 && round >= loops)
            {
                elapsed = Seconds;
                IsActive = false;
                onDone?.Invoke();
                return;
            }
            onLoop?.Invoke();
            if (!IsActive) return;
            elapsed = over;
            StartRound();
            if (Seconds <= 0 || over <= 0) return;
        }
    }

    internal virtual void Reset() => (elapsed, waited, round, IsActive) = (0, 0, 0, true);
}

public static class TweenExtensions
{
    /// <summary>Leaves the value where it is. Only Finally is called, at the end of the next step.</summary>
    public static void Kill(this Tween? tween) => tween?.IsActive = false;
}

/// <summary>All running tweens; the one that was started later writes last.</summary>
sealed class TweenList
{
    readonly List<Tween> all = [], ended = [];
    public int Count => all.Count;
    public void Add(Tween tween) => all.Add(tween);
    /// <summary>One that has only just ended is still there, and must not run twice.</summary>
    public void Return(Tween tween)
    {
        if (!all.Contains(tween)) all.Add(tween);
    }

    public void Step()
    {
        for (int i = 0, count = all.Count; i < count; i++)
        {
            var tween = all[i];
            if (!tween.IsActive || tween.IsInside) continue;
            if (tween.HasLostOwner) { tween.IsActive = false; continue; }
            Try(tween, static tween => tween.Step());
        }
        foreach (var tween in all)
            if (!tween.IsActive && !tween.IsInside) ended.Add(tween);
        all.RemoveAll(static t => !t.IsActive || t.IsInside);
        foreach (var tween in ended) tween.End();
        ended.Clear();
    }

    /// <summary>Of those that were started in this frame.</summary>
    public void ShowStarts()
    {
        for (int i = 0, count = all.Count; i < count; i++)
            if (all[i] is { IsInside: false, HasLostOwner: false } tween && tween.Since == Clock.Frame) Try(tween, static tween => tween.ShowStart());
    }

    static void Try(Tween tween, Action<Tween> step)
    {
        try { step(tween); }
        catch (Exception e)
        {
            tween.IsActive = false;
            StageLog.Error(e, tween.Owner as StageObject);
        }
    }

    public bool IsMoving(object target)
    {
        foreach (var tween in all)
            if (tween.IsActive && (tween.Owner == target || tween is Sequence s && s.Holds(target))) return true;
        return false;
    }

    public void KillAll(object target)
    {
        foreach (var tween in all)
        {
            if (tween.Owner == target) tween.IsActive = false;
            if (tween is Sequence s) s.KillInside(target);
        }
    }
}
