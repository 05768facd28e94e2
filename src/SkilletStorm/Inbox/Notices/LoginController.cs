/*
 * Offers a single button that logs in or out, depending on whether the player is signed in when
 * Init runs. APIServerManager does the work, and the outcome of a login comes back through
 * onAfterLoginEvent to OnLoginSucess, which draws the button anew or closes the popup.
 */
namespace SkilletStorm;

/// <summary>One button for the account: in or out.</summary>
public sealed class LoginController : UIPopWindows
{
    [FromTemplate] Button btnFacebook = null!;
    [FromTemplate] Label txtFacebook = null!;

    protected override void OnCreated()
    {
        base.OnCreated();
        EventManager.onAfterLoginEvent += OnLoginSucess;
        EventManager.onClaimGiftBoxLogin += OnClickBtnClose;
    }

    protected override void OnDisabled()
    {
        base.OnDisabled();
        EventManager.onAfterLoginEvent -= OnLoginSucess;
        EventManager.onClaimGiftBoxLogin -= OnClickBtnClose;
    }

    public override void InitBtnEvents() => Init();

    public void Init()
    {
        var isIn = DataLoginUtils.IsSignedIn;
        txtFacebook.SetTextI18n(isIn ? "UISetting/LOG_OUT" : "UISetting/LOG_IN");
        // Init runs again after a login; without clearing, the old login handler would fire along
        // with the new one for logging out.
        btnFacebook.Clicked.Clear();
        btnFacebook.Clicked.Add(isIn ? OnClickLogOut : OnClickBtnFacebook);
    }

    static bool RequireNetwork()
    {
        if (GameUtils.HasInternet()) return true;
        UIUtils.NoInternetNotice();
        return false;
    }

    public void OnClickBtnFacebook()
    {
        if (RequireNetwork()) APIServerManager.Instance.LoginByFacebook();
    }

    public void OnClickLogOut()
    {
        if (!RequireNetwork()) return;
        OnClickBtnClose();
        APIServerManager.Instance.DoLogOut();
    }

    public void OnLoginSucess(APIResultBase? result, bool loginCloud)
    {
        // Logins that are not to the cloud leave the popup as it is. A cloud login that failed
        // closes it.
        if (!loginCloud) return;
        if (result is not APILoginResult login || !login.IsSucessRequest())
        {
            OnClickBtnClose();
            return;
        }
        Init();
        if (login.firstLoginCloud != 1) OnClickBtnClose(); // otherwise the gift closes it
    }
}
