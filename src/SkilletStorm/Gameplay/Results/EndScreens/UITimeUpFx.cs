/*
 * Starts both words beyond the screen's edges, bounces them in together for one second, fades both
 * in the next, then calls back.
 */
namespace SkilletStorm;

/// <summary>Two words that bounce in from both sides and fade.</summary>
public sealed class UITimeUpFx : Component
{
    [FromTemplate] Node imgTimeText = null!, imgUpText = null!;
    [FromTemplate] float timeTextPosStart = -1000, timeTextPosEnd = -120, upTextPosStart = 1000, upTextPosEnd = 120;

    public void PlayAnimText(Action? onFinish)
    {
        // Screen.More.X pushes both starts further out, in opposite directions.
        imgTimeText.AnchorOffset = imgTimeText.AnchorOffset with { X = timeTextPosStart - Screen.More.X };
        imgUpText.AnchorOffset = imgUpText.AnchorOffset with { X = upTextPosStart + Screen.More.X };
        imgTimeText.MoveAnchored(1, x: timeTextPosEnd).Eased(Ease.OutBounce);
        // The other word's move runs beside this sequence and also lasts one second, so the fade
        // begins once both words stand.
        new Sequence()
            .Then(imgUpText.MoveAnchored(1, x: upTextPosEnd).Eased(Ease.OutBounce))
            .Then(imgTimeText.GetOrAdd<Group>().FadeTo(1, 0)).With(imgUpText.GetOrAdd<Group>().FadeTo(1, 0))
            .For(this).Finally(() => onFinish?.Invoke());
    }
}
