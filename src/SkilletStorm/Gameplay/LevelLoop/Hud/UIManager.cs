namespace Gameplay;

/// <summary>What the player sees around the kitchen.</summary>
public sealed partial class UIManager : SingletonPersistent<UIManager>
{
    public UIConfigs? configs;

    /// <summary>Whether the level takes taps.</summary>
    public bool IsActiveInteractions { get; set; }

    /// <summary>How much of the time for the next serve of a combo is left, 0 to 1.</summary>
    public float ComboFill { get; set; }
    public bool ActiveBoostHappyHourCountdownText { get; set; }
    public string BoostHappyHourCountdownText { get; set; } = "";

    /// <summary>Builds the HUD, once.</summary>
    public void Init(Node template) { }
    public void OnFirstLoadedOrSwitchedRestaurant() { }
    public void OnSetupLevel() { }
    public void OnStartGameplay() { }
    public void OnQuitGameplay() { }
    public void Reset() { }

    // The goal, the customers and the end

    public void SetProcessBarText(int value) { }
    public void UpdateEndlessNextGoal() { }
    public void SetCountdownText(int value, bool playAnim) { }
    public void ActiveCloseDropDown(bool active) { }
    public void ActiveCloseBanner(bool active, string textMulti) { }
    public void SetCanShowCloseBubble(bool can) { }
    public void SetGameplayIconFail(PREVIOUS_GAMEPLAY_STATE state) { }

    // Combo and boosters

    /// <summary>-1: no combo.</summary>
    public void SetComboIndex(int index) { }
    public void UpdateBoostCombo(bool active, bool playAnim) { }
    public void UpdateHappyHand(bool active, bool playAnim) { }
    public void HideBoostCombo() { }
    public void HideHappyHand() { }
    public void SetAnchorBoost() { }

    // Effects

    public void PlayEffectComboOnBubble(int index, Vector3 worldPos) { }
    public void ShowBubbleCoinUpEffect(bool delayTimeFoodFlyFromTableToBubble, Vector3 bubbleWorldPosition, bool playSound) { }
    public void ShowFlashFryEffect(Vector3 worldPos) { }
    public void ShowUnlockEffect(Vector3 worldPos) { }
    public void ShakeWholeTopbarEffect() { }
    public void CleanUpEffects() { }
}
