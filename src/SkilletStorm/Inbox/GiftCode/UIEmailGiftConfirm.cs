/*
 * Serves three situations with one popup: a mail was sent, the address was changed, or the gift is
 * ready. Init or InitClaim picks the state, and SetupUi turns it into texts, visible buttons and
 * blockClose. In the two mail states a stored end time drives a countdown that swaps the dimmed
 * resend button for the live one. In the claim state the popup refuses to close until
 * OnClickBtnClaim has come to Leave.
 */
namespace SkilletStorm;

/// <summary>Waits for the player to answer the mail, then hands over the gift.</summary>
public sealed partial class UIEmailGiftConfirm : UIPopWindows
{
    enum EmailGiftUiState
    {
        FromClaim = 0,
        FromSendEmail = 1,
        FromResetEmail = 2,
    }

    const string KeyResend = "resend_email_cool_down", SignUp = "Prefabs/UI/Map/UIEmailGift";
    const float LeavesAfter = 1;

    [FromTemplate] Label txtTitle = null!, txtContent = null!, txtReward = null!, txtResendEmailDis = null!;
    [FromTemplate] Node rewardObj = null!;
    [FromTemplate] Button btnClaim = null!, btnResendEmail = null!, btnResendEmailDis = null!, btnChangeEmail = null!;

    /// <summary>The gift is here, and only taking it leads on.</summary>
    bool blockClose;
    string inputName = "", inputEmail = "";

    static readonly TimeFormat wait = new(GameUtils.GetTimeString, _ => 1);

    /// <summary>The gift was taken.</summary>
    public static event Action? onClaimRewardEvent;

    static UIEmailGiftConfirm() => StageHost.Stopped += () => onClaimRewardEvent = null;

    static DataManagerBase Common => DataManager.GetDataModel().common;

    static TableGlobal Table => GameConfigManager.Instance.tableGlobal;

    /// <param name="fromReset">The player has only changed the address.</param>
    public void Init(string inputName, string inputEmail, bool fromReset)
    {
        (this.inputName, this.inputEmail) = (inputName, inputEmail);
        SetupUi(fromReset ? EmailGiftUiState.FromResetEmail : EmailGiftUiState.FromSendEmail);
    }

    /// <summary>
    /// Leaves inputName and inputEmail empty, which is enough here: the resend button, which needs
    /// them, stays hidden in this state.
    /// </summary>
    public void InitClaim() => SetupUi(EmailGiftUiState.FromClaim);

    void SetupUi(EmailGiftUiState state)
    {
        var gems = Table.email_gift_code_reward.GetQuantityText();
        // Only the claim state sets blockClose, and the close button is the exact opposite of the
        // claim button, so one of the two is there to lead out.
        btnClaim.Node.Active = blockClose = state == EmailGiftUiState.FromClaim;
        btnClose!.Node.Active = !blockClose;
        btnChangeEmail.Node.Active = state == EmailGiftUiState.FromSendEmail;
        // Both start hidden, because the claim state shows neither; for the mail states
        // UpdateResendEmailBtn below brings one back.
        btnResendEmail.Node.Active = btnResendEmailDis.Node.Active = false;
        rewardObj.Active = state != EmailGiftUiState.FromResetEmail;
        txtReward.Text = "+" + gems;
        txtTitle.SetTextI18n(blockClose ? "email_gift_code_popup_claim_title" : "email_gift_code_popup_verify_email");
        txtContent.SetTextI18n(state switch
        {
            EmailGiftUiState.FromClaim => "email_gift_code_popup_claim_content2",
            EmailGiftUiState.FromSendEmail => "email_gift_code_popup_input_content2",
            _ => "email_gift_code_popup_reset_email_content",
        }, new Dictionary<string, string> { ["NAME"] = inputName, ["EMAIL"] = inputEmail, ["GEM"] = gems });
        if (!blockClose) UpdateResendEmailBtn();
    }

    public override void InitBtnEvents()
    {
        btnClaim.Clicked.Add(OnClickBtnClaim);
        btnResendEmail.Clicked.Add(OnClickBtnResendEmail);
        btnChangeEmail.Clicked.Add(OnClickBtnChangeEmail);
    }

    public override void RemoveBtnListeners()
    {
        base.RemoveBtnListeners();
        foreach (var button in new[] { btnClaim, btnResendEmail, btnChangeEmail }) button.Clicked.Clear();
    }

    // Another mail

    public static void SetBlockResendEmailCoolDown() =>
        Common.SetTime(KeyResend, TimeUtils.GetStableServerTime().AddSeconds(Table.block_resend_email_seconds));

    /// <summary>Seconds until another mail may be sent. A wait that is longer than the rule says was begun by a clock that ran ahead, and is over.</summary>
    static int GetBlockResendEmailCoolDown() => Common.GetTime(KeyResend) is { } end
        && (end - TimeUtils.GetStableServerTime()).TotalSeconds is > 0 and var left && left <= Table.block_resend_email_seconds ? (int)left : 0;

    /// <summary>
    /// Begins with the dimmed button and leaves it to the callback of the countdown to show the
    /// live one. Under a rule of 60 seconds, an end 45.7 seconds ahead counts as 45, while one 90
    /// seconds ahead, one that has passed and a missing one count as 0.
    /// </summary>
    void UpdateResendEmailBtn()
    {
        (btnResendEmail.Node.Active, btnResendEmailDis.Node.Active) = (false, true);
        txtResendEmailDis.CountDown(GetBlockResendEmailCoolDown, () => (btnResendEmail.Node.Active, btnResendEmailDis.Node.Active) = (true, false), wait,
            "Email/ui_email_resend_dis_2");
    }

    void OnClickBtnResendEmail()
    {
        AudioManager.Instance.PlaySoundBtn();
        if (!GameUtils.HasInternet())
        {
            UIUtils.NoInternetNotice();
            return;
        }
        // Stays off while the request runs, so that a second click cannot send another mail; the
        // callback turns it on again whether the mail was sent or not.
        btnResendEmail.Interactable = false;
        EmailGiftCodeManager.SendEmail(inputEmail, !EmailGiftCodeManager.IsEmailClaim(), (isSent, message) =>
        {
            if (isSent)
            {
                GameManager.Instance.SendAPIUserJoinNewsletter(inputName, inputEmail);
                GameAnalyticManager.TrackEvent("Email_Signup_Inputted");
                SetBlockResendEmailCoolDown();
            }
            // What stands above must happen even if the popup has gone: without the stored wait,
            // closing early would allow another mail at once. What follows touches nodes and needs
            // the popup alive. UpdateResendEmailBtn also relies on the wait having been stored
            // first.
            if (!this.IsAlive()) return;
            btnResendEmail.Interactable = true;
            if (isSent) UpdateResendEmailBtn();
            else TipText.Create(btnResendEmail.Node, TipDirection.Up, message);
        });
    }

    void OnClickBtnChangeEmail()
    {
        AudioManager.Instance.PlaySoundBtn();
        // The hide callback is taken out before the close and goes on to the sign-up popup, so
        // that closing this one does not already run it.
        var next = CacheAndSetNullOnHideCallBack();
        base.OnClickBtnClose();
        MapController.OpenOrGoOn(SignUp, next);
    }

    // The gift

    void OnClickBtnClaim()
    {
        AudioManager.Instance.PlaySoundBtn();
        btnClaim.Interactable = false;
        // With nothing to claim the popup must still go: blockClose is set and the close button
        // hidden, so a plain return would leave the player stuck.
        if (EmailGiftCodeManager.Claim() is not { } reward)
        {
            Leave();
            return;
        }
        UITopbarManager.Instance?.ShowTopBarGem();
        AudioManager.Instance.PlayMusicNormal(TypeAudio.Sound_Fly_Item);
        RewardEffectController.Create(reward, () =>
        {
            DataManagerEvent.RaiseCurrencyEvents(DATA_CURRENCY.GEMS, 0);
            // The currency event above is raised even without the popup; only the delayed leaving
            // depends on it.
            if (this.IsAlive()) Tween.Delay(LeavesAfter, () =>
            {
                UITopbarManager.Instance?.UpdateTopBarState();
                Leave();
            }).For(this).InRealTime();
        }, txtReward.Node.WorldPosition, EffectManager.Instance.GetFlyEndPos((REWARD_TYPE)reward.type), new(0.2f, 0.3f), 0.6f, 0.6f);
    }

    /// <summary>
    /// Clears blockClose first, since OnClickBtnClose does nothing while it is set. Listeners hear
    /// of the claim before the popup closes, also when there was no reward.
    /// </summary>
    void Leave()
    {
        blockClose = false;
        onClaimRewardEvent?.Invoke();
        OnClickBtnClose();
    }

    public override void OnClickBtnClose()
    {
        if (!blockClose) base.OnClickBtnClose();
    }

    public override void OnClickBtnOutSide() => OnClickBtnClose();
}
