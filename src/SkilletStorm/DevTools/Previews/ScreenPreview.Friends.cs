/*
 * Registers previews of friends, teams and leaderboards, along with a won and a lost level beside
 * friends. The stored actions go through WithTeams, except for the plain map, which has nothing to
 * do. Screens about friends also pass through SignedIn, and the heart popups wait in WithFriends
 * for a loaded friend list. Opening is thus a chain of callbacks, and a step that never completes
 * keeps the popup from appearing.
 */
namespace SkilletStorm;

// Friends, and how the player compares with others. These screens want --server.
public static partial class ScreenPreview
{
    static void AddFriends()
    {
        // Names and openers are listed as pairs because they share the same number and the same
        // WithTeams wrapper.
        foreach (var (name, open) in (ReadOnlySpan<(string, Action)>)[
            ("UILevelGoal+friends", PlayNext), ("social/UISocial+friends", () => UIUtils.OpenSocial(SOCIAL_TAB.LEADERBOARD)),
            ("social/UISocial+best", () => UIUtils.OpenSocial(SOCIAL_TAB.TOP_TEAM)),
            ("social/UISocialUnlock", () => OpenTeamPopup("UISocialUnlock")), ("social/UISocialSpeedUp", () => SpeedUp("UISocialSpeedUp")),
            ("social/UISocialSpeedUpHeart", () => SpeedUp("UISocialSpeedUpHeart")), ("social/UISocialSpeedUpHeartReset", () => SpeedUp("UISocialSpeedUpHeartReset")),
            ("social/UISocialSticker", () => OpenTeamPopup("UISocialSticker")), ("social/UISocialFriend", () => SignedIn(() => OpenTeamPopup("UISocialFriend"))),
            ("social/UIAskHeart", () => SignedIn(() => WithFriends("UIAskHeart"))), ("social/UIAcceptHeart", () => SignedIn(() => WithFriends("UIAcceptHeart")))])
            mapPopups[name] = (29, () => WithTeams(true, open));
        mapPopups["UICanvasMap+teams"] = (17, () => { });
        mapPopups["UILeaderBoard"] = (29, () => WithTeams(true, () => PopupManager.Instance.OpenPopupWindows(LeaderBoard.UILeaderBoard.Template)));
        // Two seconds after opening, the tab is tapped by code. It is found by its node name, so
        // renaming btnTeam breaks this preview.
        mapPopups["UILeaderBoard+teams"] = (29, () => WithTeams(true, () => PopupManager.Instance.OpenPopupWindows(LeaderBoard.UILeaderBoard.Template,
            popup => Tween.Delay(2, () => Buttons(popup!).Find(tab => tab.Node.Name == "btnTeam")!.Tapped!()).InRealTime())));
        Openers["UIGameWin+friends"] = () => WithTeams(true, () => EndLevel(true, () => DataManager.GetInstance().SetRestaurantLevels(1, 20)));
        Openers["UIGameLose+friends"] = () => WithTeams(true, () => EndLevel(false, () => DataManager.GetInstance().SetRestaurantLevels(1, 20)));
    }

    /// <summary>
    /// A sign-in service that is already there is kept. Opening waits until the login type has
    /// become FACEBOOK, and then one second more in real time.
    /// </summary>
    static void SignedIn(Action open)
    {
        if (!Services.HasSignIn) Services.SignIn = new HomeSignIn("Marisol");
        APIServerManager.Instance.LoginByFacebook();
        Wait(() => DataLoginUtils.SyncLoginType == (int)LOGIN_TYPE.FACEBOOK, () => Tween.Delay(1, open).InRealTime());
    }

    /// <summary>
    /// The friends' popup is opened first, and the asked one follows when some friend has a
    /// username. An empty list does not satisfy the condition.
    /// </summary>
    static void WithFriends(string popup)
    {
        OpenTeamPopup("UISocialFriend");
        Wait(() => FriendList.currentFriendsData.Exists(friend => friend.username != ""), () => OpenTeamPopup(popup));
    }

    /// <summary>
    /// The ad service is replaced before the popup opens. A popup that is not an ISpeedUpPopup
    /// opens without Init; the others count down 203 minutes, or 3 hours and 23 minutes.
    /// </summary>
    static void SpeedUp(string popup)
    {
        Services.Ads = new HomeAds();
        PopupManager.Instance.OpenPopupWindows(TeamPopups + popup, opened => (opened as ISpeedUpPopup)?.Init(TimeUtils.GetStableServerTime().AddMinutes(203)));
    }

    static List<UILeaderBoardButton> Buttons(Component screen)
    {
        List<UILeaderBoardButton> buttons = [];
        screen.Node.AllBelow(buttons);
        return buttons;
    }
}
