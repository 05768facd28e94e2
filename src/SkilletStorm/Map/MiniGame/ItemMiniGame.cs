/*
 * Carries the settings of one party: MiniGameController takes the row whose id_map is the finished
 * restaurant, or else row 1, and builds prizes and timing from it.
 */
using System.Text.Json.Serialization;

namespace SkilletStorm;

/// <summary>The balloon game that follows a finished restaurant.</summary>
public sealed class ItemMiniGame
{
    public int id_map;
    public float time_play;
    public float spwan_rate;
    /// <summary>
    /// Seconds of a rise, spread by one either way: 6 gives 5 to 7.
    /// </summary>
    public float time_ball;
    public int rewardCoin;
    public int rewardGem;
    public int numball_coin;
    public int rewardHeart;
    public int numball_Heart;
    public int numball_Gem;
    public int numball_Boost;
    public int rewardCoinMax;
    public int rewardCoinMin;
    public int rewardGemMax;
    public int rewardGemMin;
    public int rewardHeartMax;
    public int rewardHeartMin;
    public int rewardBoostMax;
    public int rewardBoostMin;
    /// <summary>
    /// The first entry with a ratio of 1 or more names the booster; without one it is FLASH_FRY.
    /// </summary>
    public List<RaitoBoostMinigGame> ratioBoost = [];
}

/// <summary>A booster kind (a <see cref="REWARD_TYPE"/>) and its share.</summary>
public sealed class RaitoBoostMinigGame
{
    [JsonConverter(typeof(RewardTypeConverter))]
    public int type;
    public int ratio;
}
