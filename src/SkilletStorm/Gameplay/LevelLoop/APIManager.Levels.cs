/*
 * Reports a level's start, its result and the player's leaving to analytics, user properties,
 * achievements, quests and similar counters. The mode that GameplayManager and WorldTourManager
 * show at the moment of the call decides which books are written, so that state must still
 * describe the level in question. A developer's level leaves no start or result here.
 */
namespace Gameplay;

// A level's start and end in the books.
public sealed partial class APIManager
{
    public void Track_SetLastLevelPlayed()
    {
        if (DebugGo.IsInstanced) return;
        var (rest, tier, level) = (GameplayManager.CurrentRestaurant, GameplayManager.CurrentClass, GameplayManager.CurrentLevel);
        var properties = FirebaseController.Instance;
        // The first mode that holds wins: endless, then replay, then world tour, then a normal
        // level. A replay is thus booked as one even while isPlaying is set.
        if (GameplayManager.IsEndless)
        {
            GameAnalyticManager.TrackingEndlessStart();
            // Endless passes a fixed 99 where the other modes pass the tier.
            properties.SetLastLevelPlayEventEndLess(rest, 99, level);
        }
        else if (GameplayManager.IsReplayedLevel)
        {
            GameAnalyticManager.TrackingLevelStart();
            properties.SetLastLevelPlayedReplay(rest, tier, level);
            GameAnalyticManager.CountLifeTimeAttempts();
        }
        else if (WorldTourManager.isPlaying)
        {
            WorldTourManager.TrackingLevelStart();
            properties.SetLastLevelPlayedWorldTour(WorldTourManager.currentRest, WorldTourManager.currentTier, WorldTourManager.worldTourLvl);
            // Returns early, so a world tour start doesn't reach the ad break count below.
            return;
        }
        else
        {
            GameAnalyticManager.TrackingLevelStart();
            properties.SetLastLevelPlayed(rest, tier, level);
            GameManager.Instance.SendAPIUserLastLevel(rest, GameAnalyticManager.GetLevelFormat(rest, tier, level));
            GameAnalyticManager.CountLifeTimeAttempts();
        }
        NoAdsManager.CountInterstitialAdBreakCount();
    }

    public void OnLevelCompleted(bool isWin, int addedCoins)
    {
        // Must precede the win or lose sound, because it stops all music.
        StopBackgroudMusic();
        if (DebugGo.IsInstanced) return;
        var (rest, level, tier) = (GameplayManager.CurrentRestaurant, GameplayManager.CurrentLevel, GameplayManager.CurrentClass);
        if (isWin)
        {
            Audio.PlayMusicNormal(TypeAudio.Game_Win);
            GameUtils.OnGameWin(rest, level, tier, addedCoins, GameplayManager.ServedCusNumber, out var isLastKeyCollected);
            UIGameWin.isLastKeyCollected = isLastKeyCollected;
            GameUtils.Count(
                StoreGiftManager.IncreaseLevelWin,
                () => AchievementManager.CountAddTopping(rest, GameplayManager.ToppingsServedNumber),
                () => AchievementManager.CountServeDishes(rest, level, RestaurantUpgradeManager.Instance.CurrentServedInfos));
            return;
        }
        Audio.PlayMusicNormal(TypeAudio.Game_Lose);
        // A loss in endless only plays the sound: win count, fail count and achievements stay as
        // they are.
        if (GameplayManager.IsEndless) return;
        StoreGiftManager.ResetLevelWin();
        StarterPackManager.IncreaseLevelFailCount(rest);
        // Needs a current data row, since null throws here, after the counters above have already
        // changed.
        AchievementManager.LevelLoseEvent(rest, level, GameplayDataManager.Instance.CurrentGameplayDataRow!.isFinish);
        GameUtils.OnGameLose(rest, level, tier);
    }

    /// <summary>The player leaves a level. The heart that it cost stays lost; the world tour takes its own now.</summary>
    public void OnLostHeartPopupButtonPressed_OK()
    {
        // A world tour without the new live system takes the else branch and counts as a lost game
        // for the daily quests.
        if (WorldTourManager.isPlaying && WorldTourManager.IsUseNewLiveSystem()) WorldTourHeartController.SubHeart();
        else DailyQuestManager.OnGameLoseEvent();
        AchievementManager.BackMapEvent(GameplayManager.CurrentRestaurant, GameplayManager.CurrentLevel);
        ShowAds_Interstitial("Map");
    }
}
