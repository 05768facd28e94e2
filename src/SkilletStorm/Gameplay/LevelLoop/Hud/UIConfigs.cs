using Hearthkit;

namespace Gameplay;

/// <summary>Where the coins of a restaurant drop.</summary>
[Serializable]
public sealed class BubbleCoinDownEffectConfig
{
    public int rest;
    public float offsetX, worldY;
}

/// <summary>The parts, pictures and measures of the HUD. Its template fills them: a field takes the node of its name.</summary>
[Serializable]
public sealed partial class UIConfigs
{
    public Image? blankBlackBgImage;
    public Canvas? uiCanvas;
    public Node? bgRootGo;
    public PointerDownHandler? pauseButton;
    public PointerHoverHandler? menuButton;

    // The restaurant closes
    public Node? closeDropDown;
    public Node? closedGo;
    public Label? txtClosed;

    // The goal
    public Label? processBarText;
    public Color processBarTextOutlineColor_NotReached = Color.White;
    public Color processBarTextOutlineColor_Reached = Color.White;
    public Node? processBarFillRect;
    public Image? processBarFillGoalVFX;
    public Image? processBarGlowImage;
    public Image? processBarIcon;
    public Node? processBarMostRightPointTran;
    public Node? processBarMostLeftTextPointTran;

    // What is left: time or customers, and the rules
    public Label? countdownText;
    public Image? countdownIcon;
    public Node? endlessIcon;
    public List<Image> gameplayIcons = []; // no customer leaves, nothing burnt, nothing thrown away

    // Serves in a row
    public Image? comboBarFillImage;
    public Image? comboCircleFillImage;
    public Label? txtCombo;
    public Node? comboNone; // stands in its place
    public Canvas? comboBubbleEffectCanvas;
    public ItemComboEffect? itemComboEffect;
    public Node? boostComboGo;
    public Node? boostComboFlyIn;
    public Node? boostHappyHand;
    public Node? boostHappyHandFlyIn;

    // Boosters to press
    public PointerDownHandler? boostHappyHourButton;
    public PointerDownHandler? boostLollipopButton;
    public PointerDownHandler? boostGroceriesButton;
    public Node? boostHappyHourGo;
    public Node? boostLollipopGo;
    public Node? boosters;
    public Node? boostGroceriesGo;
    public Node? boostValueGo_HappyHour;
    public Node? boostPlusGo_HappyHour;
    public Node? boostValueGo_Lollipop;
    public Node? boostPlusGo_Lollipop;
    public Node? boostValueGo_Groceries;
    public Node? boostPlusGo_Groceries;
    public Label? boostHappyHourNumberText;
    public Label? boostLollipopNumberText;
    public Label? boostGroceriesNumberText;
    public Node? boostHappyHourActiveRoot;
    public Image? boostHappyHourActiveProcess;
    public Node? boostHappyHourCheck;
    public Label? boostHappyHourCountdownText;

    // Their children are the first of each kind of effect
    public Node? bubbleCoinUpEffectFather;
    public Node? bubbleCoinEffectFather;
    public Node? boostEffectFather;
    public Node? bubbleEffectFather;
    public Node? flashFryEffectFather;
    public BubbleCoinDownEffectConfig bubbleCoinDownEffectConfigsDefault = new();
    public List<BubbleCoinDownEffectConfig> bubbleCoinDownEffectConfigs = [];

    public Sprite? noTrashSprite;
    public Sprite? noTrashSpriteBlue;
    public Sprite? noBurntSprite;
    public Sprite? noBurntSpriteBlue;
    public Sprite? noCusLeavesSprite;
    public Sprite? noCusLeavesSpriteBlue;
    public Sprite? rushHourSprite;
    public Sprite? timeSprite;
    public Sprite? customerSprite;
    public Sprite? customerGoalIconSprite;
    public Sprite? lollipopSprite;
    public Sprite? groceriesSprite;
    public Sprite? servedFoodSprite;
    public Sprite? likeSprite;
    public Sprite? spriteComboFillNormal;
    public Sprite? spriteComboFillBoost;
    public Sprite? spriteComboFillProcess;
    public Sprite? spriteComboFillProcessBoost;
    public Sprite? foodTimerSprite_Cooking;
    public Sprite? foodTimerSprite_Cooked;

    public float bubbleTextCoinUpEffect_FinalCoinScaleMulti = 1.5f;
    public float bubbleTextCoinUpEffect_FinalCoinScaleTime = 0.3f;
    public string bubbleCoinEffectAnimName = "coin";
    public float boostEffect_LollipopEffectFlyTime = 2.5f;

    public ColorAsString boostPressedGrowGlowColor = new() { code = "FFE27A" };
    public ColorAsString coinTopbarGrowGlowColorRushHour = new() { code = "FF8A63" };
    public List<ColorAsString> coinTopbarGrowGlowColorRests = [new() { code = "FFCF33" }];
}
