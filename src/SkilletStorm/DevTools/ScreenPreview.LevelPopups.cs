/*
 * Opens a gameplay popup over a running level. ShowOverLevel looks the name up in levelPopups,
 * writes the player's progress, loads the level through ShowLevel and runs the entry's action one
 * second after the level reports that it is ready. The actions go through Ask for popups that the
 * game opens by type, through OpenOffer for those opened by prefab path, or call a popup's own
 * ShowPopup. Progress must be written before the level loads, and the action must come after it.
 */
using Gameplay;

namespace SkilletStorm;

// Popups that open over a level need one.
public static partial class ScreenPreview
{
    const string LevelPopups = "Prefabs/UI/GamePlay/";

    /// <summary>The level of the first restaurant that a popup is shown over, and how it opens there.</summary>
    static readonly Dictionary<string, (int Level, Action Open)> levelPopups = new()
    {
        ["UIPauseGame"] = (29, () => Ask(GAMEPLAY_POPUP_TYPE.PAUSE)),
        ["UIPauseGame+new"] = (2, () => Ask(GAMEPLAY_POPUP_TYPE.PAUSE)),
        ["UIPauseGame+hard"] = (10, () => Ask(GAMEPLAY_POPUP_TYPE.PAUSE)),
        ["UINeedMoreTime"] = (6, () => Ask(GAMEPLAY_POPUP_TYPE.WARNING, MODE_GAMEPLAY.TIME)),
        ["UINeedMoreCustomer"] = (8, () => Ask(GAMEPLAY_POPUP_TYPE.WARNING, MODE_GAMEPLAY.RUSH_HOUR)),
        ["UINeedSecondChance"] = (9, () => Ask(GAMEPLAY_POPUP_TYPE.WARNING, MODE_GAMEPLAY.NO_BURNT)),
        ["UILoseHeart"] = (3, () => Ask(GAMEPLAY_POPUP_TYPE.LOST_HEART)),
        ["UILoseHeart+streak"] = (3, () =>
        {
            // Two wins are counted before the heart is lost, so that there is a streak when the
            // popup opens.
            WinningStreakManager.CountWinning();
            WinningStreakManager.CountWinning();
            Ask(GAMEPLAY_POPUP_TYPE.LOST_HEART);
            // Both delays start now and run side by side: the warning is checked after 1 s, the
            // streak button is pressed half a second later.
            Tween.Delay(1, () => GoldenBoxController.Instance.CheckShowWarning()).InRealTime();
            Tween.Delay(1.5f, GoldenBoxController.Instance.OnClickBtnWinningStreak).InRealTime();
        }),
        ["UIBuyBooster"] = (3, () => Ask(GAMEPLAY_POPUP_TYPE.BUY_BOOSTER_IN_PAUSE, boost: BOOST_TYPE.MONEY_MAKER)),
        ["UIBuyBoosterGameplay"] = (3, () => Ask(GAMEPLAY_POPUP_TYPE.BUY_BOOSTER_IN_PLAY, boost: BOOST_TYPE.LOLLIPOP)),
        ["UINoticeLose"] = (3, () => Ask(GAMEPLAY_POPUP_TYPE.NOTICE_LOSE)),
        ["UIDynamicOffersRecommendedBoost"] = (13, () => UIDynamicOffersRecommendedBoost.ShowPopup([BOOST_TYPE.TEFLON], true, false)),
        ["UIDynamicOffersRecommendedBoost+ad"] = (13, () => UIDynamicOffersRecommendedBoost.ShowPopup([BOOST_TYPE.FLASH_FRY], false, true)),
        ["UIDynamicOffersRecommendedBoost+pack"] = (13, () => UIDynamicOffersRecommendedBoost.ShowPopup([BOOST_TYPE.MONEY_MAKER], false, false)),
        ["UIRewardCoinGem"] = (13, () => OpenOffer<UIRewardCoinGem>(gift =>
        {
            (gift.numberCoin, gift.numberGem) = (40, 5);
            gift.SetUI();
        })),
        ["UIUpgradeOffer"] = (13, () => OpenOffer<UIUpgradeOffer>(offer =>
        {
            offer.rewardGem = 20;
            offer.SetUI();
        })),
        ["UIDontGiveUp"] = (3, () =>
        {
            Ask(GAMEPLAY_POPUP_TYPE.DONT_GIVEUP);
            GameplayManager.Coin = 25;
            // The popup must already be active when Ask returns, and under this very path;
            // otherwise the lookup gives null and this line throws.
            PopupManager.Instance.GetActivePopup<DontGiveUpController>(LevelPopups + "UIDontGiveUp")!.SetupUi(new() { activeGoldenStar = true,
                event1HourScore = 1, eventRace1vs1Score = 1 });
        }),
    };

    /// <summary>
    /// The prefab is found by the name of the type, so the two must stay equal: UIUpgradeOffer
    /// opens "Prefabs/UI/GamePlay/UIUpgradeOffer". A popup of another type fails at the cast.
    /// </summary>
    static void OpenOffer<T>(Action<T> setUp) where T : UIPopWindows =>
        PopupManager.Instance.OpenPopupWindows(LevelPopups + typeof(T).Name, popup => setUp((T)popup!));

    static void Ask(GAMEPLAY_POPUP_TYPE type, MODE_GAMEPLAY mode = MODE_GAMEPLAY.MODE_GAMEPLAY_COUNT, BOOST_TYPE boost = BOOST_TYPE.BOOST_TYPE_COUNT) =>
        GameplayManager.Instance.OnActivePopup(type, true, mode, boost);

    /// <returns>False for what opens without a level.</returns>
    static bool ShowOverLevel(string name)
    {
        // The key is all that follows the prefix, variant included:
        // "Prefabs/UI/GamePlay/UIPauseGame+new" looks up "UIPauseGame+new" and gets level 2. An
        // unknown name returns here, before any progress is changed.
        if (!name.StartsWith(LevelPopups, StringComparison.Ordinal) || !levelPopups.TryGetValue(name[LevelPopups.Length..], out var popup)) return false;
        APIManager.Instance.SetFinishedTutorial(TutorialEvent.None, 1, popup.Level, 1); // no lesson in between
        // One less than the level to be played: for level 10, 9 are stored.
        GameUtils.GetDataRest(1).Levels = popup.Level - 1;
        GameplayManager.CurrentLevelDisplayText = popup.Level;
        // Level 10 gives "level/1/10", which ShowLevel reads as restaurant 1, level 10, first
        // tier.
        ShowLevel($"{Level}1/{popup.Level}", () => Tween.Delay(1, popup.Open).InRealTime());
        // True means that the popup is on its way; it opens only after the level has loaded and
        // the delay has passed.
        return true;
    }
}
