/*
 * The account side of the settings popup: name, picture, user number, trophies, invitations, and
 * logging in or out. InitAccount ties the buttons to their popups and handlers; SetUserData and
 * CheckStatusLogin bring the display in line with the login data, and GameLoginEvent calls both
 * again after a first cloud login. Pictures and trophies arrive by callback, perhaps after the
 * popup has gone.
 */
namespace SkilletStorm;

// Who the player is, here and for the server.
public sealed partial class UISetting
{
    const string Profile = "Prefabs/UI/Map/profile/UIUserProfile", Invite = "Prefabs/UI/Map/invite/UIInviteFriend", Referral = "Prefabs/UI/Map/UIReferal",
        Login = "Prefabs/UI/Map/UIRecomentLogin", LoginOptions = "Prefabs/UI/Map/UILoginOptions", Nameless = "Chef",
        Card = "Prefabs/UI/Map/profile/UIUserTrophy";

    [FromTemplate] Label txtPlayerName = null!, txtNoName = null!, txtUserId = null!;
    [FromTemplate] Image imgAvatar = null!;
    [FromTemplate] Node userId = null!;
    [FromTemplate] Button btnProfile = null!, btnTrophy = null!, btnCopy = null!, btnInvite = null!, btnReferal = null!;
    [FromTemplate] Button btnLoginFacebook = null!, btnLoginOptions = null!, btnLogOutFacebook = null!, btnLogOutApple = null!;

    void InitAccount()
    {
        Open(btnProfile, Profile);
        Open(btnTrophy, Card);
        // Shown first from the trophies known so far, and again when the request below has its
        // answer.
        ShowTrophies();
        APIUserTrophyManager.GetPlayerTrophy(ShowTrophies);
        Open(btnReferal, Referral);
        btnReferal.Node.Active = InviteManager.CanUseCode();
        Answer(btnCopy, true, OnClickBtnCopy);
        // Inviting needs both the feature itself and a template for its popup.
        Answer(btnInvite, InviteManager.IsEnable() && PopupManager.HasTemplate(Invite), OnClickBtnInvite);
        Answer(btnLoginFacebook, true, OnClickBtnLogin);
        Open(btnLoginOptions, LoginOptions);
        Answer(btnLogOutFacebook, true, OnClickBtnLogOut);
        Answer(btnLogOutApple, true, OnClickBtnLogOut);
    }

    /// <summary>The card is worth a look once something was won.</summary>
    void ShowTrophies()
    {
        // Also runs as the callback of the trophy request, when the button may no longer exist.
        if (btnTrophy.IsAlive()) btnTrophy.Node.Active = APIUserTrophyManager.dicPlayerTrophy.Count > 0;
    }

    /// <summary>Shows the player's name and picture. Only an account has a number.</summary>
    public void SetUserData()
    {
        txtUserId.Text = "UserId : " + DataLoginUtils.GetUserIdSetting();
        // The label is filled in either case, but its row appears after a login to the server.
        userId.Active = DataLoginUtils.IsLoginedServer();
        var name = DataLoginUtils.SyncFullName;
        // The name "Chef" counts as no name. The label is then empty and txtNoName takes its
        // place, so one of the two is visible and not both.
        txtPlayerName.Text = name == Nameless ? "" : name;
        txtPlayerName.Node.Active = txtPlayerName.Text != "";
        txtNoName.Node.Active = txtPlayerName.Text == "";
        SocialResouces.Instance.GetMyProfileAvatar(picture =>
        {
            // A null picture keeps the present one, and a late answer must not touch an image that
            // is gone.
            if (imgAvatar.IsAlive() && picture != null) imgAvatar.Sprite = picture;
        });
    }

    /// <summary>The player has used a friend's code.</summary>
    public void HideBtnReferalClaim() => btnReferal.Node.Active = false;

    void CheckStatusLogin()
    {
        var type = DataLoginUtils.SyncLoginType;
        // Logging in is offered for login types whose number lies below FACEBOOK, unless it is
        // switched off.
        var canLogIn = !DataLoginUtils.IsDisableLogIn() && type < (int)LOGIN_TYPE.FACEBOOK;
        var hasOptions = DataLoginUtils.IsMultipleLoginOption();
        // At most one login button shows: the list of options when there are several ways to log
        // in, else the direct Facebook button.
        btnLoginOptions.Node.Active = canLogIn && hasOptions;
        btnLoginFacebook.Node.Active = canLogIn && !hasOptions;
        // Logging out has a switch of its own, apart from the one for logging in.
        btnLogOutFacebook.Node.Active = !DataLoginUtils.IsDisableLogOut() && DataLoginUtils.IsSignedIn;
        btnLogOutApple.Node.Active = !DataLoginUtils.IsDisableLogOut() && type == (int)LOGIN_TYPE.APPLE;
    }

    /// <summary>An account that existed already brings its own save, and the map shows that.</summary>
    public void GameLoginEvent(APIResultBase? result, bool loginCloud)
    {
        // Other results, and logins without the cloud, leave the popup as it is.
        if (result is not APILoginResult login || !loginCloud) return;
        // A first cloud login keeps the player's present game, so a refresh in place is enough.
        // The other branch takes both an account that existed already and a login without success.
        if (login.IsSucessRequest() && login.firstLoginCloud == 1)
        {
            SetUserData();
            CheckStatusLogin();
        }
        else OnClickBtnClose();
    }

    static void OnClickBtnLogin()
    {
        Audio.PlaySoundBtn();
        if (!GameUtils.HasInternet()) UIUtils.NoInternetNotice();
        else PopupManager.Instance.OpenPopupWindows(Login, popup => (popup as UIRecomentLogin)?.SetHideWhenClickBtn());
    }

    static void OnClickBtnLogOut()
    {
        Audio.PlaySoundBtn();
        UIUtils.ShowMsgBox(new()
        {
            title = "title_fb_logout", message = "logout_confirm_msg", yesText = "btn_yes", noText = "btn_no",
            chooseYes = () =>
            {
                // The connection is checked after the player confirms, since it can be lost while
                // the question is open.
                if (GameUtils.HasInternet()) APIServerManager.Instance.DoLogOut();
                else UIUtils.NoInternetNotice();
            },
        }, "logout_confirm");
    }

    void OnClickBtnInvite()
    {
        Audio.PlaySoundBtn();
        // The invitation needs the player's own link; while that is empty, a tip above the button
        // replaces the popup.
        if (InviteManager.GetMyShortLink() == "") TipText.Create(btnInvite.Node, TipDirection.Up, "unexpected_error_msg");
        else PopupManager.Instance.OpenPopupWindows(Invite);
    }

    void OnClickBtnCopy()
    {
        // Copies the bare number, without the "UserId : " that the label puts in front.
        App.Clipboard = DataLoginUtils.GetUserIdSetting();
        TipText.Create(btnCopy.Node, TipDirection.Up, "UISetting/copy_text", timeFly: 1);
    }
}
