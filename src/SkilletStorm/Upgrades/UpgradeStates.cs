namespace SkilletStorm;

/// <summary>What an upgrade card offers.</summary>
public enum UPGRADE_STATE
{
    LOCK = 0,
    FULL = 1,
    AVAILABLE = 2,
    COUNT_DOWN = 3,
    NOT_CLAIM = 4,
}

/// <summary>How much a card asks for attention.</summary>
public enum ITEM_TAG
{
    NONE = 0,
    REQUIRED = 1,
    REQUIRED_CHANGE_COLOR_ONLY = 3,
    RECOMMENDED = 4,
}

public enum UPGRADE_PROPERTY
{
    COOK_TIME = 0,
    FOOD_PRICE = 1,
    SLOT_COUNT = 2,
    BURN_TIME = 3,
}
