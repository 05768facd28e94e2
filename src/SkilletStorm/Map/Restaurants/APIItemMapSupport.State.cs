using Gameplay;

namespace SkilletStorm;

// What the map remembers of the level that the player comes back from.
public static partial class APIItemMapSupport
{
    public static LevelConfigure? lastLvPlay;

    /// <summary>The last win brought a key, which the map still has to show.</summary>
    public static bool needPlayAddKeyAnim;

    /// <summary>The player comes back from a win.</summary>
    public static bool playWinAnimation;

    /// <summary>A reward box that was opened from the map is on the screen.</summary>
    public static bool isShowingGiftBox;

    public static bool isRunFxAddKey;

    /// <summary>Lets the map open the next level's card unasked.</summary>
    public static bool isShowAutoPopupLevel;

    public static bool isPlayFromEasyButton;

    /// <summary>The map was shown since the start.</summary>
    public static bool firstTimeOpen;

    /// <summary>Kept for the tutorial.</summary>
    public static LevelConfigure? cacheLevelRecommendTut;

    static APIItemMapSupport() => StageHost.Stopped += () =>
    {
        MapLoaded.Clear();
        ClearLastLevelPlay();
        ResetCacheAutoLevel();
        (isShowingGiftBox, isRunFxAddKey, firstTimeOpen, playWinAnimation, cacheLevelRecommendTut, countShowUpgrade) = (false, false, false, false, null, 0);
    };

    public static void CacheLastLevelPlay() => lastLvPlay = new(GameplayManager.CurrentRestaurant, GameplayManager.CurrentLevel, GameplayManager.CurrentClass);

    public static void ClearLastLevelPlay() => (lastLvPlay, needPlayAddKeyAnim) = (null, false);

    public static void PlayFromEasyButton() => isPlayFromEasyButton = true;

    public static void ResetPlayFromEasyButton() => isPlayFromEasyButton = false;

    public static void CacheHasPlayGamePlay()
    {
        if (isPlayFromEasyButton) isShowAutoPopupLevel = true;
    }

    public static bool CheckShowAutoLevelPlay() => isShowAutoPopupLevel;

    public static void ResetCacheAutoLevel() => isShowAutoPopupLevel = isPlayFromEasyButton = false;
}
