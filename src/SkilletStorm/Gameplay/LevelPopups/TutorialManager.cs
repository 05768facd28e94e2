namespace Gameplay;

/// <summary>Leads new players through a level.</summary>
public static partial class TutorialManager
{
    /// <summary>Set by a step: cooked food waits.</summary>
    public static bool FoodNotBurnt { get; set; }

    /// <summary>Set by a step: what starts now stands still until the step lets it go.</summary>
    public static bool PauseClock { get; set; }
    public static bool PauseCombo { get; set; }
    public static bool PauseHappyHour { get; set; }

    public static bool HasTutorial() => false;

    /// <summary>Whether the present step puts this part into the kitchen itself.</summary>
    public static bool CurrentStepHasAlreadyItem(string itemName, int index) => false;

    // What happens in the level

    public static void OnSetupLevel() { }
    public static void OnStartGameplay() { }
    public static void OnQuitGameplay() { }
    public static void OnChangedStateCooked() { }
    public static void OnAfterServe(string serveName) { }
    public static void OnLostHeart() { }

    /// <summary>True when the tutorial deals with it.</summary>
    public static bool OnBurnt(HierachyItemPart part) => false;
    public static bool OnComboUnlocked() => false;

    public static void OnInit(bool onSyncServer) { }
    public static void Dispose() { }
    public static void Hide(Action? onComplete, bool hideEffect) => onComplete?.Invoke();
    public static void ResetLastTutorialEvent() { }
    public static void ResetThunderVariables() { }
}
