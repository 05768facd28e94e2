namespace SkilletStorm;

/// <summary>What the ring above food counts and how it looks.</summary>
public enum FOOD_TIMER_TYPE
{
    COOKING = 0,

    /// <summary>Counts down to burnt.</summary>
    COOKED = 1,

    BOOST_TIME = 2,
    HIDING = 3,
    COOKING_OR_BOOST_TIME = 4,

    /// <summary>In conditions: any.</summary>
    FOOD_TIMER_TYPE_COUNT = 5,
}
