namespace SkilletStorm;

/// <summary>TIME UP: the words bounce in from both sides, fade, and the banner closes itself.</summary>
public sealed class UITimeUp : UIPopWindows
{
    [FromTemplate] Node imgTimeText = null!, imgUpText = null!;
    [FromTemplate] float timeTextPosStart = -1000, timeTextPosEnd = -120, upTextPosStart = 1000, upTextPosEnd = 120;

    [NonSerialized] public Action? customCallBack;

    public override float FadeBlur { get => 0.55f; set { } }

    public override void OnShow()
    {
        base.OnShow();
        PlayAnimText();
    }

    public void PlayAnimText() => UITimeUpFx.Play(imgTimeText, timeTextPosStart, timeTextPosEnd, imgUpText, upTextPosStart, upTextPosEnd, () =>
    {
        customCallBack?.Invoke();
        OnHide();
    });

    public override void OnClickBtnOutSide() { }
}
