/*
 * Shows one team with its members and lets the player ask to join or take the request back. Open
 * fetches the team before the popup appears, and SetData fills it, then and after each Reload.
 * NeedCheckJoinTeam derives both buttons from the player's own team, the shown team and
 * isOnlyToLookAt, so it runs whenever one of them changes. When the team data event reports that
 * the player has joined a team, the popup closes and the social popup opens.
 */
using System.Collections;

namespace SkilletStorm;

/// <summary>A team with its members. Here a player joins it, or asks to, and takes the wish back.</summary>
public sealed partial class TeamDetailController : UIPopWindows
{
    const string Template = "Prefabs/UI/Map/social/UITeamDetail";
    const float Patience = 3, TipWidth = 400, TipSeconds = 2;

    [FromTemplate] TeamCard card = null!;
    [FromTemplate] TeamMemberList members = null!;
    [FromTemplate] Button btnJoin = null!, btnCancel = null!;
    [FromTemplate] Node flyText = null!;
    [FromTemplate] Sprite spriteButtonEnable = null!, spriteButtonDisable = null!;

    /// <summary>
    /// Shared by all callers of Open, so two taps on different rows do not open two popups.
    /// </summary>
    static Errand opening = new();
    readonly Errand asking = new(Patience);

    /// <summary>
    /// The errand is static and would outlast a stopped stage; one still under way would then block
    /// Open in the next.
    /// </summary>
    static TeamDetailController() => StageHost.Stopped += () => opening = new();

    TeamData teamData = new();
    /// <summary>
    /// Stays set through Reload, which would otherwise bring the buttons back.
    /// </summary>
    bool isOnlyToLookAt;

    static TeamData Mine => SocialManager.GetMyTeamData2();
    static int MostMembers => GameConfigManager.Instance.tableSocial.totalMemberInTeam;

    /// <summary>Asks the server for the team first.</summary>
    /// <param name="from">What was tapped. A tip appears there when the team cannot be shown.</param>
    public static void Open(TeamData team, Node from, bool onlyToLookAt = false)
    {
        if (opening.Begin()) Social.API.FetchTeamInfo(team.id, answer =>
        {
            // The errand ends before anything can return, also when the tapped node is gone or no
            // team was found.
            opening.End(answer, from);
            if (!answer.Has(out var found) || !from.IsAlive()) return;
            PopupManager.Instance.OpenPopupWindows(Template, popup =>
            {
                if (popup is not TeamDetailController detail) return;
                detail.SetData(found.Team, found.Members);
                if (onlyToLookAt) detail.HideAllButtons();
            });
        });
    }

    public void SetData(TeamData team, List<MemberData> members)
    {
        // Compared before teamData is replaced. A reload of the same team is thus not tracked as
        // another view, and neither is the player's own team.
        var isLookedAt = teamData.id == team.id;
        teamData = team;
        card.Show(team);
        this.members.Show(team, members);
        NeedCheckJoinTeam();
        if (isLookedAt || team.id == Mine.id) return;
        GameAnalyticManager.TrackEventWithBB("TeamView", new() { ["team_id"] = team.id });
    }

    void Reload() => Social.API.FetchTeamInfo(teamData.id, answer =>
    {
        if (answer.Has(out var found) && this.IsAlive()) SetData(found.Team, found.Members);
    });

    /// <summary>Only to look at.</summary>
    public void HideAllButtons()
    {
        isOnlyToLookAt = true;
        NeedCheckJoinTeam();
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        btnJoin.Clicked.Add(OnClickBtnJoin);
        btnCancel.Clicked.Add(OnClickBtnCancel);
        members.SetFinishCallBack(Reload);
        EventManager.onTeamDataEvent += OnTeamData;
        EventManager.onAcceptOrRejectEvent += OnAnswered;
    }

    protected override void OnDestroyed()
    {
        EventManager.onTeamDataEvent -= OnTeamData;
        EventManager.onAcceptOrRejectEvent -= OnAnswered;
        base.OnDestroyed();
    }

    /// <summary>What the player can do goes by where he stands. Which other team a member has asked, only that team tells.</summary>
    void NeedCheckJoinTeam()
    {
        var isMine = Mine.id == teamData.id;
        // For his own entry the player's data tell the status. A member looking at another team
        // goes by that team's status. Without a joined team, any team but the one in his data
        // counts as not asked.
        var isPending = (isMine || Mine.IsJoined) && (isMine ? Mine : teamData).join_status == (int)JOIN_TEAM_STATUS.WAITTING_FOR_ACCEPTION;
        // Gone while a request is pending, in the team he has joined, and as long as the social
        // part is locked.
        btnJoin.Node.Active = !isOnlyToLookAt && !isPending && !(isMine && Mine.IsJoined) && SocialManager.IsUnlockSocial();
        btnCancel.Node.Active = !isOnlyToLookAt && isPending;
        // A full team keeps its button in the other sprite; the tap then tells why it does not
        // work.
        btnJoin.Node.Get<Image>()!.Sprite = teamData.member < MostMembers ? spriteButtonEnable : spriteButtonDisable;
        if (!SocialManager.needShowNotify || !btnCancel.Node.Active) return;
        // Cleared before the tip so that one request is announced once. While the cancel button is
        // hidden the flag waits for a later check.
        SocialManager.needShowNotify = false;
        SocialManager.HasGiftBoxJoinTeam(Mine, () =>
            TipText.Create(flyText, TipDirection.Up, "Social/request_to_close_team_sent", textWidth: TipWidth, timeFly: TipSeconds));
    }

    void OnClickBtnJoin()
    {
        AudioManager.Instance.PlaySoundBtn();
        if (!GameUtils.HasInternet()) UIUtils.NoInternetNotice();
        else if (DataManager.GetDataModel().currency.TotalStars < teamData.require_star) Refuse("Social/TipText_dont_have_star");
        else if (teamData.member >= MostMembers) Refuse("Social/this_team_is_full_msg");
        else if (ProfileManager.NeedShowChangeProfile())
            TipText.Create(btnJoin.Node, TipDirection.Up, "Social/you_must_change_your_name", onEnd: () => APILevelSupport.ShowPopupProfile(Join));
        else Join();
    }

    void Join()
    {
        // This may run long after the tap, when the profile popup calls back.
        if (!this.IsAlive()) return;
        // Joining means leaving the present team, so a member has to agree first.
        if (SocialManager.Instance.IsJoinTeam())
            UIUtils.ShowMsgBox(new()
            {
                title = "UIPopup/team_quest_join_team_title", message = "Social/leave_team_msg", yesText = "btn_yes", noText = "btn_no", chooseYes = SendRequestJoin,
            });
        else SendRequestJoin();
    }

    /// <summary>The button waits for the drift of the tip.</summary>
    void Refuse(string tip)
    {
        btnJoin.Interactable = false;
        TipText.Create(btnJoin.Node, TipDirection.Up, tip, onEnd: () => btnJoin.Interactable = true);
    }

    void SendRequestJoin()
    {
        if (asking.Begin()) Social.API.SendRequestJoin(teamData.id, answer =>
        {
            if (asking.End(answer, btnJoin.Node)) OnJoinTeamSuccess();
        });
    }

    void OnJoinTeamSuccess()
    {
        // Set before both loads below, because either can lead to NeedCheckJoinTeam, which reads
        // it.
        SocialManager.needShowNotify = true;
        GameAnalyticManager.TrackEvent("TeamJoin", new()
        {
            ["user_id"] = DataLoginUtils.SyncUserId, ["team_id"] = teamData.id, ["is_first_time_join_team"] = SocialManager.IsJoinAnyTeamEver() ? 0 : 1,
            ["team_type"] = teamData.type,
        });
        AdjustController.TrackTeamJoinEvent();
        // The player's own team data and the shown team are loaded separately; the buttons depend
        // on both.
        SocialManager.Instance.LoadTeamDatas(null, true);
        Reload();
    }

    void OnClickBtnCancel()
    {
        if (asking.Press()) APIHandler.Ask(new APITeamCancel(teamData.id), answer =>
        {
            if (!asking.End(answer, btnCancel.Node)) return;
            SocialManager.Instance.LoadTeamDatas(null, true);
            Reload();
        });
    }

    void OnAnswered(bool isAccepted) => Reload();

    /// <summary>In the team there is more to see than this.</summary>
    void OnTeamData(TeamData? before, TeamData? now)
    {
        NeedCheckJoinTeam();
        // Only a new membership leads on: from none to team 7, or from 5 to 7. News about team 7
        // for a member of 7 changes no more than the buttons.
        if (isOnlyToLookAt || now is not { IsJoined: true } || before is { IsJoined: true } && before.id == now.id) return;
        Run(LeadIntoTeam());
    }

    /// <summary>The gift for having asked may still lie over this.</summary>
    IEnumerator LeadIntoTeam()
    {
        while (UIUtils.AnyGiftBoxActive()) yield return null;
        // Dropped so that closing does not run it, since the social popup comes next.
        onHideCallBack = null;
        OnClickBtnClose();
        UIUtils.OpenSocialPopup();
    }
}
