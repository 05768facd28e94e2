namespace Gameplay;

/// <summary>Leads new players through a level.</summary>
public static partial class TutorialManager
{
    /// <summary>Set by a step: cooked food waits.</summary>
    public static bool FoodNotBurnt { get; set; }

    public static bool HasTutorial() => false;

    /// <summary>Whether the present step puts this part into the kitchen itself.</summary>
    public static bool CurrentStepHasAlreadyItem(string itemName, int index) => false;

    public static void OnChangedStateCooked() { }
    public static void OnAfterServe(string serveName) { }
}
