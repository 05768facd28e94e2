/*
 * Reports the course of play: level starts, tutorial steps, booster use, ads, downloads and the
 * count of attempts. Callers first update static state, such as the booster counts and the time
 * marks, and later calls read it into events. A level start makes the shared identifier and raises
 * the restaurant's count before anything is sent. TrackEvent adds the level data version to the
 * values, and TrackEventWithBB hands the same dictionary on to the second service. The attempt
 * counters lie in the player's data, so the reset on StageHost.Stopped leaves them alone.
 */
using System.Globalization;
using Gameplay;

namespace SkilletStorm;

// What is told about levels and the way through them.
public static partial class GameAnalyticManager
{
    /// <summary>
    /// Keys in the player's data: the first is 1 once counting is switched on, the second holds the
    /// count, the third is 1 once the event was sent. Renaming one loses the saved state.
    /// </summary>
    const string AttemptsCounted = "lt_att", Attempts = "lt_atc", AttemptsSent = "lt_atp";
    const int TrackedTutorialRestaurants = 3;

    /// <summary>
    /// A booster without an entry counts as unused, so clearing the dictionary is enough to set
    /// every count to 0.
    /// </summary>
    static readonly Dictionary<BOOST_TYPE, int> boostersUsed = [];

    /// <summary>The real tier behind the replay being played.</summary>
    public static int replayTierData = 1;

    /// <summary>Seconds from the start of the program to the loading screen, to the first download and to the first scene after it.</summary>
    public static float TimeSplash, TimeStartDownloadFile, TimeToGameplay;

    /// <summary>
    /// Static fields outlive a stopped stage, so the handler puts them back to the values they are
    /// declared with. A new static field that holds state belongs in here too.
    /// </summary>
    static GameAnalyticManager() => StageHost.Stopped += () =>
    {
        boostersUsed.Clear();
        listPosition.Clear();
        (currentScene, currentPopup, currentDBVersion, gamePlayIdMD5Hash, useBoostInLocation) = ("", "", "", "", "");
        (replayLevelData, replayTierData, boostChangeLocation) = (1, 1, CURRENCY_CHANGE_LOCATION.GAMEPLAY);
        (TimeSplash, TimeStartDownloadFile, TimeToGameplay) = (0, 0, 0);
    };

    /// <summary>
    /// Takes the level first and the restaurant last, the reverse of GetLevelFormat. All three are
    /// integers, so the compiler does not notice a mix-up: (7, 1, 3) gives 3_1_007.
    /// </summary>
    public static string GetTrackLvlFormat(int level, int tier, int restaurant) => GetLevelFormat(restaurant, tier, level);

    /// <summary>With two digits for the restaurant.</summary>
    public static string GetLevelFormat2(int level, int tier, int restaurant) => $"{restaurant:00}_{tier}_{GetLevelFormat(level)}";

    /// <summary>The level being played; "_EL" marks endless play and replays.</summary>
    public static string GetLastLevelPlayed() => GameplayManager.IsEndless
        ? GetLevelFormat(GameplayManager.CurrentRestaurant, ReplayTier, GameplayManager.CurrentLevel) + "_EL"
        : GetPlayedLevelFormat() + (APILevelSupport.IsLevelReplay() ? "_EL" : "");

    /// <summary>
    /// Writes into the caller's dictionary and replaces values already under these two keys.
    /// </summary>
    public static void AddParamLevel(Dictionary<string, object?> values)
    {
        values["last_lvl"] = GetTrackLastLvlFormat();
        values["current_lvl"] = GetCurrentLvlFormat();
    }

    public static void SetLastLevelWin(int restaurant, int tier, int level) => SetLevel("LAST_LEVEL_WIN", GetLevelFormat(restaurant, tier, level));

    public static void SetLastLevelLose(int restaurant, int tier, int level) => SetLevel("LAST_LEVEL_LOSE", GetLevelFormat(restaurant, tier, level));

    /// <summary>
    /// GetBoostUsing gives 0 for a missing entry, so the first use stores 1.
    /// </summary>
    public static void CountUseBoostGamePlay(BOOST_TYPE type) => boostersUsed[type] = GetBoostUsing(type) + 1;

    /// <summary>How often a booster was used in this level.</summary>
    public static int GetBoostUsing(BOOST_TYPE type) => boostersUsed.GetValueOrDefault(type);

    public static void ResetSessionGameplay() => boostersUsed.Clear();

    /// <summary>
    /// Keeps the place as text at the moment of the call; a later change of scene does not alter
    /// it.
    /// </summary>
    public static void SetUseBoostInLocation() =>
        useBoostInLocation = (GameUtils.InSceneGamePlay() ? CURRENCY_CHANGE_LOCATION.GAMEPLAY : CURRENCY_CHANGE_LOCATION.MAP).ToString();

    public static void CountAds() => DataManager.GetDataModel().currency.WatchAdsCount++;

    public static void TrackWatchAdsEvent(string location) => TrackEventWithBB("WATCH_ADS_EVENT", new() { ["location"] = location });

    /// <summary>
    /// Megabytes become gigabytes with a fraction, since the divisor is a float: 3000 is sent as
    /// 2.9296875.
    /// </summary>
    public static void SetDeviceRamProperty() => Main.SetUserProperty("DEVICE_RAM", Text(App.MemoryMb / 1024f));

    public static void StartTimeDownload() => TimeStartDownloadFile = (float)Clock.Real;

    /// <summary>
    /// Needs StartTimeDownload before each download, because the mark goes back to 0 here and the
    /// time is the distance from that mark.
    /// </summary>
    public static void TrackingTimeDownloadFile(string fileKey)
    {
        TrackEvent("Download", new() { ["file_key"] = fileKey, ["time"] = Text((float)Clock.Real - TimeStartDownloadFile), ["location"] = Scenes.Active });
        TimeStartDownloadFile = 0;
    }

    /// <summary>Once, when the first scene after loading is there. From then on attempts count.</summary>
    public static void TrackingTimeFirstOpen()
    {
        // Both values depend on TimeSplash, so the event has to be built before the next line
        // clears it.
        TrackEventWithBB("FIRST_PLAY", new() { ["splash_download"] = Text(TimeSplash), ["download_gameplay"] = Text((float)Clock.Real - TimeSplash) });
        (TimeSplash, TimeToGameplay) = (0, 0);
        // Until this is saved, CountLifeTimeAttempts returns without counting.
        DataManager.GetDataModel().common.SetInt(AttemptsCounted, 1);
    }

    /// <summary>A level begins. Its events share the identifier that is made here.</summary>
    public static void TrackingLevelStart()
    {
        var restaurant = GameUtils.GetDataRest(GameplayManager.CurrentRestaurant);
        var row = GameplayDataManager.Instance.CurrentGameplayDataRow;
        // Made before the values are built, because they carry it as gp_id.
        gamePlayIdMD5Hash = Guid.NewGuid().ToString("N");
        // Raised before TrackWithLevelOrder reads it, so a restaurant's count of 0 is sent as 1
        // with its first level.
        restaurant.levelPlayedCount++;
        var level = GetLevelParamFormat();
        var values = WithBoosters(new()
        {
            ["current_lvl"] = GetPlayedLevelFormat(), ["level"] = level, ["level_db"] = GetLevelDB(), ["gp_id"] = gamePlayIdMD5Hash,
            ["target_value"] = row?.winScore ?? 0, ["target_type"] = row?.isFinish ?? 0, ["is_key_lvl"] = row is { IsKey: true } ? "1" : "0",
            ["rest_coin"] = restaurant.Coins, ["current_key"] = restaurant.TotalKeys,
            ["total_key"] = APIItemMapSupport.GetKeyRequireToUnlockRest(GameplayManager.CurrentRestaurant),
        });
        // TrackEvent puts db_version into this same dictionary, so the two calls for the second
        // service below carry it as well. TrackWithLevelOrder works on a copy, which keeps
        // level_order_id out of the shared values.
        TrackEvent("GamePlayStart", values);
        ByteBrewController.TrackGamePlayEvent(GamePlayState.LevelStart, values);
        TrackWithLevelOrder("GamePlayStart", values);
        TrackLevelProgress(Progression.Started);
    }

    /// <summary>To the second service alone, with the count of levels begun in this restaurant.</summary>
    public static void TrackWithLevelOrder(string name, Dictionary<string, object?> values) => ByteBrewController.TrackEvent(name,
        new(values) { ["level_order_id"] = GameUtils.GetDataRest(GameplayManager.CurrentRestaurant).levelPlayedCount });

    /// <summary>How the level being played goes, for the second service.</summary>
    public static void TrackLevelProgress(Progression type) =>
        ByteBrewController.TrackProgressionEvent(type, "REST_" + DataUtils.Key(GameplayManager.CurrentRestaurant), GetLevelParamFormat());

    /// <summary>
    /// WithBoosters adds three boosters, and combo is set here because a normal level start does
    /// not send it. Without an event model the identifier is 0.
    /// </summary>
    public static void TrackingEndlessStart() => TrackEventWithBB("EndlessStart", WithBoosters(new()
    {
        ["event_id"] = APIEventManager.eventModel?.id ?? 0, ["rest_id"] = GameplayManager.CurrentRestaurant,
        ["combo"] = GameplayManager.IsInstanced && GameplayManager.Instance.IsUsingBoost_Combo ? 1 : 0,
        ["rest_coin"] = GameUtils.GetDataRest(GameplayManager.CurrentRestaurant).Coins, ["level"] = GetLastLevelPlayed(),
    }));

    /// <summary>The step that an endless run has come to.</summary>
    public static void TrackLastLevelPlayedVXK() =>
        Main.SetLastLevelPlayEventEndLess(GameplayManager.CurrentRestaurant, ReplayTier, GameplayManager.CurrentLevel);

    /// <summary>Tells once when the player has begun a set number of levels.</summary>
    public static void CountLifeTimeAttempts()
    {
        var common = DataManager.GetDataModel().common;
        // Stops before counting is switched on and after the event was sent, so the saved count no
        // longer grows then.
        if (common.GetInt(AttemptsCounted) != 1 || common.GetInt(AttemptsSent) == 1) return;
        int attempts = common.GetInt(Attempts) + 1, goal = GameConfigManager.Instance.tableGlobal.tracking_level_attempts;
        common.SetInt(Attempts, attempts);
        // With a goal of 5, the first four attempts end here and the fifth sends the event. A goal
        // lowered beneath the saved count is met at the next attempt.
        if (attempts < goal) return;
        common.SetInt(AttemptsSent, 1);
        TrackEvent("lifetime_attempts_" + DataUtils.Key(goal));
    }

    /// <summary>
    /// The last step has the index stepsCount - 1 or more: with 4 steps, index 3 completes the
    /// tutorial.
    /// </summary>
    public static void TrackingGameplayTutorialStep(int restaurant, int level, int stage, int stepIndex, int stepsCount, string key) =>
        TrackTutorial("GamePlayTut", restaurant, level, stage, stepIndex, key, stepIndex >= stepsCount - 1);

    /// <summary>
    /// Here the last step is the one whose index equals stepsCount: with 4 steps, index 4 completes
    /// the tutorial, not index 3.
    /// </summary>
    public static void TrackingMapTutorialStep(int restaurant, int level, int stage, int stepIndex, int stepsCount, string key) =>
        TrackTutorial("MapTut", restaurant, level, stage, stepIndex, key, stepIndex == stepsCount);

    /// <summary>An event of a screen that presents packs.</summary>
    public static void TrackEventIAP(string name, Dictionary<string, object?>? values = null) => TrackEventWithBB(name, values);

    /// <summary>The same with the screen's name and what opened it.</summary>
    public static void TrackEventIAP(IN_APP_EVENT name, IN_APP_POPUP popup, POPUP_SHOW_TYPE openedBy, Dictionary<string, object?> values)
    {
        // The caller's dictionary is changed, and its own show_type and show_name would be
        // replaced.
        values["show_type"] = openedBy.ToString();
        values["show_name"] = popup.ToString();
        TrackEventIAP(name.ToString(), values);
    }

    public static void TrackEvent(EVENT_NAME name, Dictionary<string, object?>? values = null) => TrackEvent(name.ToString(), values);

    /// <summary>Adds which boosters the level begins with.</summary>
    static Dictionary<string, object?> WithBoosters(Dictionary<string, object?> values)
    {
        // Outside a running level there is no instance to ask, and the three boosters are then
        // sent as 0.
        var play = GameplayManager.IsInstanced ? GameplayManager.Instance : null;
        values["teflon"] = play is { IsUsingBoost_Teflon: true } ? 1 : 0;
        values["money_maker"] = play is { IsUsingBoost_MoneyMaker: true } ? 1 : 0;
        values["flash_fry"] = play is { IsUsingBoost_FlashFry: true } ? 1 : 0;
        return values;
    }

    static void TrackTutorial(string name, int restaurant, int level, int stage, int stepIndex, string key, bool isLast)
    {
        // Index 3 is still reported, index 4 is not; this holds for both services.
        if (APIItemMapSupport.GetIndexResById(restaurant) > TrackedTutorialRestaurants) return;
        TrackEventWithBB(name, new() { ["rest"] = restaurant, ["stage"] = stage, ["level"] = level, ["stepIndex"] = stepIndex, ["key"] = key });
        // The second service gets the start and the completion besides the step itself. A gameplay
        // tutorial of a single step sends both, as index 0 is also its last.
        if (stepIndex == 0) ByteBrewController.TrackProgressionEvent(Progression.Started, name, key, DataUtils.Key(stepIndex));
        if (isLast) ByteBrewController.TrackProgressionEvent(Progression.Completed, name, key, DataUtils.Key(stepIndex));
    }

    static void SetLevel(string property, string level)
    {
        // Comes first so that the level is told under the version it belongs to; it sends nothing
        // while the version is unchanged.
        SetDBVersionProperty();
        Main.SetUserProperty(property, level);
    }

    /// <summary>
    /// The invariant culture keeps the decimal point the same on every device, where a local format
    /// might write a comma.
    /// </summary>
    static string Text(float value) => value.ToString(CultureInfo.InvariantCulture);
}
