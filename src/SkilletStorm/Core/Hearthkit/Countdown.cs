using System.Collections;

namespace Hearthkit;

/// <summary>
/// Counts a whole number from a start to an end, one step for each interval. Its own stopwatch stands still while it is paused,
/// so that a paused level loses no time, and a long frame moves the number by several steps.
/// </summary>
public sealed class Countdown
{
    static readonly List<Countdown> coutdowns = [];
    static readonly HashSet<COUNTDOWN_TAG> pausingTags = [];

    public readonly Component runner;
    readonly Watch stopwatch = new();
    COUNTDOWN_TAG _Tag = COUNTDOWN_TAG.COUNTDOWN_TAG_COUNT;
    Routine? routine;
    int run;    // tells a routine that its countdown was stopped or started anew by the callback it just made
    int startValue;
    bool paused;

    static Countdown() => StageHost.Stopped += () =>
    {
        coutdowns.Clear();
        pausingTags.Clear();
    };

    public Countdown(Component runner)
    {
        if (!runner.IsAlive()) throw new ArgumentException("Runner is null!");
        this.runner = runner;
    }

    public int Current { get; private set; }
    public bool IsCountdowning { get; private set; }

    /// <summary>Joining a paused tag pauses, joining another one resumes.</summary>
    public COUNTDOWN_TAG Tag
    {
        get => _Tag;
        set
        {
            _Tag = value;
            if (pausingTags.Contains(value)) Pause();
            else Resume();
        }
    }

    public void Start(COUNTDOWN_TAG tag, int start, int end, int step, float interval, Action<int> onUpdate, Action? onFinish = null)
    {
        var fault = IsCountdowning ? $"You must stop previous coutdown to start the new one! {runner.Node.Name}"
            : step == 0 ? "Params invalids - Step zero"
            : (start - end) % step != 0 ? $"Params invalids - Not % {start} {end} {step}"
            : step < 0 && end >= start ? $"Params invalids - Overload smaller {start} {end} {step}"
            : step > 0 && start >= end ? $"Params invalids - Overload bigger {start} {end} {step}"
            : onUpdate == null ? "Params invalids - Update null"
            : interval <= 0 ? $"Params invalids - Interval {interval}"
            : !runner.IsAlive() ? "Params invalids - Null" : null;
        if (fault != null)
        {
            StageLog.Error(fault);
            return;
        }
        SetStartValue(start);
        Tag = tag;
        coutdowns.Add(this);
        IsCountdowning = true;
        stopwatch.Reset();
        if (!paused) stopwatch.Start();
        var own = ++run;
        var begun = runner.Run(Count(own, end, step, interval, onUpdate!, onFinish));
        if (run == own) routine = begun;
    }

    IEnumerator Count(int own, int end, int step, float interval, Action<int> onUpdate, Action? onFinish)
    {
        var wait = Wait.Seconds(interval);
        while (step > 0 ? Current < end : Current > end)
        {
            if (paused)
            {
                yield return null;
                continue;
            }
            onUpdate(Current);
            if (run != own) yield break;
            yield return wait;
            Current = startValue + step * (int)MathF.Round((float)stopwatch.Seconds / interval);
        }
        while (paused) yield return null;
        onUpdate(end);
        if (run != own) yield break;
        onFinish?.Invoke();
        if (run == own) Forget();
    }

    void Forget()
    {
        run++;
        routine = null;
        IsCountdowning = false;
        coutdowns.Remove(this);
    }

    /// <summary>Ends it without calling what waits for its end.</summary>
    public void Stop()
    {
        var running = routine;
        Forget();
        running.Stop();
    }

    public void Pause()
    {
        paused = true;
        stopwatch.Stop();
    }

    public void Resume()
    {
        if (!paused) return;
        paused = false;
        stopwatch.Start();
    }

    /// <summary>Counts from the start value again.</summary>
    public void ResetCurrent()
    {
        var ran = stopwatch.IsRunning;
        stopwatch.Reset();
        if (ran) stopwatch.Start();
    }

    public void SetStartValue(int num) => Current = startValue = num;

    /// <summary>Also those that start later, until the tag is resumed.</summary>
    public static void PauseAll(COUNTDOWN_TAG tag)
    {
        pausingTags.Add(tag);
        foreach (var countdown in coutdowns)
            if (countdown._Tag == tag) countdown.Pause();
    }

    public static void ResumeAll(COUNTDOWN_TAG tag)
    {
        pausingTags.Remove(tag);
        foreach (var countdown in coutdowns)
            if (countdown._Tag == tag) countdown.Resume();
    }

    /// <summary>Forgets every paused tag, whichever countdowns it stops.</summary>
    public static void StopAll(COUNTDOWN_TAG tag)
    {
        pausingTags.Clear();
        foreach (var countdown in coutdowns.ToArray())
            if (tag == COUNTDOWN_TAG.COUNTDOWN_TAG_COUNT || countdown._Tag == tag) countdown.Stop();
    }

    /// <summary>Pauses a tag, or resumes its countdowns under the tag that they return to.</summary>
    public static void AddPausingTag(COUNTDOWN_TAG pausetag, bool isAdd, COUNTDOWN_TAG recoverTagWhenRemovePausingTag)
    {
        if (isAdd)
        {
            if (!pausingTags.Contains(pausetag)) PauseAll(pausetag);
        }
        else if (pausingTags.Remove(pausetag))
        {
            var back = recoverTagWhenRemovePausingTag == COUNTDOWN_TAG.NONE ? pausetag : recoverTagWhenRemovePausingTag;
            foreach (var countdown in coutdowns)
                if (countdown._Tag == pausetag) countdown.Tag = back;
        }
    }
}
