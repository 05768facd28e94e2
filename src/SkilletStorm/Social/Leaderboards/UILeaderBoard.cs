/*
 * Runs the leaderboard popup: which section is open, which tab within it, and which list fills the
 * window. A tap on any tab ends in Open(TypeLeader), which stores the section first, since the tab
 * buttons and typeTabCurrent are worked out from it, and then switches the nodes. The team section
 * is left to leaderBoardTeam, while players and friends go through ShowBoard. OnCreated connects
 * the tabs, and OnShow opens the players.
 */
using KD.Event.Common;

namespace LeaderBoard;

/// <summary>
/// The sections of the popup. Each needs an entry in subTabs, or SetActiveTab throws when it is
/// opened.
/// </summary>
public enum TypeLeader
{
    PLAYER = 0,
    TEAM = 1,
    FRIEND = 2,
}

/// <summary>
/// The tabs within a section: World and Country for players and teams, Friend and FriendAdd for
/// friends. FriendAdd lights its own button but shows the list of Friend.
/// </summary>
public enum TypeTab
{
    Friend = 0,
    FriendAdd = 1,
    World = 2,
    Country = 3,
}

/// <summary>The best players by their stars, and the best teams in the quest that runs. There is an instance while it is open.</summary>
public sealed partial class UILeaderBoard : UIPopWindows
{
    public const string Template = "Prefabs/UI/LeaderBoard/UILeaderBoard";
    const string Login = "Prefabs/UI/Map/UIRecomentLogin";

    [FromTemplate] RankingList ranking = null!;
    [FromTemplate] UILeaderBoardTeam leaderBoardTeam = null!;
    [FromTemplate] UILeaderBoardButton btnPlayer = null!, btnTeam = null!, btnFriend = null!;
    [FromTemplate] UILeaderBoardButton btnWorld = null!, btnCountry = null!, btnFriendList = null!, btnFriendAdd = null!;
    [FromTemplate] Button btnInfor = null!, btnLogin = null!;
    [FromTemplate] Node noData = null!, loginRoot = null!, btnInvite = null!, myPlace = null!;
    [FromTemplate] Label txtCountry = null!, txtRank = null!, txtStars = null!, txtCrowns = null!;
    [FromTemplate] UIHelpInfor uiHelpInfor = null!;

    /// <summary>Each of the three remembers which of its two tabs was chosen.</summary>
    readonly Dictionary<TypeLeader, TypeTab> subTabs = new() { [TypeLeader.PLAYER] = TypeTab.World, [TypeLeader.TEAM] = TypeTab.World, [TypeLeader.FRIEND] = TypeTab.Friend };

    TypeLeader typeLeaderCurrent;

    /// <summary>
    /// Instance is static and does not go away with the popup, so it is cleared here as well as in
    /// OnDestroyed.
    /// </summary>
    static UILeaderBoard() => StageHost.Stopped += () => Instance = null;

    public static UILeaderBoard? Instance { get; private set; }

    /// <summary>Whoever could sign in to find friends has none yet.</summary>
    static bool NeedsLogin => !DataLoginUtils.IsDisableLogIn() && !DataLoginUtils.IsSignedIn;

    /// <summary>The list that is shown. Both tabs of the friends have the same one.</summary>
    TypeTab typeTabCurrent => typeLeaderCurrent == TypeLeader.FRIEND ? TypeTab.Friend : subTabs[typeLeaderCurrent];

    protected override void OnCreated()
    {
        base.OnCreated();
        Instance = this;
        ranking.Icon = Content.Get<Sprite>("commonAtlas/golden_star");
        txtCountry.SetTextI18n(DataLoginUtils.PlayerCountry);
        btnPlayer.Tapped = () => Open(TypeLeader.PLAYER);
        btnTeam.Tapped = () => Open(TypeLeader.TEAM);
        btnFriend.Tapped = () => Open(TypeLeader.FRIEND);
        btnWorld.Tapped = () => Open(TypeTab.World);
        btnCountry.Tapped = () => Open(TypeTab.Country);
        btnFriendList.Tapped = () => Open(TypeTab.Friend);
        btnFriendAdd.Tapped = () => Open(TypeTab.FriendAdd);
        btnInfor.Clicked.Add(OnClickBtnInfor);
        btnLogin.Clicked.Add(OnClickBtnLogin);
    }

    protected override void OnDestroyed()
    {
        // Another popup may have been created before this one is destroyed; its Instance must then
        // stay.
        if (Instance == this) Instance = null;
        base.OnDestroyed();
    }

    public override void OnShow()
    {
        base.OnShow();
        txtStars.Text = DataManager.GetInstance().GetTotalStarAllRest().ToShown();
        Open(TypeLeader.PLAYER);
    }

    /// <summary>The player is somebody else, or has more stars.</summary>
    public void UpdateLeaderBoard()
    {
        // Clears the boards of all tabs, not only the one in sight, so each is loaded again when
        // it is next opened. Answers still on their way find their board gone and are ignored. The
        // team boards are kept by leaderBoardTeam and are not touched.
        dictListLeader.Clear();
        Open(typeLeaderCurrent);
    }

    void Open(TypeTab tab)
    {
        // Stored before Open, which reads it back. Country tapped among the teams changes only the
        // entry of TEAM; the players stay on the tab they had.
        subTabs[typeLeaderCurrent] = tab;
        Open(typeLeaderCurrent);
    }

    void Open(TypeLeader type)
    {
        typeLeaderCurrent = type;
        SetActiveTab();
        // Hidden until the list is known; ShowBoard and Show turn them on where they are needed.
        noData.Active = btnInvite.Active = false;
        loginRoot.Active = type == TypeLeader.FRIEND && NeedsLogin;
        leaderBoardTeam.Node.Active = type == TypeLeader.TEAM;
        myPlace.Active = type != TypeLeader.TEAM; // it is the player's, not the team's
        // Hidden also while the login is offered. Then ShowBoard is not called, and a late answer
        // for a board sees the hidden list and leaves it alone.
        ranking.Node.Active = !loginRoot.Active && type != TypeLeader.TEAM;
        if (type == TypeLeader.TEAM) leaderBoardTeam.Init(typeTabCurrent == TypeTab.World);
        else if (ranking.Node.Active) ShowBoard();
    }

    void SetActiveTab()
    {
        // Reads subTabs and not typeTabCurrent, which gives Friend for both friend tabs and would
        // never let btnFriendAdd look chosen.
        var (type, tab) = (typeLeaderCurrent, subTabs[typeLeaderCurrent]);
        btnPlayer.SetActive(type == TypeLeader.PLAYER);
        btnTeam.SetActive(type == TypeLeader.TEAM);
        btnFriend.SetActive(type == TypeLeader.FRIEND);
        btnWorld.SetActive(tab == TypeTab.World);
        btnCountry.SetActive(tab == TypeTab.Country);
        btnFriendList.SetActive(tab == TypeTab.Friend);
        btnFriendAdd.SetActive(tab == TypeTab.FriendAdd);
        // Only the pair of tabs that belongs to the section can be seen.
        btnWorld.Node.Active = btnCountry.Node.Active = type != TypeLeader.FRIEND;
        btnFriendList.Node.Active = btnFriendAdd.Node.Active = type == TypeLeader.FRIEND;
    }

    void OnClickBtnInfor()
    {
        AudioManager.Instance.PlaySoundBtn();
        // The text key is built from the step, so step 2 gives UIPopup/leaderboard_help_text2.
        uiHelpInfor.Show(step => $"UIPopup/leaderboard_help_text{step}",
            [Content.Get<Sprite>("commonAtlas/golden_star"), Content.Get<Sprite>("iconEvent/crown"), Content.Get<Sprite>("ui/friends")]);
    }

    static void OnClickBtnLogin()
    {
        AudioManager.Instance.PlaySoundBtn();
        if (GameUtils.HasInternet()) PopupManager.Instance.OpenPopupWindows(Login, popup => (popup as UIRecomentLogin)?.SetHideWhenClickBtn());
        else UIUtils.NoInternetNotice();
    }
}
