/*
 * Pops up a tournament's introduction with a live countdown, which starts only when Setup is given
 * the event's id; the one button closes the popup.
 */
namespace EventCT;

/// <summary>Tells once what a tournament is about.</summary>
public sealed class UIIntro : UIPopWindows
{
    public const string Template = "Prefabs/UI/Event/UIIntroEventCT";

    [FromTemplate] Button btnContinue = null!;
    [FromTemplate] Label txtTimeRemain = null!;

    public override void InitBtnEvents() => btnContinue.Clicked.Add(OnClickBtnClose);

    public override void RemoveBtnListeners()
    {
        base.RemoveBtnListeners();
        btnContinue.Clicked.Clear();
    }

    public void Setup(int event_id) => txtTimeRemain.CountDown(() => APIManager.GetTimeRemainingEvent(event_id));
}
