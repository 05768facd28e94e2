namespace SkilletStorm;

/// <summary>The world tour.</summary>
public static partial class WorldTourManager
{
    /// <summary>The name of the tour's level in events.</summary>
    public const string worldtour_lvl = "worldtour_lvl";

    /// <summary>The tour's level being played.</summary>
    public static int currentRest = 1, currentTier = 1, worldTourLvl = 1;

    public static string GetLevelTrackingFormat() => GameAnalyticManager.GetLevelFormat(currentRest, currentTier, worldTourLvl);
}
