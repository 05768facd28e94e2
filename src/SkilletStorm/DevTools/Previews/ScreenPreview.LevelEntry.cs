/*
 * Registers previews that start from the map: the level goal, hearts, lollipop, mini game,
 * calendar, quests, upgrades and many simple popups. An entry pairs a number with an action; the
 * action adjusts the save, the config or a service and then opens the screen, often through the
 * same button method the player uses. An empty action adds nothing to the map. Changes come before
 * the opening call, while steps that act on an open screen come after it, some with a delay. The
 * helpers at the end serve entries that share their preparation.
 */
namespace SkilletStorm;

// What leads to a level, and what else the map has always had.
public static partial class ScreenPreview
{
    static void AddLevelEntry()
    {
        mapPopups["UICanvasMap"] = (7, () => { });
        mapPopups["UICanvasMap+gift"] = (10, () => { });
        mapPopups["UICanvasMap+new"] = (0, () => { });
        mapPopups["UICanvasMap+upgrades"] = (3, () => { });
        mapPopups["UICanvasMap+lesson"] = (1, () => { });
        // The hearts are emptied with the map already there, and no popup is opened.
        mapPopups["UICanvasMap+hungry"] = (2, () => HeartController.SetNumHeart(0));
        // Endless hearts are granted for 5000 seconds, a little over 83 minutes.
        mapPopups["UICanvasMap+free"] = (12, () => HeartController.AddTimeSecondsInfinity(5000));
        mapPopups["UILevelGoal"] = (7, PlayNext);
        mapPopups["UILevelGoal+lost"] = (7, () =>
        {
            // The count of lost levels is a static value, so it is set before the goal is opened.
            BoostRecommendLogic.countLevelLose = 5;
            PlayNext();
        });
        mapPopups["UILevelGoal+lesson"] = (6, PlayNext);
        mapPopups["UILevelGoal+new"] = (1, PlayNext);
        mapPopups["UILevelGoal+hard"] = (9, PlayNext);
        mapPopups["UILevelGoal+booster"] = (6, () => { });
        mapPopups["UILevelGoal+rules"] = (27, PlayNext);
        mapPopups["UILevelGoal+time"] = (5, PlayNext);
        mapPopups["UILevelGoal+late"] = (28, PlayNext);
        mapPopups["UILevelGoal+golden"] = (2, () =>
        {
            // This switches the golden box on in the shared config table, not in the player's
            // save.
            GameConfigManager.Instance.tableGlobal.enable_golden_box = 1;
            PlayNext();
        });
        mapPopups["UILevelGoal+poor"] = (28, () =>
        {
            // Two boosters in opposite states: none left of one, and the other without limit for a
            // time.
            DataManager.GetDataModel().currency.SetBooster(BOOST_TYPE.TEFLON, 0);
            DataManager.GetDataModel().currency.AddBoosterUnlimit(BOOST_TYPE.COMBO, 4000);
            PlayNext();
        });
        // Both boards are parts of a screen and not popups, so ShowBoard puts them on the canvas
        // by itself.
        mapPopups["Parts/TeamScores"] = (23, () => ShowBoard("TeamScores"));
        mapPopups["Parts/ResultBoard"] = (23, () => ShowBoard("ResultBoard"));
        mapPopups["UINavigation"] = (7, () =>
        {
            GameUtils.GetDataRest(1).dataUpgrade.SetData(new(1, 2, 1)); // less than one per cent of all
            UISelectLevel.Instance.OpenNavigation();
        });
        mapPopups["UICanvasMap+unlock"] = (30, () => { });
        mapPopups["UINoLevel"] = (30, () => APILevelSupport.ShowNoLevel(null));
        mapPopups["UIMiniGame"] = (29, () => MiniGameController.Open(() => { }));
        mapPopups["UIMiniGame+intro"] = (29, () =>
        {
            MiniGameController.Open(() => { });
            // Without an instance the call is skipped silently, and the preview shows whatever
            // Open has shown.
            MiniGameController.Instance?.ShowImgMap();
        });
        mapPopups["UIMiniGame+running"] = (29, () =>
        {
            MiniGameController.Open(() => { });
            // The tutorial is ended one second after opening, in real time, so that it does not
            // depend on the game's time scale.
            Tween.Delay(1, () => MiniGameController.Instance?.FinishTutorialMini()).InRealTime();
        });
        mapPopups["UILollipop"] = (7, () => LollipopManager.Instance.OnClickButtonLollipop());
        mapPopups["UILollipop+wait"] = (7, () =>
        {
            // The lollipop's time is set first, and then the same button is pressed as in the
            // entry above.
            APILollipopSupport.SetTimeLollipop();
            LollipopManager.Instance.OnClickButtonLollipop();
        });
        mapPopups["UILollipopCapacity"] = (7, () => PopupManager.Instance.OpenPopupWindows(MapPopups + "UILollipopCapacity",
            popup => ((UILollipopCapacity)popup!).Init(8, 9, () => { })));
        mapPopups["UIPopupSelectLevel"] = (17, PopupSelectLevel.Open);
        mapPopups["UIPopupReplayLevel"] = (17, PopupReplayLevel.Open);
        // This one is copied straight onto the popup canvas and shown by its own method, so
        // PopupManager does not open it.
        mapPopups["PopupChooseLevel"] = (17, () =>
            Content.Get<Node>(MapPopups + "PopupChooseLevel")!.Copy(PopupManager.Instance.uiCanvas!.Node).Get<PopupChooseLevel>()!.ShowPopupChooseLevel());
        mapPopups["UIRequireKeyRestaurant"] = (24, () =>
        {
            // The player is given a known number of keys for restaurant 1 before the popup opens.
            DataManager.GetInstance().SetRestaurantKeys(1, 7);
            UIRequireKeyRestaurant.Open();
        });
        mapPopups["UICanvasMap+gate"] = (24, () =>
        {
            // The map's own key item is reused. It must be active and carry the level after the
            // last one shown before its icon, info popup and unlock animation are asked for.
            var key = UISelectLevel.Instance.itemLevelKey;
            (key.Node.Active, key.level) = (true, UISelectLevel.Instance.NumLevelShow + 1);
            key.CheckShowIconGiftBox2();
            key.ShowPopupInfor();
            key.RunAnimUnlockLevel(0);
            UISelectLevel.Instance.CheckShowBtnUnlock();
        });
        mapPopups["UICanvasMap+chosen"] = (17, () => UISelectLevel.Instance.Choose(17));
        mapPopups["UICanvasMap+encore"] = (17, () =>
        {
            // Levels are won up to 30 and the endless mode is unlocked first; ResetLevel comes
            // last so that the level list is set up from the changed save.
            WinFirst(30);
            APILevelSupport.SetRestaurantUnlockEndlessMode(1);
            UISelectLevel.Instance.ResetLevel();
        });
        mapPopups["UICanvasMap+menu"] = (17, () =>
        {
            // The note points are updated before the menu is opened.
            WorldMapUIController.Instance.UpdateMenuNotePoint(true, false);
            WorldMapUIController.Instance.menuMap.OnClickButtonMenu();
        });
        mapPopups["UIMsgBox+happiness"] = (7, () => WorldMapUIController.Instance.ShowPopupUnlockHappiness());
        mapPopups["UIPopupSelectLevel+done"] = (30, PopupSelectLevel.Open);
        mapPopups["UILevelGoalEvent"] = (30, () =>
        {
            // A local best score of 840 is stored under 1, the same number that Open is given.
            APIEventManager.CacheLocalBestScore(1, 840);
            LevelGoalEventController.Open(1);
        });
        mapPopups["world_tour/UIBuyHeartWorldTour"] = (7, () =>
        {
            // The world tour counts its hearts in a controller of its own, so emptying the usual
            // hearts would not do here.
            WorldTourHeartController.SetNumHeart(0);
            PopupManager.Instance.OpenPopupWindows(UIBuyHeartWorldTour.Template);
        });
        mapPopups["world_tour/UIRewardHeartWorldTour"] = (7, () => PopupManager.Instance.OpenPopupWindows(MapPopups + "world_tour/UIRewardHeartWorldTour"));
        mapPopups["UIRequireKeyLevel"] = (17, () => UIRequireKeyLevel.Open(APIItemMapSupport.GetRewardByLevel(1, 20)));
        mapPopups["UICanvasMap+shop"] = (7, () =>
        {
            // The tutorial key is set before the automatic popups are checked, since the map is
            // already up when this runs.
            DataManager.GetDataModel().tutorial.SetInt("cache_flashfry_2", 1);
            MapController.Instance!.CanAutoPopLists();
        });
        mapPopups["UICanvasMap+bought"] = (7, () =>
        {
            DataManager.GetDataModel().tutorial.SetInt("cache_flashfry_2", 1);
            MapController.Instance!.CanAutoPopLists();
            // It starts like the entry above. Two seconds later the store opens on its booster
            // tab, and then the tutorial is activated, so that the store is already open for it.
            Tween.Delay(2, () =>
            {
                UIUtils.OpenStoreTab(1, STORE_TYPE.BOOSTER);
                TutorialMapManager.Instance.ActiveTutorial();
            }).InRealTime();
        });
        mapPopups["UISpinWheel"] = (30, () => WorldMapUIController.Instance.OnClickBtnSpin());
        mapPopups["UISpinWheel+won"] = (30, () =>
        {
            WorldMapUIController.Instance.OnClickBtnSpin();
            // The wheel is turned one second after it opens. If the popup is not active by then,
            // nothing happens.
            Tween.Delay(1, () => PopupManager.Instance.GetActivePopup<SpiningManager>(MapPopups + "UISpinWheel")?.OnClickBtnSpin()).InRealTime();
        });
        // Hearts are emptied first here, whereas the full variant further down opens the same
        // popup with hearts left as they are.
        mapPopups["UIBuyHeart"] = (7, () =>
        {
            HeartController.SetNumHeart(0);
            UIBuyHeart.Open();
        });
        mapPopups["UIInfinityHeart"] = (7, () =>
        {
            HeartController.AddTimeSecondsInfinity(5000);
            PopupManager.Instance.OpenPopupWindows(MapPopups + "UIInfinityHeart");
        });
        mapPopups["UIBuyHeart+full"] = (7, () => UIBuyHeart.Open());
        mapPopups["daily_bonus/UIDailyBonus"] = (7, () => { });
        mapPopups["daily_bonus/UIDailyBonus+late"] = (7, () => { });
        // The question and the way of keeping progress are picked together, so that a panel gets
        // the save method that belongs to it. The next entry does the same for the last day.
        mapPopups["daily_bonus/UIDailyBonus+missed"] = (7, () => AskAboutCalendar(calendar => (calendar.dailyBonusMissOut, calendar.SaveProgress)));
        mapPopups["daily_bonus/UIDailyBonus+last"] = (7, () => AskAboutCalendar(calendar => (calendar.dailyBonusSaveLastDay, calendar.SaveProgressD7)));
        mapPopups["UIStarGiftBoxClaim"] = (1, () => PopupManager.Instance.OpenPopupWindows(MapPopups + "UIStarGiftBoxClaim"));
        mapPopups["UICanvasMap+stars"] = (6, () => { });
        mapPopups["UICanvasMap+streak"] = (7, () => { });
        mapPopups["UIDailyQuest"] = (18, () =>
        {
            ReachQuest();
            // Four points are added after the quest has been reached and before the screen opens.
            for (var point = 0; point < 4; point++) DailyQuestSegment.AddPoint();
            PopupManager.Instance.OpenPopupWindows("Prefabs/UI/Achievement/UIDailyQuest");
        });
        mapPopups["UIDailyQuest+ad"] = (20, () =>
        {
            // The ad service is put in place before the screen is opened.
            Services.Ads = new HomeAds();
            PopupManager.Instance.OpenPopupWindows("Prefabs/UI/Achievement/UIDailyQuest");
        });
        mapPopups["UIAlertDailyQuest"] = (18, () =>
        {
            ReachQuest();
            PopupManager.Instance.OpenPopupWindows("Prefabs/UI/Achievement/UIAlertDailyQuest");
        });
        mapPopups["UICanvasMap+back"] = (20, () => { });
        mapPopups["UILevelGoal+streak"] = (7, PlayNext);
        mapPopups["UIAchievement"] = (14, () => WorldMapUIController.Instance.OnClickButtonAchievement(null));
        mapPopups["UIAlertAchievement"] = (13, () => { });
        mapPopups["profile/UIUserTrophy"] = (13, () =>
        {
            // The trophies are stored as raw JSON values first. ParseJArrayToDic takes no
            // argument, so the list has to be in its static field before the call.
            APIUserTrophyManager.listUserTrophy = Json.Read<List<Dictionary<string, System.Text.Json.JsonElement>>>("""[{"rest_id":1,"t1":2,"t3":1}]""");
            APIUserTrophyManager.ParseJArrayToDic();
            DataLoginUtils.SyncFullName = "Ada";
            PopupManager.Instance.OpenPopupWindows(MapPopups + "profile/UIUserTrophy");
        });
        mapPopups["UIWaitEvent"] = (7, () => PopupManager.Instance.OpenPopupWindows(MapPopups + "UIWaitEvent", popup => (popup as UIWaitEvent)?.InitUIWaitEventCT()));
        // The fryer's delivery is 24 seconds away here, and five seconds past in UIUpgradeDeliver
        // below.
        mapPopups["Upgrade/UIUpgrade"] = (11, () => OpenUpgrades(24));
        mapPopups["Upgrade/UIUpgrade+new"] = (3, () => OpenUpgrades(null));
        mapPopups["Upgrade/UIUpgrade+poor"] = (11, () =>
        {
            // Coins are cut to 160 and gems to none before the upgrades open.
            DataManager.GetDataModel().currency.Coins = 160;
            DataManager.GetDataModel().currency.SetGem(0);
            OpenUpgrades(24);
        });
        mapPopups["Upgrade/UIUpgrade+late"] = (29, () =>
        {
            var noodles = GameUtils.GetDataRest(2).dataUpgrade;
            DataManager.GetInstance().SetRestaurantLevels(2, 20);
            // The twelve items cycle through three values: item 1 gets 2, item 2 gets 3, item 3
            // gets 1, and so on. Their deliveries are marked as claimed.
            for (var item = 1; item <= 12; item++) noodles.SetData(new(item, 1 + item % 3, 1) { claimdv = 1 });
            UIUtils.OpenUpgrade(2);
        });
        mapPopups["Upgrade/UIUpgradeTabs"] = (11, () =>
        {
            // The usual upgrade screen is opened just to obtain its arguments, then closed, and
            // the tabbed screen is opened with them. They are read before the close.
            OpenUpgrades(24);
            var args = UIUpgrade.Instance!.upgradeArgs;
            UIUpgrade.Instance.OnClickBtnClose();
            PopupManager.Instance.OpenPopupWindows(MapPopups + "Upgrade/UIUpgradeTabs", args: args);
        });
        mapPopups["Upgrade/UIUpgrade+pass"] = (11, () =>
        {
            // The current local time is stored as the time without delivery before the upgrades
            // open.
            DataManager.GetDataModel().common.SetString(UpgradeManager.KeyTimeNoDelivery, DateTimeUtils.ToStringFormatExact(Clock.Local));
            OpenUpgrades(null);
        });
        mapPopups["Upgrade/UIUpgradeDeliver"] = (11, () => OpenUpgrades(-5));
        mapPopups["Upgrade/UIUpgradeConvert"] = (11, () => PopupManager.Instance.OpenPopupWindows(MapPopups + "Upgrade/UIUpgradeConvert",
            popup => ((UpgradeConvertController)popup!).Init(GameUtils.GetDataRest(1), new() { costCoin = 1330 }, 2, () => { })));
        mapPopups["UIFreeHeart+early"] = (7, () =>
        {
            // The config is changed before the popup opens; the plain UIFreeHeart in the list
            // below leaves it alone.
            GameConfigManager.Instance.tableGlobal.socialCfg = new(5, 1, 1);
            PopupManager.Instance.OpenPopupWindows(MapPopups + "UIFreeHeart");
        });
        // These need nothing but the map.
        foreach (var name in (ReadOnlySpan<string>)
        [
            "UIFreeHeart", "UIRewardHeart", "UILevelLock", "Upgrade/UIDecorate", "Upgrade/UIDecorateConvert",
            "UIInfoBoost", "UIRestDownloading", "UISetting", "language/UILanguage", "profile/UIUserProfile", "UIWhatNew",
            "UIComingSoon", "UIPopupComingSoon", "UIPreview", "UIRate", "UIRateNew", "UIServerError2", "UIRecomentLogin", "UILoginOptions", "UILogin",
            "UINoticeEndless", "UIAppTracking", "UIServerError", "UILoginAccept",
        ])
            mapPopups[name] = (7, () => PopupManager.Instance.OpenPopupWindows(MapPopups + name));
    }

    /// <param name="delivery">In how many seconds a new fryer arrives; without it the player has no upgrades yet.</param>
    static void OpenUpgrades(int? delivery)
    {
        var upgrades = GameUtils.GetDataRest(1).dataUpgrade;
        // Null skips this block and leaves the upgrades as they are. Zero or a negative number
        // still counts as a delivery.
        if (delivery is { } seconds)
        {
            // Item 1 gets 3, items 2 to 4 get 2, and items 5, 6 and 8 get 1. Item 7 is left out
            // because it is the one on its way.
            foreach (var item in new[] { 1, 2, 3, 4, 5, 6, 8 }) upgrades.SetData(new(item, item == 1 ? 3 : item < 5 ? 2 : 1, 1));
            // The arrival is an absolute local time, so 24 lies ahead and -5 has already passed
            // when the screen opens.
            upgrades.SetData(new(7, 2, 1) { timedv = DateTimeUtils.ToStringFormatExact(Clock.Local.AddSeconds(seconds)) });
        }
        UIUtils.OpenUpgrade(1);
    }

    /// <summary>
    /// Works on a calendar that is already open and does nothing without one. The chosen panel is
    /// set up with the first bonus row, the action that resets progress and the action that keeps
    /// it.
    /// </summary>
    static void AskAboutCalendar(Func<DailyBonusController, (DailyBonusQuestion Panel, Action Keep)> choose)
    {
        if (DailyBonusController.Instance is not { } calendar) return;
        var (panel, keep) = choose(calendar);
        panel.Init(DailyBonusManager.RowOf(1)!, calendar.ResetProgress, keep);
    }

    static void ReachQuest()
    {
        // Expired quests are dealt with before the current ones are read, so the score goes to a
        // quest that still counts. The list must not be empty.
        DailyQuestManager.CheckExpriedTasks();
        var quest = DailyQuestManager.GetCurrentDailyQuests()[0];
        // The score is set to exactly what the quest asks for, which completes it.
        DataManager.GetDataModel().dataDailyQuest.SetScore(quest.id, quest.score);
    }

    /// <summary>As after a level that was won.</summary>
    static void ShowBoard(string name) => LoggedIn(() =>
    {
        (Gameplay.GameplayManager.PreviousGameplayState, Gameplay.GameplayManager.Coin) = (PREVIOUS_GAMEPLAY_STATE.WON, 95);
        // The won state and the 95 coins are set before the copy is made. The copy may lack a
        // canvas, so one is added if needed and given its layer.
        Content.Get<Node>(MapPopups + "Parts/" + name)!.Copy(PopupManager.Instance.uiCanvas!.Node).GetOrAdd<Canvas>().Layer = "UIManager";
    });

    /// <summary>
    /// Presses the map's button for the next level, so which level appears follows from the save
    /// and not from an argument. Changes to the save or config have to be made before this call.
    /// </summary>
    static void PlayNext() => UISelectLevel.Instance.OnClickBtnNextLevel(null);
}
