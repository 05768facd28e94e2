namespace EventCT;

/// <summary>What a tournament counts in its restaurant.</summary>
public enum EventCountType
{
    None = 0,
    Like = 1,
    Dish = 2,
    Coin = 3,
    ComboMax = 4,
    Customer = 5,
    Drink = 6,
    Star = 7,
    Tip = 8,
    Combo = 9,
    LevelNoBurn = 10,
    LevelNoTrash = 11,
    LevelNoCusLeave = 12,
    Crown = 13,
}

/// <summary>A tournament that counts something in one restaurant's levels.</summary>
public sealed class ModelEvent
{
    public int id;
    public string time_to = "";
    public EventCountType count_by;

    /// <summary>What it takes to enter the board, and what that pays.</summary>
    public int join_require;
    public string join_reward = "";
    public int has_all_boost;

    public List<GameRewardItem> TryParseJoinReward() => GameRewards.Read(join_reward);

    /// <summary>Whole seconds, at least 0.</summary>
    public int GetTimeRemain() => (int)Math.Max(TimeUtils.SecondsUntil(time_to), 0);
}

/// <summary>The player in a tournament.</summary>
public sealed class ModelSetGetUserRest
{
    public int rest_id = -1; // whose levels count
    public int event_id = -1;
    public int score;
    public int unlocked; // 1: on the board
    public int is_champions; // 1: among the best
    public int champion_rest; // whose levels count then
}

/// <summary>Points for a tournament on their way to the server.</summary>
public sealed class ModelScore : IScore
{
    public int event_id;
    public int score;

    int IScore.Points { get => score; set => score = value; }

    object IScore.CountsFor() => event_id;
}

public sealed class ModelRanking
{
    public int user_id, score, rank;
}

/// <summary>What some places pay.</summary>
public sealed class ModelReward
{
    public int rank_from, rank_to; // both included
    public string reward_gift = "";
    public int has_all_boost;
    public int group_rank; // from 1
    public int is_champions; // 1: on the board of the best

    public bool Holds(int rank) => rank >= rank_from && rank <= rank_to;
}

/// <summary>What the last level brought.</summary>
public sealed class ScoreDetail
{
    public int numDrink, numCoin, numDish, numLike, numCus, numComboMax, numTip, numLvNoBurn, numLvNoTrash, numLvNoCusLeave, numCombo, numStar;

    public int Get(EventCountType type) => type switch
    {
        EventCountType.Like => numLike,
        EventCountType.Dish => numDish,
        EventCountType.Coin => numCoin,
        EventCountType.ComboMax => numComboMax,
        EventCountType.Customer => numCus,
        EventCountType.Drink => numDrink,
        EventCountType.Star => numStar,
        EventCountType.Tip => numTip,
        EventCountType.Combo => numCombo,
        EventCountType.LevelNoBurn => numLvNoBurn,
        EventCountType.LevelNoTrash => numLvNoTrash,
        EventCountType.LevelNoCusLeave => numLvNoCusLeave,
        _ => 0,
    };
}

/// <summary>The restaurant that the player played for a tournament.</summary>
public sealed class ModelRestPlayEvent
{
    public int event_id = -1;
    public int rest_id = -1;
}
