/*
 * Shows the state of the season on the map and opens the window that fits it. Init sets the bar
 * and the number of gifts, then either starts the countdown or shows that the season is over. When
 * the countdown ends, Stop_UpdateTime switches to the finished look and tells the controller.
 * After a passed step a word replaces the time, and the next tap that opens the pass brings back
 * time and bar.
 */
namespace RoyalPass;

/// <summary>The season pass on the map: the time left, how far the next gift is, and how many wait.</summary>
public sealed partial class UIButtonRoyalPass : Component
{
    /// <summary>Here the full hour already counts as the last one.</summary>
    static readonly TimeFormat timeLeft = TimeFormat.Plain.Below(TimeFormat.Hour + 1, WorldMapUIController.KeyMultiHurryUp).WithEnd();

    /// <summary>How much of the picture is filled at the beginning and at the end of a step.</summary>
    [FromTemplate] float startValue = 0.13f, endValue = 0.91f;

    [FromTemplate] Label txtTime = null!, txt_numGift = null!, txt_numItem = null!;
    [FromTemplate] Image progress = null!, img_item = null!;
    [FromTemplate] Node obj_notice = null!, obj_numGift = null!, pos_End = null!;
    [FromTemplate] Group itemCollect = null!;

    EventRoyalPassController controller = null!;

    /// <summary>A word stands in place of the time, until the next tap.</summary>
    bool isTextOpen;
    /// <summary>
    /// isFinished keeps the number of gifts and the collect word hidden once the season is over;
    /// isDoAnim holds back taps during the flight.
    /// </summary>
    bool isFinished, isDoAnim;

    public Button button => Node.Get<Button>()!;
    public Image? Img_item => img_item;

    public void Init(EventRoyalPassController controller)
    {
        this.controller = controller;
        // Init can run again on the same button, and a handler left from before would open two
        // windows with one tap.
        button.Clicked.Clear();
        button.Clicked.Add(OnClickButton);
        isFinished = EventRoyalPassController.isEarnPreviousReward;
        // With an animation still to come, the bar starts at the earlier place, so that Fly has a
        // way to fill. A finished season shows the present place at once.
        var place = controller.showAnim && !isFinished ? controller.Get_PreValue() : EventRoyalPassController.Get_CurValue();
        progress.FillAmount = Get_ProgressValue(place);
        Set_TxtUnclaim(place.Level, false);
        if (isFinished) ShowFinished();
        else StartTime();
    }

    /// <summary>
    /// Squeezes the share of the step into the visible part of the picture: 0 gives 0.13, a half
    /// gives 0.13 + 0.5 * 0.78 = 0.52, and 1 or more gives 0.91.
    /// </summary>
    float Get_ProgressValue((int, int) place) =>
        startValue + Math.Clamp(EventRoyalPassController.Get_ProgressValue(place), 0, 1) * (endValue - startValue);

    // The number of gifts

    public void Update_NumGift() => Set_TxtUnclaim(EventRoyalPassController.giftData?.Get_RPLevel() ?? 0, false);

    /// <summary>
    /// Takes the level as a parameter because Fly shows the number for the old level first and for
    /// the new one after landing.
    /// </summary>
    void Set_TxtUnclaim(int level, bool isAnimated)
    {
        var waiting = EventRoyalPassController.Get_NumRewardUnclaim_ByStep(level);
        txt_numGift.Text = waiting.ToShown();
        obj_numGift.Active = waiting > 0 && !isFinished;
        if (isAnimated && obj_numGift.Active)
            new Sequence().Then(obj_numGift.ScaleTo(0.15f, 1.25f).Eased(Ease.OutBack)).Then(obj_numGift.ScaleTo(0.3f, 1).Eased(Ease.OutBack)).For(obj_numGift);
    }

    // The time

    void StartTime()
    {
        obj_notice.Active = false;
        if (EventRoyalPassController.royalPassConfig != null) txtTime.CountDown(EventRoyalPassController.Get_TimeCountdown, Stop_UpdateTime, timeLeft);
    }

    /// <summary>The season is over.</summary>
    public void Stop_UpdateTime()
    {
        // The flag lets the finish through only once, so the controller isn't told again, even
        // when Init already found the season finished.
        if (isFinished || EventRoyalPassController.royalPassConfig == null) return;
        isFinished = true;
        ShowFinished();
        controller.Set_FinishedEvent();
    }

    void ShowFinished()
    {
        txtTime.StopCountDown();
        obj_numGift.Active = false;
        obj_notice.Active = true;
        txtTime.SetTextI18n("Finished");
    }

    public void Set_TextTimeToOpen()
    {
        // A running countdown would write the time over the word.
        txtTime.StopCountDown();
        if (!isFinished) txtTime.SetTextI18n("Collect");
    }

    public void Reset_ProgressAndText()
    {
        isTextOpen = false;
        // Moves the bar from the full end of the passed step to the real place in the present one.
        progress.FillAmount = Get_ProgressValue(EventRoyalPassController.Get_CurValue());
        StartTime();
    }

    // Taps

    void OnClickButton()
    {
        AudioManager.Instance.PlaySoundBtn();
        // Rewards of an ended season come first: the closing window opens, and whether anything
        // waits decides if its button claims or just continues.
        if (EventRoyalPassController.isEarnPreviousReward)
            UIRoyalPassStage.SetShow(false, EventRoyalPassController.giftData?.Is_AnythingWaiting() == true, null);
        else OnClickButton_OpenPopup();
    }

    void OnClickButton_OpenPopup()
    {
        if (isDoAnim) return;
        // Comes before either window opens, so the button already shows time and progress when the
        // player returns to the map.
        if (isTextOpen) Reset_ProgressAndText();
        if (!EventRoyalPassController.isStartNewRP)
        {
            UIRoyalPass.SetShow();
            return;
        }
        EventRoyalPassController.SetStartShown();
        UIRoyalPassStage.SetShow(true, false, null);
    }

    /// <summary>Opens the pass for the tutorial.</summary>
    public void On_TutClickButton() => OnClickButton_OpenPopup();
}
