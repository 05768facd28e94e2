namespace Social;

/// <summary>
/// What the player does with teams on the server. Each operation answers once. What goes wrong comes with a text to show: the server's own
/// words, or the term of a general message.
/// </summary>
public static partial class API
{
    const string DontShow = "sc_ds_invite", Failed = "unexpected_error_msg";

    static API() => StageHost.Stopped += () => currentTeamInviteData = null;

    /// <summary>The teams that invite the player; nothing before they were asked for.</summary>
    public static List<TeamData>? currentTeamInviteData { get; private set; }

    public static bool HasTeamInviteData() => currentTeamInviteData is { Count: > 0 };

    /// <summary>Only who has no team wants to know.</summary>
    public static void FetchTeamInviteData()
    {
        if (!GameUtils.HasInternet() || SocialManager.Instance.IsJoinTeam()) return;
        GetTeamInviteJoin(teams =>
        {
            currentTeamInviteData = teams;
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

    public static void GetTeamInviteJoin(Action<List<TeamData>?> onLoaded) =>
        APIHandler.SendPost(new APITeamOfferJoinInvite(), answer => onLoaded(TeamsOf(answer)), (_, _) => onLoaded(null));

    /// <summary>A team and its members; either may be missing.</summary>
    public static void FetchTeamInfo(int teamId, Action<TeamData?, List<MemberData>?> onLoaded) => APIHandler.SendPost(new APITeamGetInfo(teamId), answer =>
    {
        var found = answer.IsSucessRequest() ? answer as APITeamGetInfoResult : null;
        onLoaded(found?.teamDatas, found?.memberDatas);
    }, (_, _) => onLoaded(null, null));

    public static void GetTopTeamGlobalData(int page, Action<List<TeamData>?, string> callback) => GetTeams(new APITeamTopGlobal(page), callback);

    public static void GetTopTeamCountryData(string country, int page, Action<List<TeamData>?, string> callback) =>
        GetTeams(new APITeamTopCountry(country, page), callback);

    /// <summary>A closed team has to be asked, and answers later.</summary>
    public static void SendRequestJoin(int teamId, Action<bool, string>? onLoaded) => Send(new APITeamJoin(teamId), onLoaded);

    /// <summary>Shortens the wait for the next request of a kind, or ends it.</summary>
    public static void SpeedUpRequest(MESSAGE_TYPE type, bool reset, Action<bool, string>? callBack) => Send(new APITeamRequestSpeedUp((int)type, reset), callBack);

    // For leaders and moderators.

    public static void KickMember(int member, int teamId, Action<bool, string>? callback) => Send(new APITeamKickMember(teamId, member), callback);

    public static void AssignModerator(int member, int teamId, Action<bool, string>? callback) => Send(new APITeamAssignModerator(teamId, member), callback);

    public static void UnAssignModerator(int member, int teamId, Action<bool, string>? callback) => Send(new APITeamUnAssignModerator(teamId, member), callback);

    public static void InviteMemberToTeam(int teamId, int inviteUserId, string msg, Action<bool, string>? callback) =>
        Send(new APITeamInviteMember(teamId, inviteUserId, msg), callback);

    /// <summary>Whom the team has invited already.</summary>
    public static void TeamInviteGetInviting(int teamId, Action<List<int>?, string> callback) => APIHandler.SendPost(new APITeamGetInviting(teamId),
        answer => callback(answer.IsSucessRequest() ? (answer as APITeamGetInvitingResult)?.userIds : null, answer.IsSucessRequest() ? "" : answer.GetMessage()),
        (_, _) => callback(null, Failed));

    static void GetTeams(APIBase request, Action<List<TeamData>?, string> callback) => APIHandler.SendPost(request,
        answer => callback(TeamsOf(answer), answer.IsSucessRequest() ? "" : answer.GetMessage()), (_, _) => callback(null, Failed));

    static List<TeamData>? TeamsOf(APIResultBase answer) => answer.IsSucessRequest() ? (answer as TeamListResult)?.teamDatas : null;

    static void Send(APIBase request, Action<bool, string>? callback) => APIHandler.SendPost(request,
        answer => callback?.Invoke(answer.IsSucessRequest(), answer.IsSucessRequest() ? "" : answer.GetMessage()), (_, _) => callback?.Invoke(false, Failed));
}
