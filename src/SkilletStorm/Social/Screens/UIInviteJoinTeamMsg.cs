/*
 * Lets the player edit and send one invitation to one user. Open asks the PopupManager for the
 * popup and fills it through Init, which must run before sending because it sets the team, the
 * user and the callback. The send button then passes the text to the server, and the answer goes
 * first to the caller and then decides whether the popup closes.
 */
namespace SkilletStorm;

/// <summary>Writes an invitation into the player's team.</summary>
public sealed class UIInviteJoinTeamMsg : UIPopWindows
{
    const string Template = "Prefabs/UI/Map/social/UIInviteJoinTeamMsg";

    [FromTemplate] Button btnInvite = null!, btnEdit = null!;
    [FromTemplate] TextInput inputField = null!;
    [FromTemplate] Image imgTeam = null!;
    [FromTemplate] Label txtName = null!;

    readonly Errand inviting = new();

    TeamData teamData = new();
    int inviteUserId;
    Action<bool>? callBack;

    /// <param name="onFinish">Hears of each answer, whether the invitation went through.</param>
    public static void Open(int inviteUserId, Action<bool>? onFinish) => PopupManager.Instance.OpenPopupWindows(Template,
        popup => (popup as UIInviteJoinTeamMsg)?.Init(SocialManager.GetMyTeamData2(), inviteUserId, onFinish));

    public void Init(TeamData teamData, int inviteUserId, Action<bool>? onFinish)
    {
        (this.teamData, this.inviteUserId, callBack) = (teamData, inviteUserId, onFinish);
        imgTeam.Sprite = SocialResouces.GetTeamAvatarSprite(teamData.avatar_id);
        txtName.Text = teamData.name;
        inputField.Text = I18nExtension.GetTextI18n("Social/invite_message_default");
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        btnInvite.Clicked.Add(OnClickBtnInvite);
        btnEdit.Clicked.Add(OnClickBtnEdit);
    }

    void OnClickBtnEdit()
    {
        AudioManager.Instance.PlaySoundBtn();
        inputField.SelectAll();
    }

    void OnClickBtnInvite()
    {
        // The request goes out only if the errand accepts the press; otherwise the click does
        // nothing more.
        if (inviting.Press()) Social.API.InviteMemberToTeam(teamData.id, inviteUserId, inputField.Text.Trim(), answer =>
        {
            var isSent = inviting.End(answer, btnInvite.Node);
            // The caller is told before the check below, so he hears the answer even when the
            // popup is already gone. A refused invitation leaves it open with its text.
            callBack?.Invoke(isSent);
            if (isSent && this.IsAlive()) OnClickBtnClose();
        });
    }
}
