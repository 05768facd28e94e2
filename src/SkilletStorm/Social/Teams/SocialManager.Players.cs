namespace SkilletStorm;

// Players and teams that lists show. They are asked for once; a notification tells when they are there.
public sealed partial class SocialManager
{
    public static Dictionary<int, MemberData> dictMemberDatas { get; private set; } = [];
    public static Dictionary<int, TeamData> dictTeamDatas { get; private set; } = [];

    static void ForgetOthers() => (dictMemberDatas, dictTeamDatas) = ([], []);

    /// <summary>Posts MEMBER_DATA_LOAD when the players are known.</summary>
    /// <param name="anew">Asks also for those who are known: they may have other stars or another team by now.</param>
    public void GetMemberDataList(List<int>? ids, bool anew = false)
    {
        if (ids == null) return;
        List<int> missing = [.. ids.Distinct().Where(id => anew || !dictMemberDatas.ContainsKey(id))];
        if (missing.Count == 0) Tell(NotificationCenterEvent.MEMBER_DATA_LOAD);
        else APIHandler.SendPost(new APIUserInfoGetList(missing), answer =>
        {
            foreach (var (id, member) in (answer as APIUserInfoGetListResult)?.memberData ?? []) dictMemberDatas[id] = member;
            Tell(NotificationCenterEvent.MEMBER_DATA_LOAD);
        });
    }

    public void CheckMemberDataExits(List<MemberData>? data) => GetMemberDataList(data?.ConvertAll(member => member.id));

    /// <summary>Posts TEAM_DATA_LOAD when teams came that were not known.</summary>
    public void GetTeamDataList(List<int> teamIds)
    {
        List<int> missing = [.. teamIds.Distinct().Where(id => !dictTeamDatas.ContainsKey(id))];
        if (missing.Count == 0) return;
        APIHandler.SendPost(new APITeamInfoGetList(missing), answer =>
        {
            foreach (var (id, team) in (answer as APITeamInfoGetListResult)?.teamDatas ?? []) dictTeamDatas[id] = team;
            Tell(NotificationCenterEvent.TEAM_DATA_LOAD);
        });
    }

    /// <summary>Posts TEAM_DATA_LOAD when the teams of these players are known.</summary>
    public void CheckTeamDataExits(List<MemberData>? data)
    {
        if (data == null) return;
        List<int> teams = [.. data.Select(member => member.team_id).Where(id => !dictTeamDatas.ContainsKey(id))];
        if (teams.Count > 0) GetTeamDataList(teams);
        else Tell(NotificationCenterEvent.TEAM_DATA_LOAD);
    }

    /// <summary>The player's team was changed: lists show it anew.</summary>
    public void ClearMyTeamDataFromDict() => dictTeamDatas.Remove(GetMyTeamData2().id);

    static void Tell(string news) => NotificationCenter.DefaultCenter.PostNotification(news);

    static void UpdateMyself()
    {
        if (!dictMemberDatas.TryGetValue(DataLoginUtils.SyncUserId, out var me)) return;
        var social = DataManager.GetDataModel().social;
        (me.name, me.avatar_id, me.avatar_url) = (DataLoginUtils.SyncFullName, social.avatarId, social.avatarUrl);
    }
}
