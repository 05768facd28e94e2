namespace SkilletStorm;

/// <summary>Asks for the player's e-mail address.</summary>
public sealed partial class UIEmailGift : UIPopWindows
{
    const string Confirm = "Prefabs/UI/Map/UIEmailGiftConfirm";

    [FromTemplate] TextInput inputField = null!;
    [FromTemplate] Label txtReward = null!;
    [FromTemplate] Button btnContinue = null!, btnContinueDis = null!;

    /// <summary>Only where the player is asked for the first time, not where he changes the address.</summary>
    [FromTemplate] TextInput? inputName;
    [FromTemplate] Toggle? btnDontShow;

    /// <summary>An address was entered.</summary>
    public static event Action? onInputEmail;

    static UIEmailGift() => StageHost.Stopped += () => onInputEmail = null;

    public static void RaiseOnInputEmail() => onInputEmail?.Invoke();

    public override void OnShow()
    {
        base.OnShow();
        txtReward.Text = "+" + GameConfigManager.Instance.tableGlobal.email_gift_code_reward.GetQuantityText();
        inputName?.Text = EmailGiftCodeManager.GetInputName();
        inputField.Text = EmailGiftCodeManager.GetInputEmail();
        CheckAddress(inputField.Text);
        GameAnalyticManager.TrackEvent("Email_Signup_Open");
    }

    public override void InitBtnEvents()
    {
        btnContinue.Clicked.Add(OnClickBtnContinue);
        inputField.Changed.Add(CheckAddress);
    }

    public override void RemoveBtnListeners()
    {
        base.RemoveBtnListeners();
        btnContinue.Clicked.Clear();
        inputField.Changed.Remove(CheckAddress);
    }

    void CheckAddress(string address)
    {
        btnContinue.Node.Active = EmailGiftCodeManager.IsAddress(address);
        btnContinueDis.Node.Active = !btnContinue.Node.Active;
    }

    readonly Errand sending = new(hidesMap: false);

    void OnClickBtnContinue()
    {
        if (!sending.Press()) return;
        EmailGiftCodeManager.SendEmail(inputName?.Text.Trim(), inputField.Text.Trim(), (isSent, message) =>
        {
            sending.End();
            if (!this.IsAlive()) return;
            if (!isSent)
            {
                TipText.Create(btnContinue.Node, TipDirection.Up, message);
                return;
            }
            // Whoever waits for this question waits for the next popup now.
            var next = CacheAndSetNullOnHideCallBack();
            base.OnClickBtnClose();
            MapController.OpenOrGoOn(Confirm, next, popup => (popup as UIEmailGiftConfirm)?.Init(inputName == null));
        });
    }

    public override void OnClickBtnClose()
    {
        if (btnDontShow != null) EmailGiftCodeManager.PutOff(btnDontShow.On);
        base.OnClickBtnClose();
    }

    /// <summary>A slip beside the field must not throw away what was typed.</summary>
    public override void OnClickBtnOutSide() { }
}
