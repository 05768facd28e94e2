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

    /// <summary>Set by a step: who comes, when, where and with which order.</summary>
    public static bool StartWithOneCustomer { get; set; }
    public static uint StartWithOneCustomerNumber { get; set; }
    public static bool NotCallNewCustomer { get; set; }
    public static bool FastCustomersGoTime { get; set; }
    public static int ForcePosCusIndex { get; set; } = -1;
    public static List<List<string>>? OverrideOrders { get; set; }
    public static bool MustStartWithThisOverrideOrders { get; set; }

    /// <summary>Set by a step: orders begin with an impatient customer, or with patience that stands still.</summary>
    public static bool AngryFoodBar { get; set; }
    public static bool PauseFoodBubbleAfterActive { get; set; }

    public static bool HasTutorial() => false;
    public static bool IsBubbleActive() => false;

    /// <summary>Whether the present step puts this part into the kitchen itself.</summary>
    public static bool CurrentStepHasAlreadyItem(string itemName, int index) => false;

    // What happens in the level

    public static void OnSetupLevel() { }
    public static void OnStartGameplay() { }
    public static void OnQuitGameplay() { }
    public static void OnChangedStateCooked() { }
    public static void OnAfterServe(string serveName) { }
    public static void OnLostHeart() { }
    public static void OnShowedFoodBubble(Vector3 barWorldPos, int cusPosIndex) { }
    public static void OnCloseMenu() { }

    /// <summary>True when the tutorial deals with it.</summary>
    public static bool OnBurnt(HierachyItemPart part) => false;
    public static bool OnComboUnlocked() => false;

    public static void OnInit(bool onSyncServer) { }
    public static void Dispose() { }
    public static void Hide(Action? onComplete, bool hideEffect) => onComplete?.Invoke();
    public static void ResetLastTutorialEvent() { }
    public static void ResetThunderVariables() { }
}
