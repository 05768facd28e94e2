using Gameplay;

namespace SkilletStorm;

/// <summary>
/// A list of the best scores in one level with the player's own row below it, or a message in its place. The chef is always among the
/// friends: his score is what the level asks for.
/// </summary>
public abstract class LevelBoard : Component
{
    public const int Chef = -1;
    const int PointsOfRushHour = 50;

    [FromTemplate] protected Node loadIndicator = null!, connectFBMsg = null!, noInternetMsg = null!, joinTeamMsgTab = null!;
    [FromTemplate] protected Label txtLeaderBoard = null!;
    [FromTemplate] Button btnInvite = null!, btnConnectFB = null!;
    [FromTemplate] LevelLeaderBoardItem leaderBoardMe = null!;
    [FromTemplate] ListView scrollView = null!;

    /// <summary>The best first.</summary>
    public List<MemberData> memberDatas { get; private set; } = [];

    /// <summary>The player's row and its place, from 0. It need not be in the list.</summary>
    public (MemberData Row, int Index)? Me { get; private set; }

    /// <summary>Only the server knows how others play.</summary>
    public static bool IsThere => App.HasServer && DataLoginUtils.IsLoginedServer()
        && GameUtils.IsFeatureUnlocked(GameConfigManager.Instance.tableGlobal.unlockLeaderBoard);

    /// <summary>Where nobody can sign in, the friends are those that the server knows.</summary>
    protected static bool MustConnect => !DataLoginUtils.IsDisableLogIn() && !DataLoginUtils.IsSignedIn;

    protected override void OnCreated()
    {
        btnInvite.Clicked.Add(OnClickBtnInvite);
        btnConnectFB.Clicked.Add(OnClickBtnConnect);
        scrollView.Setup(0, ShowRow);
    }

    protected override void OnEnabled()
    {
        NotificationCenter.DefaultCenter.AddObserver(this, NotificationCenterEvent.MEMBER_DATA_LOAD, UpdateScrollView);
        EventManager.onAfterLoginEvent += OnAfterLoginEvent;
        EventManager.onAfterChooseDataEvent += Reload;
    }

    protected override void OnDisabled()
    {
        NotificationCenter.DefaultCenter.RemoveObserver(this, NotificationCenterEvent.MEMBER_DATA_LOAD);
        EventManager.onAfterLoginEvent -= OnAfterLoginEvent;
        EventManager.onAfterChooseDataEvent -= Reload;
    }

    /// <summary>The player is somebody else now, with other friends.</summary>
    protected abstract void Reload();

    /// <summary>The gift for a first sign-in is not handed over here: that happens wherever the player is.</summary>
    void OnAfterLoginEvent(APIResultBase? result, bool loginCloud)
    {
        if (loginCloud && result?.IsSucessRequest() == true && APIServerManager.Instance is not { IsChooseData: true }) Reload();
    }

    static void OnClickBtnConnect()
    {
        AudioManager.Instance.PlaySoundBtn();
        if (GameUtils.HasInternet()) APIServerManager.Instance.LoginByFacebook();
        else UIUtils.NoInternetNotice();
    }

    void OnClickBtnInvite()
    {
        AudioManager.Instance.PlaySoundBtn();
        if (InviteManager.GetMyShortLink() == "") TipText.Create(btnInvite.Node, TipDirection.Up, "unexpected_error_msg");
        else PopupManager.Instance.OpenPopupWindows("Prefabs/UI/Map/invite/UIInviteFriend");
    }

    /// <summary>Empties the board for the list to come, or for one of the messages.</summary>
    /// <param name="isFriends">The place of the player's row goes to the button that invites more of them.</param>
    protected void Begin(Node? message, bool isFriends)
    {
        foreach (var other in (Node[])[connectFBMsg, noInternetMsg, joinTeamMsgTab]) other.Active = other == message;
        txtLeaderBoard.Node.Active = scrollView.Node.Active = message == null;
        btnInvite.Node.Active = isFriends && InviteManager.IsEnable();
        (memberDatas, Me, loadIndicator.Active) = ([], null, false);
        UpdateScrollView();
    }

    /// <param name="me">Without it, the player's row in the list; who has none stands behind everybody.</param>
    protected void Show(List<MemberData> rows, (MemberData Row, int Index)? me = null)
    {
        var place = rows.FindIndex(IsMe);
        (memberDatas, loadIndicator.Active) = (rows, false);
        Me = me ?? (place >= 0 ? (rows[place], place) : (new() { id = DataLoginUtils.SyncUserId }, rows.Count));
        SocialManager.Instance.CheckMemberDataExits([.. rows.Where(member => member.id > 0)]);
        UpdateScrollView();
        scrollView.GoTo(Math.Max(place, 0));
    }

    protected static bool IsMe(MemberData member) => member.id == DataLoginUtils.SyncUserId;

    /// <summary>Who came first stays in front of an equal score.</summary>
    protected static List<MemberData> Ranked(IEnumerable<MemberData> rows) => [.. rows.OrderByDescending(member => member.score)];

    /// <summary>The goal of the level, in coins.</summary>
    protected static MemberData ChefOf(GameplayDataRow row) => new()
    {
        id = Chef,
        score = row.winScore * GoalKind.Of(row.isFinish).Mode switch
        {
            MODE_GAMEPLAY.COIN => 1,
            MODE_GAMEPLAY.RUSH_HOUR => PointsOfRushHour,
            _ => row.convertCoinRatio,
        },
    };

    void UpdateScrollView()
    {
        scrollView.SetCount(memberDatas.Count);
        scrollView.Redraw();
        leaderBoardMe.Node.Active = Me != null && !btnInvite.Node.Active;
        if (Me is var (row, index)) leaderBoardMe.Init(row, index);
    }

    Node? ShowRow(int index)
    {
        var item = scrollView.NewRow("leader_item");
        item.Get<LevelLeaderBoardItem>()!.Init(memberDatas[index], index);
        return item;
    }
}
