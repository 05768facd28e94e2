/*
 * Lists the hearts that friends have sent and claims them one at a time. The base class supplies
 * the requests of this Kind; ShowGifts drops the settled ones and sizes the list. Accept sends a
 * FriendHeartClaim, whose settling posts UPDATE_RED_DOT_SOCIAL_FRIEND, and that notification runs
 * ShowGifts again, so the accepted row disappears without being removed by hand.
 */
namespace SkilletStorm;

/// <summary>Hearts that friends have sent. Each is taken by itself, as far as there is room for it.</summary>
public sealed class AcceptHeartController : HeartRequestsPopup
{
    [FromTemplate] ListView listGifts = null!;
    [FromTemplate] Node noAcceptRequests = null!;

    protected override string Kind => FBAppRequestInfo.Send;

    protected override void OnCreated()
    {
        base.OnCreated();
        noAcceptRequests.Active = false;
        listGifts.Setup(0, ShowRow);
        NotificationCenter.DefaultCenter.AddObserver(this, NotificationCenterEvent.MEMBER_DATA_LOAD, () => listGifts.Redraw());
        NotificationCenter.DefaultCenter.AddObserver(this, NotificationCenterEvent.UPDATE_RED_DOT_SOCIAL_FRIEND, ShowGifts);
    }

    protected override void OnDestroyed()
    {
        NotificationCenter.DefaultCenter.RemoveObserver(this, NotificationCenterEvent.MEMBER_DATA_LOAD);
        NotificationCenter.DefaultCenter.RemoveObserver(this, NotificationCenterEvent.UPDATE_RED_DOT_SOCIAL_FRIEND);
        base.OnDestroyed();
    }

    protected override void OnRequestsLoaded()
    {
        ShowGifts();
        // The rows are shown first with the names from the requests; avatars follow when
        // MEMBER_DATA_LOAD redraws them.
        SocialManager.Instance.GetMemberDataList(fBAppRequestDatas.ConvertAll(gift => gift.TryParseRequestInfo().userId));
    }

    /// <summary>
    /// A new claim object will do each time, since its Id is built from the request's id alone.
    /// </summary>
    static FriendHeartClaim ClaimOf(FBAppRequestData gift) => new() { requestId = gift.id };

    void ShowGifts()
    {
        fBAppRequestDatas.RemoveAll(gift => Claims.IsSettled(ClaimOf(gift)));
        noAcceptRequests.Active = fBAppRequestDatas.Count == 0;
        listGifts.SetCount(fBAppRequestDatas.Count);
        listGifts.Redraw();
    }

    Node? ShowRow(int index)
    {
        var gift = fBAppRequestDatas[index];
        var row = listGifts.NewRow("friend_item");
        row.Find("txtName")!.Get<Label>()!.Text = gift.from.name;
        // A sender whose data is not loaded yet gives null here.
        row.Find("avatar")!.Get<PlayerAvatar>()!.Show(SocialManager.dictMemberDatas.GetValueOrDefault(gift.TryParseRequestInfo().userId));
        var button = row.Find("btnAccept")!.Get<Button>()!;
        // Without this, a row that is handed out again would also accept the gift it showed
        // before.
        button.Clicked.Clear();
        button.Clicked.Add(() => Accept(gift, button.Node));
        return row;
    }

    void Accept(FBAppRequestData gift, Node button)
    {
        AudioManager.Instance.PlaySoundBtn();
        if (!GameUtils.HasInternet()) UIUtils.NoInternetNotice();
        else if (HeartController.IsHeartWasted()) TipText.Create(button, TipDirection.Up, "Social/your_heart_is_full");
        else if (asking.Begin()) ClaimOf(gift).Send(answer => asking.End(answer, button));
    }
}
