/*
 * Writes the outcome of a level into the player's progress and tells the managers that count
 * levels. OnGameWin sends ordinary wins through BookWin, which books either a replay or a normal
 * level and then counts it for quests, events and the team; special events and the world tour skip
 * that part. Facts that depend on the old progress, such as a first win or a golden star, are
 * taken before the booking changes it. Count runs groups of trackers so that one failing does not
 * stop the next. OnGameLose is the counterpart, and the naming helpers at the end give lost levels
 * their keys.
 */
using System.Globalization;
using Gameplay;
using Social.Guild;

namespace SkilletStorm;

// The result of a level in the player's progress, and the word to everyone who counts levels.
public static partial class GameUtils
{
    /// <summary>
    /// Stands in for the tier in the name of a replayed level: replay 12 is named "12_99", whatever
    /// tier is being played.
    /// </summary>
    const int ReplayTier = 99;

    /// <summary>Books a won level. The order matters: later ones read what earlier ones wrote.</summary>
    /// <param name="isLastKeyCollected">The level gave the key of its restaurant's last level.</param>
    public static void OnGameWin(int resId, int levelId, int levelStage, int coinEarn, int numCus, out bool isLastKeyCollected)
    {
        isLastKeyCollected = false;
        var isSpecial = EventSP.SpecialEventManager.IsPlaySpecialEvent();
        // The event's level only rises: winning level 5 with 7 stored leaves 7.
        if (isSpecial && EventSP.SpecialEventManager.GetLevel() < levelId) EventSP.SpecialEventManager.SetLevel(levelId);
        // In a special event or on the world tour the restaurant's progress stays untouched, and
        // isLastKeyCollected stays false.
        if (!isSpecial && !WorldTourManager.isPlaying) BookWin(resId, levelId, levelStage, coinEarn, numCus, ref isLastKeyCollected);
        BoostRecommendLogic.countLevelLose = 0;
        GemSpecialOfferManager.countLevelLose = 0;
        // These count every win, also those of special events and the world tour.
        Count(
            WorldTourManager.OnGameWin,
            NoAdsManager.ReduceBreakCount,
            RoyalPass.EventRoyalPassController.OnWin);
    }

    /// <summary>Whoever counts a win cannot stop it: an error is logged, and the others go on.</summary>
    public static void Count(params ReadOnlySpan<Action> counters)
    {
        // Runs the counters one after another in the order given. Only what happens inside a
        // counter is guarded; whatever is evaluated to build the arguments runs before this loop.
        foreach (var counter in counters) StageLog.Guard(counter);
    }

    static void BookWin(int resId, int levelId, int levelStage, int coinEarn, int numCus, ref bool isLastKeyCollected)
    {
        APIItemMapSupport.CacheLastLevelPlay();
        GetDataRest(resId).SetLastLevelClick(""); // what is settled cannot be run away from
        var isReplay = APILevelSupport.IsLevelReplay();
        // Both must be read before BookLevel raises the stage. With stage 1 stored, a win at stage
        // 2 is a first win as 1 < 2; after booking, 2 < 2 is false.
        bool isFirstWin = IsFirstWin(resId, levelId, levelStage), isGolden = BringsGoldenStar(resId, levelId, levelStage);
        // The replay check is needed beside isFirstWin, which is true for every replay; a replay
        // gives no key.
        if (!isReplay && isFirstWin && APIItemMapSupport.CheckLevelHasKey(resId, levelId, levelStage)) isLastKeyCollected = CollectKey(resId, levelId);
        // The streak is counted before the coins are checked against it. coinEarn was passed by
        // value, so the trackers below still get the caller's sum.
        WinningStreakManager.CountWinning();
        GameplayManager.Instance.ReCheckCoinEarnByWinStreak();
        Count(
            () => EventCL.EventManager.OnWinEvent(false, 0),
            TsmEvent.EventManager.OnGameWin,
            HolidayOfferMgr.CountLevelAttempt);
        APIItemMapSupport.playWinAnimation = true;

        if (isReplay) BookReplay(resId);
        else BookLevel(resId, levelId, levelStage);
        // Comes after the booking, so that the total sent includes the star of this win.
        Count(() => LeaderBoard.LeaderBoardManager.PushTotalKeys(DataManager.GetInstance().GetTotalStarAllRest()));
        CountForQuests(resId, levelId, levelStage, coinEarn, numCus);
        CountForEvents(isReplay, isGolden);
        CountForTeam(coinEarn, numCus);
        Count(
            GemPackManager.AddGemPackAmount,
            () => UpgradeUtils.OnWinCount(resId),
            () => UpgradeUtils.ResetLoseCount(resId),
            () => StarterPackManager.IncreaseLevelPlayedCount(resId),
            StarterPackManager.ResetCountFail,
            SocialHelper.CountLevelWinAutoPopupInvite,
            Cores.ServiceContainer.Instance.AdsService.UpdateSegment,
            EventPopupUtils.CountWinLevel,
            () => TutorialMapManager.Instance?.CheckInitTutorialBuyBoost());
        HeartController.AddHeart(1); // the one that the level had cost
    }

    /// <summary>A replay is always another level.</summary>
    static bool IsFirstWin(int resId, int levelId, int levelStage) =>
        APILevelSupport.IsLevelReplay() || DataManager.GetInstance().GetLevelStage(resId, levelId) < levelStage;

    /// <summary>
    /// A replay passes the first test by itself, so for it only an earlier loss under its name
    /// rules out the golden star.
    /// </summary>
    static bool BringsGoldenStar(int resId, int levelId, int levelStage) =>
        IsFirstWin(resId, levelId, levelStage) && !GetDataRest(resId).IsContainInGameLoseData(NameAmongLost(levelId, levelStage));

    /// <summary>The level being played has neither been won nor lost before, so winning it brings a golden star.</summary>
    public static bool BringsGoldenStar() =>
        BringsGoldenStar(GameplayManager.CurrentRestaurant, GameplayManager.CurrentLevel, GameplayManager.CurrentClass);

    /// <summary>
    /// Adds one key and asks the map to animate it. Returns true when the level is the highest of
    /// its restaurant.
    /// </summary>
    static bool CollectKey(int resId, int levelId)
    {
        DataManager.GetInstance().AddRestaurantKeys(resId, 1);
        APIItemMapSupport.needPlayAddKeyAnim = true;
        Count(
            () => DailyQuestManager.TrackGetKeyForXLevel(resId, levelId),
            DailyQuestManager.TrackCollectKeys);
        return levelId == APIItemMapSupport.GetMaxLevelRestaurant(resId);
    }

    /// <summary>
    /// Each replay won brings a star, without a stage to compare. After winning replay 7,
    /// LastLevelReplay is 7 and ReplayLevels is 8.
    /// </summary>
    static void BookReplay(int resId)
    {
        var restaurant = GetDataRest(resId);
        restaurant.ReplayLevels = APILevelSupport.levelReplay + 1;
        AddStar(restaurant);
        restaurant.LastLevelReplay = APILevelSupport.levelReplay;
    }

    /// <summary>
    /// Records the level as the last one played even when it was won before; the highest level and
    /// the stage only ever rise.
    /// </summary>
    static void BookLevel(int resId, int levelId, int levelStage)
    {
        var player = DataManager.GetInstance();
        var restaurant = GetDataRest(resId);
        restaurant.LastLevel = levelId;
        restaurant.LastLevelStage = levelStage;
        if (restaurant.Levels < levelId) player.SetRestaurantLevels(resId, levelId);
        // One star per win that raises the stage: from 1 to 2 adds one, and winning stage 1 again
        // adds none.
        if (player.GetLevelStage(resId, levelId) < levelStage)
        {
            // The stage comes first: the stars are capped at what the stages allow.
            player.SetLevelStage(resId, levelId, levelStage);
            AddStar(restaurant);
        }
        if (!APIItemMapSupport.IsRate() && APIItemMapSupport.IsShowTutRate()) APIItemMapSupport.CountLevelRate();
    }

    /// <summary>
    /// The restaurant's stars and the player's total rise together; adding to only one would make
    /// them drift apart.
    /// </summary>
    static void AddStar(DataRestaurant restaurant)
    {
        restaurant.Stars++;
        DataManager.GetDataModel().currency.TotalStars++;
    }

    /// <summary>
    /// The lambdas read the numbers of GameplayManager only when they run, so a failing read is
    /// guarded too and costs just that one tracker.
    /// </summary>
    static void CountForQuests(int resId, int levelId, int levelStage, int coinEarn, int numCus) => Count(
        DailyQuestManager.TrackEarnStars,
        () => DailyQuestManager.TrackEarnStarsInRest(resId),
        () => DailyQuestManager.TrackReachXStarLevel(resId, levelId, levelStage),
        () => DailyQuestManager.TrackReachXStarLevelNew(resId, levelId, levelStage),
        DailyQuestManager.OnGameWinEvent,
        () => AchievementManager.LevelWinEvent(resId, levelId, levelStage, coinEarn, numCus),
        () => DailyQuestManager.TrackServeCustomer(numCus),
        () => DailyQuestManager.TrackServeCustomersInRest(resId, numCus),
        () => DailyQuestManager.TrackEarnCoins(coinEarn),
        () => DailyQuestManager.TrackEarnCoinInRest(resId, coinEarn),
        () => DailyQuestManager.TrackAddTopping(GameplayManager.ToppingsServedNumber),
        () => DailyQuestManager.TrackAddToppingInRest(GameplayManager.CurrentRestaurant, GameplayManager.ToppingsServedNumber),
        () => DailyQuestManager.TrackMakeCombo5(GameplayManager.Combo5Count));

    /// <param name="isGolden">The win brought a golden star.</param>
    static void CountForEvents(bool isReplay, bool isGolden)
    {
        Count(
            () => RirarerEdedu.EventManager.TrackScoreMaxCombo(GameplayManager.Combo5Count),
            () => RirarerEdedu.EventManager.TrackScoreLike(GameplayManager.OrderCompleted50PercentBarCount));
        // Only replays score here. Without a data row for the level, the hardness counts as 0.
        if (isReplay) Count(static () =>
        {
            var hardness = GameplayDataManager.Instance.CurrentGameplayDataRow?.hardLvl ?? 0;
            EventChampion.EventManager.AddScore(RirarerEdedu.EVENT_TYPE.GOLDEN_KNIFE, EventChampion.EventManager.CalculateAddScore(hardness));
        });
        // isGolden is handed in because asking again now would say no: the booked stage is no
        // longer below the one played.
        if (isGolden) Count(
            () => RirarerEdedu.EventManager.TrackScoreGoldenStar(1),
            () => EventRace1vs1.EventManager.AddScore(1));
        Count(AnHourEvent.EventManager.TrackGoldenStar);
    }

    static void CountForTeam(int coinEarn, int numCus)
    {
        Count(
            () => GuildQuestTracking.TrackCoinEarned(coinEarn),
            () => GuildQuestTracking.TrackCustomersServed(numCus),
            () => GuildQuestTracking.TrackStarWon(1),
            () => GuildQuestTracking.TrackTipEarned(GameplayManager.CoinByTips));
        // The three quests with a condition are asked first, and each adds one level only if this
        // one counts for it.
        if (GuildQuestTracking.CountsLevel(GuildQuestType.Win_Level_Without_Burning)) Count(() => GuildQuestTracking.TrackWinLevelWithoutBurning(1));
        if (GuildQuestTracking.CountsLevel(GuildQuestType.Win_Level_Without_Trash)) Count(() => GuildQuestTracking.TrackWinLevelWithoutTrash(1));
        if (GuildQuestTracking.CountsLevel(GuildQuestType.Win_Level_Without_Cus_Left)) Count(() => GuildQuestTracking.TrackWinLevelWithoutCusLeft(1));
    }

    /// <summary>Books a lost level. The lose screen counts it among those that can no longer be won with a golden star.</summary>
    public static void OnGameLose(int resId, int levelId, int levelStage)
    {
        // Losses in a special event leave out the map, quest and offer counters; everything after
        // this block runs for them too.
        if (!EventSP.SpecialEventManager.IsPlaySpecialEvent())
        {
            APIItemMapSupport.CacheLastLevelPlay();
            UpgradeUtils.OnLoseCount(resId);
            StarterPackManager.IncreaseLevelPlayedCount(resId);
            StarterPackManager.CountFail();
            TutorialMapManager.Instance?.CheckInitTutorialBuyBoost();
            DailyQuestManager.OnGameLoseEvent();
            HolidayOfferMgr.CountLevelAttempt();
        }
        // A loss takes a heart here only on the world tour, and only with its new live system.
        if (WorldTourManager.isPlaying && WorldTourManager.IsUseNewLiveSystem()) WorldTourHeartController.SubHeart();
        // Both counters hold the losses since the last win: three losses make 3, and OnGameWin
        // sets them back to 0.
        BoostRecommendLogic.countLevelLose++;
        GemSpecialOfferManager.countLevelLose++;
        var restaurant = GetDataRest(resId);
        restaurant.LastLevelLose = levelId;
        restaurant.LastLevelStageLose = levelStage;
        CheckSetKeyGameLose(resId, levelId);
    }

    /// <summary>Remembers the one loss after which the map shows an interstitial.</summary>
    public static void CheckSetKeyGameLose(int restId, int level)
    {
        // A missing list, a missing "GameLose" entry or another level leaves everything as it is.
        // For restaurant 2 and level 10 the flag is "lose_2_10"; the invariant culture keeps that
        // key the same on every device.
        if (AdsServiceCommon.GetAdsRemoteConfigForUser().list_inter_show_place?.GetValueOrDefault("GameLose") is { } place && place.RestID == restId
            && place.NumLevel == level)
            DataManager.GetDataModel().common.SetInt(string.Create(CultureInfo.InvariantCulture, $"lose_{restId}_{level}"), 1);
    }

    /// <summary>
    /// Completed means the restaurant's highest stage is reached: with a maximum of 3, a level at
    /// stage 2 is not.
    /// </summary>
    public static bool IsCompletedLevel(int resId, int levelId) => IsCompletedLevel(resId, levelId, APIItemMapSupport.GetMaxStageRestaurant(resId));

    public static bool IsCompletedLevel(int resId, int levelId, int tier) => DataManager.GetInstance().GetLevelStage(resId, levelId) >= tier;

    /// <summary>
    /// A level counts as a replay once all its stages are won.
    /// </summary>
    public static bool IsReplayLevel(int resId, int levelId) => IsCompletedLevel(resId, levelId);

    /// <summary>
    /// Negative when this run has earned less than the last score.
    /// </summary>
    public static int GetReplayLevelScore() => GameplayManager.Coin - APILevelSupport.lastLevelPlayedScore;

    /// <summary>Under which the level being played is found among the lost ones.</summary>
    public static string GetLevelFormatForGoldenStar() => NameAmongLost(GameplayManager.CurrentLevel, GameplayManager.CurrentClass);

    /// <summary>
    /// Losses and golden stars must use the same name, so both go through here. In a replay, level
    /// and tier are ignored.
    /// </summary>
    static string NameAmongLost(int level, int tier) => APILevelSupport.IsLevelReplay()
        ? GetLevelFormatForGoldenStar(APILevelSupport.levelReplay, ReplayTier)
        : GetLevelFormatForGoldenStar(level, tier);

    /// <summary>
    /// Level 5 at tier 2 gives "5_2", in any culture, so that names can be compared.
    /// </summary>
    public static string GetLevelFormatForGoldenStar(int level, int classs) => string.Create(CultureInfo.InvariantCulture, $"{level}_{classs}");
}
