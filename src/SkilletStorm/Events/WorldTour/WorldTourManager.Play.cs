namespace SkilletStorm;

// The tour's levels. It has no map yet, so none is played.
public static partial class WorldTourManager
{
    /// <summary>A level of the tour is being played.</summary>
    public static bool isPlaying;

    static WorldTourManager() => StageHost.Stopped += () => (isPlaying, currentRest, currentTier, worldTourLvl) = (false, 1, 1, 1);

    public static bool IsUnLock() => false;

    /// <summary>The tour and its rewards are known.</summary>
    public static bool HasAllData() => false;

    public static bool CanShowHelp() => false;

    public static bool CanWatchAdsHeart() => false;

    /// <summary>The tour has hearts of its own.</summary>
    public static bool IsUseNewLiveSystem() => GameConfigManager.Instance.tableGlobal.world_tour_new_live_system == 1;

    public static void ResetVariables() => isPlaying = false;

    public static void FetchEvent(Action? onLoaded = null) => onLoaded?.Invoke();

    public static void FetchNewEvent()
    {
    }

    public static void OnGameWin()
    {
    }

    public static void TrackingLevelStart() =>
        GameAnalyticManager.TrackEventWithBB("WorldTour_GamePlayStart", new() { [worldtour_lvl] = GetLevelTrackingFormat() });

    /// <summary>Reminds of the tour's end.</summary>
    public static void CheckPushNoti()
    {
    }

    /// <summary>Says from which level on the tour is open, then goes on.</summary>
    public static void ShowPopupPlayToUnLock(Action? chooseOkCallBack) => chooseOkCallBack?.Invoke();
}
