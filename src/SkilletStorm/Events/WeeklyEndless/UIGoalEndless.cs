/*
 * Plays a chain of real-time tweens in which each step starts the next: the bar drops in, the
 * conditions slide in, and after a pause the window closes itself.
 */
namespace SkilletStorm;

/// <summary>A small banner with what ends an endless run. It goes by itself, also while the level stands still.</summary>
public sealed class UIGoalEndless : UIPopWindows
{
    const float ComeSeconds = 0.6f, ReadSeconds = 1.5f, GoSeconds = 0.3f;

    [FromTemplate] Node groupCondition = null!, barConditon = null!;

    public override void OnShowAnimation()
    {
        OnFadeBlurShow();
        groupCondition.Active = false;
        groupCondition.LocalPosition = groupCondition.LocalPosition with { X = -600 };
        barConditon.LocalPosition = barConditon.LocalPosition with { Y = 200 };
        barConditon.MoveLocal(ComeSeconds, y: 0).Eased(Ease.InOutBack).InRealTime().OnDone(ShowConditions);
    }

    void ShowConditions()
    {
        groupCondition.Active = true;
        // The close comes 0.6 + 0.6 + 1.5 = 2.7 seconds after the bar starts, and the bar then
        // needs 0.3 more to leave.
        groupCondition.MoveLocal(ComeSeconds, x: 0).Eased(Ease.OutBack).InRealTime().OnDone(() => Schedule(OnClickBtnClose, ReadSeconds));
    }

    /// <summary>
    /// The base hide waits for the bar, so onHideDone is not passed on before the bar is gone.
    /// </summary>
    public override void OnHideAnimation(Action? onHideDone = null) => barConditon.MoveLocal(GoSeconds, y: 500).InRealTime().Finally(() =>
    {
        barConditon.Active = false;
        base.OnHideAnimation(onHideDone);
    });
}
