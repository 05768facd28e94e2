/*
 * Switches boosters on during a level and settles what each one costs. OnActiveBoosts branches by
 * type, and OnPausePopupButtonPressed_Resume calls it for boosters that were picked on a popup and
 * are not yet in use. Money Maker, Teflon, Flash Fry, Combo and Helping Hand pay through
 * TakeOrUseUnlimited; the others pay through TakeUnlessTutorial. The IsLimitTimeBoost flags carry
 * the player's choice in and the outcome back, so they must be set before activation. Happy Hour,
 * and Combo and Helping Hand when unlimited, end through a countdown whose callback undoes them.
 */
using Hearthkit;

namespace Gameplay;

// Boosters in a level: taken along, picked on the pause popup or pressed on the HUD.
public sealed partial class GameplayManager
{
    public bool IsUsingBoost_Teflon { get; set; }
    public bool IsUsingBoost_FlashFry { get; set; }
    public bool IsUsingBoost_MoneyMaker { get; set; }
    public bool IsUsingBoost_Combo { get; set; }

    /// <summary>The kitchen serves finished dishes itself.</summary>
    public bool IsUsingBoost_HelpingHand_AutoServe { get; set; }
    /// <summary>
    /// Happy Hour has no flag of its own: starting or stopping the countdown is what switches it,
    /// for the customers' bars too.
    /// </summary>
    public bool IsUsingBoost_HappyHour => happyHourBoostCountdown.IsCountdowning;

    // Chosen while it was unlimited for a time: it costs nothing.
    public bool IsLimitTimeBoost_FlashFry { get; set; }
    public bool IsLimitTimeBoost_MoneyMaker { get; set; }
    public bool IsLimitTimeBoost_Teflon { get; set; }
    public bool IsLimitTimeBoost_Combo { get; set; }
    public bool IsLimitTimeBoost_HelpingHand { get; set; }

    /// <param name="useInGamePlayPopup">Picked while the level runs.</param>
    public void OnActiveBoosts(BOOST_TYPE type, bool useInGamePlayPopup, bool useByTutorial)
    {
        switch (type)
        {
            case BOOST_TYPE.MONEY_MAKER:
                IsUsingBoost_MoneyMaker = true;
                APILevelSupport.ResetCountUseBoost();
                IsLimitTimeBoost_MoneyMaker = TakeOrUseUnlimited(type, IsLimitTimeBoost_MoneyMaker, out _);
                RestaurantController.Instance?.PerformBoostIcons(IMAGE_MEANING_TYPE.IS_DOUBLE_COIN_ICON, true);
                break;
            case BOOST_TYPE.TEFLON:
                IsUsingBoost_Teflon = true;
                APILevelSupport.ResetCountUseBoost();
                RestaurantController.Instance?.CheckAndHideAllTimersWhenUsingBoostNoBurnt();
                RestaurantController.Instance?.PerformBoostIcons(IMAGE_MEANING_TYPE.IS_NO_BURNT_ICON, true);
                IsLimitTimeBoost_Teflon = TakeOrUseUnlimited(type, IsLimitTimeBoost_Teflon, out _);
                break;
            case BOOST_TYPE.FLASH_FRY:
                IsUsingBoost_FlashFry = true;
                APILevelSupport.ResetCountUseBoost();
                IsLimitTimeBoost_FlashFry = TakeOrUseUnlimited(type, IsLimitTimeBoost_FlashFry, out _);
                RestaurantController.Instance?.UpdateTimescalesDurationsFrom_BoostTime(true);
                AudioManager.Instance.EndCooking();
                break;
            case BOOST_TYPE.COMBO:
                ActivateCombo(useInGamePlayPopup);
                break;
            case BOOST_TYPE.HAPPY_HAND:
                ActivateHelpingHand(useInGamePlayPopup);
                break;
            case BOOST_TYPE.LOLLIPOP or BOOST_TYPE.GROCERIES:
                // The booster is taken only if the customers' manager reports success, so a press
                // that helps nobody costs nothing.
                if (CustomersManager.Instance.ActiveBoost_LollipopOrGroceries(type == BOOST_TYPE.GROCERIES, useByTutorial)) TakeUnlessTutorial(type);
                break;
            case BOOST_TYPE.HAPPY_HOUR:
                ActivateHappyHour();
                break;
        }
    }

    static void TakeUnlessTutorial(BOOST_TYPE type)
    {
        if (!TutorialManager.HasTutorial()) APIManager.Instance.MinusBoost(type);
    }

    /// <summary>Takes a booster from the player, unless it was chosen as unlimited and still is. Returns whether that choice holds.</summary>
    /// <param name="seconds">For how long it is unlimited in this level; 0 if it is not.</param>
    static bool TakeOrUseUnlimited(BOOST_TYPE type, bool chosenUnlimited, out int seconds)
    {
        seconds = DataManager.GetDataModel().currency.GetBoosterUnlimit(type);
        // A choice whose unlimited time has run out falls back to an ordinary booster. Chosen with
        // 120 seconds left gives true and 120; chosen with 0 left gives false and 0, and one
        // booster is taken.
        if (seconds <= 0) (seconds, chosenUnlimited) = (0, false);
        if (!chosenUnlimited)
        {
            // Unlimited time may be running without having been chosen. Zero keeps the caller from
            // starting a countdown for a booster that was paid for.
            seconds = 0;
            APIManager.Instance.MinusBoost(type);
        }
        else if (TutorialMapManager.IsInstanced && TutorialMapManager.Instance.IsShowTutForBoost(type))
        {
            TutorialMapManager.Instance.ResetLastShowTut(); // the map has just given one to try out
            // One is taken here, yet the choice still holds: the method returns true and seconds
            // keeps its value, so Combo and Helping Hand still run out.
            APIManager.Instance.MinusBoost(type);
        }
        else DataManager.GetDataModel().currency.MinusBooster(type, 0); // used all the same
        return chosenUnlimited;
    }

    void ActivateCombo(bool inPopup)
    {
        IsUsingBoost_Combo = true;
        if (inPopup)
        {
            RestaurantController.Instance?.UpdateTimeCombo();
            ConvertComboToBoostFromPause();
        }
        IsLimitTimeBoost_Combo = TakeOrUseUnlimited(BOOST_TYPE.COMBO, IsLimitTimeBoost_Combo, out var seconds);
        // A combo paid for from the stock gets no countdown here; only an unlimited one is
        // switched off when its seconds are over.
        if (seconds > 0)
        {
            RunOut(comboBoostCountdown, seconds, () =>
            {
                UI.HideBoostCombo();
                IsUsingBoost_Combo = false;
            });
        }
        APILevelSupport.ResetCountUseBoost();
    }

    void ActivateHelpingHand(bool inPopup)
    {
        IsUsingBoost_HelpingHand_AutoServe = true;
        if (inPopup) UI.UpdateHappyHand(true, true);
        IsLimitTimeBoost_HelpingHand = TakeOrUseUnlimited(BOOST_TYPE.HAPPY_HAND, IsLimitTimeBoost_HelpingHand, out var seconds);
        // As with Combo, a paid Helping Hand starts no countdown.
        if (seconds <= 0) return;
        RunOut(helpingHandBoostCountdown, seconds, () =>
        {
            UI.HideHappyHand();
            IsUsingBoost_HelpingHand_AutoServe = false;
        });
    }

    /// <summary>Unlimited time goes on while the level is paused.</summary>
    static void RunOut(Countdown countdown, int seconds, Action onEnd)
    {
        if (countdown.IsCountdowning) countdown.Stop();
        // Counts down to 0 by one each second, so 120 lasts two minutes. The steps show nothing;
        // only the end matters.
        countdown.Start(COUNTDOWN_TAG.NONE, seconds, 0, -1, 1, static _ => { }, onEnd);
    }

    /// <summary>Nobody loses patience, and the clock stands.</summary>
    void ActivateHappyHour()
    {
        // A second Happy Hour replaces the time that is left with a full RushHourBoostTime; it
        // does not add to it.
        if (happyHourBoostCountdown.IsCountdowning) happyHourBoostCountdown.Stop();
        // This must start before the customers are told, because their bars read
        // IsUsingBoost_HappyHour while refilling and would otherwise take the ordinary colour.
        // With 90 seconds left the label reads 01:30.
        happyHourBoostCountdown.Start(TutorialManager.PauseHappyHour ? COUNTDOWN_TAG.HAPPY_HOUR_PAUSE : COUNTDOWN_TAG.GAMEPLAY,
            ConfigsManager.Instance.RushHourBoostTime, 0, -1, 1,
            static left => Instance.UI.BoostHappyHourCountdownText = $"{left / 60:00}:{left % 60:00}", () =>
            {
                if (timeCountdown.IsCountdowning) timeCountdown.Tag = COUNTDOWN_TAG.GAMEPLAY;
                // Stopped before the customers go on: a bar that restarts after overtime would
                // otherwise still be painted for Happy Hour.
                happyHourBoostCountdown.Stop();
                CustomersManager.Instance.ActiveBoost_HappyHour(false);
                UI.ActiveBoostHappyHourCountdownText = false;
            });
        CustomersManager.Instance.ActiveBoost_HappyHour(true);
        // The level clock is held only if it is running. Its tag changes to RUSH_HOUR_BOOST, as on
        // the customers' bars, and the end callback above puts GAMEPLAY back.
        if (timeCountdown.IsCountdowning)
        {
            timeCountdown.Tag = COUNTDOWN_TAG.RUSH_HOUR_BOOST;
            timeCountdown.Pause();
        }
        TakeUnlessTutorial(BOOST_TYPE.HAPPY_HOUR);
    }

    /// <summary>A popup closes and play goes on, with the boosters that were picked there.</summary>
    public void OnPausePopupButtonPressed_Resume(bool useBoost_MoneyMaker, bool useBoost_Teflon, bool useBoost_FlashFry, bool useBoost_Combo,
        bool useBoost_HappyHand, bool useInGamePlayPopup)
    {
        // Checking the flag first keeps a booster that is already working from being paid for
        // twice. The first three pass false because OnActiveBoosts reads useInGamePlayPopup only
        // for Combo and Helping Hand.
        if (useBoost_Teflon && !IsUsingBoost_Teflon) OnActiveBoosts(BOOST_TYPE.TEFLON, false, false);
        if (useBoost_MoneyMaker && !IsUsingBoost_MoneyMaker) OnActiveBoosts(BOOST_TYPE.MONEY_MAKER, false, false);
        if (useBoost_FlashFry && !IsUsingBoost_FlashFry) OnActiveBoosts(BOOST_TYPE.FLASH_FRY, false, false);
        if (useBoost_Combo && !IsUsingBoost_Combo) OnActiveBoosts(BOOST_TYPE.COMBO, useInGamePlayPopup, false);
        if (useBoost_HappyHand && !IsUsingBoost_HelpingHand_AutoServe) OnActiveBoosts(BOOST_TYPE.HAPPY_HAND, useInGamePlayPopup, false);
        APIManager.Instance.IsActiveBackgroudMusic(true, true);
        // Motion resumes last, so the picked boosters are already in force when play goes on.
        PauseAllMotions(false, false);
    }
}
