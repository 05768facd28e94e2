/*
 * Sets up and refreshes the buttons for achievements, happiness tasks, ads, the wheel, rating and
 * the e-mail gift. SetUpDaily adds the clicks, subscribes to two events of the gift popups and
 * gives the buttons their first state; LeaveDaily takes the subscriptions back. Later the Check
 * and Update methods ask the managers again and set the buttons from the answers. The happiness
 * and ad buttons also refresh themselves every second, the first only while a task runs.
 */
using System.Globalization;
using Gameplay;

namespace SkilletStorm;

// What the player does and gets day by day.
public sealed partial class WorldMapUIController
{
    const string Achievements = "Prefabs/UI/Achievement/UIAchievement", Happiness = "Prefabs/UI/Map/happiness/UIHappiness",
        SpinWheel = "Prefabs/UI/Map/UISpinWheel", EmailGift = "Prefabs/UI/Map/UIEmailGift", EmailGiftConfirm = "Prefabs/UI/Map/UIEmailGiftConfirm",
        AchievementLesson = "unlock_achi";

    [FromTemplate] Button btnAchievement = null!, btnSpin = null!, btnRate = null!;
    [FromTemplate] Node iconNoteAchi = null!;
    [FromTemplate] HappinessButton happinessButton = null!;
    [FromTemplate] Sprite sprDotGem = null!, sprDotNote = null!;
    [FromTemplate] MapButton btnEmailGiftCode = null!;

    void SetUpDaily()
    {
        btnAchievement.Clicked.Add(() => OnClickButtonAchievement(null));
        // The button is looked for among hidden nodes too, because the next line may leave it
        // hidden until a later visit.
        happinessButton.Node.GetBelow<Button>(hidden: true)?.Clicked.Add(OnClickButtonHappiness);
        // This has to come before UpdateHappinessButton below, which starts its timer only on an
        // active button.
        happinessButton.Node.Active = HappinessManager.Instance.IsUnlockHappiness() && PopupManager.HasTemplate(Happiness);
        btnSpin.Clicked.Add(OnClickBtnSpin);
        btnRate.Clicked.Add(() => OnClickButtonRate(true));
        // Without a link there is no page to open, so an empty or missing one hides the button
        // whatever the level.
        btnRate.Node.Active = GameConfigManager.Instance.tableGlobal is { link_app_android.Length: > 0 } table && GameUtils.IsFeatureUnlocked(table.lvl_rate);
        UIEmailGiftConfirm.onClaimRewardEvent += UpdateEmailGiftCodeButton;
        UIEmailGift.onInputEmail += UpdateEmailGiftCodeButton;
        InitEmailGiftCodeButton();
        UpdateHappinessButton();
        InvokeCheckWatchAdsBtn();
        CheckShowBtnSpin();
        btnLolliPop.Node.Active = GameUtils.IsBoostUnlocked(BOOST_TYPE.LOLLIPOP);
    }

    void LeaveDaily()
    {
        // The events are static and outlive this map, so a handler left behind would go on being
        // called for buttons that are gone.
        UIEmailGiftConfirm.onClaimRewardEvent -= UpdateEmailGiftCodeButton;
        UIEmailGift.onInputEmail -= UpdateEmailGiftCodeButton;
    }

    // Achievements.

    /// <summary>A folded bar stays folded.</summary>
    public void CheckShowBtnAchievement()
    {
        // Beyond a folded bar, this also stops when the button already agrees with the answer. So
        // the bar is asked to check all its buttons only after a real change.
        if (uibottom.isClickHide || btnAchievement.Node.Active == HasAchievements()) return;
        btnAchievement.Node.Active = !btnAchievement.Node.Active;
        uibottom.CheckShowAll();
    }

    /// <summary>From their lesson on, and for whoever has come far without it.</summary>
    static bool HasAchievements() => GameConfigManager.Instance.tableGlobal.disable_achievement != 1
        && (GameUtils.IsRestaurantUnLocked(4) || DataManager.GetDataModel().tutorial.GetInt(AchievementLesson) == 1
            || DataManager.GetDataModel().currency.TotalMoneySpent > 0
            || AchievementManager.IsUnlocked() && AchievementManager.IsShowAlertPopup() && TutorialMapManager.Instance.GetTutDataByKey(AchievementLesson) != null);

    public void ShowNoteIconAchi()
    {
        iconNoteAchi.Active = true;
        // The arrow of the bar has a note of its own, which must be checked again once this one is
        // lit.
        uibottom.CheckShowNoteBtnArrow();
    }

    public void HideNoteIconAchi() => iconNoteAchi.Active = false;

    public void OnClickButtonAchievement(Action? onHide)
    {
        // The list is sorted before the popup opens, so that the popup finds it in order.
        AchievementManager.SortListAchievement();
        Open(Achievements, onHide: onHide);
    }

    // Happiness.

    public void OnClickButtonHappiness() => Open(Happiness);

    [FromTemplate]
    public void ShowPopupUnlockHappiness()
    {
        // The text names the level before the gate: with NumLevel at 11, the key is made from 10.
        var gate = GameConfigManager.Instance.tableGlobal.dailyHappinessCfg;
        UIUtils.ShowMsgBox(new MessageBoxData
        {
            title = "UIPopup/title_unlock_Happiness", message = "UIPopup/level_unlock_feature", yesText = "OK",
            msgI18n_params = new() { ["LEVEL"] = DataUtils.Key(gate.NumLevel - 1), ["REST_NAME"] = APIItemMapSupport.GetNameRestI18(gate.RestID) },
        });
    }

    /// <summary>While a task takes its time the button counts it down; then a dot tells what there is.</summary>
    public void UpdateHappinessButton()
    {
        // A hidden button gets no timer. ShowHappiness ends the timer by itself, so this must be
        // called again when another task starts to count down.
        if (happinessButton.Node.Active) this.EverySecond(ShowHappiness);
    }

    void ShowHappiness()
    {
        var seconds = HappinessManager.Instance.GetCurrentTaskTimer(out var taskId);
        // Less than one second left counts as finished, so the countdown hides and the gift may
        // show in the same pass.
        var isRunning = seconds >= 1;
        happinessButton.timerRoot.Active = isRunning;
        happinessButton.txtTimer.ShowTime(seconds);
        // A gift is ready only if nothing counts down, the task is unclaimed, its timer has a text
        // and the time to the reset is not negative. One failing condition is enough to fall back
        // to the plain note.
        var isGiftReady = !isRunning && !HappinessManager.Instance.IsTaskClaimed(taskId) && HappinessManager.Instance.GetTaskTimerString() != ""
            && HappinessManager.Instance.GetTimeReset2Remaining() >= 0;
        happinessButton.imgIconNote.Sprite = isGiftReady ? sprDotGem : sprDotNote;
        // The dot shows for a gift, or as a reminder while today's popup is unseen. With neither,
        // it is off, whichever sprite was set above.
        happinessButton.iconNote.Active = isGiftReady || !HappinessManager.Instance.IsSeenPopupToday;
        uibottom.CheckShowNoteBtnArrow();
        // With nothing left to count, the repetition stops after this last pass has set the dot.
        if (!isRunning) Unschedule(ShowHappiness);
    }

    // Ads for a reward.

    void InvokeCheckWatchAdsBtn()
    {
        // The unlock is read once, here. The repeated part below refreshes only whether an ad can
        // be watched and how long the wait is.
        var isOn = WatchAdManager.IsUnLock();
        btnWatchAds.Node.Active = isOn;
        if (isOn && btnWatchAds.Node.Get<BtnWatchAd>() is { } button) this.EverySecond(() =>
        {
            WatchAdManager.CanWatchAd(out var wait, out var canWatch);
            button.SetActive(canWatch);
            // The wait is handed over in ticks of 100 nanoseconds, so one second arrives as
            // 10,000,000.
            button.SetState(wait.Ticks, canWatch);
        });
    }

    // The wheel.

    /// <summary>Each finished restaurant has one, for a number of turns.</summary>
    public void CheckShowBtnSpin()
    {
        // The turns are counted for the current restaurant, so the button can vanish in one and be
        // there in another.
        btnSpin.Node.Active = SpiningManager.IsUnlockSpin() && !SpiningManager.IsMaxTimeSpin(GameplayManager.CurrentRestaurant);
        if (SpinButtonController.Instance is { } notice && notice.IsAlive()) WhenBack(notice.CheckShowSpinNoti);
    }

    public void OnClickBtnSpin() => Open(SpinWheel);

    // Rating the game.

    /// <param name="isFromMap">Asks first; otherwise the page of the game opens at once.</param>
    public void OnClickButtonRate(bool isFromMap)
    {
        if (!GameUtils.HasInternet())
        {
            // This way does not pass through Open, which plays the sound itself.
            AudioManager.Instance.PlaySoundBtn();
            UIUtils.NoInternetNotice(topUILayer: !isFromMap);
        }
        else if (isFromMap) Open(APIItemMapSupport.IsShowTutRate() ? RatePopup + "New" : RatePopup); // the first one promises a gift
        else
        {
            // The mark is set before the page opens, so it stands whatever the player does there.
            DataManager.GetDataModel().tutorial.SetInt("is_rate", 1);
            App.OpenLink(GameConfigManager.Instance.tableGlobal.link_app_android ?? "");
        }
    }

    const string RatePopup = "Prefabs/UI/Map/UIRate";

    // The gift for an e-mail address.

    void InitEmailGiftCodeButton()
    {
        // The invariant culture keeps the number the same in every language: a quantity of 50
        // reads "+50".
        btnEmailGiftCode.txtTime.Text = $"+{GameConfigManager.Instance.tableGlobal.email_gift_code_reward.quantity.ToString(CultureInfo.InvariantCulture)}";
        btnEmailGiftCode.onClick = () =>
        {
            // The order matters: an address can be typed in without internet, but claiming needs
            // it. Only when the check calls back does the confirmation open, filled with the
            // stored name and address.
            if (!EmailGiftCodeManager.IsEmailInputtedV2()) Open(EmailGift);
            else if (!GameUtils.HasInternet()) UIUtils.NoInternetNotice();
            else EmailGiftCodeManager.CheckAutoClaimFromButton(null, () => Open(EmailGiftConfirm, popup =>
                (popup as UIEmailGiftConfirm)?.Init(EmailGiftCodeManager.GetInputName(), EmailGiftCodeManager.GetInputEmail(), false)));
        };
        UpdateEmailGiftCodeButton();
    }

    /// <summary>The code comes from the server, so there is nothing to offer without one.</summary>
    public void UpdateEmailGiftCodeButton()
    {
        var table = GameConfigManager.Instance.tableGlobal;
        // Forcing replaces only the condition of the level. A disabled gift, or one already
        // claimed or with its address entered, stays hidden even then.
        btnEmailGiftCode.Node.Active = EmailGiftCodeManager.IsEnabled()
            && (GameUtils.IsFeatureUnlocked(table.unlockBtnEmailGiftCode) || EmailGiftCodeManager.IsForceShowBtn())
            && !EmailGiftCodeManager.IsEmailClaim() && !EmailGiftCodeManager.IsEmailInputed();
    }
}
