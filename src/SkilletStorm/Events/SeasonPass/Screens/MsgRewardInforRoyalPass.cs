/*
 * Shows one bubble at a time over a tapped place, with either rewards or a text. Both Show methods
 * go through Open, which closes the former bubble and refuses when the same place is tapped again,
 * then fill the bubble, then shift it to fit the screen. The shift comes last because it needs the
 * size of the filled content.
 */
namespace RoyalPass;

/// <summary>The bubble over a gift: what is in it, or what it needs. A second tap, or one anywhere else, closes it.</summary>
public sealed class MsgRewardInforRoyalPass : Component
{
    const float Above = 84, Pops = 0.2f, Edge = 20;

    [FromTemplate] EventCT.MsgRewardInfor MsgRewardInfor = null!;
    [FromTemplate] Node textBubble = null!;
    [FromTemplate] Label txt_content = null!;

    Node? shownAt;

    public void Show(Node place, GameRewards rewards)
    {
        if (!Open(place, MsgRewardInfor.Node)) return;
        MsgRewardInfor.SetInfor(rewards);
        StayOnScreen(MsgRewardInfor.Node);
    }

    public void Show(Node place, string term)
    {
        if (!Open(place, textBubble)) return;
        txt_content.SetTextI18n(term);
        StayOnScreen(textBubble);
    }

    bool Open(Node place, Node bubble)
    {
        // Has to be worked out before Set_OffBubble, which clears Node.Active.
        var isAgain = Node.Active && shownAt == place;
        Set_OffBubble();
        if (isAgain) return false;
        shownAt = place;
        Node.Active = true;
        (MsgRewardInfor.Node.Active, textBubble.Active) = (bubble == MsgRewardInfor.Node, bubble == textBubble);
        Node.WorldPosition = place.WorldPosition;
        Node.AnchorOffset += new Vector2(0, Above);
        Node.LocalScale = new(0.5f, 0.5f, 1);
        Node.ScaleTo(Pops, 1).Eased(Ease.OutBack);
        return true;
    }

    /// <summary>The tail keeps pointing at the gift.</summary>
    void StayOnScreen(Node bubble)
    {
        var body = bubble.Child(0);
        Layout.Rebuild(bubble);
        // World units times 100 are compared with screen widths. With a width of 1080 and a body
        // of 400, room is 540 - 20 - 200 = 320; a middle at 400 moves the body by -80 and the tail
        // by +80. Max keeps the upper bound from falling below the lower one, on which Clamp would
        // throw.
        var (middle, half) = (Node.WorldPosition.X * 100, body.Size.X / 2);
        var room = Screen.Width / 2 - Edge - half;
        body.AnchorOffset = new(Math.Clamp(middle, -room, Math.Max(room, -room)) - middle, body.AnchorOffset.Y);
        foreach (var child in body.Children)
            if (child.Name == "tail") child.AnchorOffset = new(-body.AnchorOffset.X, child.AnchorOffset.Y);
    }

    public void Set_OffBubble()
    {
        Tween.KillAll(Node);
        Node.Active = false;
    }

    protected override void OnFrame()
    {
        // A press on the place itself is left to its own click handler; closing here first would
        // make Open take that tap for a new one and show the bubble again.
        if (Input.Pressed && !IsOver(shownAt)) Set_OffBubble();
    }

    internal static bool IsOver(Node? place)
    {
        if (!place.IsAlive()) return false;
        var at = place.ToLocal(Screen.ToWorld(Input.Position));
        var area = place.Area;
        return at.X >= area.X && at.X <= area.X + area.Width && at.Y >= area.Y && at.Y <= area.Y + area.Height;
    }
}
