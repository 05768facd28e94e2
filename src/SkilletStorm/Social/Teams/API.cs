namespace Social;

/// <summary>What the player does with teams on the server.</summary>
public static partial class API
{
    const string DontShow = "sc_ds_invite";

    static API() => StageHost.Stopped += () => currentTeamInviteData = null;

    /// <summary>The teams that invite the player; nothing before they were asked for.</summary>
    public static List<TeamData>? currentTeamInviteData { get; internal set; }

    public static bool HasTeamInviteData() => currentTeamInviteData is { Count: > 0 };

    /// <summary>Only who has no team wants to know.</summary>
    public static void FetchTeamInviteData()
    {
        if (!GameUtils.HasInternet() || SocialManager.Instance.IsJoinTeam()) return;
        GetTeamInviteJoin(teams =>
        {
            currentTeamInviteData = teams.Or(currentTeamInviteData ?? []);
            EventManager.RaiseUpdateEmailRedDotEvent();
        });
    }

    /// <summary>The player wants no invitation unasked. They still come as mail.</summary>
    public static bool IsInvitationUnwanted
    {
        get => DataManager.GetDataModel().common.GetInt(DontShow) == 1;
        set => DataManager.GetDataModel().common.SetInt(DontShow, value ? 1 : 0);
    }

    public static bool CanShowTeamInviteJoin() => SocialManager.IsUnlockSocial() && !SocialManager.Instance.IsJoinTeam() && !IsInvitationUnwanted;

    public static void GetTeamInviteJoin(Action<Answer<List<TeamData>>> onLoaded) => GetTeams(new APITeamOfferJoinInvite(), onLoaded);

    /// <summary>A team and its members. One of which the server knows nothing counts as refused.</summary>
    public static void FetchTeamInfo(int teamId, Action<Answer<(TeamData Team, List<MemberData> Members)>> onLoaded) =>
        APIHandler.Ask(new APITeamGetInfo(teamId), (APITeamGetInfoResult found) => found, answer => answer.Then(onLoaded, found =>
            onLoaded(found is { teamDatas: { } team, memberDatas: { } members } ? Answer.Of((team, members)) : Answer.Refused<(TeamData, List<MemberData>)>(found))));

    public static void GetTopTeamGlobalData(int page, Action<Answer<List<TeamData>>> callback) => GetTeams(new APITeamTopGlobal(page), callback);

    public static void GetTopTeamCountryData(string country, int page, Action<Answer<List<TeamData>>> callback) =>
        GetTeams(new APITeamTopCountry(country, page), callback);

    /// <summary>Any request that is answered with a list of teams.</summary>
    public static void GetTeams(APIBase request, Action<Answer<List<TeamData>>> callback) =>
        APIHandler.Ask(request, (TeamListResult found) => found.teamDatas ?? [], callback);

    /// <summary>A closed team has to be asked, and answers later.</summary>
    public static void SendRequestJoin(int teamId, Action<Answer>? onLoaded) => APIHandler.Ask(new APITeamJoin(teamId), onLoaded);

    /// <summary>Shortens the wait for the next request of a kind, or ends it.</summary>
    public static void SpeedUpRequest(MESSAGE_TYPE type, bool reset, Action<Answer>? callBack) => APIHandler.Ask(new APITeamRequestSpeedUp((int)type, reset), callBack);

    // For leaders and moderators.

    public static void KickMember(int member, int teamId, Action<Answer>? callback) => APIHandler.Ask(new APITeamKickMember(teamId, member), callback);

    public static void AssignModerator(int member, int teamId, Action<Answer>? callback) => APIHandler.Ask(new APITeamAssignModerator(teamId, member), callback);

    public static void UnAssignModerator(int member, int teamId, Action<Answer>? callback) => APIHandler.Ask(new APITeamUnAssignModerator(teamId, member), callback);

    public static void InviteMemberToTeam(int teamId, int inviteUserId, string msg, Action<Answer>? callback) =>
        APIHandler.Ask(new APITeamInviteMember(teamId, inviteUserId, msg), callback);

    /// <summary>Whom the team has invited already.</summary>
    public static void TeamInviteGetInviting(int teamId, Action<Answer<List<int>>> callback) =>
        APIHandler.Ask(new APITeamGetInviting(teamId), (APITeamGetInvitingResult found) => found.userIds, callback);
}
