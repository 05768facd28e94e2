/*
 * A tap on OK checks the connection first: without internet the notice appears and this popup
 * stays open for another try, otherwise it closes and the Facebook login begins.
 */
namespace SkilletStorm;

/// <summary>Asks once more before the login begins.</summary>
public sealed class UILoginAccept : UIPopWindows
{
    [FromTemplate] Button btnOk = null!;

    protected override void OnCreated()
    {
        base.OnCreated();
        btnOk.Clicked.Add(() =>
        {
            if (!GameUtils.HasInternet())
            {
                UIUtils.NoInternetNotice();
                return;
            }
            OnClickBtnClose();
            APIServerManager.Instance.LoginByFacebook();
        });
    }

    /// <summary>Only the buttons answer.</summary>
    public override void OnClickBtnOutSide() { }
}
