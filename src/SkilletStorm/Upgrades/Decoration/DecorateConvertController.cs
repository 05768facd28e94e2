namespace SkilletStorm;

/// <summary>Asks before something is done about a decoration.</summary>
public sealed class DecorateConvertController : UIPopWindows
{
    [FromTemplate] Button btnOk = null!;

    Action? callBack;

    protected override void OnFirstFrame() => btnOk.Clicked.Add(OnClickBtnOk);

    public void Init(Action? callBack) => this.callBack = callBack;

    public void OnClickBtnOk()
    {
        var agreed = callBack;
        callBack = null; // it takes a moment to go, and a second click agrees to nothing more
        OnClickBtnClose();
        agreed?.Invoke();
    }
}
