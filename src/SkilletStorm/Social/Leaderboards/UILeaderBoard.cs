using KD.Event.Common;

namespace LeaderBoard;

public enum TypeLeader
{
    PLAYER = 0,
    TEAM = 1,
    FRIEND = 2,
}

/// <summary>The best players by their stars, and the best teams in the quest that runs. There is an instance while it is open.</summary>
public sealed partial class UILeaderBoard : UIPopWindows
{
    public const string Template = "Prefabs/UI/LeaderBoard/UILeaderBoard";
    const string Login = "Prefabs/UI/Map/UIRecomentLogin", Invite = "Prefabs/UI/Map/invite/UIInviteFriend";

    [FromTemplate] RankingList ranking = null!;
    [FromTemplate] UILeaderBoardButton btnPlayer = null!, btnTeam = null!, btnFriend = null!, btnWorld = null!, btnCountry = null!;
    [FromTemplate] Button btnInfor = null!, btnLogin = null!, btnInvite = null!;
    [FromTemplate] Node noData = null!, loginRoot = null!;
    [FromTemplate] Label txtCountry = null!, txtRank = null!, txtStars = null!, txtCrowns = null!;
    [FromTemplate] UIHelpInfor uiHelpInfor = null!;

    TypeLeader typeLeaderCurrent;
    bool isCountry;

    static UILeaderBoard() => StageHost.Stopped += () => Instance = null;

    public static UILeaderBoard? Instance { get; private set; }

    /// <summary>Whoever could sign in to find friends has none yet.</summary>
    static bool NeedsLogin => DataLoginUtils.SyncLoginType != (int)LOGIN_TYPE.FACEBOOK && !DataLoginUtils.IsDisableLogIn();

    protected override void OnCreated()
    {
        base.OnCreated();
        Instance = this;
        txtCountry.SetTextI18n(DataLoginUtils.PlayerCountry);
        btnPlayer.Tapped = () => Open(TypeLeader.PLAYER, isCountry);
        btnTeam.Tapped = () => Open(TypeLeader.TEAM, isCountry);
        btnFriend.Tapped = () => Open(TypeLeader.FRIEND, isCountry);
        btnWorld.Tapped = () => Open(typeLeaderCurrent, false);
        btnCountry.Tapped = () => Open(typeLeaderCurrent, true);
        btnInfor.Clicked.Add(OnClickBtnInfor);
        btnLogin.Clicked.Add(OnClickBtnLogin);
        btnInvite.Clicked.Add(OnClickBtnInvite);
    }

    protected override void OnDestroyed()
    {
        if (Instance == this) Instance = null;
        base.OnDestroyed();
    }

    public override void OnShow()
    {
        base.OnShow();
        txtStars.Text = DataUtils.Key(DataManager.GetInstance().GetTotalStarAllRest());
        Open(TypeLeader.PLAYER, false);
    }

    /// <summary>The player is somebody else, or has more stars.</summary>
    public void UpdateLeaderBoard()
    {
        boards.Clear();
        Open(typeLeaderCurrent, isCountry);
    }

    void Open(TypeLeader type, bool isCountry)
    {
        (typeLeaderCurrent, this.isCountry) = (type, isCountry);
        btnPlayer.SetActive(type == TypeLeader.PLAYER);
        btnTeam.SetActive(type == TypeLeader.TEAM);
        btnFriend.SetActive(type == TypeLeader.FRIEND);
        btnWorld.SetActive(!isCountry);
        btnCountry.SetActive(isCountry);
        btnWorld.Node.Active = btnCountry.Node.Active = type != TypeLeader.FRIEND;
        loginRoot.Active = type == TypeLeader.FRIEND && NeedsLogin;
        btnInvite.Node.Active = type == TypeLeader.FRIEND && !NeedsLogin && InviteManager.IsEnable();
        ranking.Node.Active = !loginRoot.Active;
        noData.Active = false;
        if (!loginRoot.Active) ShowBoard();
    }

    void OnClickBtnInfor()
    {
        AudioManager.Instance.PlaySoundBtn();
        uiHelpInfor.SetUpText1("UIPopup/leaderboard_help_text1");
        uiHelpInfor.SetUpText2("UIPopup/leaderboard_help_text2");
        uiHelpInfor.SetUpText3("UIPopup/leaderboard_help_text3");
        uiHelpInfor.SetUpSprite(Content.Get<Sprite>("commonAtlas/golden_star"), Content.Get<Sprite>("iconEvent/crown"));
        uiHelpInfor.SetupSprite3(Content.Get<Sprite>("ui/friends"));
        uiHelpInfor.Show();
    }

    static void OnClickBtnLogin()
    {
        AudioManager.Instance.PlaySoundBtn();
        if (GameUtils.HasInternet()) PopupManager.Instance.OpenPopupWindows(Login, popup => (popup as UIRecomentLogin)?.SetHideWhenClickBtn());
        else UIUtils.NoInternetNotice();
    }

    void OnClickBtnInvite()
    {
        AudioManager.Instance.PlaySoundBtn();
        if (InviteManager.GetMyShortLink() == "") TipText.Create(btnInvite.Node, TipDirection.Up, "unexpected_error_msg");
        else PopupManager.Instance.OpenPopupWindows(Invite);
    }
}
