/*
 * Runs iterators as routines spread over frames. StageHost.Step drives them through RoutineList:
 * GoWaiting(FixedStep) within the fixed steps, GoDue once after the frame hooks,
 * GoWaiting(EndOfFrame) after drawing. Go advances the innermost iterator until it yields
 * something to wait for, Hold notes that, and IsDue or WaitsFor later decides whether Go may run
 * again.
 */
using System.Collections;

namespace Stage;

/// <summary>What a step waits for. Can be kept: its time starts anew each time it is yielded.</summary>
public sealed class Wait
{
    internal enum Kind { Game, Real, Condition, EndOfFrame, FixedStep }
    internal Kind For { get; private init; }
    internal float Length { get; private init; }
    internal Func<bool>? Done { get; private init; }

    public static readonly Wait EndOfFrame = new() { For = Kind.EndOfFrame };
    public static readonly Wait FixedStep = new() { For = Kind.FixedStep };
    public static Wait Seconds(float seconds) => new() { For = Kind.Game, Length = seconds };
    public static Wait RealSeconds(float seconds) => new() { For = Kind.Real, Length = seconds };
    public static Wait Until(Func<bool> done) => new() { For = Kind.Condition, Done = done };
}

/// <summary>Steps that run over several frames. Ends for good when its component ends or its node is hidden;
/// "finally" and "using" in the steps are kept then too.</summary>
public sealed class Routine
{
    /// <summary>
    /// Nested iterators, the innermost on top; the one below resumes when the top has run out.
    /// </summary>
    readonly Stack<IEnumerator> steps = new();
    long since;
    double due;
    object? waiting;
    Wait.Kind? kind;
    bool isGoing;

    internal Routine(Component host, IEnumerator first)
    {
        Host = host;
        steps.Push(first);
        IsRunning = true;
    }

    public Component Host { get; }
    public bool IsRunning { get; private set; }

    internal void End()
    {
        IsRunning = false;
        waiting = null;
        if (isGoing) return; // a step that ends its own routine is closed when it comes back
        while (steps.TryPop(out var step)) Close(step);
    }

    void Close(IEnumerator step)
    {
        if (step is IDisposable closing) StageLog.Guard(closing.Dispose, Host);
    }

    internal void Go()
    {
        while (IsRunning)
        {
            var top = steps.Peek();
            bool more;
            isGoing = true;
            try { more = top.MoveNext(); }
            catch (Exception e)
            {
                // An exception ends the whole routine: it is not passed to the outer steps, which
                // End then only disposes.
                StageLog.Error(e, Host);
                more = IsRunning = false;
            }
            isGoing = false;
            if (!IsRunning) { End(); return; }
            if (!more)
            {
                Close(steps.Pop());
                if (steps.Count == 0) { End(); return; }
                // The outer step goes on at once, without losing a frame.
                continue;
            }
            if (top.Current is IEnumerator inner) { steps.Push(inner); continue; }
            Hold(top.Current);
            return;
        }
    }

    void Hold(object? what)
    {
        since = Clock.Frame;
        waiting = what;
        kind = (what as Wait)?.For;
        // The due time is kept here and not in the Wait, so several routines can share one.
        // Seconds(0.5) yielded at 10.0 is due at 10.499999; the small allowance keeps rounding in
        // the summed clock from costing another frame.
        if (what is Wait wait) due = (wait.For == Wait.Kind.Real ? Clock.Hastened : Clock.ExactNow) + wait.Length - 1e-6;
    }

    /// <summary>
    /// Does not look at the frame in which the wait began: a step that yields EndOfFrame during
    /// GoDue resumes at the end of that same frame.
    /// </summary>
    internal bool WaitsFor(Wait.Kind wanted) => IsRunning && kind == wanted;

    /// <summary>Whether the wait is over; never in the frame in which it began.</summary>
    internal bool IsDue
    {
        get
        {
            if (!IsRunning || since == Clock.Frame) return false;
            switch (waiting)
            {
                case null: return true;
                case Wait wait:
                    // EndOfFrame and FixedStep are never due here, as only GoWaiting resumes them.
                    return wait.For switch
                    {
                        Wait.Kind.Game => Clock.ExactNow >= due,
                        Wait.Kind.Real => Clock.Hastened >= due,
                        Wait.Kind.Condition => wait.Done!(),
                        _ => false,
                    };
                case Routine other: return !other.IsRunning;
                case WebCall call: return call.IsDone;
                case Task task:
                    // A failed task is logged and the routine still goes on; a cancelled one
                    // counts as completed, without a log line.
                    if (task.IsFaulted) StageLog.Error(task.Exception!.GetBaseException(), Host);
                    return task.IsCompleted;
                default: return true;
            }
        }
    }
}

public static class RoutineExtensions
{
    public static void Stop(this Routine? routine) => routine?.End();
}

/// <summary>All routines, in the order in which they began.</summary>
sealed class RoutineList
{
    readonly List<Routine> all = [];
    public int Count => all.Count;
    public void Add(Routine routine) => all.Add(routine);

    public void GoDue()
    {
        // The count is taken first, so routines begun during the pass wait for a later one.
        // Nothing is removed until the loop is over, which keeps the indices valid.
        for (int i = 0, count = all.Count; i < count; i++)
        {
            var routine = all[i];
            bool due;
            // IsDue calls the condition given to Wait.Until, which may throw; that ends this
            // routine alone.
            try { due = routine.IsDue; }
            catch (Exception e)
            {
                StageLog.Error(e, routine.Host);
                routine.End();
                continue;
            }
            if (due) routine.Go();
        }
        all.RemoveAll(static r => !r.IsRunning);
    }

    public void GoWaiting(Wait.Kind kind)
    {
        for (int i = 0, count = all.Count; i < count; i++)
            if (all[i].WaitsFor(kind)) all[i].Go();
    }
}
