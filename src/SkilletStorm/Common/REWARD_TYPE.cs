namespace SkilletStorm;

/// <summary>The kinds of reward. Tables, stored data and the server carry the numbers.</summary>
public enum REWARD_TYPE
{
    RESTAURANT = -1,
    COIN = 0,
    GEM = 1,
    MONEY_MAKER = 2,
    TELFON = 3,
    FLASH_FRY = 4,
    LOLLIPOP = 5,
    HAPPY_HOUR = 6,
    GROCERIES = 7,

    /// <summary>Infinite hearts, in seconds.</summary>
    HEART = 8,
    DECORATE = 9,

    /// <summary>Worth nothing while hearts are full. So it is help for who asks, and no prize.</summary>
    HEART_ONE = 10,
    KEY = 11,
    NMT = 12,
    NMC = 13,
    UPGRADE_FULL_ITEM = 14,
    WORLD_TOUR_HEART = 15,
    WORLD_TOUR_UNLIMIT_HEART = 16,
    COMBO = 17,
    HAPPY_HAND = 18,

    // The unlimited boosters count seconds.
    MONEY_MAKER_UNLIMIT = 19,
    TELFON_UNLIMIT = 20,
    FLASH_FRY_UNLIMIT = 21,
    NSC = 22,
    STAR = 23,
    COMBO_UNLIMIT = 24,
    HELPING_HAND_UNLIMIT = 25,
    NO_ADS = 26,

    /// <summary>Upgrades arrive at once, in seconds.</summary>
    NODELIVERY = 27,
    NONE = 28,
}
