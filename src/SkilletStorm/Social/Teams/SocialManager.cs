using Hearthkit;

namespace SkilletStorm;

/// <summary>
/// The player's team and what is known of other players. It is loaded after a login and whenever the server tells of a change. Without a
/// server there are no teams.
/// </summary>
public sealed partial class SocialManager : SingletonTiny<SocialManager>
{
    const string HadTeam = "join_team";
    const float AgainAfter = 20;

    /// <summary>The player has just asked to join: the next look at the team brings the gift for it.</summary>
    public static bool needShowNotify;

    TeamData? m_teamData;
    bool isStarted;

    readonly AnswerOrder answers = new();

    static SocialManager() => StageHost.Stopped += () =>
    {
        needShowNotify = false;
        ForgetOthers();
    };

    /// <summary>The team as it was before the last change.</summary>
    public TeamData? prevTeamData { get; private set; }

    /// <summary>Nothing before the first answer; a blank one after the player left his team.</summary>
    public TeamData? teamData => m_teamData;

    public List<MemberData> memberDatas { get; private set; } = [];

    /// <summary>Somebody is in the player's team. What a profile or a board says may be older.</summary>
    public bool HasMember(int player) => memberDatas.Exists(member => member.id == player);

    /// <summary>It is known whether the player has a team.</summary>
    public bool fetchDataSucess { get; private set; }

    static DataManagerBase Common => DataManager.GetDataModel().common;

    public static bool IsUnlockSocial() => GameUtils.IsFeatureUnlocked(GameConfigManager.Instance.tableGlobal.socialCfg);

    public static bool IsJoinAnyTeamEver() => Common.GetInt(HadTeam) == 1;

    public static TeamData? GetMyTeamData() => Instance.teamData;

    /// <summary>Never nothing.</summary>
    public static TeamData GetMyTeamData2() => GetMyTeamData() ?? new();

    /// <summary>Who only asked to join has no team yet.</summary>
    public bool IsJoinTeam() => teamData is { IsJoined: true };

    public static bool JustLeaveTeam(TeamData? currentTeamData, TeamData? newTeamData) => currentTeamData != null && currentTeamData.id != newTeamData?.id;

    public static bool IsTeamDiff(TeamData? currentData, TeamData? newTeamData) => currentData?.id != newTeamData?.id;

    /// <summary>Listens from now on to logins and to what the server tells of the team.</summary>
    public void Start()
    {
        if (isStarted) return;
        isStarted = true;
        ListenToNews();
    }

    /// <summary>Asks for the team anew. Without an answer everything stays as it is, until the game has asked again by itself.</summary>
    public void LoadTeamDatas(Action? callBack = null, bool raiseEvent = false, Action? onNoAnswer = null)
    {
        var load = answers.Ask();
        APIHandler.SendPost(new APITeamMe(), answer =>
        {
            if (answers.Take(load)) TakeTeam(answer, raiseEvent);
            callBack?.Invoke();
        }, (_, _) =>
        {
            onNoAnswer?.Invoke();
            if (App.HasServer) Tween.Delay(AgainAfter, () =>
            {
                if (answers.IsNewest(load)) LoadTeamDatas(null, true);
            }).InRealTime();
        });
    }

    void TakeTeam(APIResultBase answer, bool raiseEvent)
    {
        var found = answer.IsSucessRequest() ? answer as APITeamMeResult : null;
        SetTeam(found != null ? found.teamDatas : new());
        memberDatas = found?.memberDatas ?? [];
        if (prevTeamData is { IsJoined: true } && IsTeamDiff(prevTeamData, teamData)) ForgetChat();
        fetchDataSucess = true;
        if (found == null && raiseEvent) EventManager.RaiseTeamDataEvent(null, null);
        else if (raiseEvent && TeamData.Compare(prevTeamData, teamData)) EventManager.RaiseTeamDataEvent(prevTeamData, teamData);
        // Whoever was in a team before the gift for joining one existed does not get it.
        if (teamData?.IsJoinedTeamOrRequestJoinTeam() == true && !IsUnlockSocial()) Common.SetInt(HadTeam, 1);
    }

    /// <summary>The player is in no team.</summary>
    public void ResetData() => SetTeam(new());

    void SetTeam(TeamData? team)
    {
        (prevTeamData, m_teamData) = (m_teamData, team);
        if (team is { IsJoined: true }) SocialHelper.ForgetInvitation(team.id);
        if (team is not { IsJoined: true } || prevTeamData is { IsJoined: true }) return;
        var id = DataUtils.Key(team.id);
        FirebaseController.Instance.SetUserProperty("TEAM_ID", id);
        OneSignalController.Instance.SendTag("TEAM_ID", id);
        DailyQuestManager.TrackJoinATeam();
    }

    /// <summary>The first team that a player joins brings a gift. Otherwise things go on.</summary>
    public static bool HasGiftBoxJoinTeam(TeamData? currentTeamData, Action? nextAction)
    {
        if (currentTeamData?.IsJoinedTeamOrRequestJoinTeam() != true || IsJoinAnyTeamEver())
        {
            nextAction?.Invoke();
            return false;
        }
        Common.SetInt(HadTeam, 1);
        UIUtils.CreateGiftBox(new(GameConfigManager.Instance.tableSocial.rewardJoinTeam, nameof(EVENT_NAME.JOIN_TEAM))
        {
            Title = "Social/join_team_gif_box_content", UpdateImmediately = true, OnTaken = () => SocialController.Instance?.OnGiftTaken(),
        }).ShowFireWork();
        return true;
    }
}
