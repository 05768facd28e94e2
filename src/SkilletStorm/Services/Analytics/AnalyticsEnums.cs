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

public enum AdFormat
{
    RewardedVideo = 0,
    Interstitial = 1,
    Banner = 2,
}

public enum GamePlayState
{
    LevelStart = 0,
    LevelWin = 1,
    LevelLose = 2,
    LevelQuit = 3,
}

/// <summary>How a popup was opened.</summary>
public enum POPUP_SHOW_TYPE
{
    CLICK_OPEN = 0,
    AUTO_POP = 1,
}

/// <summary>How a popup was closed.</summary>
public enum POPUP_CLOSE_TYPE
{
    CLICK_CLOSE = 0,
    CLICK_OUTSIDE = 1,
    AUTO_CLOSE = 2,
}

/// <summary>The events of the screens that present packs.</summary>
public enum IN_APP_EVENT
{
    IAP_POPUP_SHOW = 0,
    IAP_CLICK_BUY = 1,
    IAP_BUY_RESULT_SUCCESS = 2,
    IAP_BUY_RESULT_FAIL = 3,
    IAP_POPUP_CLOSE = 4,
}

/// <summary>The screens that present packs.</summary>
public enum IN_APP_POPUP
{
    SHOP = 0,
    STARTER_PACK_BEGINNER = 1,
    STARTER_PACK_FAILURE = 2,
    SPECIAL_OFFER = 3,
    STARTER_PACK_FAILURE_NEW = 4,
    STARTERPACK_V2 = 5,
    GEM_SPECIAL_OFFER = 6,
    AUTOSHOW_UINOADS = 7,
    CLICKSHOW_UINOADS = 8,
    UINOADS = 9,
    FLARVOR_PACK = 10,
    SPECIAL_OFFER_V2 = 11,
    PIGGY_BANK = 12,
    BUY_HEART = 13,
    EVENT_POPUP = 14,
    DAILY_BONUS = 15,
    DYNAMIC_OFFER_NON_PURCHASER = 16,
    DYNAMIC_OFFER_PURCHASER = 17,
    UPGRADE = 18,
    UPGRADE_OFFER = 19,
    BOOST_OFFER = 20,
    DELIVERY_OFFER = 21,
    BUILD_OWN_IAP = 22,
    HOLIDAY_OFFER = 23,
    CHEF_STARTER_PACK = 24,
    UIROYALPASS = 25,
}
