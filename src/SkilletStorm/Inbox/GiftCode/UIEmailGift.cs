/*
 * Fills a sign-up popup with the configured reward and the stored name, and on Continue stores the
 * trimmed name before handing it to the inherited Send. The callback given to Send starts the wait
 * that UIEmailGiftConfirm enforces, then raises onInputEmail. Closing first passes the state of
 * the toggle to EmailGiftCodeManager.PutOff.
 */
namespace SkilletStorm;

/// <summary>Asks for the player's name and e-mail address, and promises a gift.</summary>
public sealed class UIEmailGift : EmailAddressPopup
{
    [FromTemplate] TextInput inputName = null!;
    [FromTemplate] Label txtReward = null!;
    [FromTemplate] Toggle btnDontShow = null!;

    /// <summary>An address was entered.</summary>
    public static event Action? onInputEmail;

    /// <summary>
    /// A static event outlives each popup, so its handlers are dropped when the host stops;
    /// otherwise they would be kept and called later.
    /// </summary>
    static UIEmailGift() => StageHost.Stopped += () => onInputEmail = null;

    public override void OnShow()
    {
        base.OnShow();
        txtReward.Text = "+" + GameConfigManager.Instance.tableGlobal.email_gift_code_reward.GetQuantityText();
        inputName.Text = EmailGiftCodeManager.GetInputName();
        GameAnalyticManager.TrackEvent("Email_Signup_Open");
    }

    protected override void OnClickBtnContinue()
    {
        var name = inputName.Text.Trim();
        EmailGiftCodeManager.SetInputName(name);
        Send(name, fromReset: false, () =>
        {
            UIEmailGiftConfirm.SetBlockResendEmailCoolDown();
            EmailGiftCodeManager.SetForceShowBtn();
            onInputEmail?.Invoke();
            GameAnalyticManager.TrackEvent("Email_Signup_Inputted");
        });
    }

    public override void OnClickBtnClose()
    {
        EmailGiftCodeManager.PutOff(btnDontShow.On);
        base.OnClickBtnClose();
    }
}
