namespace SkilletStorm;

/// <summary>The boosters. Tables and stored counters carry the numbers.</summary>
public enum BOOST_TYPE
{
    MONEY_MAKER = 0,
    TEFLON = 1,
    FLASH_FRY = 2,
    LOLLIPOP = 3,
    HAPPY_HOUR = 4,
    GROCERIES = 5,
    NMT = 6,
    NMC = 7,
    COMBO = 8,
    HAPPY_HAND = 9,
    NSC = 10,

    /// <summary>End marker, also "no booster".</summary>
    BOOST_TYPE_COUNT = 11,
}
