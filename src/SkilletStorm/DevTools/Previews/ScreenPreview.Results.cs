/*
 * Registers the previews of win and lose screens, gift boxes and reward popups. An Openers entry
 * is an action that builds its own situation, while a Samples entry holds an argument and a setup
 * step for a popup. EndLevel carries the entries for the level's end: it loads the blank scene,
 * starts a level, fills the counters, runs the caller's own step and then completes the level.
 * UpgradeAfterLoss builds on it, EndNight starts a level but opens its popup itself, and OpenBox
 * turns pairs of type and quantity into a gift box. State is written to the game's own managers,
 * so it must be there before the screen that reads it opens.
 */
using Gameplay;

namespace SkilletStorm;

// The end screens need a level that has ended: "UIGameWin" and "UIGameLose" play one for a moment.
public static partial class ScreenPreview
{
    static void AddResults()
    {
        Openers["UIGameWin"] = () => EndLevel(true);
        Openers["UIGameLose"] = () => EndLevel(false, HeartController.SubHeart);
        Openers["UIGameWin+silver"] = () => EndLevel(true, () => GameUtils.GetDataRest(1).SetNumLoseData("3_1", 1));
        Openers["UIGameWin+replay"] = () => EndLevel(true, () => APILevelSupport.levelReplay = 31);
        Openers["UIGameWin+ad"] = () => EndLevel(true, () =>
        {
            // This runs after EndLevel has filled its counters, so the purse line below wins over
            // them: the coins 125, 12 and 18 of a won level become 9, 2 and 0.
            DataManager.GetInstance().SetRestaurantLevels(1, 12);
            // A video is offered only while the purse is short of the next upgrade.
            (DataManager.GetDataModel().currency.Coins, GameplayManager.Coin, GameplayManager.CoinByTips, GameplayManager.CoinByCombo) = (0, 9, 2, 0);
            Services.Ads = new HomeAds();
        });
        Openers["UIGameLose+upgrade"] = () => EndLevel(false, () =>
        {
            DataManager.GetInstance().SetRestaurantLevels(1, 9);
            GameUtils.GetDataRest(1).SetNumLoseData("3_1", 2);
        });
        Openers["UIGameLose+hint"] = () => EndLevel(false, () => DataManager.GetInstance().SetRestaurantLevels(1, 9));
        Openers["UIRewardCoinGem"] = () => UpgradeAfterLoss(1);
        Openers["UIUpgradeOffer"] = () => UpgradeAfterLoss(3);
        Openers["UIGameLose+rules"] = () => EndLevel(false, () =>
        {
            // The row belongs to the level being played, so it can be changed only here, once
            // ShowLevel has called back, and not when the entry is registered.
            var row = GameplayDataManager.Instance.CurrentGameplayDataRow!;
            (row.isFinish, row.hardLvl) = (8, 2);
            GameplayManager.PreviousGameplayState = PREVIOUS_GAMEPLAY_STATE.BURNT;
            // Three wins are counted first, so that this loss comes with a streak of 3 behind it.
            for (var win = 0; win < 3; win++) WinningStreakManager.CountWinning();
            DataManager.GetInstance().SetRestaurantLevels(1, 20);
        });
        Openers["UIGameLoseEndless"] = () => EndNight(PREVIOUS_GAMEPLAY_STATE.BURNT);
        Openers["UIGameLoseEndless+left"] = () => EndNight(PREVIOUS_GAMEPLAY_STATE.QUIT_GAMEPLAY);
        Samples["UICommonReward"] =
            (null, popup => ((UICommonReward)popup!).SetData("Fresh paint", "The harbour has new levels. Here is something for the way.",
            [new() { type = (int)REWARD_TYPE.GEM, quantity = 10 }, new() { type = (int)REWARD_TYPE.LOLLIPOP, quantity = 2 }], []));
        // The text is one sentence ten times over, joined by spaces, and the seven rewards take
        // consecutive type numbers starting at GEM. Reordering REWARD_TYPE therefore changes what
        // is shown.
        Samples["UICommonReward+much"] = (null, popup => ((UICommonReward)popup!).SetData("Fresh paint",
            string.Join(' ', Enumerable.Repeat("The harbour has new levels, and the ferry brings guests from islands that nobody knew.", 10)),
            [.. Enumerable.Range((int)REWARD_TYPE.GEM, 7).Select(type => new GameRewardItem { type = type, quantity = 2 })], []));
        Openers["OneItemReward"] = () => EffectUtils.CreatOneItemCollect(Vector3.Zero, new Node("End") { WorldPosition = new(7, 4, 0) },
            new() { type = (int)REWARD_TYPE.GEM, quantity = 5 }, 0.6f, null, null, false, true, false, true);
        // The box opens from the callback of the collecting effect, not beside it.
        Openers["CollectedGift"] = () => EffectUtils.CreatGameRewardAutoCollect(1, null, () => OpenBox(BoxType.Event, (REWARD_TYPE.GEM, 20)));
        Openers["UIGameReward"] =
            () => OpenBox(BoxType.Event, (REWARD_TYPE.COIN, 250), (REWARD_TYPE.GEM, 5), (REWARD_TYPE.FLASH_FRY, 2), (REWARD_TYPE.HEART, 3600));
        Openers["UIGameReward+wide"] = () => OpenBox(BoxType.Event, (REWARD_TYPE.COIN, 125000), (REWARD_TYPE.GEM, 5), (REWARD_TYPE.HEART, 5400));
        // The default pair has neither an argument nor a setup step, so both popups open just as
        // their templates are.
        Samples["UIGiftBox"] = Samples["UILoadingStartGame"] = default;
        Openers["FxLollipop"] = () =>
            Content.Get<Node>("Prefabs/UI/GamePlay/FxLollipop")!.Copy(PopupManager.Instance.uiCanvas!.Node).Get<FxLollipop>()!.StartMove(3);
        Openers["UIGameReward+one"] = () => OpenBox(BoxType.Event, (REWARD_TYPE.GEM, 20));
        Openers["UIGameReward+gift"] = () => OpenBox(BoxType.GiftBox, (REWARD_TYPE.COIN, 250), (REWARD_TYPE.GEM, 5), (REWARD_TYPE.LOLLIPOP, 1));
        Openers["UIGameReward+chest"] = () => OpenBox(BoxType.Chest, (REWARD_TYPE.COIN, 1200), (REWARD_TYPE.GEM, 15));
        // Types without a sprite name are left out, so a new REWARD_TYPE joins by itself once it
        // has a sprite. The || binds tighter than the ?:, so HEART and the names ending in UNLIMIT
        // get 5400, and the rest get 3.
        Openers["UIGameReward+all"] =
            () => OpenBox(BoxType.Event,
                [.. Enum.GetValues<REWARD_TYPE>().Where(type => GameUtils.GetGameRewardItemSpriteName(new() { type = (int)type }, false) != "")
            .Select(type => (type, type.ToString().EndsWith("UNLIMIT", StringComparison.Ordinal) || type == REWARD_TYPE.HEART ? 5400 : 3))]);
    }

    static void OpenBox(BoxType type, params (REWARD_TYPE Type, int Quantity)[] items)
    {
        List<GameRewardItem> rewards = [.. items.Select(item => new GameRewardItem { type = (int)item.Type, quantity = item.Quantity, resId = -1 })];
        // Only a chest carries the name of UNLOCK_LEVEL; Event and GiftBox boxes both go as
        // STAR_GIFT_BOX. Type is set by the initializer, after the constructor has run.
        UIUtils.CreateGiftBox(new(rewards, type == BoxType.Chest ? nameof(EVENT_NAME.UNLOCK_LEVEL) : "STAR_GIFT_BOX") { Type = type });
    }

    /// <summary>
    /// Takes the reason for the end of an endless night. QUIT_GAMEPLAY also sets isBackMap, while
    /// BURNT clears it, so one preview leaves nothing behind for the other. Score, coins and state
    /// are written before the popup opens.
    /// </summary>
    static void EndNight(PREVIOUS_GAMEPLAY_STATE reason)
    {
        ShowLevel("level/1", () =>
        {
            APIEventManager.CacheLocalBestScore(1, 500);
            APIEventManager.isBackMap = reason == PREVIOUS_GAMEPLAY_STATE.QUIT_GAMEPLAY;
            (GameplayManager.Coin, GameplayManager.PreviousGameplayState) = (640, reason);
            PopupManager.Instance.OpenPopupWindows("Prefabs/UI/Event/UIGameLoseEndless");
        });
    }

    /// <summary>The player can't pay for what would have helped, for the first time or the third.</summary>
    static void UpgradeAfterLoss(int time) => EndLevel(false, () =>
    {
        DataManager.GetInstance().SetRestaurantLevels(1, 9);
        // The count is set outright, not raised, so the preview gives the same offer however often
        // it was opened before: 1 for the first time, 3 for the third.
        UpgradeManager.TriggerCount = time;
        // The delay starts before the level is completed, because this step runs first. It gives
        // the lose screen time to appear; if there is no instance by then, the click is left out.
        Tween.Delay(2, () => UIGameLose.Instance?.OnClickBtnUpgrade()).InRealTime();
    });

    /// <summary>
    /// Plays level 3 of restaurant 1 and ends it at once as won or lost. The optional step "before"
    /// runs with the level loaded and the counters filled, but before the end is handled.
    /// </summary>
    static void EndLevel(bool isWin, Action? before = null)
    {
        // In the scene of levels, so that the way to the map is the real one.
        Scenes.Loaded += PlayAndEnd;
        // The handler is added before the load starts, so the event can't be missed even if
        // loading ends within the call.
        Scenes.Load(SceneName.SCENE_BLANK);

        void PlayAndEnd(string scene)
        {
            // The handler removes itself first. Left in place, it would start and end this level
            // again at the next scene load.
            Scenes.Loaded -= PlayAndEnd;
            ShowLevel("level/1/3", () =>
            {
                (GameplayManager.Coin, GameplayManager.CoinByTips, GameplayManager.CoinByCombo) = (isWin ? 125 : 71, 12, 18);
                (GameplayManager.ServedCusNumber, GameplayManager.ServedFoodNumber) = (7, 12);
                // Its place matters: after the counters, so that it may overwrite them, and before
                // OnLevelCompleted, so that what it sets is there when the end is worked out.
                before?.Invoke();
                GameplayManager.Instance.OnLevelCompleted(isWin);
            });
        }
    }
}
