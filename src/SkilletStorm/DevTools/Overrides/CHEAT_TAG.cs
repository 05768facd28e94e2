namespace Hearthkit;

/// <summary>The values that developers can put in place of the game's own.</summary>
public enum CHEAT_TAG
{
    CURRENT_REST = 0,
    CURRENT_LEVEL = 1,
    CURRENT_STAGE = 2,
    BUBBLE_WAIT_TIME = 3,
    LEVEL_TIME = 4,
    COMBO_TIME = 5,
    HALF_CUSTOMERS = 6,
    UPGRADE_INDEX = 7,
    MULTI_SPINE_TIME = 8,
    QUICKSILVER = 9,
    UPGRADE_INDEX_2 = 10,
    FINISH_TUTORIAL = 11,
    MULTI_COIN_COLLECT = 12,
    UPGRADE_INDEX_3 = 13,
    MAX_UPGRADE_ALL = 14,
    _COUNT = 15,
}
