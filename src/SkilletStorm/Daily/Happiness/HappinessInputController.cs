/*
 * Asks for a line of text for a task and reports when the player confirms it. Init must come
 * first, as the checks read the task's minimum length. The button and the submit key end in the
 * same method, and the text itself is not passed on.
 */
namespace SkilletStorm;

/// <summary>A few words that the player writes for himself. Nobody else ever sees them, and they are not kept.</summary>
public sealed class HappinessInputController : UIPopWindows
{
    [FromTemplate] Button btnDone = null!, btnDoneDis = null!;
    [FromTemplate] Label txtTask = null!;
    [FromTemplate] TextInput inputField = null!;
    [FromTemplate] Image imgIcon = null!;

    HappinessData data = null!;
    Action onDoneCallBack = null!;

    public void Init(HappinessData data, Action onDone)
    {
        (this.data, onDoneCallBack) = (data, onDone);
        txtTask.SetTextI18n("Happiness/content_" + DataUtils.Key(data.id));
        if (data.icon != null) imgIcon.Sprite = Content.Get<Sprite>(data.icon);
        // Sets the two buttons before anything is typed.
        OnValueChanged(inputField.Text);
        inputField.Focus();
    }

    public override void InitBtnEvents()
    {
        btnDone.Clicked.Add(OnClickBtnDone);
        inputField.Changed.Add(OnValueChanged);
        inputField.Submitted.Add(OnSubmitted);
    }

    public override void RemoveBtnListeners()
    {
        base.RemoveBtnListeners();
        btnDone.Clicked.Clear();
        inputField.Changed.Remove(OnValueChanged);
        inputField.Submitted.Remove(OnSubmitted);
    }

    void OnValueChanged(string text)
    {
        inputField.Text = GameUtils.WithoutSpecialChars(text);
        // Counts what the filter left, so removed characters do not help to reach the minimum.
        var isEnough = inputField.Text.Length >= data.min_input_lenght;
        btnDone.Node.Active = isEnough;
        btnDoneDis.Node.Active = !isEnough;
    }

    void OnSubmitted(string text)
    {
        // The visible button stands for "long enough", so submitting a shorter text does nothing.
        if (btnDone.Node.Active) OnClickBtnDone();
    }

    void OnClickBtnDone()
    {
        AudioManager.Instance.PlaySoundBtn();
        OnClickBtnClose();
        onDoneCallBack();
    }
}
