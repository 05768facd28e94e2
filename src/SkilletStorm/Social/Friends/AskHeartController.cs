/*
 * Lets the player pick friends and sends them a request for hearts. ShowFriends splits the friends
 * by the day saved for each in dataAppRequest and offers only those not asked today; when none are
 * left, a countdown to the next server day takes the button's place. A successful request saves
 * today's date for its receivers and runs ShowFriends again, so they leave the list.
 */
namespace SkilletStorm;

/// <summary>Asks friends for hearts, each one once a day.</summary>
public sealed class AskHeartController : UIPopWindows
{
    [FromTemplate] FriendPicker picker = null!;
    [FromTemplate] Node comeBack = null!;
    [FromTemplate] Label txtComeBack = null!;
    [FromTemplate] Button btnAsk = null!, btnAskDis = null!;

    readonly Errand asking = new(hidesMap: false);

    static DataAppRequest Asked => DataManager.GetDataModel().dataAppRequest;

    /// <summary>The server's day: another clock on the device changes nothing.</summary>
    static string Today => DateTimeUtils.ToShortDateStringExact(TimeUtils.GetStableServerTime());

    protected override void OnCreated()
    {
        base.OnCreated();
        btnAsk.Clicked.Add(OnClickBtnAsk);
        NotificationCenter.DefaultCenter.AddObserver(this, NotificationCenterEvent.MEMBER_DATA_LOAD, ShowFriends);
    }

    protected override void OnDestroyed()
    {
        NotificationCenter.DefaultCenter.RemoveObserver(this, NotificationCenterEvent.MEMBER_DATA_LOAD);
        base.OnDestroyed();
    }

    public override void OnShow()
    {
        base.OnShow();
        ShowFriends();
    }

    void ShowFriends()
    {
        // Friends without a username are left out, because that name is the key for the saved day
        // and the id the picker returns.
        var friends = FriendList.currentFriendsData.FindAll(friend => friend.username != "" && friend.id != DataLoginUtils.SyncUserId);
        var left = friends.FindAll(friend => Asked.GetAppRequestData(friend.username).time != Today);
        // With no friends at all this is false, so the ask button stays and a press only shows the
        // tip to select somebody. With three friends all asked today, it is true and the countdown
        // starts.
        var isDone = friends.Count > 0 && left.Count == 0;
        comeBack.Active = isDone;
        (btnAsk.Node.Active, btnAskDis.Node.Active) = (!isDone, isDone);
        picker.Show(left.ConvertAll(friend => new FriendToPick(friend.username, friend.name, friend.id)));
        if (!isDone) return;
        // At 22:00 server time this lies two hours ahead, so the countdown begins at 7200 seconds
        // and calls ShowFriends when it ends.
        var tomorrow = TimeUtils.GetStableServerTime().Date.AddDays(1);
        // Rounded up: nobody can be asked before the day is really over.
        txtComeBack.CountDown(() => (int)Math.Ceiling((tomorrow - TimeUtils.GetStableServerTime()).TotalSeconds), ShowFriends, TimeFormat.Plain,
            "Social/comeback_later_to_ask_heart");
    }

    void OnClickBtnAsk()
    {
        AudioManager.Instance.PlaySoundBtn();
        if (picker.Chosen is not { Count: > 0 } chosen)
        {
            TipText.Create(btnAsk.Node, TipDirection.Up, "Social/select_a_friend_to_ask");
            return;
        }
        if (asking.Begin()) FacebookManager.SendAppRequest(FBAppRequestInfo.Ask, "Ask for Lives!", I18nExtension.GetTextI18n("Social/ask_heart_message"), chosen, answer =>
        {
            asking.End(answer, btnAsk.Node);
            var sentTo = answer.Or([]);
            // Saved before the check for a living popup, so closing it early does not let the same
            // friends be asked twice. A failed answer yields an empty list and saves nothing.
            foreach (var friend in sentTo) Asked.SaveData(new(friend) { time = Today });
            if (sentTo.Count == 0 || !this.IsAlive()) return;
            ShowFriends();
            TipText.Create(root, TipDirection.Up, "Social/friends_asked");
        });
    }
}
