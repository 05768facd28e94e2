/*
 * Holds the references and tuning values that the HUD code reads through its configs field. The
 * effect parents supply the pools with their children, the booster nodes are read in groups, one
 * for each button, and the sprites are swapped in as the state of play changes. Because the
 * template fills a field by its name, renaming a field here means renaming its node as well.
 */
using Hearthkit;

namespace Gameplay;

/// <summary>Where the coins of a restaurant drop.</summary>
[Serializable]
public sealed class BubbleCoinDownEffectConfig
{
    /// <summary>
    /// Compared with GameplayManager.CurrentRestaurant; the first entry that fits is taken, and the
    /// default config serves a restaurant without one.
    /// </summary>
    public int rest;
    public float offsetX, worldY;
}

/// <summary>The parts, pictures and measures of the HUD. Its template fills them: a field takes the node of its name.</summary>
[Serializable]
public sealed partial class UIConfigs
{
    public Image blankBlackBgImage = null!;
    /// <summary>
    /// The order of its children matters, as InitEffects reaches some particles by index. Flying
    /// booster icons are copied onto it.
    /// </summary>
    public Canvas uiCanvas = null!;
    public Node bgRootGo = null!;
    public PointerDownHandler pauseButton = null!;
    public PointerHoverHandler menuButton = null!;

    // The restaurant closes
    public Node closeDropDown = null!;
    public Node closedGo = null!;
    public Label txtClosed = null!;

    // The goal
    public Label processBarText = null!;
    public Color processBarTextOutlineColor_NotReached = Color.White;
    public Color processBarTextOutlineColor_Reached = Color.White;
    public Node processBarFillRect = null!;
    public Image processBarFillGoalVFX = null!;
    public Image processBarGlowImage = null!;
    /// <summary>
    /// The particles below its node are gathered into the top bar's pool.
    /// </summary>
    public Image processBarIcon = null!;
    public Node processBarMostRightPointTran = null!;
    public Node processBarMostLeftTextPointTran = null!;

    // What is left: time or customers, and the rules
    public Label countdownText = null!;
    public Image countdownIcon = null!;
    public Node endlessIcon = null!;
    public List<Image> gameplayIcons = []; // no customer leaves, nothing burnt, nothing thrown away

    // Serves in a row
    public Image comboBarFillImage = null!;
    public Image comboCircleFillImage = null!;
    public Label txtCombo = null!;
    public Node comboNone = null!; // stands in its place
    public Canvas comboBubbleEffectCanvas = null!;
    public ItemComboEffect itemComboEffect = null!;
    public Node boostComboGo = null!;
    /// <summary>
    /// A template only: each flight makes a copy, which ends at boostComboGo and is destroyed
    /// there.
    /// </summary>
    public Node boostComboFlyIn = null!;
    public Node boostHappyHand = null!;
    public Node boostHappyHandFlyIn = null!;

    // Boosters to press
    public PointerDownHandler boostHappyHourButton = null!;
    public PointerDownHandler boostLollipopButton = null!;
    public PointerDownHandler boostGroceriesButton = null!;
    public Node boostHappyHourGo = null!;
    public Node boostLollipopGo = null!;
    /// <summary>
    /// Must carry a Row, whose spacing changes with the shape of the screen.
    /// </summary>
    public Node boosters = null!;
    public Node boostGroceriesGo = null!;
    public Node boostValueGo_HappyHour = null!;
    public Node boostPlusGo_HappyHour = null!;
    public Node boostValueGo_Lollipop = null!;
    public Node boostPlusGo_Lollipop = null!;
    public Node boostValueGo_Groceries = null!;
    public Node boostPlusGo_Groceries = null!;
    public Label boostHappyHourNumberText = null!;
    public Label boostLollipopNumberText = null!;
    public Label boostGroceriesNumberText = null!;
    /// <summary>
    /// Its Active state doubles as the sign that Happy Hour runs: UpdateBoostValue reads it to
    /// decide whether number and plus may show.
    /// </summary>
    public Node boostHappyHourActiveRoot = null!;
    public Image boostHappyHourActiveProcess = null!;
    public Node boostHappyHourCheck = null!;
    public Label boostHappyHourCountdownText = null!;

    // Their children are the first of each kind of effect
    public Node bubbleCoinUpEffectFather = null!;
    /// <summary>
    /// Each child must carry a Skeleton. PlaceCoinDownEffects may move this node under another
    /// parent, so do not rely on its path in the HUD.
    /// </summary>
    public Node bubbleCoinEffectFather = null!;
    /// <summary>
    /// Each child needs an Image, because its sprite is set to a lollipop or groceries at the start
    /// of a flight.
    /// </summary>
    public Node boostEffectFather = null!;
    public Node bubbleEffectFather = null!;
    /// <summary>
    /// Only the first child is used, and it must carry a Skeleton.
    /// </summary>
    public Node flashFryEffectFather = null!;
    public BubbleCoinDownEffectConfig bubbleCoinDownEffectConfigsDefault = new();
    public List<BubbleCoinDownEffectConfig> bubbleCoinDownEffectConfigs = [];

    public Sprite noTrashSprite = null!;
    public Sprite noTrashSpriteBlue = null!;
    public Sprite noBurntSprite = null!;
    public Sprite noBurntSpriteBlue = null!;
    public Sprite noCusLeavesSprite = null!;
    public Sprite noCusLeavesSpriteBlue = null!;
    public Sprite rushHourSprite = null!;
    public Sprite timeSprite = null!;
    public Sprite customerSprite = null!;
    public Sprite customerGoalIconSprite = null!;
    public Sprite lollipopSprite = null!;
    public Sprite groceriesSprite = null!;
    public Sprite servedFoodSprite = null!;
    public Sprite likeSprite = null!;
    public Sprite spriteComboFillNormal = null!;
    public Sprite spriteComboFillBoost = null!;
    public Sprite spriteComboFillProcess = null!;
    public Sprite spriteComboFillProcessBoost = null!;
    public Sprite foodTimerSprite_Cooking = null!;
    public Sprite foodTimerSprite_Cooked = null!;

    /// <summary>
    /// With these defaults a ratio of 2.2 puts the boosters at X -150, while 2.0 leaves them where
    /// the template has them. High screens are dealt with before this limit is looked at.
    /// </summary>
    public float notchScreenRatio = 2.1f;
    public float notchBoostsPos = -150;
    public float bubbleTextCoinUpEffect_FinalCoinScaleMulti = 1.5f;
    public float bubbleTextCoinUpEffect_FinalCoinScaleTime = 0.3f;
    public string bubbleCoinEffectAnimName = "coin";
    /// <summary>
    /// Seconds of level time: the flight stands still while the level is paused.
    /// </summary>
    public float boostEffect_LollipopEffectFlyTime = 2.5f;

    public ColorAsString boostPressedGrowGlowColor = new() { code = "FFE27A" };
    public ColorAsString coinTopbarGrowGlowColorRushHour = new() { code = "FF8A63" };
    public List<ColorAsString> coinTopbarGrowGlowColorRests = [new() { code = "FFCF33" }];
}
