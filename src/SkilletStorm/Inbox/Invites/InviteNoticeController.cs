/*
 * Shows the inviter given to Init, and opens the login popup from the connect button. From
 * creation to destruction it listens for logins, and closes itself after a successful cloud login
 * whose firstLoginCloud is 0.
 */
namespace SkilletStorm;

/// <summary>Tells who invited the player, and offers to connect an account, so that friends find each other.</summary>
public sealed partial class InviteNoticeController : UIPopWindows
{
    const string Login = "Prefabs/UI/Map/UIRecomentLogin";

    [FromTemplate] InviteClaimItem inviteItem = null!;
    [FromTemplate] Button btnConnect = null!;

    public void Init(MemberData? member)
    {
        // Comes before the null check, so the notice counts as shown even without a member, and
        // the count of returns to the map starts again at 0.
        InviteManager.SetShowInviteNotice();
        if (member == null) return;
        inviteItem.SetData(member);
        GameAnalyticManager.TrackEvent("invite_notice_show", new() { ["ref_code"] = DataLoginUtils.ReferralCode, ["invited_by"] = member.id });
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        EventManager.onAfterLoginEvent += OnAfterLogin;
    }

    protected override void OnDestroyed()
    {
        // EventManager's event would otherwise hold on to the destroyed popup and call it at the
        // next login.
        EventManager.onAfterLoginEvent -= OnAfterLogin;
        base.OnDestroyed();
    }

    void OnAfterLogin(APIResultBase? result, bool loginCloud)
    {
        if (loginCloud && result is APILoginResult login && login.IsSucessRequest() && login.firstLoginCloud == 0) OnClickBtnClose();
    }

    public override void InitBtnEvents() => btnConnect.Clicked.Add(() =>
    {
        AudioManager.Instance.PlaySoundBtn();
        if (!GameUtils.HasInternet()) UIUtils.NoInternetNotice();
        else PopupManager.Instance.OpenPopupWindows(Login, popup => (popup as UIRecomentLogin)?.SetHideWhenClickBtn());
    });

    public override void RemoveBtnListeners()
    {
        base.RemoveBtnListeners();
        btnConnect.Clicked.Clear();
    }
}
