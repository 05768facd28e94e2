namespace SkilletStorm;

/// <summary>The rules that a level can have. Tables carry the names and the numbers.</summary>
public enum MODE_GAMEPLAY
{
    NONE = 0,

    /// <summary>Goal: coins.</summary>
    COIN = 1,

    /// <summary>Ends with the clock, not with the customers.</summary>
    TIME = 2,
    CUSTOMER_NO_LEAVES = 3,
    NO_BURNT = 4,
    NO_TRASH = 5,

    /// <summary>Goal: customers, each of whom pays a fixed sum at the end.</summary>
    RUSH_HOUR = 6,

    /// <summary>Goal: dishes.</summary>
    SERVED_FOOD = 7,

    /// <summary>Goal: customers served while in a good mood.</summary>
    LIKE = 8,
    AUTO_SELECT_TIME_OR_RUSH_HOUR = 9,

    /// <summary>Goal: customers.</summary>
    SERVED_CUSTOMERS = 10,

    /// <summary>End marker, also "no rule".</summary>
    MODE_GAMEPLAY_COUNT = 11,
}
