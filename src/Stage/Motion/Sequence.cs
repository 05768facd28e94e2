/*
 * Plays tweens by a timetable. Then, With and Wait fix when each step begins and stretch Seconds
 * to the latest end; Seek passes each step the time that falls to it. Being a Tween itself, a
 * sequence can be a step of another.
 */
namespace Stage;

/// <summary>Tweens one after the other, or side by side, on one clock.</summary>
public sealed class Sequence : Tween
{
    readonly List<(float At, Tween Tween)> steps = [];
    /// <summary>
    /// Where the newest step begins, which With uses again.
    /// </summary>
    float last;
    double clock;

    public Sequence() : base(0, null, null) { }

    /// <summary>After all that came before.</summary>
    public Sequence Then(Tween tween)
    {
        // Seconds is the end of the longest step so far: after 1 second with 3 beside it, the next
        // begins at 3.
        last = Seconds;
        return Put(tween);
    }

    /// <summary>Together with the step before.</summary>
    public Sequence With(Tween tween) => Put(tween);

    public Sequence Wait(float seconds)
    {
        last = Seconds;
        Seconds += seconds;
        return this;
    }

    public Sequence Call(Action call) => Then(Delay(0, call));

    Sequence Put(Tween tween)
    {
        tween.IsInside = true;
        steps.Add((last, tween));
        Seconds = Math.Max(Seconds, last + tween.Total);
        return this;
    }

    private protected override void Seek(float time)
    {
        // A later step may begin in the same frame in which an earlier one ends.
        for (var i = 0; i < steps.Count && IsActive; i++)
        {
            var (at, tween) = steps[i];
            if (!tween.IsActive || time < at - 1e-6f) continue;
            if (tween.HasLostOwner) { tween.IsActive = false; tween.End(); continue; }
            // Only time after the step's beginning counts. With clock 0.9, time 1.1 and a step at
            // 1, it advances by 0.1, not 0.2.
            tween.Advance(time - Math.Max(at, clock));
            if (!tween.IsActive) tween.End();
        }
        clock = time;
    }

    private protected override void SeekStart()
    {
        foreach (var (at, tween) in steps)
            if (at <= 0) tween.ShowStart();
    }

    private protected override void StartRound()
    {
        // With the old clock, the first Seek of a new round would advance steps by a negative
        // time.
        clock = 0;
        foreach (var (_, tween) in steps) tween.Reset();
    }

    internal override void End()
    {
        // Steps that ended in Seek are told again here, so End has to bear repeated calls.
        foreach (var (_, tween) in steps) tween.End();
        base.End();
    }

    internal override void Reset()
    {
        base.Reset();
        StartRound();
    }

    internal bool Holds(object target)
    {
        foreach (var (_, tween) in steps)
            if (tween.IsActive && tween.Owner == target) return true;
        return false;
    }

    internal void KillInside(object target)
    {
        // Stopped steps keep their place in the timetable, so later ones do not move up.
        foreach (var (_, tween) in steps)
            if (tween.Owner == target) tween.IsActive = false;
    }
}
