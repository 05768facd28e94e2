namespace SkilletStorm;

/// <summary>The same words on a screen that stays.</summary>
public sealed class UITimeUpFx : Component
{
    [FromTemplate] Node imgTimeText = null!, imgUpText = null!;
    [FromTemplate] float timeTextPosStart = -1000, timeTextPosEnd = -120, upTextPosStart = 1000, upTextPosEnd = 120;

    public void PlayAnimText(Action? onFinish) => Play(imgTimeText, timeTextPosStart, timeTextPosEnd, imgUpText, upTextPosStart, upTextPosEnd, onFinish);

    internal static void Play(Node time, float timeStart, float timeEnd, Node up, float upStart, float upEnd, Action? onFinish)
    {
        time.AnchorOffset = time.AnchorOffset with { X = timeStart };
        up.AnchorOffset = up.AnchorOffset with { X = upStart };
        time.MoveAnchored(1, x: timeEnd).Eased(Ease.OutBounce);
        up.MoveAnchored(1, x: upEnd).Eased(Ease.OutBounce).OnDone(() =>
        {
            time.GetOrAdd<Group>().FadeTo(1, 0);
            up.GetOrAdd<Group>().FadeTo(1, 0).OnDone(() => onFinish?.Invoke());
        });
    }
}
