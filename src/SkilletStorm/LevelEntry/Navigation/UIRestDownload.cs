namespace SkilletStorm;

/// <summary>Tells that a restaurant is on its way.</summary>
public sealed class UIRestDownload : UIPopWindows
{
    [FromTemplate] Button btnOk = null!;

    public override float FadeBlur { get => 0; set { } }

    protected override void OnFirstFrame()
    {
        base.OnFirstFrame();
        btnOk.Clicked.Add(OnClickBtnClose);
    }
}
