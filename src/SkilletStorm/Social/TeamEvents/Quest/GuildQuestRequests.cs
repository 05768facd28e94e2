/*
 * Builds the requests that the client sends about team quests, and reads the answers to them. A
 * request puts its fields in while it is constructed, on top of the user's fields that
 * TeamQuestRequest adds, and names its path through protocol. A result class carries a path
 * constant in ResultOf and turns the payload into typed fields in ReadData. That constant is what
 * ties a question to its answer, so a path changed on one side has to change on the other as well.
 */
namespace Social.Guild;

/// <summary>What the client asks about the quests of teams. Most of it is about one quest and one team.</summary>
public abstract class TeamQuestRequest : APIBase
{
    /// <summary>
    /// Runs before the constructor body of a derived request, so the user's fields are in place
    /// whichever base constructor that request chooses.
    /// </summary>
    protected TeamQuestRequest() => AddUserInfoParams();

    protected TeamQuestRequest(int eventId, int teamId) : this()
    {
        AddField("event_id", eventId);
        AddField("team_id", teamId);
    }
}

public sealed class APITeamQuestGetCurrent : TeamQuestRequest
{
    public override string protocol => APIPath.EVENT_TEAM_QUEST_TEAM_QUEST_GET_CURRENT;
}

/// <param name="teamId">0: only the quest itself is wanted.</param>
public sealed class APITeamQuestGetEventInfo(int eventId, int teamId = 0) : TeamQuestRequest(eventId, teamId)
{
    public override string protocol => APIPath.EVENT_TEAM_QUEST_TEAM_QUEST_GET_EVENT_INFO;
}

public sealed class APITeamQuestGetLeaderBoard(int eventId, int teamId) : TeamQuestRequest(eventId, teamId)
{
    public override string protocol => APIPath.EVENT_TEAM_QUEST_TEAM_QUEST_GET_LEADERBOARD;
}

public sealed class APITeamQuestGetLeaderBoardMember(int eventId, int teamId) : TeamQuestRequest(eventId, teamId)
{
    public override string protocol => APIPath.EVENT_TEAM_QUEST_TEAM_QUEST_GET_LEADERBOARD_MEMBER;
}

public sealed class APITeamQuestMe(int eventId, int teamId) : TeamQuestRequest(eventId, teamId)
{
    public override string protocol => APIPath.EVENT_TEAM_QUEST_TEAM_QUEST_ME;
}

public sealed class APITeamQuestGetScoreMe(int eventId, int teamId) : TeamQuestRequest(eventId, teamId)
{
    public override string protocol => APIPath.EVENT_TEAM_QUEST_TEAM_QUEST_GET_SCORE_ME;
}

public class APITeamQuestGetRewardConfig : TeamQuestRequest
{
    /// <summary>
    /// Goes through the base constructor without parameters, so the user's fields are sent but no
    /// team_id: the rules are asked for by league. GuildQuestManager passes league 0 while the
    /// team's place is not known.
    /// </summary>
    public APITeamQuestGetRewardConfig(int eventId, int leagueId)
    {
        AddField("event_id", eventId);
        AddField("league_id", leagueId);
    }

    public override string protocol => APIPath.EVENT_TEAM_QUEST_TEAM_QUEST_GET_REWARD_CONFIG;
}

/// <summary>The same question, for whoever wants the milestones.</summary>
public sealed class APIGetRewardMileStoneConfig(int eventId, int leagueId) : APITeamQuestGetRewardConfig(eventId, leagueId);

public sealed class APITeamQuestJoinEvent(int eventId, int teamId) : TeamQuestRequest(eventId, teamId)
{
    public override string protocol => APIPath.EVENT_TEAM_QUEST_TEAM_QUEST_JOIN_EVENT;
}

/// <summary>Up to which milestone the player has noted his gifts as taken.</summary>
public sealed class APIGetClaimIndex(int eventId, int teamId) : TeamQuestRequest(eventId, teamId)
{
    public override string protocol => APIPath.TEAM_TREASURE_GET_CLAIM_INDEX_MILESTONE;
}

public sealed class APISetClaimIndex : TeamQuestRequest
{
    /// <summary>
    /// The order here is index, team, quest, while the base takes quest before team. All three are
    /// int, so the compiler does not notice swapped arguments.
    /// </summary>
    public APISetClaimIndex(int claimIndex, int teamId, int eventId) : base(eventId, teamId) => AddField("claim_index", claimIndex);

    public override string protocol => APIPath.TEAM_TREASURE_SET_CLAIM_INDEX_MILESTONE;
}

public sealed class APITeamQuestGetRewardEvents : TeamQuestRequest
{
    /// <param name="eventId">Without it: what waits in any quest.</param>
    public APITeamQuestGetRewardEvents(int? eventId = null)
    {
        // Null leaves the field out altogether, whereas 0 would be sent as a quest with the id 0.
        if (eventId is { } id) AddField("event_id", id);
    }

    public override string protocol => APIPath.EVENT_TEAM_QUEST_TEAM_QUEST_GET_REWARD_EVENTS;
}

/// <summary>Adds points. The server wants to see that they come from the game.</summary>
public sealed class APITeamQuestAddMulti : TeamQuestRequest
{
    public APITeamQuestAddMulti(string scores)
    {
        AddField("score", scores);
        // The hash covers exactly the text sent as score, followed by the salt from the global
        // table. Both must use the same string: writing the scores to JSON a second time, with
        // other spacing or order, would give another hash. The table has to be loaded before this
        // is constructed.
        AddField("hash", Md5Utils.CreateMD5Hash(scores + GameConfigManager.Instance.tableGlobal.team_quest_salt));
    }

    public override string protocol => APIPath.EVENT_TEAM_QUEST_TEAM_QUEST_ADD_MULTI;
}

public sealed class APITeamQuestClaimEvent : TeamQuestRequest
{
    /// <summary>What the team's place in its league brings.</summary>
    public APITeamQuestClaimEvent(int eventId) => AddField("event_id", eventId);

    /// <summary>What a milestone brings, or a place among the members.</summary>
    public APITeamQuestClaimEvent(int eventId, int stageId, int teamId, string rewardType) : base(eventId, teamId)
    {
        AddField("stage_id", stageId);
        // The stage alone does not tell the kind of reward: GuildQuestRewardEvent also looks at
        // type_reward first, and reads stage 0 as the place in the league only when the reward is
        // not a member's.
        AddField("type_reward", rewardType);
    }

    public override string protocol => APIPath.EVENT_TEAM_QUEST_TEAM_QUEST_CLAIM_REWARD_EVENT;
}

public sealed class APITeamQuestClaimMemberEvent : TeamQuestRequest
{
    public APITeamQuestClaimMemberEvent(int eventId) => AddField("event_id", eventId);

    public override string protocol => APIPath.EVENT_TEAM_QUEST_TEAM_QUEST_CLAIM_REWARD_EVENT_BY_PLAYER;
}

/// <summary>The player is done with a treasure, and is not shown it again.</summary>
public sealed class APITeamQuestSetComplete(int eventId, int teamId) : TeamQuestRequest(eventId, teamId)
{
    public override string protocol => APIPath.EVENT_TEAM_QUEST_TEAM_QUEST_SET_COMPLETE;
}

[ResultOf(APIPath.EVENT_TEAM_QUEST_TEAM_QUEST_GET_CURRENT)]
public sealed class APITeamQuestGetCurrentResult : APIResultBase
{
    /// <summary>
    /// The order matters: GuildQuestManager makes the first entry its current quest. An empty list
    /// leaves the quests it already knows in place.
    /// </summary>
    public List<GuildQuestServerConfig> configs = [];

    protected override void ReadData() => configs = DataAsList<GuildQuestServerConfig>();
}

[ResultOf(APIPath.EVENT_TEAM_QUEST_TEAM_QUEST_GET_EVENT_INFO)]
public sealed class APITeamQuestGetEventInfoResult : APIResultBase
{
    public GuildQuestServerConfig? configs;

    protected override void ReadData() => configs = DataAs<GuildQuestServerConfig>();
}

/// <summary>Places of teams, or of members.</summary>
[ResultOf(APIPath.EVENT_TEAM_QUEST_TEAM_QUEST_GET_LEADERBOARD, APIPath.EVENT_TEAM_QUEST_TEAM_QUEST_GET_LEADERBOARD_MEMBER)]
public sealed class APITeamQuestGetLeaderBoardResult : APIResultBase
{
    /// <summary>
    /// Serves both tables, so the reader picks the key: GuildQuestManager finds teams by team_id in
    /// OrderTeams, and members by user_id in RankMembers.
    /// </summary>
    public List<GuildQuestRankingData> datas = [];

    protected override void ReadData() => datas = DataAsList<GuildQuestRankingData>();
}

[ResultOf(APIPath.EVENT_TEAM_QUEST_TEAM_QUEST_ME)]
public sealed class APITeamQuestMeResult : APIResultBase
{
    /// <summary>
    /// May stay null, and GuildQuestManager then remembers no place for the quest.
    /// </summary>
    public GuildQuestRankingData? datas;

    protected override void ReadData() => datas = DataAs<GuildQuestRankingData>();
}

[ResultOf(APIPath.EVENT_TEAM_QUEST_TEAM_QUEST_GET_SCORE_ME)]
public sealed class APITeamQuestGetScoreMeResult : APIResultBase
{
    public int score;

    protected override void ReadData() => score = IntOf("score");
}

[ResultOf(APIPath.TEAM_TREASURE_GET_CLAIM_INDEX_MILESTONE)]
public sealed class APIGetClaimIndexResult : APIResultBase
{
    /// <summary>
    /// Starts at -1, the same value that ReadData hands to IntOf as its second argument, so that 0
    /// remains usable as an index.
    /// </summary>
    public int claim_index = -1;

    protected override void ReadData() => claim_index = IntOf("claim_index", -1);
}

[ResultOf(APIPath.EVENT_TEAM_QUEST_TEAM_QUEST_GET_REWARD_CONFIG)]
public sealed class APITeamQuestGetRewardConfigResult : APIResultBase
{
    /// <summary>
    /// GuildQuestManager keeps only a list with at least one rule, so after an empty one it asks
    /// again the next time.
    /// </summary>
    public List<GuildQuestReward> datas = [];

    protected override void ReadData() => datas = DataAsList<GuildQuestReward>();
}

[ResultOf(APIPath.EVENT_TEAM_QUEST_TEAM_QUEST_GET_REWARD_EVENTS)]
public sealed class APITeamQuestGetRewardEventsResult : APIResultBase
{
    public List<GuildQuestRewardEvent> ListGuildQuestRewardEvent { get; private set; } = [];

    /// <summary>Quests in which the team's place, or the player's among its members, is still to be paid.</summary>
    public List<int> listEventID => Waiting(reward => reward.IsOfLeague);
    /// <summary>
    /// Goes by the type alone, whatever the stage. An unclaimed milestone, with a stage other than
    /// 0 and another type, is in neither of the two lists.
    /// </summary>
    public List<int> listEventMemberID => Waiting(reward => reward.IsOfMember);

    protected override void ReadData() => ListGuildQuestRewardEvent = DataAsList<GuildQuestRewardEvent>();

    /// <summary>
    /// Builds a new list on each read. Unclaimed rewards for quests 7 and 7 and a claimed one for 9
    /// give [7]. Distinct is needed because GuildQuestPopupLogic removes an id only once after
    /// showing its quest: a second 7 would bring the same popup up again.
    /// </summary>
    List<int> Waiting(Func<GuildQuestRewardEvent, bool> isOfKind) =>
        [.. ListGuildQuestRewardEvent.Where(reward => !reward.is_claimed && isOfKind(reward)).Select(reward => reward.event_id).Distinct()];
}
