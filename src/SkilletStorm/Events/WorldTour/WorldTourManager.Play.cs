namespace SkilletStorm;

// Which level comes next, and what a won one brings.
public static partial class WorldTourManager
{
    /// <summary>How often each level can be won.</summary>
    public const int Tiers = 3;

    /// <summary>A level of the tour is being played.</summary>
    public static bool isPlaying;

    /// <summary>A won star waits to be shown by the tour's map.</summary>
    public static bool playAnimCollectStar;

    /// <summary>For "Event/world_tour_level_format".</summary>
    internal static Dictionary<string, string> LevelName => new() { ["LEVEL"] = DataUtils.Key(worldTourLvl), ["TIER"] = DataUtils.Key(currentTier) };

    public static void SetPlayWorldTour()
    {
        isPlaying = true;
        EventSP.SpecialEventManager.ResetCacheSpecialEvent();
    }

    public static void ResetVariables() => isPlaying = false;

    public static bool IsPlayWorldTour() => isPlaying;

    public static int FindIndexRest(int rest_id) => worldTourData?.rest_data?.FindIndex(stop => stop.rest_id == rest_id) ?? -1;

    /// <summary>The first restaurant is open from the start. The others ask for all their keys, and for stars of the tour.</summary>
    public static bool IsOpen(WorldTourResData stop) => stop.rest_id == 1 || GameUtils.IsRestaurantUnLocked(stop.rest_id)
        && DataManager.GetInstance().GetRestaurantKeys(stop.rest_id) >= APIItemMapSupport.GetKeyRequireToUnlockRest(stop.rest_id)
        && Progress.TotalStars >= stop.require_star;

    /// <summary>The level that was won least often.</summary>
    /// <param name="returnTier">How often; -1 when there is nothing left to win.</param>
    public static void FindRecommendLevel2(int rest_id, out int returnLvl, out int returnTier)
    {
        returnLvl = Enumerable.Range(1, 3).MinBy(level => Restaurants.GetLevelStage(rest_id, level));
        returnTier = Restaurants.GetLevelStage(rest_id, returnLvl);
        if (returnTier >= Tiers) returnTier = -1;
    }

    /// <summary>Looks for the next level to play, from the end of the tour.</summary>
    /// <param name="max_rest_need_unlock">The last open stop, also when nothing can be played there.</param>
    public static bool GetNewestRestCanPlay(out int rest_id, out int lvl, out int tier, out int max_rest_need_unlock)
    {
        rest_id = lvl = tier = max_rest_need_unlock = -1;
        foreach (var stop in Enumerable.Reverse(worldTourData?.rest_data ?? []))
        {
            if (!GameUtils.IsRestaurantUnLocked(stop.rest_id) || !IsOpen(stop)) continue;
            if (max_rest_need_unlock == -1) max_rest_need_unlock = stop.rest_id;
            if (!APIItemMapSupport.RestCanPlayNow(stop.rest_id)) continue;
            FindRecommendLevel2(stop.rest_id, out var level, out var stage);
            if (stage == -1) continue;
            (rest_id, lvl, tier) = (stop.rest_id, level, stage);
            return true;
        }
        return false;
    }

    /// <summary>Books a won level of the tour: its next tier, and a star.</summary>
    public static void OnGameWin()
    {
        if (!isPlaying) return;
        var stage = Restaurants.GetLevelStage(currentRest, worldTourLvl);
        StageLog.Info($"OnGameWin : {worldTourLvl}");
        if (stage < Tiers)
        {
            Restaurants.SetLevelStage(currentRest, worldTourLvl, stage + 1);
            Progress.TotalStars++;
        }
        playAnimCollectStar = true;
    }

    public static void TrackingLevelStart()
    {
        var (restaurant, tier, level) = (Gameplay.GameplayManager.CurrentRestaurant, Gameplay.GameplayManager.CurrentClass, Gameplay.GameplayManager.CurrentLevel);
        var play = Gameplay.GameplayManager.Instance;
        var row = APIItemMapSupport.GetGamePlayDataRow(restaurant, level, tier);
        GameAnalyticManager.TrackEvent("WorldTour_GamePlayStart", new()
        {
            ["current_lvl"] = GameAnalyticManager.GetLevelFormat(restaurant, tier, level),
            [worldtour_lvl] = GetLevelTrackingFormat(),
            ["teflon"] = play.IsUsingBoost_Teflon ? 1 : 0,
            ["money_maker"] = play.IsUsingBoost_MoneyMaker ? 1 : 0,
            ["flash_fry"] = play.IsUsingBoost_FlashFry ? 1 : 0,
            ["rest_coin"] = GameUtils.GetDataRest(currentRest).Coins,
            ["target_value "] = row?.winScore ?? 0, // with its blank, by which the reports know it
            ["target_type"] = row?.isFinish ?? 0,
        });
    }

    // Videos for hearts.

    public static bool CanWatchAdsHeart()
    {
        if (Progress.GetTime("time_watch") is not { } last) return true;
        var watched = Progress.GetInt("watch_ads_c");
        if (last.Date == Clock.Local.Date) return watched < Table.world_tour_max_watch_ads_per_day;
        if (watched > 0) Progress.SetInt("watch_ads_c", 0);
        return true;
    }

    public static void OnWatchAdsHeartSuccess()
    {
        Progress.SetInt("watch_ads_c", Progress.GetInt("watch_ads_c") + 1);
        Progress.SetTime("time_watch", Clock.Local);
    }
}
