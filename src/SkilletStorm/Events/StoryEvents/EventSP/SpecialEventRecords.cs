using System.Text.Json.Serialization;

namespace EventSP;

/// <summary>The special event: a few special levels of one restaurant with gifts on the way.</summary>
public sealed class EventData : TimedEvent
{
    public LevelConfigure? unlockLevel = new();
    public LevelConfigure? unlockBtn = new();
    public int restaurantId;
    public int enable_download;
    public int num_level = 10;

    /// <summary>How many sets of levels, cards and letters take turns.</summary>
    public int voyages = 1;
    public List<RewardState> reward_state = [];
    public Dictionary<string, int> require_bundles_ver = [];

    [JsonIgnore]
    public int rest_id => restaurantId;

    /// <summary>The present set, from 1.</summary>
    [JsonIgnore]
    public int Voyage => 1 + timesBegun % Math.Max(1, voyages);
}

/// <summary>A special level with a gift.</summary>
public sealed class RewardState
{
    public int num_level;
    public GameRewards reward = new();
}
