/*
 * Places the reward bubble over a tapped gift and closes it on a press. ShowAt fills it, then
 * shifts its body back onto the screen; OnFrame watches for the press.
 */
namespace EventCT;

// Over a gift that was tapped: a second tap, or one anywhere else, closes the bubble.
public sealed partial class MsgRewardInfor
{
    const float Edge = 20, UnitsPerWorld = 100;

    Node? place;

    public void ShowAt(Node gift, GameRewards rewards, int hasAllBoost = 0)
    {
        AudioManager.Instance.PlaySoundBtn();
        // Read before Hide, which turns the node off.
        var isAgain = Node.Active && place == gift;
        Hide();
        if (isAgain) return;
        place = gift;
        Node.WorldPosition = gift.WorldPosition;
        Node.Active = true;
        SetInfor(rewards, hasAllBoost);
        StayOnScreen();
        Show();
    }

    /// <summary>The tail keeps pointing at the gift.</summary>
    void StayOnScreen()
    {
        if (imgBgNormal is not { } body) return;
        Layout.Rebuild(Node);
        var (middle, half) = (Node.WorldPosition.X * UnitsPerWorld, body.Size.X / 2);
        var room = Math.Max(0, Screen.Width / 2 - Edge - half);
        // Width 1000 and a body of 400 leave room 280: a gift at 350 shifts the body by -70 and
        // the tail by 70.
        body.AnchorOffset = new(Math.Clamp(middle, -room, room) - middle, body.AnchorOffset.Y);
        if (body.Find("tail") is { } tail) tail.AnchorOffset = new(-body.AnchorOffset.X, tail.AnchorOffset.Y);
    }

    protected override void OnFrame()
    {
        // A press on the gift is left to ShowAt, or the bubble would close and reopen. Without a
        // gift, only a press on the bubble closes it.
        if (!Input.Pressed || imgBgNormal == null || (place != null ? IsOver(place) : !IsOver(imgBgNormal))) return;
        Hide();
        onHideCallBack?.Invoke();
    }

    internal static bool IsOver(Node place)
    {
        if (!place.IsAlive()) return false;
        var at = place.ToLocal(Screen.ToWorld(Input.Position));
        var area = place.Area;
        return at.X >= area.X && at.X <= area.X + area.Width && at.Y >= area.Y && at.Y <= area.Y + area.Height;
    }
}
