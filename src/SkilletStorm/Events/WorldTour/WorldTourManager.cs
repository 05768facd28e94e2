using Gameplay;

namespace SkilletStorm;

/// <summary>
/// The world tour: for some days the restaurants are stops of a journey. Three levels of each are won three times, each time with a harder
/// goal. Every win brings a star, and stars open stops and bring gifts.
/// </summary>
public static partial class WorldTourManager
{
    /// <summary>The name of the tour's level in events.</summary>
    public const string worldtour_lvl = "worldtour_lvl";

    /// <summary>The level chosen last: its restaurant, its number there and in the tour, and the tier to be won.</summary>
    public static int currentRest = 1, currentLvl = 1, currentTier = 1, worldTourLvl = 1;

    /// <summary>The stop that the tour opens at; -1 before the first level.</summary>
    public static int lastRestPlayed = -1;

    public static WorldTourData? worldTourData;
    public static List<WorldTourRewardData>? listWorldTourRewardData;
    public static WorldTourFileData? worldTourFileData;

    /// <summary>The goal of the chosen level, as the tour wants it.</summary>
    public static GameplayDataRow? currentGamePlayDataRow;

    static WorldTourManager() => StageHost.Stopped += () =>
    {
        (currentRest, currentLvl, currentTier, worldTourLvl, lastRestPlayed) = (1, 1, 1, 1, -1);
        (worldTourData, listWorldTourRewardData, worldTourFileData, currentGamePlayDataRow) = (null, null, null, null);
        playAnimCollectStar = isPlaying = isFetching = false;
    };

    public static WorldTourEventData? event_data => worldTourData?.event_data;

    static DataWorldTour Restaurants => DataManager.GetDataModel().dataWorldTour;
    static DataWorldTourProgress Progress => DataManager.GetDataModel().dataWorldTourProgress;
    static TableGlobal Table => GameConfigManager.Instance.tableGlobal;

    public static bool IsUnLock() => GameUtils.IsFeatureUnlocked(Table.unlockWorldTour);

    /// <summary>The tour and its gifts are known.</summary>
    public static bool HasAllData() => worldTourData != null && listWorldTourRewardData != null;

    /// <summary>The tour has hearts of its own.</summary>
    public static bool IsUseNewLiveSystem() => Table.world_tour_new_live_system == 1;

    /// <summary>Seconds until the end, below 0 after it. -1 without a tour.</summary>
    public static int GetTimeRemain() => string.IsNullOrEmpty(event_data?.time_to) ? -1 : (int)TimeUtils.SecondsUntil(event_data.time_to);

    public static bool IsFinished() => GetTimeRemain() < 1;

    public static string GetLevelTrackingFormat() => GameAnalyticManager.GetLevelFormat(currentRest, currentTier, worldTourLvl);

    /// <summary>Reminds of the tour's end.</summary>
    public static void CheckPushNoti()
    {
        var left = GetTimeRemain();
        if (!IsUnLock() || left < 1 || Progress.TotalStars < 1) return;
        DeviceNotification.RemindOfEnd(left, Table.eventWorldTourPushNoti, I18nExtension.GetTextI18n("event_world_tour_push_noti"),
            LocalNotificationEnum.Event_World_Tour);
    }
}
