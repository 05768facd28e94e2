/*
 * Pages through a list of inviting teams and sends a join request for the one on view. Init hands
 * over the list, the arrow buttons move currentTeamIdx, and Show redraws everything from
 * currentData. Accepting does not close the window: Join only asks for fresh team data, and
 * OnTeamData closes it once that shows the player in a team.
 */
namespace Social;

/// <summary>Shows the teams that invite the player, one at a time.</summary>
public sealed partial class UISocialInviteJoinTeam : UIPopWindows
{
    const string TeamDetail = "Prefabs/UI/Map/social/UITeamDetail";

    [FromTemplate] Image teamAvatar = null!;
    [FromTemplate] PlayerAvatar owner = null!;
    [FromTemplate] Button btnNext = null!, btnPrev = null!, btnInfor = null!, btnAccept = null!;
    [FromTemplate] Toggle btnDontShow = null!;
    [FromTemplate] Label txtName = null!, txtMsg = null!, txtCount = null!, txtOwner = null!;

    /// <summary>
    /// Gates the join request: nothing is sent unless Begin agrees, and an answer that End turns
    /// down goes no further.
    /// </summary>
    readonly Errand joining = new();

    List<TeamData> listTeamOffer = [];
    int currentTeamIdx;

    /// <summary>
    /// Throws on an empty list, so Show leaves before reading it when there are no teams.
    /// </summary>
    public TeamData currentData => listTeamOffer[currentTeamIdx];

    public void Init(List<TeamData>? teams)
    {
        listTeamOffer = teams ?? [];
        Show(0);
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        btnNext.Clicked.Add(() => Go(1));
        btnPrev.Clicked.Add(() => Go(-1));
        btnInfor.Clicked.Add(OnClickBtnInfor);
        btnAccept.Clicked.Add(OnClickBtnAccept);
        // Set before the handler is added, so that showing the stored choice does not write it
        // back.
        btnDontShow.On = API.IsInvitationUnwanted;
        btnDontShow.Changed.Add(isOn => API.IsInvitationUnwanted = isOn);
        EventManager.onTeamDataEvent += OnTeamData;
    }

    protected override void OnDestroyed()
    {
        base.OnDestroyed();
        // The event belongs to EventManager and would keep calling a destroyed window. Removing
        // the handler again after OnTeamData has done so is harmless.
        EventManager.onTeamDataEvent -= OnTeamData;
    }

    /// <summary>An answer has to be given.</summary>
    public override void OnClickBtnOutSide()
    {
    }

    void Go(int by)
    {
        AudioManager.Instance.PlaySoundBtn();
        Show(currentTeamIdx + by);
    }

    /// <summary>
    /// Does not check the index itself. The arrows keep it in range: of 3 teams, index 0 hides the
    /// previous button and index 2 the next one.
    /// </summary>
    void Show(int index)
    {
        currentTeamIdx = index;
        if (listTeamOffer.Count == 0) return;
        txtName.Text = currentData.name;
        // The fallback text here is a different one from that of TeamData.GetMsg.
        txtMsg.Text = string.IsNullOrEmpty(currentData.msg) ? I18nExtension.GetTextI18n("Social/invitation_msg") : currentData.msg;
        txtOwner.Text = currentData.owner_name;
        owner.Show(currentData.owner_avatar_id, currentData.owner_avatar_url);
        teamAvatar.Sprite = SocialResouces.GetTeamAvatarSprite(currentData.avatar_id);
        btnPrev.Node.Active = index > 0;
        btnNext.Node.Active = index < listTeamOffer.Count - 1;
        // Players count from 1, so index 0 of 3 teams gives CURRENT 1 and TOTAL 3.
        txtCount.SetTextI18n("Social/invite_message_count",
            new Dictionary<string, string> { ["CURRENT"] = DataUtils.Key(index + 1), ["TOTAL"] = DataUtils.Key(listTeamOffer.Count) });
    }

    void OnClickBtnAccept()
    {
        AudioManager.Instance.PlaySoundBtn();
        // The connection is checked first, so nobody is sent to the profile popup in vain. That
        // popup receives Join as its callback, which lets the request follow from there.
        if (!GameUtils.HasInternet()) UIUtils.NoInternetNotice();
        else if (ProfileManager.NeedShowChangeProfile()) APILevelSupport.ShowPopupProfile(Join);
        else Join();
    }

    void Join()
    {
        if (joining.Begin()) API.SendRequestJoin(currentData.id, answer =>
        {
            if (!joining.End(answer, btnAccept.Node)) return;
            // Set before the reload starts, so that the flag is already up when the new data
            // arrives.
            SocialManager.needShowNotify = true;
            SocialManager.Instance.LoadTeamDatas(null, true);
        });
    }

    void OnClickBtnInfor()
    {
        AudioManager.Instance.PlaySoundBtn();
        TeamDetailController.Open(currentData, btnInfor.Node, onlyToLookAt: true);
    }

    /// <summary>In the team: there is more to see than an invitation. A closed team takes its time with the answer.</summary>
    void OnTeamData(TeamData? before, TeamData? now)
    {
        // Runs on every team data event while the window lives. Without membership the window
        // stays open, and only a request awaiting acceptance gets a tip.
        if (!SocialManager.Instance.IsJoinTeam())
        {
            if (now is { join_status: (int)JOIN_TEAM_STATUS.WAITTING_FOR_ACCEPTION })
                TipText.Create(btnAccept.Node, TipDirection.Up, "Social/request_to_close_team_sent", timeFly: 2);
            return;
        }
        // Unsubscribed first, so that a further event during the closing cannot open the social
        // screen a second time.
        EventManager.onTeamDataEvent -= OnTeamData;
        // Dropped so that this close does not run it; the player goes on to the social screen
        // instead.
        onHideCallBack = null;
        OnClickBtnClose();
        // An open team detail popup stays in front, and the social screen is not opened over it.
        if (!PopupManager.Instance.IsActivePopup(TeamDetail)) UIUtils.OpenSocialPopup();
    }
}
