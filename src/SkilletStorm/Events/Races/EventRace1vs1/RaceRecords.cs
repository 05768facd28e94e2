namespace EventRace1vs1;

/// <summary>The race that runs.</summary>
public sealed class EventData
{
    public int id;
    public string? time_to = DateTimeUtils.ToStringFormatExact(Clock.Local.AddDays(2));

    /// <summary>The player has a match.</summary>
    public bool is_join;

    /// <summary>Whoever has so many points first wins the match.</summary>
    public int max_score;

    public int max_win;

    /// <summary>Seconds between two points of an opponent that the game plays itself.</summary>
    public int time_random_score_min_config, time_random_score_max_config;

    /// <summary>Seconds. An end that cannot be read has passed.</summary>
    public long GetTimeRemain() => (long)TimeUtils.SecondsUntil(time_to);
}

/// <summary>One of the two players of a match.</summary>
public sealed class EventRankData
{
    public int user_id;
    public string? user_id_bot;
    public int score;

    /// <summary>1 for who leads, 2 for the other.</summary>
    public int rank;

    public int total_level;
    public string? last_time_update;

    /// <summary>A point for this one. Whoever catches up stays second.</summary>
    public void FakeIncreaseScoreAndReRanks(EventRankData other)
    {
        score++;
        total_level++;
        last_time_update = DateTimeUtils.ToStringFormatExact_Now();
        (rank, other.rank) = score > other.score ? (1, 2) : (2, 1);
    }
}

/// <summary>What the winner of a match gets.</summary>
public sealed class EventRewardConfig
{
    public int id;

    /// <summary>The rewards as the server writes them: a list as JSON.</summary>
    public string? reward_gift;

    public int gift_id;
    public List<GameRewardItem>? rewards;

    public bool HasReward => GetRewards().Count > 0;

    public List<GameRewardItem> GetRewards() => rewards ??= GameRewards.Read(reward_gift);
}

/// <summary>Points for levels won, as the server is told of them.</summary>
public sealed class ModelScore : IScore
{
    public int score;
    public string? level;

    /// <summary>The match.</summary>
    public string? group_id;

    public int event_id;

    int IScore.Points { get => score; set => score = value; }

    object IScore.CountsFor() => (event_id, group_id);
}

/// <summary>A point and when it was made.</summary>
public sealed class UpdateScore
{
    public int score;
    public string? time_update;
}

/// <summary>What the server knows of the player's match. A member that it left out is null.</summary>
public sealed class ModelGetJoin
{
    public string? group_id;
    public int? is_join, is_finished;

    /// <summary>0: the player has won as often as one may.</summary>
    public int? is_show;
}
