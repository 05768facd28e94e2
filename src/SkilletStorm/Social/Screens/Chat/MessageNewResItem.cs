/*
 * Shows that a restaurant was opened and lets everyone but the sender claim a gift for it.
 * UpdateUi decides whether button and coin are there; a tap sends the claim, and a good answer
 * hides the button and lets the coin rise. Rows can be filled again with another message, so the
 * coin is put back in place on each fill.
 */
namespace SkilletStorm;

/// <summary>A member has opened a restaurant, and there is something in it for everybody else.</summary>
public sealed class MessageNewResItem : MessageItemBase
{
    const float Rise = 50, RiseSeconds = 1;

    [FromTemplate] Button btnAccept = null!;
    [FromTemplate] Label txtMsg = null!, txtReward = null!;
    [FromTemplate] Image imgIconRes = null!, imgCoin = null!;

    /// <summary>Known when the row is first filled, which can be before it is first seen.</summary>
    Vector2? start;

    NewRestaurantClaim Gift => new() { teamId = SocialManager.GetMyTeamData2().id, requestId = data.request_id };

    protected override void OnCreated() => btnAccept.Clicked.Add(OnClickBtnAccept);

    protected override void UpdateUi()
    {
        Tween.KillAll(imgCoin.Node);
        // A running tween would go on moving the coin, so it ends first. The place is noted on the
        // first fill only; later fills return the coin to it.
        imgCoin.Node.AnchorOffset = start ??= imgCoin.Node.AnchorOffset;
        txtReward.Text = Table.restaurantUnlockRewards.ToShown();
        btnAccept.Node.Active = !IsMine && !Claims.IsSettled(Gift) && !data.ParseAcceptedUsers().Contains(DataUtils.Key(DataLoginUtils.SyncUserId));
        imgCoin.Node.Active = btnAccept.Node.Active;
        var restaurant = ReadExtra()?.rest_id;
        imgIconRes.Sprite = Content.Get<Sprite>($"iconEvent/res{restaurant}") ?? Content.Get<Sprite>("iconEvent/icon-default");
        if (restaurant == null) txtMsg.Text = data.msg;
        else txtMsg.SetTextI18n("Social/new_restaurant_unlock_msg", new Dictionary<string, string> { ["NAME"] = APIItemMapSupport.GetNameRestI18(restaurant.Value) });
    }

    void OnClickBtnAccept()
    {
        AudioManager.Instance.PlaySoundBtn();
        if (!GameUtils.HasInternet())
        {
            Tip("no_network_connection_msg");
            return;
        }
        var claimed = data;
        Gift.Send(answer =>
        {
            // By now the row may show another message, whose button and coin must stay as they
            // are.
            if (!this.IsAlive() || data != claimed) return;
            if (!answer.IsAnswered)
            {
                Tip(answer.Message);
                return;
            }
            btnAccept.Node.Active = false;
            // With a resting height of 10 the coin ends at 60 and is then hidden.
            imgCoin.Node.MoveAnchored(RiseSeconds, y: start!.Value.Y + Rise).InRealTime().OnDone(() => imgCoin.Node.Active = false);
        });
    }

    void Tip(string message) => TipText.Create(btnAccept.Node, TipDirection.Up, message);
}
