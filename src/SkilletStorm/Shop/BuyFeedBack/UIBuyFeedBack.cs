/*
 * Builds a list of answers from the table and reports which one was chosen. The toggles act as one
 * group through OnDropDownValueChanged, which also opens the text field for the last answer.
 * Confirming locks the buttons, tracks the index, thanks the player and closes the window a little
 * later.
 */
using System.Globalization;

namespace SkilletStorm;

/// <summary>Asks players why they took a pack. The last answer is one in their own words.</summary>
public sealed partial class UIBuyFeedBack : UIPopWindows
{
    const float StaysAfterThanks = 0.5f;

    /// <summary>Every answer gets a copy of it.</summary>
    [FromTemplate] Toggle answer = null!;
    [FromTemplate] TextInput inputField = null!;
    [FromTemplate] Button btnOk = null!;

    readonly List<Toggle> answers = [];
    int currentSelectIdx;

    static string[] Texts => GameConfigManager.Instance.tableFakeIAP.feedBackComboBox;

    /// <summary>
    /// At least one text is required, because the first frame switches on the first answer without
    /// checking.
    /// </summary>
    public static bool NeedOpenBuyFeedBack() => GameConfigManager.Instance.tableFakeIAP.enableFeedBackPopup == 1 && Texts.Length > 0;

    protected override void OnFirstFrame()
    {
        base.OnFirstFrame();
        btnOk.Clicked.Add(OnClickBtnOk);
        // Goes through the button, so submitting the text takes the same path as a click.
        inputField.Submitted.Add(_ => btnOk.Click());
        foreach (var text in Texts)
        {
            var row = answer.Node.Copy(answer.Node.Parent);
            row.Active = true;
            row.GetBelow<Label>()!.Term = text;
            var toggle = row.Get<Toggle>()!;
            // Taken before the toggle is added, so it equals the toggle's own place in the list,
            // and each handler keeps its own copy.
            var index = answers.Count;
            toggle.Changed.Add(isOn =>
            {
                // Switching off the chosen answer switches it back on, so one stays chosen.
                if (isOn) OnDropDownValueChanged(index);
                else if (index == currentSelectIdx) toggle.On = true;
            });
            answers.Add(toggle);
        }
        answers[0].On = true;
    }

    void OnDropDownValueChanged(int idx)
    {
        // Must be set before the loop. The loop switches off the previous answer, whose handler
        // would otherwise still find itself chosen and switch itself on again.
        currentSelectIdx = idx;
        for (var i = 0; i < answers.Count; i++) answers[i].On = i == idx;
        inputField.Node.Active = idx == Texts.Length - 1;
        if (inputField.Node.Active) inputField.Focus();
    }

    void OnClickBtnOk()
    {
        // Locked until the tip has ended, so the answer is not sent twice.
        SetButtons(false);
        GameAnalyticManager.TrackEvent("BUY_FEEDBACK", new()
        {
            ["idx"] = currentSelectIdx.ToString(CultureInfo.InvariantCulture), ["msg"] = "", // what the player typed stays on this machine
        });
        TipText.Create(btnOk.Node, TipDirection.Up, "thank_for_feedback", onEnd: () =>
        {
            if (!this.IsAlive() || !Node.Active) return; // it was closed meanwhile
            SetButtons(true);
            this.InvokeSafe(OnClickBtnClose, StaysAfterThanks);
        }, disableBestFit: false);
    }

    void SetButtons(bool on) => btnOk.Interactable = btnClose!.Interactable = btnOutSide!.Interactable = on;
}
