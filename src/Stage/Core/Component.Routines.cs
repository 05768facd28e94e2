/*
 * Runs routines and delayed calls for components. A routine takes its first step inside Run and
 * goes to the host only if it is still running after that; the component lists it too, so that
 * StopRoutines can end it. Delayed calls of all components share one ScheduleList, matched by host
 * and delegate. Drop only marks entries, which keeps the indices of a running GoDue valid, and
 * GoDue removes them after its walk.
 */
using System.Collections;

namespace Stage;

public abstract partial class Component
{
    List<Routine>? routines;

    /// <summary>The first step runs inside the call.</summary>
    public Routine Run(IEnumerator steps)
    {
        var routine = new Routine(this, steps);
        if (IsDead || !Node.ActiveInScene)
        {
            StageLog.Error("A hidden node runs no routines", this);
            routine.End();
            return routine;
        }
        routines ??= [];
        routines.RemoveAll(static r => !r.IsRunning);
        // Listed before its first step, so that a StopRoutines called within that step reaches it.
        routines.Add(routine);
        routine.Go();
        if (routine.IsRunning) StageHost.Routines.Add(routine);
        return routine;
    }

    public void StopRoutines()
    {
        // An end may start something anew, which is not stopped with the others.
        var ending = routines;
        routines = null;
        foreach (var routine in ending ?? []) routine.End();
    }

    /// <summary>Calls back after real seconds, also while hidden; 0 means the next frame.</summary>
    public void Schedule(Action call, float seconds, float every = 0) => StageHost.Schedule.Add(this, call, seconds, every);
    public bool IsScheduled(Action call) => StageHost.Schedule.Has(this, call);
    public void Unschedule(Action call) => StageHost.Schedule.Drop(this, call);
    public void UnscheduleAll() => StageHost.Schedule.Drop(this, null);
}

/// <summary>Delayed calls in the order in which they were asked for.</summary>
sealed class ScheduleList
{
    sealed class Entry
    {
        public required Component Host;
        public required Action Call;
        public double Due;
        public float Every;
        public long Since;
        public bool IsOver;
    }

    readonly List<Entry> entries = [];
    int open;
    public int Count => open;

    public void Add(Component host, Action call, float seconds, float every)
    {
        // Due a microsecond early, so that a rounding error in the summed clock does not cost a
        // frame.
        entries.Add(new() { Host = host, Call = call, Due = Clock.Real + seconds - 1e-6, Every = every, Since = Clock.Frame });
        open++;
    }

    public bool Has(Component host, Action call)
    {
        foreach (var e in entries)
            if (!e.IsOver && e.Host == host && e.Call == call) return true;
        return false;
    }

    public void Drop(Component host, Action? call)
    {
        if (open == 0) return;
        foreach (var e in entries)
            if (!e.IsOver && e.Host == host && (call == null || e.Call == call)) Close(e);
    }

    void Close(Entry e) { e.IsOver = true; open--; }

    public void GoDue()
    {
        for (int i = 0, count = entries.Count; i < count; i++)
        {
            var e = entries[i];
            if (e.IsOver || e.Since == Clock.Frame || Clock.Real < e.Due) continue;
            // One call a frame at most, and a long gap is not made up in full: with Every 1, Due
            // 10 and Real 15.5, Due becomes 14.5, not 11, which leaves two quick repeats before
            // the usual pace. A single call closes first, so its callback can schedule itself
            // again.
            if (e.Every > 0) e.Due = Math.Max(e.Due + e.Every, Clock.Real - e.Every);
            else Close(e);
            StageLog.Guard(e.Call, e.Host);
        }
        if (open < entries.Count) entries.RemoveAll(static e => e.IsOver);
    }
}
