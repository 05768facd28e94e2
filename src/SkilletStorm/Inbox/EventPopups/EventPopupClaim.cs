/*
 * Claims a popup's gift from the server: Request names the popup and the reward code, Dress gives
 * the box its look, and TickOff records the result. Data comes from the button that creates it,
 * and popup has to be set, since its id goes into the request and the tracking.
 */
namespace SkilletStorm;

/// <summary>The gift of a server popup. The server decides how often there is one.</summary>
public sealed class EventPopupClaim : GiftClaim
{
    public EventPopupData popup = new();
    public string code = "";

    protected internal override string Id => "popup" + DataUtils.Key(popup.id);
    protected internal override bool IsOnce => false;
    protected override string Reason => "EVENT_POPUP_CLAIM";

    protected internal override APIBase Request() => new APIEventPopupClaim(code, popup.id);

    protected override RewardBox Dress(RewardBox box) => AsPresent(box);

    /// <summary>
    /// Returns a changed copy; the survey's gift uses it too, so a change here alters both.
    /// </summary>
    internal static RewardBox AsPresent(RewardBox box) => box with { Title = "BoxTitle/PRESENT", StartScale = 0.3f, CollectSeconds = 0 };

    protected override void TickOff(APIResultBase reply)
    {
        EventPopupUtils.SetClicked(popup);
        WorldMapUIController.Instance?.UpdateListEventPopupButtons(); // a late answer finds the popup closed
        EventPopupBtnController.SendIgnoredUser(popup.id);
        GameAnalyticManager.TrackEvent("evt_popup_btn_click_success", new() { ["event_id"] = popup.id, ["btn_action"] = (int)EVENT_BUTTON_ACTION.CLAIM_REWARD });
    }
}
