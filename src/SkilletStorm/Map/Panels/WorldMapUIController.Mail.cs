/*
 * Keeps the side menu's mail dot in step with the mail and with team invitations, and passes event
 * purchases on to the menu. OnFirstFrame calls SetUpMail and OnDestroyed calls LeaveMail; whatever
 * the first subscribes the second must remove, because static events would otherwise go on calling
 * a destroyed controller.
 */
namespace SkilletStorm;

// The side menu and what it announces, and the way to the teams.
public sealed partial class WorldMapUIController
{
    const string Social = "Prefabs/UI/Map/social/UISocial";

    public MenuMap menuMap = null!;
    public BtnSocialController btnSocialController = null!;
    [FromTemplate] Node notePointMenu = null!;
    [FromTemplate] Image notePointEmail = null!;
    [FromTemplate] Label txtNoteEmail = null!;

    void SetUpMail()
    {
        EmailManager.HasEmail(EmailManager.Instance?.emailDatas, out var hasNew, out var hasGems);
        UpdateMenuNotePoint(hasNew, hasGems);
        btnSocialController.SetActiveBtn(App.HasServer && PopupManager.HasTemplate(Social));
        EventManager.updateEmailRedDot += UpdateEmailRedDotTeamInvite;
        EventPopupListener.onBoughtEvent += OnBoughtEvent;
        UpdateListEventPopupButtons();
    }

    void LeaveMail()
    {
        EventManager.updateEmailRedDot -= UpdateEmailRedDotTeamInvite;
        EventPopupListener.onBoughtEvent -= OnBoughtEvent;
    }

    public void UpdateListEventPopupButtons() => menuMap.InitListEventPopupButtons();

    void OnBoughtEvent(int eventId) => menuMap.OnBoughtEvent(eventId);

    /// <summary>An invitation to a team counts as mail. Mail with gems has a dot of its own.</summary>
    public void UpdateMenuNotePoint(bool hasEmail, bool hasEmailGem)
    {
        hasEmail |= HasInvitation();
        notePointMenu.Active = hasEmail || hasEmailGem;
        notePointEmail.Node.Active = hasEmail || hasEmailGem;
        // With both flags set the gem sprite wins over the plain one.
        notePointEmail.Sprite = hasEmailGem ? sprDotGem : sprDotNote;
        txtNoteEmail.Text = "!";
        uibottom.CheckShowNoteBtnArrow();
    }

    void UpdateEmailRedDotTeamInvite()
    {
        // Only turns the dot on. A lit dot is left as it is, so an invitation can't replace the
        // gem sprite with the plain one.
        if (!notePointMenu.Active && HasInvitation()) UpdateMenuNotePoint(true, false);
    }

    /// <summary>
    /// No invitation gives null, which fails the pattern like one already read.
    /// </summary>
    static bool HasInvitation() => SocialHelper.CreateEmailDataFromInviteTeam(SocialHelper.GetInviteTeamMergeToEmail()) is { is_read: 0 };

    [FromTemplate] public void OnClickBtnEmail() => MenuMap.OnClickBtnEmail(null);
}
