namespace SkilletStorm;

/// <summary>TIME UP: the words bounce in from both sides, fade, and the banner closes itself.</summary>
public sealed class UITimeUp : UIPopWindows
{
    [NonSerialized] public Action? customCallBack;

    public override float FadeBlur { get => 0.55f; set { } }

    public override void OnShow()
    {
        base.OnShow();
        PlayAnimText();
    }

    public void PlayAnimText() => Node.Get<UITimeUpFx>()!.PlayAnimText(() =>
    {
        customCallBack?.Invoke();
        OnHide();
    });

    public override void OnClickBtnOutSide() { }
}
