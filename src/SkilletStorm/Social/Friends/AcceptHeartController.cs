namespace SkilletStorm;

/// <summary>Hearts that friends have sent. Each is taken by itself, as far as there is room for it.</summary>
public sealed class AcceptHeartController : UIPopWindows
{
    [FromTemplate] ListView listGifts = null!;
    [FromTemplate] Node noAcceptRequests = null!;

    List<FBAppRequestData> fBAppRequestDatas = [];

    protected override void OnCreated()
    {
        base.OnCreated();
        noAcceptRequests.Active = false;
        listGifts.Setup(0, ShowRow);
        NotificationCenter.DefaultCenter.AddObserver(this, NotificationCenterEvent.MEMBER_DATA_LOAD, () => listGifts.Redraw());
    }

    protected override void OnDestroyed()
    {
        NotificationCenter.DefaultCenter.RemoveObserver(this, NotificationCenterEvent.MEMBER_DATA_LOAD);
        base.OnDestroyed();
    }

    public override void OnShow()
    {
        base.OnShow();
        UIUtils.ShowLoadIndicator(hideCanvas: false);
        FacebookManager.GetAppRequests(FBAppRequestInfo.Send, gifts =>
        {
            UIUtils.HideLoadIndicator();
            if (!this.IsAlive()) return;
            if (gifts == null)
            {
                TipText.Create(root, TipDirection.Up, "Social/UNEXPECTED_ERROR_MSG");
                return;
            }
            fBAppRequestDatas = gifts;
            ShowGifts();
            SocialManager.Instance.GetMemberDataList(gifts.ConvertAll(gift => gift.Info.userId));
        });
    }

    void ShowGifts()
    {
        noAcceptRequests.Active = fBAppRequestDatas.Count == 0;
        listGifts.SetCount(fBAppRequestDatas.Count);
        listGifts.Redraw();
    }

    Node? ShowRow(int index)
    {
        var gift = fBAppRequestDatas[index];
        var row = listGifts.NewRow("friend_item");
        row.Find("txtName")!.Get<Label>()!.Text = gift.from.name;
        row.Find("avatar")!.Get<PlayerAvatar>()!.Show(SocialManager.dictMemberDatas.GetValueOrDefault(gift.Info.userId));
        var button = row.Find("btnAccept")!.Get<Button>()!;
        button.Clicked.Clear();
        button.Clicked.Add(() => Accept(gift, button.Node));
        return row;
    }

    void Accept(FBAppRequestData gift, Node button)
    {
        AudioManager.Instance.PlaySoundBtn();
        if (!GameUtils.HasInternet())
        {
            UIUtils.NoInternetNotice();
            return;
        }
        if (HeartController.CheckHasTimeInfinity() || HeartController.CheckMaxHeart())
        {
            TipText.Create(button, TipDirection.Up, "Social/your_heart_is_full");
            return;
        }
        UIUtils.ShowLoadIndicator(hideCanvas: false);
        FacebookManager.DeleteAppRequest(gift.id, answer =>
        {
            UIUtils.HideLoadIndicator();
            // Taken twice with two quick taps: it is one heart.
            if (answer?.Contains("\"success\"", StringComparison.Ordinal) != true || !fBAppRequestDatas.Remove(gift)) return;
            HeartController.AddHeart(1);
            DataManagerEvent.RaiseCurrencyEvents(DATA_CURRENCY.GEMS, 0);
            NotificationCenter.DefaultCenter.PostNotification(NotificationCenterEvent.UPDATE_RED_DOT_SOCIAL_FRIEND);
            if (this.IsAlive()) ShowGifts();
        });
    }
}
