/*
 * Loads the player's friends and shows them as rows, with buttons for asking, sending and
 * accepting hearts. Show picks between the login prompt and the list, and calls Load unless the
 * list is already there. Load fetches bare ids and asks SocialManager for their data;
 * MEMBER_DATA_LOAD then runs ShowFriends, which sorts the rows and asks for the teams, and
 * TEAM_DATA_LOAD redraws them. The list itself is static and read by other screens, whereas
 * isLoaded belongs to this component.
 */
namespace SkilletStorm;

/// <summary>
/// The player's friends, those with the most stars first, and the hearts that go between them. Whoever could sign in to find friends is asked
/// to; a list that was loaded stays until the player is somebody else, or changes his profile.
/// </summary>
public sealed class FriendList : Component
{
    const string Login = "Prefabs/UI/Map/UIRecomentLogin", Hearts = "Prefabs/UI/Map/social/";

    [FromTemplate] ListView scrollRect = null!;
    [FromTemplate] Button btnAsk = null!, btnAccept = null!, btnSend = null!, btnLogin = null!, btnInviteMessager = null!;
    [FromTemplate] Node acceptHeartNote = null!, sendHeartNote = null!, connectFBMsg = null!, inviteFriendMsg = null!, heartButtons = null!, rootBtn = null!;

    readonly Errand loading = new(hidesMap: false);

    readonly InviteJoinTeamController invites = new();
    /// <summary>
    /// True once the server has answered, even with no friends, so that an empty list is not
    /// fetched at each Show.
    /// </summary>
    bool isLoaded;

    static FriendList() => StageHost.Stopped += () => currentFriendsData = [];

    /// <summary>Known once the list was shown.</summary>
    public static List<MemberData> currentFriendsData { get; private set; } = [];

    protected override void OnCreated()
    {
        scrollRect.Setup(0, ShowRow);
        btnLogin.Clicked.Add(OnClickBtnLogin);
        btnInviteMessager.Clicked.Add(OnClickBtnInviteMessager);
        btnAsk.Clicked.Add(() => OpenHearts("UIAskHeart"));
        btnSend.Clicked.Add(() => OpenHearts("UISendHeart"));
        btnAccept.Clicked.Add(() => OpenHearts("UIAcceptHeart"));
        var news = NotificationCenter.DefaultCenter;
        news.AddObserver(this, NotificationCenterEvent.MEMBER_DATA_LOAD, ShowFriends);
        news.AddObserver(this, NotificationCenterEvent.TEAM_DATA_LOAD, () => scrollRect.Redraw());
        news.AddObserver(this, NotificationCenterEvent.UPDATE_RED_DOT_SOCIAL_FRIEND, UpdateNotes);
        // These events are not bound to this component's life, so each handler added here must be
        // removed in OnDestroyed.
        EventManager.onAfterLoginEvent += OnAfterLogin;
        EventManager.onAfterChooseDataEvent += OnOtherPlayer;
        EventManager.onLogoutEvent += OnOtherPlayer;
        EventManager.onUserChangeProfile += OnOtherPlayer;
    }

    protected override void OnDestroyed()
    {
        var news = NotificationCenter.DefaultCenter;
        news.RemoveObserver(this, NotificationCenterEvent.MEMBER_DATA_LOAD);
        news.RemoveObserver(this, NotificationCenterEvent.TEAM_DATA_LOAD);
        news.RemoveObserver(this, NotificationCenterEvent.UPDATE_RED_DOT_SOCIAL_FRIEND);
        EventManager.onAfterLoginEvent -= OnAfterLogin;
        EventManager.onAfterChooseDataEvent -= OnOtherPlayer;
        EventManager.onLogoutEvent -= OnOtherPlayer;
        EventManager.onUserChangeProfile -= OnOtherPlayer;
    }

    void OnAfterLogin(APIResultBase? result, bool loginCloud)
    {
        // A null result leaves the loaded list as it is.
        if (result != null) OnOtherPlayer();
    }

    /// <summary>
    /// Drops the list and fetches it again at once if it is on screen; otherwise the next Show does
    /// so, because isLoaded is false.
    /// </summary>
    void OnOtherPlayer()
    {
        (currentFriendsData, isLoaded) = ([], false);
        scrollRect.SetCount(0);
        if (Node.ActiveInScene) Show();
    }

    public void Show()
    {
        // Where nobody can sign in, the server alone knows who is a friend.
        connectFBMsg.Active = !DataLoginUtils.IsSignedIn && !DataLoginUtils.IsDisableLogIn();
        heartButtons.Active = DataLoginUtils.IsSignedIn;
        rootBtn.Active = !connectFBMsg.Active;
        // The message waits for isLoaded, so a list still on its way is not taken for having no
        // friends.
        inviteFriendMsg.Active = !connectFBMsg.Active && isLoaded && currentFriendsData.Count == 0;
        scrollRect.Node.Active = !connectFBMsg.Active;
        if (connectFBMsg.Active) return;
        // The player may have come to lead a team since, or have left it.
        if (isLoaded) scrollRect.Redraw();
        else Load();
        UpdateNotes();
    }

    void Load()
    {
        // One load at a time: Show may be called again before the answer comes.
        if (!loading.Begin()) return;
        invites.FetchInvitingUserId(Redraw);
        APIHandler.Ask(new APIFriendGetAll(), (APIFriendGetAllResult found) => found.friendIds, answer =>
        {
            loading.End();
            // A failed request leaves this false, and the next Show tries again.
            isLoaded = answer.IsAnswered;
            if (!answer.Has(out var friends) || !this.IsAlive()) return;
            // Ids that are not whole numbers are skipped: "7" and "x" give one friend, 7. The
            // entries hold nothing but the id until their data arrives.
            currentFriendsData = [.. from id in friends where int.TryParse(id, out _) select new MemberData { id = int.Parse(id) }];
            inviteFriendMsg.Active = currentFriendsData.Count == 0;
            // Asked for anew, so that stars and teams are not taken from data loaded earlier.
            SocialManager.Instance.GetMemberDataList(currentFriendsData.ConvertAll(friend => friend.id), anew: true);
        });
    }

    void Redraw()
    {
        // The answer about invitations may come after the list is destroyed.
        if (this.IsAlive()) scrollRect.Redraw();
    }

    void ShowFriends()
    {
        // A friend whose data is missing keeps the entry he had, so nobody drops out. Equal stars
        // keep their earlier order, as the sort is stable.
        currentFriendsData = [.. currentFriendsData.Select(friend => SocialManager.dictMemberDatas.GetValueOrDefault(friend.id, friend)).OrderByDescending(friend => friend.star)];
        scrollRect.SetCount(currentFriendsData.Count);
        scrollRect.Redraw();
        // Only ids above 0 name a team. The rows are already drawn by now and get their team names
        // at the redraw for TEAM_DATA_LOAD.
        SocialManager.Instance.GetTeamDataList([.. currentFriendsData.Select(friend => friend.team_id).Where(team => team > 0)]);
    }

    Node? ShowRow(int index)
    {
        var row = scrollRect.NewRow("friend_item");
        var item = row.Get<MemberItemController>()!;
        item.Init(currentFriendsData[index], index);
        item.HideHelp();
        // Both components sit on the same row: the first shows the member, this one the team or
        // the invite button.
        row.Get<FriendItemController>()!.Init(currentFriendsData[index], invites);
        return row;
    }

    /// <summary>Dots where friends wait for a heart, and where hearts wait for the player.</summary>
    void UpdateNotes()
    {
        // The requests go through the Facebook account, so nothing is asked without a sign-in or
        // while the list is hidden.
        if (!DataLoginUtils.IsSignedIn || !Node.ActiveInScene) return;
        FacebookManager.HasAskHeartRequest(isWaiting => ShowNote(sendHeartNote, isWaiting));
        FacebookManager.HasSendHeartRequest(isWaiting => ShowNote(acceptHeartNote, isWaiting));
    }

    static void ShowNote(Node note, bool isOn)
    {
        // The answer comes later, when the note may be gone.
        if (note.IsAlive()) note.Active = isOn;
    }

    void OnClickBtnLogin()
    {
        AudioManager.Instance.PlaySoundBtn();
        if (!GameUtils.HasInternet())
        {
            UIUtils.NoInternetNotice();
            return;
        }
        PopupManager.Instance.OpenPopupWindows(Login, popup => (popup as UIRecomentLogin)?.SetHideWhenClickBtn());
        GameAnalyticManager.TrackEvent("TeamConnectFB");
    }

    static void OnClickBtnInviteMessager()
    {
        AudioManager.Instance.PlaySoundBtn();
        NativeShareUtils.ShareOnMessager(InviteManager.GetMyShortLinkMsg());
    }

    static void OpenHearts(string popup)
    {
        AudioManager.Instance.PlaySoundBtn();
        if (!GameUtils.HasInternet()) UIUtils.NoInternetNotice();
        else CheckLogin(isSame =>
        {
            // Opens only for the account that this player is linked to; in the other cases
            // CheckLogin has already shown a tip or begun another login.
            if (isSame) PopupManager.Instance.OpenPopupWindows(Hearts + popup);
        });
    }

    /// <summary>Hearts go through the account elsewhere. Whoever has signed in there as somebody else meanwhile is that player here, too.</summary>
    static void CheckLogin(Action<bool> onChecked)
    {
        var facebook = APIServerManager.socialManager.facebookManager;
        // An open session is accepted without comparing ids; the comparison below is made only
        // after a new sign-in.
        if (facebook.IsLoggedIn()) onChecked(true);
        else facebook.OnSignIn(_ => facebook.OnGetFBInfo(profile =>
        {
            var isKnown = profile is { id: { Length: > 0 }, name: { Length: > 0 } };
            // With "12" saved and "34" signed in, this is false: the login for "34" starts and the
            // hearts popup stays closed. A profile without an id or name only brings the error
            // tip.
            var isSame = isKnown && profile!.id == DataManager.GetDataModel().social.fbId;
            if (!isKnown) TipText.Create(null, TipDirection.Up, "unexpected_error_msg");
            else if (!isSame) APIServerManager.Instance.LoginFacebookCallBack(profile!);
            onChecked(isSame);
        }));
    }
}
