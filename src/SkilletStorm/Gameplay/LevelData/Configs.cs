using Hearthkit;

namespace Gameplay;

/// <summary>What is the same in all restaurants.</summary>
[Serializable]
public sealed partial class Configs : GameplayFileBase
{
    // The screen
    public SpecificScreenScaleData[]? _DefaultSpecificScreenScaleData;
    public OverrideSpecificScreenScaleData[]? _OverrideSpecificScreenScaleDatas;

    // Orders
    public float _BoostRushHourFillFullBarTime;
    public float _BubbleEffect_TimeDelayBeforeClose;
    public int _ServeItemPreCloneNumber;
    public float _ServeItemMovingTime;
    public float _DefaultBubbleWorldPositionY;
    public IntFloat[]? _OrderFoodPanelWorldPositionY; // by restaurant
    public int _OrderFoodPanelOffset_X;
    public StringFloat[]? _OverrideOrderFoodPanelOffset_X; // by customer
    public StringFloat[]? _OverrideOrderFoodPanelOffset_X_OLD; // in restaurants with the old seats
    public ColorAsString? _OrderPanelTimeBar_IdleColor;
    public ColorAsString? _OrderPanelTimeBar_RushHourBoostColor;
    public FloatColor32AsString? _OrderPanelTimeBar_Sad; // from this filling of the bar on, and its colour
    public FloatColor32AsString? _OrderPanelTimeBar_Angry;
    public float orderBubbleTimeOverDelay = 0.5f;

    // Customers
    public float _DefaultCustomerMoveTime;
    public IntFloat[]? _CustomerMoveTime; // by restaurant
    public CustomerAnimationState? _DefaultCustomerAnimationState;
    public OverrideCustomerAnimationState[]? _OverrideCustomerAnimationState;
    public string[]? males;
    public CustomerSounds? maleSounds;
    public string[]? females;
    public CustomerSounds? femaleSounds;

    // Cooking
    public FoodTimerColor[]? _FoodTimerType;
    public int _FlashFryCookingMultiValue = -1; // divides the time of cooking; below 1 the next one holds
    public float _FlashFryCookingTimeValue = 0.1f;
    public float foodBurntDelay = 0.5f;

    // Levels
    public ModeGameplayArray[] _ModeGameplayArrays = DefaultModes();
    public bool _FreeGemToContinueRest1Class1 = true;
    public int _OfferSecondsWhenOutOfTime = 30;
    public int _OfferCusWhenRushHour = 3;
    public int[] _TipBonuses = [3, 2, 1];
    public float _ComboTime = 3;
    public int _ServeTimesToCombo = 3;
    public int[]? _RewardCombos;
    public int _RushHourBoostTime = 10;
    public int _HeartsWhenQuitGameplay = 1;
    public int _CoinMultiWithServedCusInRushHour = 10;
    public int _MinOrderNumberEndless = 100;

    // Tutorials
    public PreventTut[]? preventTuts;
    public GeneralTutorialConfig[]? generalTutorialConfigs;

    /// <summary>A tutorial that players who replay a restaurant need not see.</summary>
    [Serializable]
    public sealed class PreventTut
    {
        public int rest;
        public int levelNeedToWin;
        public int levelToPrevent;
    }

    [Serializable]
    public sealed class GeneralTutorialConfig
    {
        public TutorialEvent trigger;
        public int id;
        public string[]? ignore_keys;
        public LevelConfigure[]? ignore_levels;
    }

    /// <summary>The goals of levels. The level tables count them from 1, so their order is for ever.</summary>
    public static ModeGameplayArray[] DefaultModes()
    {
        const MODE_GAMEPLAY time = MODE_GAMEPLAY.TIME, stay = MODE_GAMEPLAY.CUSTOMER_NO_LEAVES, burnt = MODE_GAMEPLAY.NO_BURNT,
            trash = MODE_GAMEPLAY.NO_TRASH, rush = MODE_GAMEPLAY.RUSH_HOUR, customers = MODE_GAMEPLAY.SERVED_CUSTOMERS;
        MODE_GAMEPLAY[][] modes =
        [
            .. First(MODE_GAMEPLAY.COIN), // 1 to 8
            [rush], [time, rush], [burnt, rush], [trash, rush], [time, burnt, rush], [time, trash, rush], // 9 to 14
            .. Second(MODE_GAMEPLAY.COIN), // 15 to 18
            [burnt, trash, rush], [time, burnt, trash, rush], // 19 and 20
            .. First(MODE_GAMEPLAY.SERVED_FOOD), .. Second(MODE_GAMEPLAY.SERVED_FOOD), // 21 to 32
            .. First(MODE_GAMEPLAY.LIKE), .. Second(MODE_GAMEPLAY.LIKE), // 33 to 44
            [time, MODE_GAMEPLAY.LIKE, burnt, trash], [MODE_GAMEPLAY.LIKE, burnt, trash], // 45 and 46
            .. Twice([MODE_GAMEPLAY.SERVED_FOOD, burnt, trash]), .. Twice([MODE_GAMEPLAY.COIN, burnt, trash]), // 47 to 50
            .. Twice([customers], [customers, stay], [customers, burnt], [customers, trash]), // 51 to 58
            .. Twice([customers, burnt, stay], [customers, trash, stay], [customers, burnt, trash], [customers, burnt, trash, stay]), // 59 to 66
        ];
        return Array.ConvertAll(modes, set => new ModeGameplayArray { modes = set });

        static MODE_GAMEPLAY[][] First(MODE_GAMEPLAY goal) =>
        [
            [goal], [time, goal], [goal, stay], [time, goal, burnt], [time, goal, trash], [time, goal, stay], [goal, trash], [goal, burnt],
        ];
        static MODE_GAMEPLAY[][] Second(MODE_GAMEPLAY goal) =>
            [[goal, stay, burnt], [goal, stay, trash], [time, goal, stay, trash], [time, goal, stay, burnt]];
        static MODE_GAMEPLAY[][] Twice(params MODE_GAMEPLAY[][] sets) => [.. sets, .. sets];
    }
}

/// <summary>The goals that hold together in a level.</summary>
[Serializable]
public sealed class ModeGameplayArray { public MODE_GAMEPLAY[] modes = []; }

/// <summary>The voices of a kind of customer.</summary>
[Serializable]
public sealed class CustomerSounds
{
    public TypeAudio[]? happies;
    public TypeAudio[]? angries;
}

/// <summary>How large the restaurant is drawn on screens below a ratio of sides.</summary>
[Serializable]
public sealed class SpecificScreenScaleData
{
    public float smallerThanRadio;
    public Vector3Custom localScale = new();
    public Vector3Custom localPosition = new();
}

[Serializable]
public sealed class OverrideSpecificScreenScaleData
{
    public int restaurant;
    public SpecificScreenScaleData[]? data;
}
