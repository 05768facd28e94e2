namespace SkilletStorm;

/// <summary>Asks friends for hearts, each one once a day.</summary>
public sealed class AskHeartController : UIPopWindows
{
    [FromTemplate] FriendPicker picker = null!;
    [FromTemplate] Node comeBack = null!;
    [FromTemplate] Label txtComeBack = null!;
    [FromTemplate] Button btnAsk = null!, btnAskDis = null!;

    readonly Errand asking = new(hidesMap: false);

    /// <summary>How many friends had a name when the list was filled.</summary>
    int known;

    static DataAppRequest Asked => DataManager.GetDataModel().dataAppRequest;

    static List<MemberData> Friends => FriendList.currentFriendsData.FindAll(friend => friend.username != "" && friend.id != DataLoginUtils.SyncUserId);

    /// <summary>The server's day: another clock on the device changes nothing.</summary>
    static string Today => DateTimeUtils.ToShortDateStringExact(TimeUtils.GetStableServerTime());

    protected override void OnCreated()
    {
        base.OnCreated();
        btnAsk.Clicked.Add(OnClickBtnAsk);
        NotificationCenter.DefaultCenter.AddObserver(this, NotificationCenterEvent.MEMBER_DATA_LOAD, OnMembersLoaded);
    }

    protected override void OnDestroyed()
    {
        NotificationCenter.DefaultCenter.RemoveObserver(this, NotificationCenterEvent.MEMBER_DATA_LOAD);
        base.OnDestroyed();
    }

    /// <summary>Filling the list asks for its members, which brings the same news once more.</summary>
    void OnMembersLoaded()
    {
        if (Friends.Count != known) ShowFriends();
    }

    public override void OnShow()
    {
        base.OnShow();
        ShowFriends();
    }

    void ShowFriends()
    {
        var friends = Friends;
        known = friends.Count;
        var left = friends.FindAll(friend => Asked.GetAppRequestData(friend.username).time != Today);
        var isDone = friends.Count > 0 && left.Count == 0;
        comeBack.Active = isDone;
        (btnAsk.Node.Active, btnAskDis.Node.Active) = (!isDone, isDone);
        picker.Show(left.ConvertAll(friend => new FriendToPick(friend.username, friend.name, friend.id)));
        if (!isDone) return;
        var now = TimeUtils.GetStableServerTime();
        txtComeBack.SetTextI18n("Social/comeback_later_to_ask_heart",
            new Dictionary<string, string> { ["TIME"] = GameUtils.GetTimeStringMapBtn((int)(now.Date.AddDays(1) - now).TotalSeconds) });
    }

    void OnClickBtnAsk()
    {
        AudioManager.Instance.PlaySoundBtn();
        if (picker.Chosen is not { Count: > 0 } chosen)
        {
            TipText.Create(btnAsk.Node, TipDirection.Up, "Social/select_a_friend_to_ask");
            return;
        }
        if (asking.Begin()) FacebookManager.SendAppRequest(FBAppRequestInfo.Ask, "Ask for Lives!", I18nExtension.GetTextI18n("Social/ask_heart_message"), chosen, sentTo =>
        {
            asking.End();
            foreach (var friend in sentTo) Asked.SaveData(new(friend) { time = Today });
            if (sentTo.Count == 0 || !this.IsAlive()) return;
            ShowFriends();
            TipText.Create(root, TipDirection.Up, "Social/friends_asked");
        });
    }
}
