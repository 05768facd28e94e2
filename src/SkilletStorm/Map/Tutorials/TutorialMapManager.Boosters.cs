/*
 * Teaches the player to buy a booster, in two stages joined by marks in Done. When a level ends,
 * Arm marks the lesson as due if that level unlocks the booster. Later the map runs its popup
 * steps, and CheckTutBuyBoost either plays the due lesson or passes straight on to the next step.
 */
using Gameplay;

namespace SkilletStorm;

// After the level that brings a new booster the map tells where to buy more.
public sealed partial class TutorialMapManager
{
    /// <summary>
    /// Each booster has a pair of keys: the first is the lesson's key_tut, marked when it is done,
    /// and the second marks it as due. The first must match the tutorial table.
    /// </summary>
    const string MONEY_MAKER_BUY_TUT_KEY = "buy_double_coin", MONEY_MAKER_CACHE_KEY = "cache_double_coin_2",
        TEFLON_TUT_BUY_KEY = "buy_teflon", TEFLON_CACHE_KEY = "cache_teflon",
        FLASH_FRY_BUY_TUT_KEY = "buy_flashfry", FLASH_FRY_CACHE_KEY = "cache_flashfry_2",
        COMBO_TUT_BUY_KEY = "buy_combo", COMBO_CACHE_KEY = "cache_combo",
        HAPPY_HAND_BUY_TUT_KEY = "buy_happy_hand", HAPPY_HAND_CACHE_KEY = "cache_happy_hand";

    /// <summary>At the end of every level.</summary>
    public void CheckInitTutorialBuyBoost()
    {
        Arm(BOOST_TYPE.MONEY_MAKER, MONEY_MAKER_BUY_TUT_KEY, MONEY_MAKER_CACHE_KEY, false);
        if (!IsDone("no_burn")) Arm(BOOST_TYPE.TEFLON, TEFLON_TUT_BUY_KEY, TEFLON_CACHE_KEY, false);
        Arm(BOOST_TYPE.FLASH_FRY, FLASH_FRY_BUY_TUT_KEY, FLASH_FRY_CACHE_KEY, true);
        Arm(BOOST_TYPE.COMBO, COMBO_TUT_BUY_KEY, COMBO_CACHE_KEY, true);
        Arm(BOOST_TYPE.HAPPY_HAND, HAPPY_HAND_BUY_TUT_KEY, HAPPY_HAND_CACHE_KEY, true);
    }

    /// <summary>
    /// With levelsAhead 1, finishing level 7 arms the lesson of a booster whose unlockLvl is 8;
    /// with 0 the two levels must be equal. The tier counts only if comparesTier is set.
    /// </summary>
    static void Arm(BOOST_TYPE type, string tutorial, string due, bool comparesTier, int levelsAhead = 0)
    {
        if (!IsDone(tutorial) && GameConfigManager.Instance.tableBooster.GetBoosterItemCfg(type, true) is { } booster
            && booster.unlockRes == GameplayManager.CurrentRestaurant && booster.unlockLvl == GameplayManager.CurrentLevel + levelsAhead
            && (!comparesTier || booster.unlockTier == GameplayManager.CurrentClass)) Done.SetInt(due, 1);
    }

    /// <summary>Arms a lesson one level ahead of Flash Fry.</summary>
    public static void CacheTutBuyBoostFlashFry(string keyTut, string keyCacheTut) => Arm(BOOST_TYPE.FLASH_FRY, keyTut, keyCacheTut, true, 1);

    // Steps of the map's popups

    public static Action CheckTutBuyBoostMoneyMaker(Action? next) => CheckTutBuyBoost(next, MONEY_MAKER_CACHE_KEY, MONEY_MAKER_BUY_TUT_KEY);
    /// <summary>
    /// The extra lambda puts off the check of "no_burn" until the popup step runs; the step itself
    /// may have been built earlier.
    /// </summary>
    public static Action CheckTutBuyBoostTeflon(Action? next) => () => CheckTutBuyBoost(next, IsDone("no_burn") ? "" : TEFLON_CACHE_KEY, TEFLON_TUT_BUY_KEY)();
    public static Action CheckTutBuyFlashFry(Action? next) => CheckTutBuyBoost(next, FLASH_FRY_CACHE_KEY, FLASH_FRY_BUY_TUT_KEY);
    public static Action CheckTutBuyCombo(Action? next) => CheckTutBuyBoost(next, COMBO_CACHE_KEY, COMBO_TUT_BUY_KEY);
    public static Action CheckTutBuyHappyHand(Action? next) => CheckTutBuyBoost(next, HAPPY_HAND_CACHE_KEY, HAPPY_HAND_BUY_TUT_KEY);

    static Action CheckTutBuyBoost(Action? next, string due, string tutorial) => () =>
    {
        // The due mark is not cleared here, so it is the done mark that keeps a finished lesson
        // from coming back.
        if (Done.GetInt(due) == 0 || IsDone(tutorial) || !Instance.GetTutorialBykey(tutorial))
        {
            next?.Invoke();
            return;
        }
        MapController.Instance!.WhenAlone(() =>
        {
            Instance.SetDataAndActiveTut(Row(tutorial));
            // The remaining popup steps wait here until an action of the lesson hands back.
            SetNextStepAction(next);
        });
    };
}
