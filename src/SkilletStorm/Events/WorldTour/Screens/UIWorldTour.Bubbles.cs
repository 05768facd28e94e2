/*
 * Shows one of two bubbles over the map, hides it after BubbleSeconds, and keeps in
 * msgInforPosition where the text bubble stands, null while it is hidden.
 */
namespace SkilletStorm;

// One bubble at a time: what a gift holds, or a few words. A second click at its place closes it, and so does one beside it.
public sealed partial class UIWorldTour
{
    const float BubbleSeconds = 2;

    [FromTemplate] EventCT.MsgRewardInfor msgReward = null!;
    [FromTemplate] Node msgInfor = null!;
    [FromTemplate] Label txtMsgReward = null!, txtMsgInfor = null!;

    Vector3? msgInforPosition;

    public void ShowRewardBubble(Node place, WorldTourRewardData gift)
    {
        HideMsgInfor();
        txtMsgReward.SetTextI18n("Event/world_tour_collect_star", new Dictionary<string, string> { ["NUM"] = DataUtils.Key(gift.star) });
        msgReward.ShowAt(place, new(gift.reward));
        // The timer starts only if ShowAt has left the bubble up.
        if (msgReward.Node.Active) msgReward.AutoHide(BubbleSeconds);
    }

    public void HideRewardBubble() => msgReward.Hide();

    public void ShowMsgInfor(Vector3 position, string text)
    {
        // Compared before HideBubbles, which sets the position to null and would make each click
        // look new.
        var isAgain = msgInforPosition == position;
        HideBubbles();
        if (isAgain) return;
        msgInforPosition = msgInfor.WorldPosition = position;
        txtMsgInfor.Text = text;
        msgInfor.Active = true;
        Schedule(HideMsgInfor, BubbleSeconds);
    }

    public void HideMsgInfor()
    {
        // A timer left pending could close a later bubble too early.
        Unschedule(HideMsgInfor);
        (msgInforPosition, msgInfor.Active) = (null, false);
    }

    public void HideBubbles()
    {
        HideRewardBubble();
        HideMsgInfor();
    }

    protected override void OnPointerDown(in Pointer pointer) => HideBubbles();
}
