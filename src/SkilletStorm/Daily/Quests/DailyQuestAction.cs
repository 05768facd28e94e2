namespace SkilletStorm;

/// <summary>What a daily quest counts. Tables carry the numbers.</summary>
public enum DailyQuestAction
{
    USE_BOOSTER = 0,
    ADD_TOPPING = 1,
    UPGRADE = 2,
    SERVE_CUSTOMERS = 3,
    EARN_STARS = 4,
    COMPLETE_HAPPINESS = 5,
    WATCH_ADS = 6,
    EARN_COINS = 7,
    REACH_STARS = 8,
    SPEND_GEMS = 9,
    CONNECT_FB = 10,
    INVITE_FRIEND = 11,
    JOIN_TEAM = 12,
    PURCHASE_BOOSTER = 13,
    GET_KEY = 14,
    UPGRADE_FULL = 15,
    ADD_TOPPING_IN_REST = 16,
    SERVE_CUSTOMERS_IN_REST = 17,
    EARN_STARS_IN_REST = 18,
    EARN_COINS_IN_REST = 19,
    REACH_STARS_IN_REST = 20,
    SERVER_DRINK = 21,
    SERVE_DISHES = 22,
    COMPLETE_LEVELS = 23,
    MAKE_COMBO_5 = 24,
    COLLECT_KEYS = 25,
    WIN_LEVEL_IN_A_ROW = 26,
    REQUEST_HEART = 27,
    REQUEST_COIN = 28,
    COLLECT_LOLLIPOP = 29,
    SEND_HEART = 30,
    SEND_COIN = 31,
    UPGRADE_ANY_ITEM_IN_REST = 32,
    WIN_LEVEL_WITHOUT_BURNING_FOOD = 33,
    WIN_LEVEL_WITHOUT_TRASHING_FOOD = 34,
    WIN_LEVEL_WITHOUT_CUSTOMER_LEAVING = 35,
    COMPLETE_ALL_HAPPINESS_TASK = 36,
    PLAY_VXK_LEVEL = 37,
    UPGRADE_ANY_ITEM_ANY_REST = 38,
    WIN_LEVEL_WITHOUT_VIOLATING_CONSTRAINT = 39,
    UPDATE_PLAYER_NAME = 40,
}

/// <summary>The slot of a quest. The player holds one quest of each.</summary>
public enum DailyQuestType
{
    Activity = 0,
    Completionist = 1,
    Monetization = 2,
}

/// <summary>How hard a quest is. Only analytics ask.</summary>
public enum DailyQuestMode
{
    Easy = 0,
    Normal = 1,
    Hard = 2,
}
