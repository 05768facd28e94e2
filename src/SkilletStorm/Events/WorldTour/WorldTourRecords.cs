using Gameplay;

namespace SkilletStorm;

/// <summary>The tour that runs, as the server tells it.</summary>
public sealed class WorldTourData
{
    public WorldTourEventData? event_data;
    public List<WorldTourResData>? rest_data;
    public List<int>? require_stars;
}

public sealed class WorldTourEventData
{
    public int id;
    public int status;

    /// <summary>The end, by the server's clock.</summary>
    public string? time_to;

    /// <summary>The file with the goals of the tour's levels.</summary>
    public int file_version;
    public string? file_url;
}

/// <summary>A stop of the tour: a restaurant with three of its levels.</summary>
public sealed class WorldTourResData
{
    public int rest_id;
    public int unlock_index;
    public List<int>? levels;

    /// <summary>Stars of the tour that open the stop.</summary>
    public int require_star;
}

/// <summary>What a number of stars brings.</summary>
public sealed class WorldTourRewardData
{
    public int star;
    public List<GameRewardItem>? reward;

    /// <summary>Which gift is shown; 0 for none.</summary>
    public int gift_type;

    /// <summary>1: the next stop opens, which is <see cref="reward_rest_id"/>.</summary>
    public int is_reward_rest;
    public int reward_rest_id;
}

/// <summary>Other goals for levels and tiers. A value of -1 leaves that of the restaurant's own table.</summary>
public sealed class WorldTourFileData
{
    public int file_version;
    public List<GameplayDataRow>? data;
}
