/*
 * Describes the tutorial JSON that LoadData reads into TutorialData. LoadDataAndSetupStep picks
 * one TutorialStepsForLevel out of it, and Apply turns a TutorialStep into changes of the level. A
 * step names its bubble by id, which ShowBubbleID looks up in the bubbles of the same file, and a
 * bubble lists the places it points at.
 */
using Hearthkit;

namespace Gameplay;

/// <summary>The tutorials of a restaurant's levels, or those that an event starts in any level.</summary>
[Serializable]
public sealed class TutorialData : GameplayFileBase
{
    /// <summary>
    /// The lookup takes the first match, so a second entry for the same level and stage is not
    /// reached.
    /// </summary>
    public TutorialStepsForLevel[] steps = [];
    public TutorialBubble[] bubbles = [];
}

[Serializable]
public sealed class TutorialStepsForLevel
{
    public int level; // or the id of a general tutorial
    /// <summary>
    /// Compared with CurrentClass for a level's own lesson. A general lesson is found by its level
    /// field alone.
    /// </summary>
    public int stage;
    public bool breakMakesFinish; // leaving the level ends it for good
    public bool setFinishOnShow;
    /// <summary>
    /// One key stored as 1 is enough to skip the lesson.
    /// </summary>
    public string[]? ignored_keys;
    public LevelConfigure[]? ignored_levels;
    public TutorialStep[] steps = [];
}

/// <summary>What happens when the event that the step waits for comes.</summary>
[Serializable]
public sealed class TutorialStep
{
    public TutorialEvent trigger;
    public int foodBubbleShowCount;
    public bool startWithOneCustomer;
    /// <summary>
    /// Read only with startWithOneCustomer; otherwise the number of an earlier step stays.
    /// </summary>
    public uint startWithOneCustomerNumber;
    public bool callOutCustomers;
    /// <summary>
    /// In seconds, for the delay type NONE. Zero or less, as with the default -1, calls the
    /// customers at once.
    /// </summary>
    public float callOutCustomersDelay = -1;
    public DELAY_TYPE callOutCustomersDelayType;
    public bool notCallNewCustomer;
    public bool disableInteractions;
    public bool foodNotBurnt;
    public bool finishTutorial;
    public bool checkFinish;
    public bool completeAnimationItemPart;
    public BOOL_EXTRA pauseFoodBubbleAfterActive;
    public BOOL_EXTRA pauseClock;
    public BOOL_EXTRA pauseHappyHour;
    public BOOL_EXTRA pauseCombo;
    public BOOL_EXTRA fastCustomersGoTime;
    public BOOL_EXTRA pauseGame;
    public BOOL_EXTRA angryFoodBar;
    public BOOL_EXTRA openMenu;
    public BOOL_EXTRA openPause;
    public BOOL_EXTRA goOffAllServedCustomer;
    public string showBubbleID = ""; // empty: hides the bubble
    public string playUnlockEffectItem = "";
    public string resetSpineTimeItemName = "";
    public string onAfterServeName = "";
    public MODE_GAMEPLAY openWarningPopup;
    public bool forceCusPosIndex;
    public uint forceCusPosIndexValue;
    public bool fireCatchUp;
    /// <summary>
    /// Zero still starts the CatchUp delay, a negative number starts none.
    /// </summary>
    public float catchUpTime;
    public bool mustStartWithThisOrders;
    /// <summary>
    /// Null or empty removes the orders that an earlier step has set.
    /// </summary>
    public OrderItems[]? overrideOrders;
    public AlreadyItem[]? alreadyItems;
    public SpecificSpineTimeConfig[]? specificSpineTimeConfigs;

    /// <summary>Parts that stand in the kitchen when the step runs.</summary>
    [Serializable]
    public sealed class AlreadyItem
    {
        public string itemName = "";
        public PlaySpine[]? parts;
        /// <summary>
        /// If there are any, they are used and the plain parts above are not looked at.
        /// </summary>
        public PlaySpineWithConditions[]? partsWithConditions;
        /// <summary>
        /// Matched to the parts by index; parts beyond its end get -1.
        /// </summary>
        public float[]? startSpinePercentByParts;
    }

    [Serializable]
    public sealed class PlaySpineWithConditions { public CreateSpineWithOtherItemUpgrade[]? cases; }

    [Serializable]
    public sealed class CreateSpineWithOtherItemUpgrade
    {
        public string animName = "";
        public string[]? upgradeItemName;
        /// <summary>
        /// Paired with upgradeItemName by index. A name without a partner here is compared with -1.
        /// </summary>
        public int[]? upgradeIndex;
    }
}

public enum DELAY_TYPE
{
    /// <summary>The step's own.</summary>
    NONE = 0,
    TIME_INIT = 1,
    DELAY_FIRST_CUST = 2,
}

[Serializable]
public sealed class TutorialBubble
{
    public string id = "";
    public string localTextCode = "";
    public bool notShowBubble;
    public bool notShowBlackBacground;
    public bool showMCOnRightSide;
    public MC_EMOTION mcEmotion;
    /// <summary>
    /// Wins over the hand and enableTapToBubble: a single tap on a focus then answers as the OK
    /// button does.
    /// </summary>
    public bool showBtnOk;
    public string btnOkText = "";
    public bool enableTapToBubble;
    public TutorialFocusModel[]? focuses;
    public Vector3Custom bubbleLocalPosition = new();
}

/// <summary>A hole in the dark cover.</summary>
[Serializable]
public sealed class TutorialFocusModel
{
    public TutorialFocusPositionType positionType;
    public string itemName = "";
    /// <summary>
    /// For FoodBubbleWithCusPosIndex this picks the customer's position instead of a part.
    /// </summary>
    public int partIndex;
    public Vector2Custom offset = new();
    public Vector2Custom size = new();
    public UIFocusType type;
    public UIFocusHandAnim handIndex;
    public UIFocusHandDirection handDirection;
    public bool isShowImage;
    /// <summary>
    /// Drops what the tap does to the item itself; the lesson still hears the tap.
    /// </summary>
    public bool disableCallback;
}

public enum TutorialFocusPositionType
{
    /// <summary>
    /// ItemPart takes the part that came with the event. If there is none, it falls back to
    /// itemName and partIndex, like Item.
    /// </summary>
    Item = 0, FoodBubble = 1, ComboBar = 2, GameplayIcon = 3, LollipopBoost = 4, HappyHourBoost = 5, AdsButton = 6, GroceriesBoost = 7, ItemPart = 8,
    CountdownPart = 9, MenuButton = 10, TopBarIcon = 11, PauseButton = 12, WarningPopupButton = 13, FoodBubbleWithCusPosIndex = 14, Tip = 15,
    BurntCondition = 16, NoTrashCondition = 17, NoCusLeaveCondition = 18, GoalTopBar = 19, BurntFood = 20,
}
