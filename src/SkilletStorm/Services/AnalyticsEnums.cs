namespace SkilletStorm;

// Events carry the names of these members.

/// <summary>How a currency changed.</summary>
public enum CURRENCY_CHANGE_TYPE
{
    PURCHASE = 0,
    EARNED = 1,
    SPENT = 2,
    EMAIL_GIFT = 3,
    EMAIL_FORCESET = 4,
}

/// <summary>Where a currency or a booster changed.</summary>
public enum CURRENCY_CHANGE_LOCATION
{
    MAP = 0,
    GAMEPLAY = 1,
    SHOP = 2,
    IAP_STARTER_PACK = 3,
    LOLLIPOP_TRUCK = 4,
    LEVEL_SCREEN = 5,
    QUICK_PURCHASE = 6,
    PAUSE_SREEN = 7,
    RETRY_SCREEN = 8,
    DAILY_BONUS = 9,
    ROYAL_PASS = 10,
}

public enum BOOST_CHANGE_TYPE
{
    EARNED = 0,
    PURCHASE = 1,
    SPENT = 2,
}
