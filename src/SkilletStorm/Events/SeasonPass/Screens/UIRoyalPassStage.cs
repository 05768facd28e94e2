/*
 * Shows one window for both ends of a season, told apart by isStart. At the start, Fill joins the
 * player and puts the first gift among the waiting ones; at the end it only sets the texts. The
 * button then leads on: to the pass screen, to UIRoyalPassReward when something is left, or
 * straight to finishing the season.
 */
namespace RoyalPass;

/// <summary>Announces a season, or says that it is over.</summary>
public sealed class UIRoyalPassStage : UIPopWindows
{
    public static UIRoyalPassStage? Instance { get; private set; }

    static UIRoyalPassStage() => StageHost.Stopped += () => Instance = null;

    [FromTemplate] Button btn_Countinue = null!;
    [FromTemplate] Label txt_content = null!, txt_button = null!, txt_time = null!;
    [FromTemplate] Node imgStart = null!, imgEnd = null!;
    [FromTemplate] List<Label> lsConfigTheme = [];
    [FromTemplate] List<string> lsKeys = [];

    bool isStart, hasReward;

    /// <param name="hasReward">At the end: something is left to collect.</param>
    public static void SetShow(bool isStart, bool hasReward, Action? actionClose)
    {
        var isOpened = false;
        PopupManager.Instance.OpenPopupWindowsByFileId(EventRoyalPassController.key_bundle, nameof(UIRoyalPassStage), popup =>
        {
            isOpened = true;
            Instance = (UIRoyalPassStage)popup!;
            Instance.Fill(isStart, hasReward);
        }, onHideCallBack: actionClose);
        // If no window came during the call, nothing will ever hide, so whoever waits is called
        // here.
        if (!isOpened) actionClose?.Invoke();
    }

    void Fill(bool isStart, bool hasReward)
    {
        (this.isStart, this.hasReward) = (isStart, hasReward);
        // Without this, filling a window again would leave the earlier handler in place and one
        // tap would run OnClickButton twice.
        btn_Countinue.Clicked.Clear();
        btn_Countinue.Clicked.Add(OnClickButton);
        (imgStart.Active, imgEnd.Active) = (isStart, !isStart);
        EventRoyalPassController.Set_Theme(lsConfigTheme, lsKeys);
        EventRoyalPassController.Set_ThemeSingle(txt_content, isStart ? "Event/royal_pass_stage_start" : "Event/royal_pass_stage_end");
        txt_button.SetTextI18n(isStart ? "Event/team_treasure_intro_button" : hasReward ? "Claim" : "Event/continue");
        if (isStart)
        {
            // Joining comes first, then the gift is marked as waiting, and only then does the map
            // button count again, so that its number includes the gift.
            EventRoyalPassController.Join("Start Popup");
            EventRoyalPassController.giftData!.Set_GiftUnclaimed(1, true);
            EventRoyalPassController.instance?.UIBtnRPController?.UIButtonRoyalPass?.Update_NumGift();
        }
        // At the end the function gives 0, whatever time the controller still has.
        txt_time.CountDown(() => isStart ? EventRoyalPassController.Get_TimeCountdown() : 0);
    }

    void OnClickButton()
    {
        AudioManager.Instance.PlaySoundBtn();
        // One tap is enough: a second one while the window hides would open the next screen or
        // finish the season again.
        btn_Countinue.Clicked.Clear();
        // Takes the close action away from this window, so OnHide doesn't run it too early. A
        // start with time left hands it to the pass screen; a start whose time ran out meanwhile
        // runs it at once.
        var next = CacheAndSetNullOnHideCallBack();
        if (isStart && EventRoyalPassController.Get_TimeCountdown() > 0) UIRoyalPass.SetShow(next);
        else if (isStart) next?.Invoke();
        else if (hasReward) UIRoyalPassReward.SetShow();
        else
        {
            EventRoyalPassController.Log_Completed(DataManager.GetDataModel().dataRoyalPass.ROYAL_PASS_ID);
            EventRoyalPassController.instance?.Finish_Season();
        }
        OnHide();
    }

    protected override void OnDestroyed()
    {
        base.OnDestroyed();
        if (Instance == this) Instance = null;
    }
}
