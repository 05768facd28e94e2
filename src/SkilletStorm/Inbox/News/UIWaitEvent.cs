/*
 * Asks the server when an event starts and shows either a countdown or a text for an unknown time.
 * The three public Init methods differ in their title, that text and the field they read from the
 * answer; Ask does the rest. One of them has to be called for the labels to be filled.
 */
namespace SkilletStorm;

/// <summary>Tells when an event begins, as far as the server knows.</summary>
public sealed class UIWaitEvent : UIPopWindows
{
    [FromTemplate] Label txtTile = null!, txtContent = null!;
    [FromTemplate] Button btnOk = null!;

    /// <summary>Days show from 24 hours on, and the second that is under way counts.</summary>
    static readonly TimeFormat wait = TimeFormat.TwoUnits with { Text = left => GameUtils.GetTimeStringByTimeSpan(TimeSpan.FromSeconds(left + 0.5)) };

    public override void InitBtnEvents() => btnOk.Clicked.Add(OnClickBtnClose);

    /// <summary>
    /// InitBtnEvents adds its handler without clearing, so this has to empty the list before the
    /// buttons are set up again.
    /// </summary>
    public override void RemoveBtnListeners()
    {
        base.RemoveBtnListeners();
        btnOk.Clicked.Clear();
    }

    public void InitUIWaitEventVXK() => Ask("UIPopup/title_unlock_vxk", "UIPopup/wait_event_vxk_after", next => next.haseventVxk ? next.eventVxk : null);

    public void InitUIWaitEventCT() =>
        Ask("UIPopup/title_unlock_rirarerEdedus", "UIPopup/wait_event_kr_after", next => next.haseventRirarerEdedu ? next.eventRirarerEdedu : null);

    public void InitUIWaitTeamQuest() =>
        Ask("UIPopup/title_unlock_TeamQuest", "UIPopup/wait_event_tq_after", next => next.haseventTeamQuest ? next.eventTeamQuest : null);

    /// <param name="unknown">What to say when nobody knows the time.</param>
    void Ask(string title, string unknown, Func<APIEventTimeGetOnResult, DateTime?> timeOf)
    {
        txtTile.SetTextI18n(title);
        APIHandler.SendPost(new APIEventTimeGetOn(), answer =>
        {
            // The popup may have been closed while the request was on its way.
            if (!Node.IsAlive()) return;
            // A failed reply, a missing time and a start that has passed all lead to the unknown
            // text. Otherwise the seconds left are worked out anew from the server time, not
            // counted down, and the popup closes at the end.
            if (answer is APIEventTimeGetOnResult next && next.IsSucessRequest() && timeOf(next) is { } start && start > TimeUtils.GetStableServerTime())
                txtContent.CountDown(() => (int)(start - TimeUtils.GetStableServerTime()).TotalSeconds, OnClickBtnClose, wait, "UIPopup/time_event_will_run");
            else txtContent.SetTextI18n(unknown);
        }, (_, _) =>
        {
            if (Node.IsAlive()) txtContent.SetTextI18n(unknown);
        });
    }
}
