/*
 * Shows the time left until a target and ends itself once. Init sets texts, target and callback;
 * OnFrame then redraws the label until less than a second remains, closes the popup and calls
 * back.
 */
namespace SkilletStorm;

/// <summary>Tells how long something takes, and closes when the time is over.</summary>
public sealed class UICoundownTime : UIPopWindows
{
    [FromTemplate] Label titleText = null!, contentText = null!, timeText = null!;

    /// <summary>
    /// Without a target the end is out of reach, so frames before Init finish nothing.
    /// </summary>
    DateTime targetTime = DateTime.MaxValue;
    Action? onFinish;
    bool calledOnFinish;

    public void Init(string titleI18, string contentI18, DateTime targetTime, Action? onFinish = null)
    {
        // A kept popup can be filled again; without this its second countdown would never end.
        calledOnFinish = false;
        titleText.SetTextI18n(titleI18);
        contentText.SetTextI18n(contentI18);
        this.onFinish = onFinish;
        this.targetTime = targetTime;
    }

    protected override void OnFrame()
    {
        var remaining = (targetTime - Clock.Local).TotalSeconds;
        if (remaining >= 1) timeText.ShowTime((int)Math.Min(remaining, int.MaxValue));
        else if (!calledOnFinish)
        {
            // Set before closing, so later frames cannot finish twice.
            calledOnFinish = true;
            OnClickBtnClose();
            onFinish?.Invoke();
        }
    }
}
