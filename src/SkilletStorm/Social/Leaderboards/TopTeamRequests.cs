/*
 * Asks for the ranking of the team quest: pages of the best teams, and the place of the player's
 * own team. A flag in each constructor chooses between world and country, and protocol turns it
 * into the path. Both paths share one result class, so UILeaderBoardTeam reads the answer the same
 * way for either list.
 */
namespace Social.Guild;

/// <summary>The teams that do best in the quest that runs, page by page.</summary>
public sealed class APITeamQuestGetTopTeams : TeamQuestRequest
{
    /// <summary>
    /// Kept because protocol is worked out when it is read, after the constructor is done.
    /// </summary>
    readonly bool isOfCountry;

    /// <param name="page">0 is the first.</param>
    public APITeamQuestGetTopTeams(int page, bool isOfCountry)
    {
        this.isOfCountry = isOfCountry;
        AddField("page", page);
        if (isOfCountry) AddField("country", DataLoginUtils.PlayerCountry);
    }

    public override string protocol => isOfCountry ? APIPath.EVENT_TEAM_QUEST_TEAM_QUEST_GET_LEADERBOARD_TOP_TEAM_BY_COUNTRY_BY_PAGE
        : APIPath.EVENT_TEAM_QUEST_TEAM_QUEST_GET_LEADERBOARD_TOP_TEAM_BY_PAGE;
}

/// <summary>Where the player's own team stands among them.</summary>
public sealed class APITeamQuestGetRankMe : APIBase
{
    readonly bool isOfCountry;

    public APITeamQuestGetRankMe(bool isOfCountry)
    {
        this.isOfCountry = isOfCountry;
        // Needs a team to exist; UILeaderBoardTeam checks IsJoinTeam before it makes this request.
        AddField("team_id", SocialManager.GetMyTeamData2().id);
    }

    public override string protocol => isOfCountry ? APIPath.TEAM_TEAM_QUEST_GET_RANK_ME_BY_COUNTRY : APIPath.TEAM_TEAM_QUEST_GET_RANK_ME_BY_GLOBAL;
}

[ResultOf(APIPath.EVENT_TEAM_QUEST_TEAM_QUEST_GET_LEADERBOARD_TOP_TEAM_BY_PAGE, APIPath.EVENT_TEAM_QUEST_TEAM_QUEST_GET_LEADERBOARD_TOP_TEAM_BY_COUNTRY_BY_PAGE)]
public sealed class APITeamQuestGetTopTeamsResult : APIResultBase
{
    public GuildQuestServerConfig? eventConfig;
    public List<GuildQuestRankingData> leaderboard = [];

    /// <summary>
    /// A missing list becomes an empty one, but a missing event stays null. UILeaderBoardTeam takes
    /// a board as loaded only when it has both rows and the event.
    /// </summary>
    protected override void ReadData() => (eventConfig, leaderboard) = (ValueOf<GuildQuestServerConfig>("event"), ValueOf<List<GuildQuestRankingData>>("leaderboard") ?? []);
}

[ResultOf(APIPath.TEAM_TEAM_QUEST_GET_RANK_ME_BY_GLOBAL, APIPath.TEAM_TEAM_QUEST_GET_RANK_ME_BY_COUNTRY)]
public sealed class APITeamQuestGetRankMeResult : APIResultBase
{
    public GuildQuestRankingData? datas;

    protected override void ReadData() => datas = DataAs<GuildQuestRankingData>();
}
