/*
 * Draws the team the client already holds at once, then asks the server and draws its answer over
 * that. Later changes take the same road: the member list's callback, the edit event and the team
 * event all lead to Initialize. UpdateUi keeps the team last drawn, whose id Leave sends and whose
 * clone the edit popup gets. A team event without a joined team closes the window.
 */
namespace SkilletStorm;

/// <summary>The player's team from close by. Everybody can leave it here, and its leader can change it.</summary>
public sealed class TeamAboutController : UIPopWindows
{
    const string Edit = "Prefabs/UI/Map/social/UITeamEdit";

    [FromTemplate] TeamCard card = null!;
    [FromTemplate] TeamMemberList members = null!;
    [FromTemplate] Button btnLeave = null!, btnEdit = null!;

    readonly Errand leaving = new();

    TeamData teamData = new();

    protected override void OnCreated()
    {
        base.OnCreated();
        btnLeave.Clicked.Add(OnClickBtnLeave);
        btnEdit.Clicked.Add(OnClickBtnEdit);
        members.SetFinishCallBack(Initialize);
        // Taken back in OnDestroyed; otherwise the events would go on calling a destroyed window.
        EventManager.onTeamDataEvent += OnTeamData;
        EventManager.onTeamEditEvent += Initialize;
    }

    protected override void OnDestroyed()
    {
        EventManager.onTeamDataEvent -= OnTeamData;
        EventManager.onTeamEditEvent -= Initialize;
        base.OnDestroyed();
    }

    public override void OnShow()
    {
        base.OnShow();
        // Must come before the list is shown, since it sets the teamData that the next line passes
        // on.
        UpdateUi(SocialManager.GetMyTeamData2());
        members.Show(teamData, SocialManager.Instance.memberDatas);
        Initialize();
    }

    void UpdateUi(TeamData team)
    {
        teamData = team;
        card.Show(team);
        // Decided again with each answer, so a change of owner shows or hides the button.
        btnEdit.Node.Active = team.owner_id == DataLoginUtils.SyncUserId;
    }

    void Initialize() => Social.API.FetchTeamInfo(SocialManager.GetMyTeamData2().id, answer =>
    {
        // A failed answer leaves the earlier contents standing, and a late one must not touch a
        // window that is gone.
        if (!answer.Has(out var found) || !this.IsAlive()) return;
        UpdateUi(found.Team);
        members.Show(found.Team, found.Members);
    });

    /// <summary>Who is no longer in the team has nothing to see here.</summary>
    void OnTeamData(TeamData? before, TeamData? now)
    {
        if (now is { IsJoined: true }) Initialize();
        else OnClickBtnClose();
    }

    void OnClickBtnEdit()
    {
        AudioManager.Instance.PlaySoundBtn();
        PopupManager.Instance.OpenPopupWindows(Edit, args: teamData.CloneObject());
    }

    void OnClickBtnLeave()
    {
        AudioManager.Instance.PlaySoundBtn();
        if (!GameUtils.HasInternet()) UIUtils.NoInternetNotice();
        else
            UIUtils.ShowMsgBox(new()
            {
                title = "Social/msgbox_leave_team_title", message = "Social/msgbox_leave_team_msg", yesText = "Social/msgbox_leave_team_yes",
                noText = "Social/msgbox_leave_team_no", colorBtnLeft = ColorType.Red, colorBtnRight = ColorType.Green, chooseYes = Leave,
            });
    }

    void Leave()
    {
        // The chain is request, reload of the team data, then OnLeft; a refused request stops
        // before the reload.
        if (leaving.Begin()) APIHandler.Ask(new APITeamLeave(teamData.id), answer =>
        {
            if (leaving.End(answer, btnLeave.Node)) SocialManager.Instance.LoadTeamDatas(OnLeft, true);
        });
    }

    void OnLeft()
    {
        // The window may have closed during the reload. Only closing depends on it: the join page
        // and the tracking follow either way.
        if (this.IsAlive()) OnClickBtnClose();
        if (GameUtils.IsAwayFromKitchens || UIUtils.IsSocialOpen) UIUtils.OpenSocial(SOCIAL_TAB.JOIN_TEAM);
        GameAnalyticManager.TrackEvent("TeamLeft");
    }
}
