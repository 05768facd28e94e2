using Hearthkit;

namespace Gameplay;

// What the rest of the game knows of the level being played or played last.
public sealed partial class GameplayManager
{
    /// <summary>From the start of play until the level ends or is left.</summary>
    public static bool LevelStarted { get; set; }

    /// <summary>A level runs or is on its way: its guests would wait behind whatever opened unasked.</summary>
    public static bool IsLevelOn => LevelStarted || LoadingController.Instance.IsAlive()
        || BroiloUtilities.IsInGameplay && PreviousGameplayState == PREVIOUS_GAMEPLAY_STATE._COUNT;

    /// <summary>A finished level played again.</summary>
    public static bool IsReplayedLevel { get; set; }
    public static bool IsEndless { get; set; }

    /// <summary>Levels outside the restaurant's own row: nothing waits for a later level, and nothing is taught.</summary>
    public static bool HasWholeKitchen => APILevelSupport.IsLevelReplay() || EventSP.SpecialEventManager.IsPlaySpecialEvent();

    /// <summary>Whether quick serves pay extra in this level.</summary>
    public static bool IsComboMode { get; set; }

    public static int CurrentRestaurant { get; set; } = 1;
    public static int LastPlayRestaurant { get; set; } = 1;

    /// <summary>Counted from 1; in the endless mode the step reached.</summary>
    public static int CurrentLevel { get; set; } = 1;

    /// <summary>The number that the player reads.</summary>
    public static int CurrentLevelDisplayText { get; set; } = 1;
    public static int CurrentReplayLevelDisplayText { get; set; } = 1;

    /// <summary>The tier of the level; below 1 in the endless mode.</summary>
    public static int CurrentClass { get; set; } = 1;

    /// <summary>USELESS: stopped, TRUE: paused, FALSE: running.</summary>
    public static BOOL_EXTRA IsPausedOrStoppedAllMotions { get; set; }

    /// <summary>USELESS until a level was left.</summary>
    public static BOOL_EXTRA LastPlayModeIsEndless { get; set; }
    public static PREVIOUS_GAMEPLAY_STATE PreviousGameplayState { get; set; } = PREVIOUS_GAMEPLAY_STATE._COUNT;

    /// <summary>The booster that the tutorial explains: it costs nothing.</summary>
    public static BOOST_TYPE BeingTutorialBoost { get; set; } = BOOST_TYPE.BOOST_TYPE_COUNT;

    // Counters. They keep their values after the level, for its end screen and all that is counted over many levels.

    public static int ToppingsServedNumber { get; set; }
    public static int ServedCusNumber { get; set; }

    /// <summary>Dishes.</summary>
    public static int ServedFoodNumber { get; set; }
    public static int LikeNumber { get; set; }
    public static int Coin { get; set; }
    public static int CoinByTips { get; set; }
    public static int CoinByFood { get; set; }
    public static int CoinByCombo { get; set; }
    public static int CoinByWinStreak { get; private set; }

    /// <summary>Serves that a combo paid for.</summary>
    public static int ComboNumber { get; set; }

    /// <summary>Combos that reached their last serve.</summary>
    public static int ComboMaxNumber { get; set; }
    public static int TipNumber { get; set; }
    public static int BurntCount { get; set; }

    /// <summary>Customers who left unserved where the rules allow it.</summary>
    public static int CusLeavedCount { get; set; }

    /// <summary>All customers who left unserved.</summary>
    public static int CusLeavedCount2 { get; set; }
    public static int TrashedCount { get; set; }

    /// <summary>Orders completed with at least half of the customer's patience left.</summary>
    public static int OrderCompleted50PercentBarCount { get; set; }
    public static int Combo5Count { get; set; }

    static void ResetCounters() =>
        ToppingsServedNumber = Combo5Count = ServedCusNumber = ServedFoodNumber = LikeNumber = Coin = CoinByTips = CoinByFood = CoinByCombo = CoinByWinStreak
            = ComboNumber = ComboMaxNumber = TipNumber = BurntCount = CusLeavedCount = CusLeavedCount2 = TrashedCount = OrderCompleted50PercentBarCount = 0;

    static void ForgetLevel()
    {
        ResetCounters();
        LevelStarted = IsReplayedLevel = IsEndless = IsComboMode = false;
        verdict = Verdict.None;
        IsPausedOrStoppedAllMotions = LastPlayModeIsEndless = BOOL_EXTRA.USELESS;
        PreviousGameplayState = PREVIOUS_GAMEPLAY_STATE._COUNT;
        BeingTutorialBoost = BOOST_TYPE.BOOST_TYPE_COUNT;
        CurrentRestaurant = LastPlayRestaurant = CurrentLevel = CurrentLevelDisplayText = CurrentReplayLevelDisplayText = CurrentClass = 1;
    }
}
