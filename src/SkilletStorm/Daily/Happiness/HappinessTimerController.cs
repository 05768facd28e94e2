/*
 * Runs a task in one of two ways, chosen in Init by its type. A countdown finishes by itself,
 * while a letter appears bit by bit and then offers a button. Both end in OnClickBtnDone, which
 * closes the popup and calls onDone, where the claim is made.
 */
using System.Collections;

namespace SkilletStorm;

/// <summary>Waits with the player until the time of a task is over, or tells something to read.</summary>
public sealed class HappinessTimerController : UIPopWindows
{
    const float StoryWaits = 1, LetterEvery = 0.07f, DoneWaits = 1;

    [FromTemplate] Label txtTimer = null!, txtContent = null!, txtContent2 = null!;
    [FromTemplate] Node countTimeObj = null!, letter = null!;
    [FromTemplate] Image imgIcon = null!, ring = null!;
    [FromTemplate] Button btnDone = null!;

    HappinessData data = null!;
    Action onDone = null!;

    public void Init(HappinessData data, Action onDone)
    {
        (this.data, this.onDone) = (data, onDone);
        var isRead = data.showType == ShowType.ReadOnly;
        countTimeObj.Active = !isRead;
        letter.Active = isRead;
        btnDone.Node.Active = false;
        if (data.icon != null) imgIcon.Sprite = Content.Get<Sprite>(data.icon);
        if (!isRead) txtContent.SetTextI18n("Happiness/content_" + DataUtils.Key(data.id));
        Run(isRead ? PlayText() : CountDown());
    }

    IEnumerator CountDown()
    {
        // The extra second makes the last number shown 1 instead of 0. With a time of 10, the loop
        // runs while 11 falls to 1, which is ten seconds, and the ring goes from empty to full.
        var end = Clock.Real + data.time + 1;
        while (end - Clock.Real is var left && left >= 1)
        {
            txtTimer.ShowTime((int)left);
            ring.FillAmount = 1 - (float)(left - 1) / data.time;
            yield return null;
        }
        OnClickBtnDone();
    }

    /// <summary>The letter is written before the player's eyes. A tap on it shows the rest.</summary>
    IEnumerator PlayText()
    {
        var story = I18nExtension.GetTextI18n("Happiness/content_" + DataUtils.Key(data.id));
        txtContent2.Text = "";
        yield return Wait.RealSeconds(StoryWaits);
        var start = Clock.Real;
        while (txtContent2.Text.Length < story.Length)
        {
            // The length follows the clock and not the frames: after one second 1 / 0.07 gives 14,
            // plus one is 15 letters. The minimum keeps a slow frame from reading past the end.
            txtContent2.Text = story[..Math.Min((int)((Clock.Real - start) / LetterEvery) + 1, story.Length)];
            yield return null;
            if (Input.Pressed) break;
        }
        // After a tap this fills in the rest; otherwise the text is complete already.
        txtContent2.Text = story;
        yield return Wait.RealSeconds(DoneWaits);
        btnDone.Node.Active = true;
    }

    public override void InitBtnEvents() => btnDone.Clicked.Add(OnClickBtnDone);

    public override void RemoveBtnListeners()
    {
        base.RemoveBtnListeners();
        btnDone.Clicked.Clear();
    }

    void OnClickBtnDone()
    {
        OnClickBtnClose();
        onDone();
    }
}
