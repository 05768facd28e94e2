namespace SkilletStorm;

/// <summary>What can interrupt a level.</summary>
public enum GAMEPLAY_POPUP_TYPE
{
    PAUSE = 0,
    WARNING = 1,
    LOST_HEART = 2,
    BUY_BOOSTER_IN_PAUSE = 3,
    BUY_BOOSTER_IN_PLAY = 4,

    /// <summary>Means "none"; the later ones came after it.</summary>
    GAMEPLAY_POPUP_TYPE_COUNT = 5,
    DONT_GIVEUP = 6,
    NOTICE_LOSE = 7,
}
