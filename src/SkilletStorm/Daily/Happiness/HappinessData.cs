using System.Text.Json.Serialization;

namespace SkilletStorm;

/// <summary>How a happiness task is done.</summary>
public enum ShowType
{
    CountTime = 0,
    Fill = 1,
    ReadOnly = 2,
}

/// <summary>A small task away from the kitchen.</summary>
public sealed class HappinessData
{
    public int id;
    public string? content;
    public string? icon;
    public int time = 10;
    public int type;
    public int hide;
    public int timeDelayDone = 3;
    public ShowType showType = ShowType.CountTime;
    public int min_input_lenght = 1;
    public GameRewards? rewards;
    public int recommend_task;
    public int order;
    public int show_timer;

    /// <summary>A gift at the end, in place of something to do.</summary>
    [JsonIgnore]
    public bool IsSpecial => type != 0;

    [JsonIgnore]
    public GameRewardItem? Reward => rewards?.config is [var first, ..] ? first : null;
}

/// <summary>The gift of one day of a happiness streak.</summary>
public sealed class StreakHappinessData
{
    public int day;
    public GameRewards? rewards;
    public int streakState;
}
