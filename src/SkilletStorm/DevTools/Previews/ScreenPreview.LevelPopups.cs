/*
 * Puts gameplay popups on show over a running level. AddLevelPopups fills levelPopups, which maps
 * a name to a level number and an action that brings the popup up. ShowOverLevel looks a name up,
 * prepares the player's progress in restaurant 1, starts that level through ShowLevel and runs the
 * action only after the level has reported ready. Ask passes a request to GameplayManager, while
 * AskToLeave and AskNearGoal change hearts, coins or served customers before they ask.
 */
using Gameplay;

namespace SkilletStorm;

// Popups that open over a level need one.
public static partial class ScreenPreview
{
    const string LevelPopups = "Prefabs/UI/GamePlay/";

    static void AddLevelPopups()
    {
        // The four pause entries share one action and differ only in the level underneath: 29, 2,
        // 10 or 30. The text after "+" is part of the key.
        levelPopups["UIPauseGame"] = (29, () => Ask(GAMEPLAY_POPUP_TYPE.PAUSE));
        levelPopups["UIPauseGame+new"] = (2, () => Ask(GAMEPLAY_POPUP_TYPE.PAUSE));
        levelPopups["UIPauseGame+hard"] = (10, () => Ask(GAMEPLAY_POPUP_TYPE.PAUSE));
        levelPopups["UIPauseGame+hardest"] = (30, () => Ask(GAMEPLAY_POPUP_TYPE.PAUSE));
        levelPopups["heat-gauge"] = (3, () =>
        {
            // The name given to the built item must stay equal to the one looked up in the next
            // statement.
            GeneralResourcesManager.Instance.BuildHeatTimer(RestaurantController.Instance!.Node,
                [new() { name = "Grill", rects = [BroiloUtilities.GetRectTransformData(GeneralResourcesManager.Instance.timerBundleGo)] }]);
            RestaurantController.Instance.TryGetHierachyItem("Grill")!.GetPart(0).HeatTimer!.State = HeatTimer.TimerState.Upping;
        });
        levelPopups["UINeedMoreTime"] = (6, () => AskNearGoal(MODE_GAMEPLAY.TIME));
        levelPopups["UINeedMoreCustomer"] = (10, () => AskNearGoal(MODE_GAMEPLAY.RUSH_HOUR));
        levelPopups["UINeedSecondChance"] = (9, () => Ask(GAMEPLAY_POPUP_TYPE.WARNING, MODE_GAMEPLAY.NO_BURNT));
        levelPopups["UILoseHeart"] = (3, AskToLeave);
        levelPopups["UILoseHeart+endless"] = (3, () => Ask(GAMEPLAY_POPUP_TYPE.LOST_HEART));
        levelPopups["UILoseHeart+streak"] = (3, () =>
        {
            // Two wins are counted before the heart goes, so that there is a streak to lose. The
            // warning check follows after 1 s and the button press after 1.5 s, in that order.
            WinningStreakManager.CountWinning();
            WinningStreakManager.CountWinning();
            AskToLeave();
            Tween.Delay(1, () => GoldenBoxController.Instance.CheckShowWarning()).InRealTime();
            Tween.Delay(1.5f, GoldenBoxController.Instance.OnClickBtnWinningStreak).InRealTime();
        });
        levelPopups["UIBuyBooster"] = (3, () => Ask(GAMEPLAY_POPUP_TYPE.BUY_BOOSTER_IN_PAUSE, boost: BOOST_TYPE.MONEY_MAKER));
        levelPopups["UIBuyBoosterGameplay"] = (3, () => Ask(GAMEPLAY_POPUP_TYPE.BUY_BOOSTER_IN_PLAY, boost: BOOST_TYPE.LOLLIPOP));
        levelPopups["UINoticeLose"] = (3, () => Ask(GAMEPLAY_POPUP_TYPE.NOTICE_LOSE));
        levelPopups["UIDynamicOffersRecommendedBoost"] = (13, () => UIDynamicOffersRecommendedBoost.ShowPopup([BOOST_TYPE.TEFLON], true, false));
        levelPopups["UIDynamicOffersRecommendedBoost+ad"] = (13, () => UIDynamicOffersRecommendedBoost.ShowPopup([BOOST_TYPE.FLASH_FRY], false, true));
        levelPopups["UIDynamicOffersRecommendedBoost+pack"] = (13, () => UIDynamicOffersRecommendedBoost.ShowPopup([BOOST_TYPE.MONEY_MAKER], false, false));
        levelPopups["UIDontGiveUp"] = (3, () =>
        {
            // The popup has to be asked for first, because SetupUi is called on the active
            // instance found by its full path.
            Ask(GAMEPLAY_POPUP_TYPE.DONT_GIVEUP);
            GameplayManager.Coin = 25;
            PopupManager.Instance.GetActivePopup<DontGiveUpController>(LevelPopups + "UIDontGiveUp")!.SetupUi(new()
            {
                activeGoldenStar = true, eventCLIngr = new() { icon = "ingr_fish", add_score = 1 }, krEventType = RirarerEdedu.EVENT_TYPE.COMBO_MANIA, krScore = 12,
                championScore = 2, event1HourScore = 1, eventRace1vs1Score = 1, tsmItemData = new() { add_score = 2 },
            });
        });
    }

    /// <summary>
    /// Callers that name no mode or boost pass the COUNT member of each enum.
    /// </summary>
    static void Ask(GAMEPLAY_POPUP_TYPE type, MODE_GAMEPLAY mode = MODE_GAMEPLAY.MODE_GAMEPLAY_COUNT, BOOST_TYPE boost = BOOST_TYPE.BOOST_TYPE_COUNT) =>
        GameplayManager.Instance.OnActivePopup(type, true, mode, boost);

    static void AskToLeave()
    {
        HeartController.SubHeart(); // as the way into a level does
        Ask(GAMEPLAY_POPUP_TYPE.LOST_HEART);
    }

    /// <summary>Nothing is sold to who is too far from the goal.</summary>
    static void AskNearGoal(MODE_GAMEPLAY warning)
    {
        // Needs a loaded level, since the goal comes from its row. A winScore of 20 gives 15 coins
        // and 18 served customers, both just short of it. The bar is refreshed afterwards so that
        // it shows these numbers.
        var goal = GameplayDataManager.Instance.CurrentGameplayDataRow!.winScore;
        (GameplayManager.Coin, GameplayManager.ServedCusNumber) = (goal - 5, goal - 2);
        GameplayManager.Instance.UpdateProcessBarText();
        Ask(GAMEPLAY_POPUP_TYPE.WARNING, warning);
    }

    /// <returns>False for what opens without a level.</returns>
    static bool ShowOverLevel(string name)
    {
        // The folder prefix is optional in the name. An unknown name returns here, before any
        // progress is changed.
        if (!levelPopups.TryGetValue(name.Replace(LevelPopups, "", StringComparison.Ordinal), out var popup)) return false;
        APIManager.Instance.SetFinishedTutorial(TutorialEvent.None, 1, popup.Level, 1); // no lesson in between
        // One less than the level to open: for level 29, 28 are recorded as done.
        GameUtils.GetDataRest(1).Levels = popup.Level - 1;
        GameplayManager.CurrentLevelDisplayText = popup.Level;
        ShowLevel($"{Level}1/{popup.Level}", () => OpenIn(1, popup.Open));
        return true;
    }
}
