/*
 * Init starts the countdown, called from outside or by OnEnabled when isAutoRun is set. OnFrame
 * takes off each frame's time until none is left, then calls back and destroys the node if asked
 * to.
 */
namespace SkilletStorm;

/// <summary>Counts down, calls back and, if wanted, takes its node away.</summary>
public sealed class TimeToLive : Component
{
    [FromTemplate] float timeToLive;
    [FromTemplate] bool isAutoRun, isDestroyWhenCompleted;

    Action? onCompleted;
    float timeReal;
    bool isRun;

    protected override void OnEnabled()
    {
        if (isAutoRun) Init(-1, null, -1);
    }

    /// <param name="isDesTroyWhenCompleted">Above 0: yes, 0: no, below: as it is.</param>
    public void Init(float timeToLive, Action? onCompleted, int isDesTroyWhenCompleted)
    {
        if (timeToLive > 0) this.timeToLive = timeToLive;
        this.onCompleted = onCompleted ?? this.onCompleted;
        if (isDesTroyWhenCompleted >= 0) isDestroyWhenCompleted = isDesTroyWhenCompleted > 0;
        (timeReal, isRun) = (this.timeToLive, true);
    }

    protected override void OnFrame()
    {
        if (!isRun) return;
        if (timeReal > 0)
        {
            timeReal -= Clock.Delta;
            return;
        }
        (timeReal, isRun) = (0, false);
        // The run is marked as over before the callback, so a callback that calls Init starts a
        // new countdown instead of having it cleared.
        onCompleted?.Invoke();
        if (isDestroyWhenCompleted) Node.Destroy();
    }
}
