namespace SkilletStorm;

/// <summary>How the last level ended.</summary>
public enum PREVIOUS_GAMEPLAY_STATE
{
    WON = 0,
    BURNT = 1,
    TRASHED = 2,
    CUS_LEAVED = 3,
    NOT_ENOUGH_COINS = 4,
    NOT_ENOUGH_CUS = 5,
    QUIT_GAMEPLAY = 6,
    NOT_ENOUGH_LIKE = 7,
    NOT_ENOUGH_DISH = 8,

    /// <summary>No level has ended yet.</summary>
    _COUNT = 9,
}
