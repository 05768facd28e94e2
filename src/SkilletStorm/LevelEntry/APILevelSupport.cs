namespace SkilletStorm;

/// <summary>Which level the player has chosen, and what is known about levels before they are played.</summary>
public static partial class APILevelSupport
{
    /// <summary>The toppings of each restaurant; nothing without that table.</summary>
    public static List<ModelIngredient>? ListIngredient;

    /// <summary>The number of the replay being played, -1 outside a replay.</summary>
    public static int levelReplay = -1;

    public static bool IsLevelReplay() => levelReplay != -1;

    /// <summary>Counts the levels without a booster anew: the player has taken one.</summary>
    public static void ResetCountUseBoost() => DataUtils.SetInt("cnub", 0);
}
