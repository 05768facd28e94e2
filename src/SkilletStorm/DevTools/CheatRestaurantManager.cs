namespace SkilletStorm;

/// <summary>The testers' panel on the map, and what it asks of other screens.</summary>
public static partial class CheatRestaurantManager
{
    /// <summary>The restaurant that a tester chose.</summary>
    public static int idResChoose = 1;

    /// <summary>It is to be downloaded when the list of restaurants opens.</summary>
    public static bool hasDownloadRes;

    /// <summary>A level was started from the panel.</summary>
    public static bool isPlayCheat;

    /// <summary>The restaurant whose progress was wiped, 0 for none.</summary>
    public static int idResReSet;

    static CheatRestaurantManager() => StageHost.Stopped += () => (idResChoose, hasDownloadRes, isPlayCheat, idResReSet) = (1, false, false, 0);

    /// <summary>Testers can switch interstitial ads off.</summary>
    public static bool HasShowAdInter() => true;
}
