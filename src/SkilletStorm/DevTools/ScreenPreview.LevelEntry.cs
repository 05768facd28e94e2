/*
 * Opens screens that need the world map below them. ShowOverMap finds the entry for a name, writes
 * a save with that many won levels, lets TakeGifts clear or prepare what the map would bring up by
 * itself, builds the map and runs the entry's opener after a delay. The order matters: what the
 * map reads must be saved before it is made, while the openers use objects that exist only
 * afterwards. An entry with an empty opener shows the map itself, or what the map opens unasked.
 */
namespace SkilletStorm;

// Screens that open over the map.
public static partial class ScreenPreview
{
    /// <summary>
    /// Stands in front of each key in the names that Prepared lists. ShowOverMap cuts it off again,
    /// and it is also the start of the template paths.
    /// </summary>
    const string MapPopups = "Prefabs/UI/Map/";

    /// <summary>How many levels of the first restaurant are won, and how the screen opens then.</summary>
    static readonly Dictionary<string, (int Won, Action Open)> mapPopups = new()
    {
        ["UICanvasMap"] = (7, () => { }),
        ["UICanvasMap+gift"] = (10, () => { }),
        ["UICanvasMap+new"] = (0, () => { }),
        ["UICanvasMap+upgrades"] = (3, () => { }),
        ["UICanvasMap+lesson"] = (1, () => { }),
        ["UICanvasMap+hungry"] = (2, () => HeartController.SetNumHeart(0)),
        ["UICanvasMap+free"] = (12, () => HeartController.AddTimeSecondsInfinity(5000)),
        ["UILevelGoal"] = (7, PlayNext),
        ["UILevelGoal+lost"] = (7, () =>
        {
            // Set before PlayNext, so that the count is there when the goal window opens.
            BoostRecommendLogic.countLevelLose = 5;
            PlayNext();
        }),
        ["UILevelGoal+lesson"] = (6, PlayNext),
        ["UILevelGoal+new"] = (1, PlayNext),
        ["UILevelGoal+hard"] = (9, PlayNext),
        ["UILevelGoal+booster"] = (6, () => { }),
        ["UILevelGoal+rules"] = (27, PlayNext),
        ["UILevelGoal+time"] = (5, PlayNext),
        ["UILevelGoal+late"] = (28, PlayNext),
        ["UILevelGoal+poor"] = (28, () =>
        {
            // Leaves one booster with none in stock and makes another unlimited, before the window
            // is opened.
            DataManager.GetDataModel().currency.SetBooster(BOOST_TYPE.TEFLON, 0);
            DataManager.GetDataModel().currency.AddBoosterUnlimit(BOOST_TYPE.COMBO, 4000);
            PlayNext();
        }),
        ["UINavigation"] = (7, () => UISelectLevel.Instance.OpenNavigation()),
        ["UINavigation+unlock"] = (30, () => { }),
        ["UINoLevel"] = (30, () => APILevelSupport.ShowNoLevel(null)),
        ["UIMiniGame"] = (29, () => MiniGameController.Open(() => { })),
        ["UIMiniGame+running"] = (29, () =>
        {
            MiniGameController.Open(() => { });
            // Gives the mini game a second to open; if it is gone by then, the call is skipped.
            Tween.Delay(1, () => MiniGameController.Instance?.FinishTutorialMini()).InRealTime();
        }),
        ["UILollipop"] = (7, () => LollipopManager.Instance.OnClickButtonLollipop()),
        ["UILollipop+wait"] = (7, () =>
        {
            // Starts the wait first, so that the button finds it running.
            APILollipopSupport.SetTimeLollipop();
            LollipopManager.Instance.OnClickButtonLollipop();
        }),
        ["UILollipopCapacity"] = (7, () => PopupManager.Instance.OpenPopupWindows(MapPopups + "UILollipopCapacity",
            popup => ((UILollipopCapacity)popup!).Init(8, 9, () => { }))),
        ["UIPopupSelectLevel"] = (17, PopupSelectLevel.Open),
        ["UIPopupSelectLevel+done"] = (30, PopupSelectLevel.Open),
        ["UILevelGoalEvent"] = (30, () =>
        {
            // Cached before opening, so that there is a best score to show.
            APIEventManager.CacheLocalBestScore(1, 840);
            LevelGoalEventController.Open(1);
        }),
        ["world_tour/UIBuyHeartWorldTour"] = (7, () =>
        {
            WorldTourHeartController.SetNumHeart(0);
            PopupManager.Instance.OpenPopupWindows(UIBuyHeartWorldTour.Template);
        }),
        ["world_tour/UIRewardHeartWorldTour"] = (7, () => PopupManager.Instance.OpenPopupWindows(MapPopups + "world_tour/UIRewardHeartWorldTour")),
        ["UIRequireKeyLevel"] = (17, () => UIRequireKeyLevel.Open(APIItemMapSupport.GetRewardByLevel(1, 20), 20)),
        ["UICanvasMap+shop"] = (7, () =>
        {
            // The map is already up when an opener runs, so after the flag is set it has to be
            // asked to check its lists again.
            DataManager.GetDataModel().tutorial.SetInt("cache_flashfry_2", 1);
            MapController.Instance!.CanAutoPopLists();
        }),
        ["UICanvasMap+bought"] = (7, () =>
        {
            DataManager.GetDataModel().tutorial.SetInt("cache_flashfry_2", 1);
            MapController.Instance!.CanAutoPopLists();
            // Waits two seconds after that check, then opens the store and sets the tutorial going
            // again.
            Tween.Delay(2, () =>
            {
                UIUtils.OpenStoreTab(1, STORE_TYPE.BOOSTER);
                TutorialMapManager.Instance.ActiveTutorial();
            }).InRealTime();
        }),
        ["UISpinWheel"] = (30, () => WorldMapUIController.Instance.OnClickBtnSpin()),
        ["UISpinWheel+won"] = (30, () =>
        {
            WorldMapUIController.Instance.OnClickBtnSpin();
            // Looks the wheel up by its full path; if it is not open after a second, nothing
            // spins.
            Tween.Delay(1, () => PopupManager.Instance.GetActivePopup<SpiningManager>(MapPopups + "UISpinWheel")?.OnClickBtnSpin()).InRealTime();
        }),
        ["UIBuyHeart"] = (7, () =>
        {
            HeartController.SetNumHeart(0);
            UIBuyHeart.Open();
        }),
        ["UIBuyHeart+full"] = (7, () => UIBuyHeart.Open()),
        ["daily_bonus/UIDailyBonus"] = (7, () => { }),
        ["daily_bonus/UIDailyBonus+late"] = (7, () => { }),
        ["daily_bonus/UIDailyBonus+sold"] = (7, () => { }),
        ["UICanvasMap+stars"] = (6, () => { }),
        ["UICanvasMap+streak"] = (7, () => { }),
        ["UIDailyQuest"] = (14, () =>
        {
            // The quest is completed first, then four points are added, and the window opens on
            // both.
            ReachQuest();
            for (var point = 0; point < 4; point++) DailyQuestSegment.AddPoint();
            PopupManager.Instance.OpenPopupWindows("Prefabs/UI/Achievement/UIDailyQuest");
        }),
        ["UIDailyQuest+ad"] = (14, () =>
        {
            // Replaces the ad service from here on; it is not put back when the window closes.
            Services.Ads = new AdsForShow();
            PopupManager.Instance.OpenPopupWindows("Prefabs/UI/Achievement/UIDailyQuest");
        }),
        ["UIAlertDailyQuest"] = (14, () =>
        {
            // The score has to be reached before the map checks its lists, as that check is what
            // brings up the alert.
            ReachQuest();
            MapController.Instance!.CanAutoPopLists();
        }),
        ["UICanvasMap+back"] = (20, () => { }),
        ["UILevelGoal+streak"] = (7, PlayNext),
        ["UIAchievement"] = (12, () => WorldMapUIController.Instance.OnClickButtonAchievement(null)),
        ["UIAlertAchievement"] = (12, () => { }),
        ["profile/UIUserTrophy"] = (12, () =>
        {
            APIUserTrophyManager.listUserTrophy = Json.Read<List<Dictionary<string, System.Text.Json.JsonElement>>>("""[{"rest_id":1,"t1":2,"t3":1}]""");
            // Turns the list above into the dictionary, so it has to run after the list is set and
            // before the window opens.
            APIUserTrophyManager.ParseJArrayToDic();
            DataLoginUtils.SyncFullName = "Ada";
            PopupManager.Instance.OpenPopupWindows(MapPopups + "profile/UIUserTrophy");
        }),
        ["UIWaitEvent"] = (7, () => PopupManager.Instance.OpenPopupWindows(MapPopups + "UIWaitEvent", popup => (popup as UIWaitEvent)?.InitUIWaitEventCT())),
        ["Upgrade/UIUpgrade"] = (11, () => OpenUpgrades(24)),
        ["Upgrade/UIUpgrade+new"] = (3, () => OpenUpgrades(null)),
        ["Upgrade/UIUpgrade+poor"] = (11, () =>
        {
            // Overrides the 1250 coins and 85 gems that ShowOverMap gave, which works because
            // openers run after it.
            DataManager.GetDataModel().currency.Coins = 160;
            DataManager.GetDataModel().currency.SetGem(0);
            OpenUpgrades(24);
        }),
        ["Upgrade/UIUpgrade+late"] = (29, () =>
        {
            var noodles = GameUtils.GetDataRest(2).dataUpgrade;
            DataManager.GetInstance().SetRestaurantLevels(2, 20);
            // The middle value goes round 2, 3, 1 for items 1, 2, 3 and so on, so each of the
            // three appears four times.
            for (var item = 1; item <= 12; item++) noodles.SetData(new(item, 1 + item % 3, 1) { claimdv = 1 });
            UIUtils.OpenUpgrade(2);
        }),
        ["Upgrade/UIUpgradeTabs"] = (11, () =>
        {
            OpenUpgrades(24);
            // The usual window is opened only to have it build its arguments. They are taken
            // before it closes and then handed to the window with tabs.
            var args = UIUpgrade.Instance!.upgradeArgs;
            UIUpgrade.Instance.OnClickBtnClose();
            PopupManager.Instance.OpenPopupWindows(MapPopups + "Upgrade/UIUpgradeTabs", args: args);
        }),
        ["Upgrade/UIDecorate"] = (11, () => PopupManager.Instance.OpenPopupWindows(MapPopups + "Upgrade/UIDecorate", popup => ((DecorateController)popup!).Fill(
            [.. Enumerable.Range(1, 5)
                .Select(id => new DecorateData { id = id, level = 1, row = id / 4, costCoin = id * 100, costGem = id % 3, name = "Upgrade/upgr_1_4" })]))),
        ["Upgrade/UIUpgradeDeliver"] = (11, () => OpenUpgrades(-5)),
        ["Upgrade/UIUpgradeConvert"] = (11, () => PopupManager.Instance.OpenPopupWindows(MapPopups + "Upgrade/UIUpgradeConvert",
            popup => ((UpgradeConvertController)popup!).Init(GameUtils.GetDataRest(1), new() { costCoin = 1330 }, 2, () => { }))),
    };

    /// <param name="delivery">In how many seconds a new fryer arrives; without it the player has no upgrades yet.</param>
    static void OpenUpgrades(int? delivery)
    {
        // Writes to the saved upgrades of restaurant 1, and the window opened at the end shows
        // them. With null nothing is written.
        var upgrades = GameUtils.GetDataRest(1).dataUpgrade;
        if (delivery is { } seconds)
        {
            // Item 1 gets 3, items 2 to 4 get 2, and items 5, 6 and 8 get 1. Item 7 is left out,
            // as the next step gives it a delivery time.
            foreach (var item in new[] { 1, 2, 3, 4, 5, 6, 8 }) upgrades.SetData(new(item, item == 1 ? 3 : item < 5 ? 2 : 1, 1));
            // Counted from the moment of opening: 24 leaves a wait to watch, while the -5 of
            // UIUpgradeDeliver is already past.
            upgrades.SetData(new(7, 2, 1) { timedv = DateTimeUtils.ToStringFormatExact(Clock.Local.AddSeconds(seconds)) });
        }
        UIUtils.OpenUpgrade(1);
    }

    /// <summary>The map would hand them over before anything else is seen.</summary>
    static void TakeGifts(string name)
    {
        // Claims box after box until none is due, so it ends only because a claimed box is no
        // longer returned. Names with "+stars" keep theirs for the map to show.
        if (!name.EndsWith("+stars", StringComparison.Ordinal))
            while (StarGiftBoxManager.GetDueBox(1) is { } box) StarGiftBoxManager.Claim(1, box);
        // With this service a purchase counts as paid without a shop.
        if (name.EndsWith("Bonus+sold", StringComparison.Ordinal)) Services.Purchases = new TestPurchases(TestPurchase.Paid);
        // Claiming keeps the daily bonus from covering other screens, while the bonus entries stay
        // unclaimed, as their empty openers leave it to the map to open them. The match heeds
        // case: "daily_bonus/UIDailyBonus" contains "daily", "UIDailyQuest" does not.
        if (name.EndsWith("+late", StringComparison.Ordinal)) DataManager.GetDataModel().dailyBonus.SetInt("last_idx", 3);
        else if (!name.Contains("daily", StringComparison.Ordinal)) DailyBonusManager.Claim();
        // Three wins in a row are counted before the map is made.
        if (name.EndsWith("+streak", StringComparison.Ordinal))
            for (var win = 0; win < 3; win++) WinningStreakManager.CountWinning();
        // Stores a date twenty days back, by the local clock.
        if (name.EndsWith("+back", StringComparison.Ordinal))
            DataManager.GetDataModel().common.SetString("wcb_t", DateTimeUtils.ToShortDateStringExact(Clock.Local.AddDays(-20)));
        AchievementManager.SortListAchievement();
        // Left out for alerts: UIAlertAchievement has an empty opener, so its alert has to come
        // from the map itself.
        if (!name.Contains("Alert", StringComparison.Ordinal)) AchievementManager.SetRecomentForList();
    }

    /// <summary>They need nothing but the map.</summary>
    static readonly string[] plainPopups =
    [
        "UIFreeHeart", "UIInfoBoost", "UIRestDownloading", "UISetting", "language/UILanguage", "profile/UIUserProfile", "UIWhatNew", "UIComingSoon",
        "UIPopupComingSoon",
        "UIPreview", "UIRate", "UIRateNew", "UIServerError2", "UIRecomentLogin", "UILoginOptions", "UILogin", "UINoticeEndless", "UIAppTracking",
    ];

    /// <summary>
    /// Sets the first of the current quests to exactly the score it asks for; there must be at
    /// least one.
    /// </summary>
    static void ReachQuest()
    {
        var quest = DailyQuestManager.GetCurrentDailyQuests()[0];
        DataManager.GetDataModel().dataDailyQuest.SetScore(quest.id, quest.score);
    }

    /// <summary>
    /// Goes through the level selection of the map, so it can run only when the map is up.
    /// </summary>
    static void PlayNext() => UISelectLevel.Instance.OnClickBtnNextLevel(null);

    /// <returns>False for what opens without the map.</returns>
    static bool ShowOverMap(string name)
    {
        if (!name.StartsWith(MapPopups, StringComparison.Ordinal)) return false;
        // For example, "Prefabs/UI/Map/UILevelGoal+lost" becomes "UILevelGoal+lost".
        var key = name[MapPopups.Length..];
        // Offers need a shop that is open. One that is open already is kept; otherwise the test
        // shop steps in before the map is built.
        if (offerPopups.ContainsKey(key) && !PurchaseManager.IsOpen) Services.Purchases = new TestPurchases(TestPurchase.Paid);
        // The tables are searched in this order and the first hit wins, so a key repeated in a
        // later table is not reached.
        if (!mapPopups.TryGetValue(key, out var popup) && !inboxPopups.TryGetValue(key, out popup) && !offerPopups.TryGetValue(key, out popup)
            && !seasonPopups.TryGetValue(key, out popup) && !racePopups.TryGetValue(key, out popup)
            && !tourPopups.TryGetValue(key, out popup) && !bookPopups.TryGetValue(key, out popup)
            && !storyPopups.TryGetValue(key, out popup))
        {
            // Plain popups need no entry of their own: they get 7 won levels, and their full name
            // is the template path. For other names false lets Show try its remaining kinds.
            if (!plainPopups.Contains(name[MapPopups.Length..])) return false;
            popup = (7, () => PopupManager.Instance.OpenPopupWindows(name));
        }
        DataManager.GetInstance().SetRestaurantLevels(1, popup.Won);
        // Each won level gets stage 1, so the stars below equal the number of levels. With none
        // won the loop does nothing.
        for (var level = 1; level <= popup.Won; level++) DataManager.GetInstance().SetLevelStage(1, level, 1);
        GameUtils.GetDataRest(1).Stars = popup.Won;
        // Only gates strictly below the won count are marked as claimed. With 10 levels won, a
        // gate at level 10 stays open for the map to show.
        foreach (var gate in APIItemMapSupport.FindItemMapConfigure(1)!.unlock_data)
            if (gate.level < popup.Won) APILevelSupport.SetKeyClaimGiftState(1, gate.level);
        // Marked as done, so that the tutorial does not get in the way; names with "+lesson" leave
        // it to run.
        if (!name.EndsWith("+lesson", StringComparison.Ordinal)) DataManager.GetDataModel().tutorial.SetInt("next_level", 1);
        if (!name.EndsWith("+season", StringComparison.Ordinal)) DataManager.GetDataModel().dataRoyalPass.FIRST_TIME = 1;
        TakeGifts(name);
        // Set after TakeGifts, so that whatever the claimed gifts add does not change the amounts
        // on the screen.
        DataManager.GetDataModel().currency.Coins = 1250;
        DataManager.GetDataModel().currency.SetGem(85);
        new Node("Helper").Add<Hearthkit.MonoManager>();
        new Node("Effects").Add<EffectManager>();
        ShowMap(Map + (key.StartsWith("daily_bonus", StringComparison.Ordinal) ? "1/daily" : "1"));
        // The openers reach for instances that the map creates, so they wait until it has been
        // built. The delay runs in real time, apart from the game's own time scale.
        Tween.Delay(1.5f, popup.Open).InRealTime();
        return true;
    }
}
