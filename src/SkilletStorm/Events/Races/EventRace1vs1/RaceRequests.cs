namespace EventRace1vs1;

/// <summary>Asks which race runs.</summary>
public sealed class APIGetEvent : APIBase
{
    public APIGetEvent() => AddUserInfoParams();

    public override string protocol => APIPath.EVENT_RACE_1VS1_EVENT_GET_CURRENT_CONFIG;
}

[ResultOf(APIPath.EVENT_RACE_1VS1_EVENT_GET_CURRENT_CONFIG)]
public sealed class APIGetEventResult : APIResultBase
{
    public List<EventData> listModelEvent = [];

    protected override void ReadData() => listModelEvent = DataAsList<EventData>();
}

/// <summary>One race alone, where a server names no list of them.</summary>
public sealed class APIGetEventInfoResult : APIResultBase
{
    public EventData? modelEvent;

    protected override void ReadData() => modelEvent = DataAs<EventData>();
}

/// <summary>Asks whether the player has a match. The game itself asks that over the socket.</summary>
public sealed class APIGetJoinEvent : APIBase
{
    public APIGetJoinEvent(int eventId)
    {
        AddField("event_id", eventId);
        AddField("user_id", DataLoginUtils.SyncUserId);
    }

    public override string protocol => APIPath.EVENT_RACE_1VS1_USER_GET_JOIN;
}

/// <summary>Tells that the player takes part. No server has a path for it: a search over the socket says the same.</summary>
public sealed class APISetJoinEvent : APIBase
{
    public APISetJoinEvent(int eventId)
    {
        AddField("event_id", eventId);
        AddField("user_id", DataLoginUtils.SyncUserId);
        AddField("max_rest_id", APIItemMapSupport.GetMaxRestID());
    }

    public override string protocol => "";
}

/// <summary>Asks for the scores of a match.</summary>
public sealed class APIGetLeaderBoard : APIBase
{
    public APIGetLeaderBoard(int eventID, string? group_id)
    {
        AddUserInfoParams();
        AddField("event_id", eventID);
        AddField("group_id", group_id);
    }

    public override string protocol => APIPath.EVENT_RACE_1VS1_EVENT_GET_LEADERBOARD;
}

[ResultOf(APIPath.EVENT_RACE_1VS1_EVENT_GET_LEADERBOARD)]
public sealed class APIGetLeaderBoardResult : APIResultBase
{
    public List<EventRankData>? listRankData;

    protected override void ReadData() => listRankData = DataAs<List<EventRankData>>();
}

/// <summary>Tells of a level won.</summary>
public sealed class APIPushScore : APIBase
{
    public APIPushScore(ModelScore modelScore)
    {
        AddUserInfoParams();
        AddField("event_id", modelScore.event_id);
        AddField("level", modelScore.level);
        AddField("group_id", modelScore.group_id);
        AddField("score", modelScore.score);
    }

    public override string protocol => APIPath.EVENT_RACE_1VS1_EVENT_ADD_SCORE;
}

/// <summary>Tells of levels that were won while the server could not hear it.</summary>
public sealed class APIPushScoreMulti : APIBase
{
    /// <param name="jsonListScore">A list of <see cref="ModelScore"/>.</param>
    public APIPushScoreMulti(string jsonListScore, string? group_id)
    {
        AddUserInfoParams();
        AddField("list_score", jsonListScore);
        AddField("group_id", group_id);
    }

    public override string protocol => APIPath.EVENT_RACE_1VS1_EVENT_ADD_MULTI;
}

/// <summary>Tells that the player has taken the reward of a match.</summary>
public sealed class APIClaimRewardEvent : APIBase
{
    public APIClaimRewardEvent(string? group_id)
    {
        AddUserInfoParams();
        AddField("group_id", group_id);
    }

    public override string protocol => APIPath.EVENT_RACE_1VS1_EVENT_1VS1_CLAIM_REWARD_EVENT;
}

/// <summary>Asks what a match is about.</summary>
public sealed class APIGetRewardEvent : APIBase
{
    public APIGetRewardEvent() : base(false) => AddUserInfoParams();

    public override string protocol => APIPath.EVENT_RACE_1VS1_EVENT_1VS1_GET_REWARD_CONFIG;
}

[ResultOf(APIPath.EVENT_RACE_1VS1_EVENT_1VS1_GET_REWARD_CONFIG)]
public sealed class APIGetRewardEventResult : APIResultBase
{
    public List<EventRewardConfig> rewards = [];

    protected override void ReadData() => rewards = DataAsList<EventRewardConfig>();
}

/// <summary>Asks for the matches that the player has won and not been paid for.</summary>
public sealed class APIGetRewardListEvent : APIBase
{
    public APIGetRewardListEvent() : base(false) => AddUserInfoParams();

    public override string protocol => APIPath.EVENT_RACE_1VS1_EVENT_GET_REWARD_EVENTS;
}

[ResultOf(APIPath.EVENT_RACE_1VS1_EVENT_GET_REWARD_EVENTS)]
public sealed class APIGetRewardListEventResult : APIResultBase
{
    public List<string> group_ids = [];

    protected override void ReadData() => group_ids = DataAsList<string>();
}

/// <summary>Asks for names that an opponent of the game itself could have.</summary>
public sealed class APIGetBotNames : APIBase
{
    public APIGetBotNames() => AddUserInfoParams();

    public override string protocol => APIPath.EVENT_1VS1_GET_TOP_FULLNAME;
}

[ResultOf(APIPath.EVENT_1VS1_GET_TOP_FULLNAME)]
public sealed class APIGetBotNamesResult : APIResultBase
{
    public List<string> list = [];

    protected override void ReadData() => list = DataAsList<string>();
}

/// <summary>Tells of a match against an opponent of the game itself.</summary>
public sealed class APISyncScoreBot : APIBase
{
    public APISyncScoreBot(BotCachedExtraData match, string? botName)
    {
        AddUserInfoParams();
        AddField("list_scores_user", Json.Write(match.list_scores_user));
        AddField("list_scores_user_bot", Json.Write(match.list_scores_user_bot));
        AddField("list_leaderboards", Json.Write(match.currentMatchRanks));
        AddField("user_id_bot", match.botId);
        AddField("fullname_bot", botName);
    }

    public override string protocol => APIPath.EVENT_1VS1_SYNC_SCORES_FOR_BOT;
}
