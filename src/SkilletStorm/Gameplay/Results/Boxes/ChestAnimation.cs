/*
 * Plays a chest's animations by the names its template gives, and turns the events inside them
 * into callbacks. A caller sets a callback and then plays; Event compares the name of the event
 * and runs the callback that belongs to it. The scale and jump callbacks are used up by one event,
 * while the one for rewards stays until it is replaced.
 */
using QX.Tools;

namespace SkilletStorm;

/// <summary>A chest's animations, in the reward box and on the road of levels. What is not named does not play.</summary>
public sealed class ChestAnimation : SetupAnimationCanvas
{
    const float SlowScale = 0.8f;

    [FromTemplate] string strNormalSkin = "", strSpecialSkin = "", strIdle = "", strIdleJump = "", strOpen = "", strScale = "";
    [FromTemplate] string strEndScaleEvent = "", strEndJumpEvent = "", strShowRewardEvent = "";

    Action? onEndScaleAction, onEndJumpAction, onShowRewardAction;

    public void SetShowRewardAction(Action? action) => onShowRewardAction = action;

    public void SetEndScaleAction(Action? action) => onEndScaleAction = action;

    public void SetSkin(ChestType type) => SetSkin(type == ChestType.Special ? strSpecialSkin : strNormalSkin);

    public void PlayIdle() => Play(strIdle, true);

    public void PlayIdleJump() => Play(strIdleJump, true);

    public void PlayIdleJump(Action? onJumpAction)
    {
        // Null keeps the callback that was set before.
        onEndJumpAction = onJumpAction ?? onEndJumpAction;
        Play(strIdleJump, false);
    }

    public void PlayScale() => Play(strScale, false, SlowScale);

    /// <summary>Grows first; the callback comes when it has its size.</summary>
    public void PlayOpen(Action? onCompleted)
    {
        onEndScaleAction = onCompleted ?? onEndScaleAction;
        Play(strScale, false);
    }

    public void PlayOpen() => Play(strOpen, false);

    void Play(string name, bool loop, float speed = 1)
    {
        if (name == "") return;
        // Set on each play, so that the 0.8 of PlayScale does not stay for the next animation.
        SetTimeScale(speed);
        SetAnimation(name, loop);
    }

    protected override void Event(SkeletonRun entry, string name)
    {
        if (name == strShowRewardEvent) onShowRewardAction?.Invoke();
        else if (name == strEndScaleEvent) RunOnce(ref onEndScaleAction);
        else if (name == strEndJumpEvent) RunOnce(ref onEndJumpAction);
    }

    static void RunOnce(ref Action? action)
    {
        var once = action;
        // Emptied before the call, so that a callback may set a new one without losing it.
        action = null;
        once?.Invoke();
    }
}
