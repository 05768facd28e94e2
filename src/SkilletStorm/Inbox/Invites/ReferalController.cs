/*
 * Sends the typed code as a ReferalClaim, from the button or from submitting the field. The errand
 * must begin before a claim is sent and ends with its answer; a taken gift closes the popup.
 */
namespace SkilletStorm;

/// <summary>Takes the code of a friend, for a gift.</summary>
public sealed class ReferalController : UIPopWindows
{
    [FromTemplate] Button btnClaim = null!;
    [FromTemplate] TextInput inputField = null!;

    readonly Errand claiming = new(hidesMap: false);

    public override void InitBtnEvents()
    {
        btnClaim.Clicked.Add(OnClickBtnClaim);
        inputField.Submitted.Add(_ => OnClickBtnClaim());
    }

    public override void RemoveBtnListeners()
    {
        base.RemoveBtnListeners();
        btnClaim.Clicked.Clear();
        inputField.Submitted.Clear();
    }

    void OnClickBtnClaim()
    {
        AudioManager.Instance.PlaySoundBtn();
        if (inputField.Text.Trim() == "") Tell("UISetting/enter_referal_code_msg");
        else if (claiming.Begin()) new ReferalClaim { code = inputField.Text.Trim(), From = btnClaim.Node, OnTaken = CloseIfOpen }.Send(answer =>
        {
            claiming.End();
            // A refusal with an empty message gets the wrong-code text; other refusals, and
            // failures without one, show the answer's own message.
            if (!answer.IsAnswered && this.IsAlive()) Tell(answer.Refusal?.msg == "" ? "UISetting/wrong_referal_code_msg" : answer.Message);
        });
    }

    void Tell(string term) => TipText.Create(btnClaim.Node, TipDirection.Up, term);

    void CloseIfOpen()
    {
        if (this.IsAlive()) OnClickBtnClose();
    }
}
