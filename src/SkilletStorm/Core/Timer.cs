namespace SkilletStorm;

/// <summary>A call that is due after some game time. Keep it to stop it.</summary>
public record struct Timer(int Id)
{
    public static readonly Timer Invalid = default;

    public static Timer Start(float timeSeconds, TimerScheduler.Callback callback, bool loop = false) =>
        TimerScheduler.Instance?.StartTimer(timeSeconds, callback, loop, false) ?? Invalid;

    /// <summary>Not in the present pass of timers, even when one of them starts it.</summary>
    public static Timer StartNextFrame(TimerScheduler.Callback callback) =>
        TimerScheduler.Instance?.StartTimer(0, callback, false, true) ?? Invalid;

    public void Stop()
    {
        TimerScheduler.Instance?.StopTimer(this);
        Id = 0;
    }

    public readonly bool IsActive => Id != 0 && TimerScheduler.Instance?.IsTimerActive(this) == true;
}
