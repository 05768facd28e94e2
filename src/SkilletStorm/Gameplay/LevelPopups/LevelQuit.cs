using Gameplay;

namespace SkilletStorm;

/// <summary>What a level that is left means for the books and for rewards that wait for a run of wins.</summary>
static class LevelQuit
{
    const string Name = "GamePlayClickQuit";

    public static void TrackingQuitGame()
    {
        var (rest, row) = (GameplayManager.CurrentRestaurant, GameplayDataManager.Instance.GetCurrentGamePlayDataRow());
        Dictionary<string, object?> values = [];
        GameAnalyticManager.AddParamLevel(values);
        if (WorldTourManager.isPlaying) values[WorldTourManager.worldtour_lvl] = WorldTourManager.GetLevelTrackingFormat();
        else
        {
            values["is_key_lvl"] = APIItemMapSupport.CheckLevelHasKey(rest, GameplayManager.CurrentLevel, GameplayManager.CurrentClass) ? "1" : "0";
            values["total_key"] = APIItemMapSupport.GetKeyRequireToUnlockRest(rest);
            values["current_key"] = DataManager.GetInstance().GetRestaurantKeys(rest);
        }
        values["target_value"] = row?.winScore ?? 0;
        values["target_type"] = row?.isFinish ?? -1;
        values["level"] = GameAnalyticManager.GetPlayedLevelFormat();
        values["level_db"] = GameAnalyticManager.GetLevelDB();
        GameAnalyticManager.TrackEvent(Name, values);
        GameAnalyticManager.TrackWithLevelOrder(Name, values);
        ByteBrewController.TrackGamePlayEvent(GamePlayState.LevelQuit, values);
    }

    public static void CountAsLost()
    {
        if (!EventSP.SpecialEventManager.IsPlaySpecialEvent())
            GameUtils.GetDataRest(GameplayManager.CurrentRestaurant).AddToGameLoseData(GameUtils.GetLevelFormatForGoldenStar());
    }

    public static void ResetStreaks()
    {
        if (!DontGiveUpController.DontGiveUpData.IsLevelCounted) return; // winning it would not add to them either
        GoldenBoxManager.CheckSetKeyFirstTime();
        if (!APILevelSupport.IsLevelReplay()) WinningStreakManager.ResetStreak(); // nor does an encore to the wins in a row
        EventCL.EventManager.ResetCacheCollected();
    }
}
