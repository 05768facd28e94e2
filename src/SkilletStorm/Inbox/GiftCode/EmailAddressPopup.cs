namespace SkilletStorm;

/// <summary>Takes an e-mail address and has the server write to it.</summary>
public abstract class EmailAddressPopup : UIPopWindows
{
    const string Confirm = "Prefabs/UI/Map/UIEmailGiftConfirm";

    [FromTemplate] TextInput inputField = null!;
    [FromTemplate] Button btnContinue = null!, btnContinueDis = null!;

    readonly Errand sending = new(hidesMap: false);

    public override void OnShow()
    {
        base.OnShow();
        inputField.Text = EmailGiftCodeManager.GetInputEmail();
        CheckAddress(inputField.Text);
    }

    public override void InitBtnEvents()
    {
        btnContinue.Clicked.Add(Continue);
        inputField.Changed.Add(CheckAddress);
        inputField.Submitted.Add(OnSubmitted);
    }

    public override void RemoveBtnListeners()
    {
        base.RemoveBtnListeners();
        btnContinue.Clicked.Clear();
        inputField.Changed.Remove(CheckAddress);
        inputField.Submitted.Remove(OnSubmitted);
    }

    void CheckAddress(string address)
    {
        btnContinue.Node.Active = EmailGiftCodeManager.IsAddress(address);
        btnContinueDis.Node.Active = !btnContinue.Node.Active;
    }

    void OnSubmitted(string address)
    {
        if (btnContinue.Node.Active) Continue();
    }

    void Continue()
    {
        if (sending.Press()) OnClickBtnContinue();
    }

    /// <summary>Ends with <see cref="Send"/>.</summary>
    protected abstract void OnClickBtnContinue();

    /// <param name="fromReset">The player only changes the address: that makes no new claim to the gift.</param>
    /// <param name="onSent">Also when this popup has gone meanwhile.</param>
    protected void Send(string name, bool fromReset, Action? onSent = null)
    {
        var address = inputField.Text.Trim();
        EmailGiftCodeManager.SetInputEmail(address);
        EmailGiftCodeManager.SendEmail(address, !fromReset && !EmailGiftCodeManager.IsEmailClaim(), (isSent, message) =>
        {
            sending.End();
            if (!isSent)
            {
                if (this.IsAlive()) TipText.Create(btnContinue.Node, TipDirection.Up, message);
                return;
            }
            EmailGiftCodeManager.SetEmailInputtedV2();
            GameManager.Instance.SendAPIUserJoinNewsletter(name, address);
            onSent?.Invoke();
            if (!this.IsAlive()) return;
            // Whoever waits for this question waits for the next popup now.
            var next = CacheAndSetNullOnHideCallBack();
            OnClickBtnClose();
            MapController.OpenOrGoOn(Confirm, next, popup => (popup as UIEmailGiftConfirm)?.Init(name, address, fromReset));
        });
    }

    /// <summary>A slip beside the field must not throw away what was typed.</summary>
    public override void OnClickBtnOutSide() { }
}
