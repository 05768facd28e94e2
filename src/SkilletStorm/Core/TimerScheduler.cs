/*
 * Keeps pending calls in a queue ordered by due time and runs those that are due in each frame.
 * Deferred calls wait in a list of their own until that pass is over. The component switches
 * itself off when the queue is empty, and StartTimer switches it on again.
 */
namespace SkilletStorm;

/// <summary>Makes the calls of <see cref="Timer"/> in game time. Works only while some are pending.</summary>
public sealed class TimerScheduler : Component
{
    public delegate void Callback();
    readonly record struct TimerData(Callback Callback, float Duration, bool Loop, int Id);

    static TimerScheduler? _instance;
    readonly PriorityQueue<int, TimerData> timers = new();    // by the millisecond at which they are due
    readonly List<TimerData> deferredTimers = [];
    /// <summary>
    /// Starts at 1 because the id 0 stands for no timer, in Timer.Invalid and in what Find gives
    /// without a match.
    /// </summary>
    int nextTimerId = 1;

    static TimerScheduler() => StageHost.Stopped += () => _instance = null;

    /// <summary>Made when it is first asked for; null while the game quits.</summary>
    public static TimerScheduler? Instance => _instance ??= App.IsQuitting ? null : new Node("TimerScheduler").Add<TimerScheduler>();

    static int Milliseconds => (int)(Clock.Now * 1000);

    protected override void OnCreated() => Node.KeepOverScenes();

    public Timer StartTimer(float timeSeconds, Callback callback, bool loop, bool deferred)
    {
        var timer = new TimerData(callback, timeSeconds, loop, nextTimerId++);
        if (deferred) deferredTimers.Add(timer);
        else Queue(timer);
        Enabled = true;
        return new(timer.Id);
    }

    /// <summary>
    /// At 2.5 seconds a duration of 0.25 gives the key 2750, unless atLeast is higher.
    /// </summary>
    void Queue(TimerData timer, int atLeast = 0) => timers.Push(Math.Max(atLeast, (int)((Clock.Now + timer.Duration) * 1000)), timer);

    public void StopTimer(Timer timer)
    {
        if (Find(timer) is { Id: > 0 } pending) timers.Remove(pending);
        else deferredTimers.RemoveAll(t => t.Id == timer.Id);
    }

    public bool IsTimerActive(Timer timer) => Find(timer).Id > 0 || deferredTimers.Exists(t => t.Id == timer.Id);
    TimerData Find(Timer timer) => timers.Values.FirstOrDefault(t => t.Id == timer.Id);

    protected override void OnFrame()
    {
        while (timers.Count > 0 && timers.Top.Key <= Milliseconds)
        {
            var timer = timers.Pop().Value;
            // Queued again before its callback runs, so that the callback can stop its own loop.
            if (timer.Loop) Queue(timer, Milliseconds + 1);    // never twice in a pass
            timer.Callback();
        }
        // A duration of 0 makes these due at once, so queueing them before the loop would run them
        // in this same frame.
        foreach (var timer in deferredTimers) Queue(timer);
        deferredTimers.Clear();
        if (timers.Count == 0) Enabled = false;
    }
}
