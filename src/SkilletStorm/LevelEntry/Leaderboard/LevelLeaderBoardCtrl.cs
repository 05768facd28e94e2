using Gameplay;

namespace SkilletStorm;

public enum LeaderBoardTab
{
    GLOBAL = 0,
    TEAM = 1,
    FRIEND = 2,
}

/// <summary>
/// How friends, the team and the world did in a level, beside its goal and after it. The chef is always among the friends: his score is what
/// the level asks for.
/// </summary>
public sealed class LevelLeaderBoardCtrl : Component
{
    public const int Chef = -1;
    const string Invite = "Prefabs/UI/Map/invite/UIInviteFriend";
    const int PointsOfOtherGoals = 50;

    [FromTemplate] Node loadIndicator = null!;
    [FromTemplate] Label txtLeaderBoard = null!;
    [FromTemplate] Button btnInvite = null!;
    [FromTemplate] UILeaderBoardButton btnFriend = null!, btnTeam = null!, btnGlobal = null!;
    [FromTemplate] LevelLeaderBoardItem leaderBoardMe = null!;
    [FromTemplate] ListView scrollView = null!;

    /// <summary>Each one is asked for once.</summary>
    readonly Dictionary<LeaderBoardTab, List<MemberData>> boards = [];

    (int Restaurant, int Tier, int Level) level;
    GameplayDataRow row = new();
    LeaderBoardTab currentTab;
    int newScore;

    /// <summary>The best first.</summary>
    public List<MemberData> memberDatas { get; private set; } = [];

    /// <summary>Only the server knows how others play.</summary>
    public static bool IsThere => App.HasServer && DataLoginUtils.IsLoginedServer()
        && GameUtils.IsFeatureUnlocked(GameConfigManager.Instance.tableGlobal.unlockLeaderBoard);

    protected override void OnCreated()
    {
        btnInvite.Clicked.Add(OnClickBtnInvite);
        btnFriend.Tapped = () => OpenTab(LeaderBoardTab.FRIEND);
        btnTeam.Tapped = () => OpenTab(LeaderBoardTab.TEAM);
        btnGlobal.Tapped = () => OpenTab(LeaderBoardTab.GLOBAL);
        scrollView.Setup(0, ShowRow);
    }

    protected override void OnEnabled()
    {
        btnTeam.Node.Active = SocialManager.Instance.IsJoinTeam();
        NotificationCenter.DefaultCenter.AddObserver(this, NotificationCenterEvent.MEMBER_DATA_LOAD, UpdateScrollView);
    }

    protected override void OnDisabled() => NotificationCenter.DefaultCenter.RemoveObserver(this, NotificationCenterEvent.MEMBER_DATA_LOAD);

    void OnClickBtnInvite()
    {
        AudioManager.Instance.PlaySoundBtn();
        if (InviteManager.GetMyShortLink() == "") TipText.Create(btnInvite.Node, TipDirection.Up, "unexpected_error_msg");
        else PopupManager.Instance.OpenPopupWindows(Invite);
    }

    /// <summary>Fills the board for a level of the restaurant that is open.</summary>
    /// <param name="newScore">What the player has just won: the server may hear of it later than it is asked.</param>
    public void Init(int levelId, int lvlStage, GameplayDataRow gamePlayData, int newScore = LevelLeaderBoardItem.NoScore)
    {
        (level, row, this.newScore) = ((GameplayManager.CurrentRestaurant, lvlStage, levelId), gamePlayData, newScore);
        boards.Clear();
        OpenTab(LeaderBoardTab.FRIEND);
    }

    public void OpenTab(LeaderBoardTab tab)
    {
        currentTab = tab;
        btnFriend.SetActive(tab == LeaderBoardTab.FRIEND);
        btnTeam.SetActive(tab == LeaderBoardTab.TEAM);
        btnGlobal.SetActive(tab == LeaderBoardTab.GLOBAL);
        btnInvite.Node.Active = tab == LeaderBoardTab.FRIEND && InviteManager.IsEnable() && PopupManager.HasTemplate(Invite);
        txtLeaderBoard.SetTextI18n(tab switch
        {
            LeaderBoardTab.FRIEND => "GamePlay/high_score_friend", LeaderBoardTab.TEAM => "GamePlay/high_score_team", _ => "GamePlay/high_score_global",
        });
        loadIndicator.Active = false;
        if (boards.TryGetValue(tab, out var known)) Show(known);
        else if (GameUtils.HasInternet()) Fetch(tab);
        else Show(Complete([], tab));
    }

    void Fetch(LeaderBoardTab tab)
    {
        var about = level;
        Show([]);
        loadIndicator.Active = true;
        APIHandler.SendPost(tab switch
        {
            LeaderBoardTab.FRIEND => new APIHighScoreGetFriend(level.Restaurant, level.Tier, level.Level),
            LeaderBoardTab.TEAM => new APIHighScoreGetTeam(level.Restaurant, level.Tier, level.Level),
            _ => new APIHighScoreGlobal(level.Restaurant, level.Tier, level.Level),
        }, answer => Take(!answer.IsSucessRequest() ? null : answer switch
        {
            APIHighScoreGetFriendResult friends => friends.datas,
            APIHighScoreGetTeamResult team => team.listMember,
            APIHighScoreGlobalResult world => [.. world.globalRank ?? [], .. world.myRank is { } me && world.globalRank?.Exists(IsMe) != true ? [me] : (MemberData[])[]],
            _ => null,
        }), (_, _) => Take(null));

        void Take(List<MemberData>? found)
        {
            if (!this.IsAlive() || about != level) return;
            var board = Complete(found ?? [], tab);
            if (found != null) boards[tab] = board;
            if (tab != currentTab) return;
            loadIndicator.Active = false;
            Show(board);
        }
    }

    static bool IsMe(MemberData member) => member.id == DataLoginUtils.SyncUserId;

    /// <summary>The player is always there. In the world the place is the server's: he may stand far behind those that are listed.</summary>
    List<MemberData> Complete(List<MemberData> found, LeaderBoardTab tab)
    {
        var me = found.Find(IsMe);
        if (me == null) found.Add(me = new() { id = DataLoginUtils.SyncUserId, score = LevelLeaderBoardItem.NoScore });
        if (tab == LeaderBoardTab.GLOBAL) return found;
        me.score = Math.Max(me.score, newScore);
        if (tab == LeaderBoardTab.FRIEND) found.Add(new() { id = Chef, score = GetChefScore(row) });
        found = [.. found.OrderByDescending(member => member.score)];
        for (var i = 0; i < found.Count; i++) found[i].rank = i + 1;
        return found;
    }

    void Show(List<MemberData> board)
    {
        memberDatas = board;
        SocialManager.Instance.CheckMemberDataExits([.. board.Where(member => member.id > 0)]);
        UpdateScrollView();
        scrollView.GoTo(Math.Max(0, board.FindIndex(IsMe) - 1));
    }

    /// <summary>The goal of the level, in coins.</summary>
    public static int GetChefScore(GameplayDataRow row) =>
        row.winScore * (GameUtils.IsLevelLike(row.isFinish) || GameUtils.IsLevelDish(row.isFinish) ? row.convertCoinRatio
            : GameUtils.IsLevelCoin(row.isFinish) ? 1 : PointsOfOtherGoals);

    void UpdateScrollView()
    {
        scrollView.SetCount(memberDatas.Count);
        scrollView.Redraw();
        var place = memberDatas.FindIndex(IsMe);
        if (place >= 0) leaderBoardMe.Init(memberDatas[place]);
        Node.Get<PinnedRow>()!.Pin(place);
    }

    Node? ShowRow(int index)
    {
        var item = scrollView.NewRow("leader_item");
        item.Get<LevelLeaderBoardItem>()!.Init(memberDatas[index]);
        return item;
    }
}
