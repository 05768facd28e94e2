using Gameplay;

namespace SkilletStorm;

/// <summary>How friends did in a level, beside its goal. The chef is always among them: his score is what the level asks for.</summary>
public sealed class LevelLeaderBoardCtrl : Component
{
    public const int Chef = -1;
    const string Invite = "Prefabs/UI/Map/invite/UIInviteFriend";
    const int PointsOfOtherGoals = 50;

    [FromTemplate] Node loadIndicator = null!;
    [FromTemplate] Button btnInvite = null!;
    [FromTemplate] LevelLeaderBoardItem leaderBoardMe = null!;
    [FromTemplate] ListView scrollView = null!;

    int asked;

    /// <summary>The best first.</summary>
    public List<MemberData> memberDatas { get; private set; } = [];

    /// <summary>Only the server knows how others play.</summary>
    public static bool IsThere => App.ServerUrl != "" && DataLoginUtils.IsLoginedServer()
        && GameUtils.IsFeatureUnlocked(GameConfigManager.Instance.tableGlobal.unlockLeaderBoard);

    protected override void OnCreated()
    {
        btnInvite.Clicked.Add(OnClickBtnInvite);
        scrollView.Setup(0, ShowRow);
    }

    protected override void OnEnabled()
    {
        btnInvite.Node.Active = InviteManager.IsEnable() && PopupManager.HasTemplate(Invite);
        NotificationCenter.DefaultCenter.AddObserver(this, NotificationCenterEvent.MEMBER_DATA_LOAD, UpdateScrollView);
    }

    protected override void OnDisabled() => NotificationCenter.DefaultCenter.RemoveObserver(this, NotificationCenterEvent.MEMBER_DATA_LOAD);

    void OnClickBtnInvite()
    {
        AudioManager.Instance.PlaySoundBtn();
        if (InviteManager.GetMyShortLink() == "") TipText.Create(btnInvite.Node, TipDirection.Up, "unexpected_error_msg");
        else PopupManager.Instance.OpenPopupWindows(Invite);
    }

    /// <summary>Fills the board for a level of the restaurant that the map shows.</summary>
    public void Init(int levelId, int lvlStage, GameplayDataRow gamePlayData)
    {
        var mine = ++asked;
        if (!GameUtils.HasInternet())
        {
            Show([], gamePlayData);
            return;
        }
        loadIndicator.Active = true;
        APIHandler.SendPost(new APIHighScoreGetFriend(GameplayManager.CurrentRestaurant, lvlStage, levelId),
            answer => Take(answer is APIHighScoreGetFriendResult scores && scores.IsSucessRequest() ? scores.datas : null), (_, _) => Take(null));

        void Take(List<MemberData>? friends)
        {
            if (mine == asked && this.IsAlive()) Show(friends ?? [], gamePlayData);
        }
    }

    void Show(List<MemberData> friends, GameplayDataRow row)
    {
        loadIndicator.Active = false;
        var me = DataLoginUtils.SyncUserId;
        if (!friends.Exists(friend => friend.id == me)) friends.Add(new() { id = me, score = LevelLeaderBoardItem.NoScore });
        friends.Add(new() { id = Chef, score = GetChefScore(row) });
        memberDatas = [.. friends.OrderByDescending(friend => friend.score)];
        SocialManager.Instance.CheckMemberDataExits([.. memberDatas.Where(member => member.id > 0)]);
        UpdateScrollView();
        scrollView.GoTo(memberDatas.FindIndex(member => member.id == me));
    }

    /// <summary>The goal of the level, in coins.</summary>
    public static int GetChefScore(GameplayDataRow row) =>
        row.winScore * (GameUtils.IsLevelLike(row.isFinish) || GameUtils.IsLevelDish(row.isFinish) ? row.convertCoinRatio
            : GameUtils.IsLevelCoin(row.isFinish) ? 1 : PointsOfOtherGoals);

    void UpdateScrollView()
    {
        scrollView.SetCount(memberDatas.Count);
        scrollView.Redraw();
        var place = memberDatas.FindIndex(member => member.id == DataLoginUtils.SyncUserId);
        if (place >= 0) leaderBoardMe.Init(memberDatas[place], place);
    }

    Node? ShowRow(int index)
    {
        var row = scrollView.NewRow("leader_item");
        row.Get<LevelLeaderBoardItem>()!.Init(memberDatas[index], index);
        return row;
    }
}
