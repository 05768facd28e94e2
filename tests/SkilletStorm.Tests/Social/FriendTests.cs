/*
 * Runs the game against a test server to follow hearts and friend data between accounts. A test
 * logs in, links the account to a home sign-in on both sides, and then uses the real popups and
 * managers. Answers come later, so each request is followed by Until or Advance before anything is
 * checked. What friends do in return needs ten minutes on the stage's clock.
 */
using SkilletStorm;

namespace SkilletStorm.Tests.Social;

public sealed class FriendTests
{
    [Fact]
    public void A_friend_who_asks_gets_a_heart_and_asks_no_more()
    {
        using var stage = new ServerStage();
        stage.LogIn("Ada");
        Services.SignIn = new HomeSignIn("Ada");
        DataManager.GetDataModel().social.fbId = "home-ada";
        // The server has to know the same id as the game's own data, or the account would have no
        // friends to find.
        stage.Server.Accounts.Find(DataLoginUtils.SyncUserId)!.State<SkilletStorm.Server.Routes.Identity>().Elsewhere[1] = "home-ada";

        List<FBAppRequestData> Waiting(string type)
        {
            // Stays null until the answer is in, which keeps an empty list of requests apart from
            // no answer yet.
            List<FBAppRequestData>? found = null;
            FacebookManager.GetAppRequests(type, requests => found = requests);
            stage.Until(() => found != null, 5, "answered");
            return found!;
        }

        var asked = Waiting(FBAppRequestInfo.Ask);
        Assert.NotEmpty(asked);
        UIPopWindows? popup = null;
        PopupManager.Instance.OpenPopupWindows("Prefabs/UI/Map/social/UISendHeart", opened => popup = opened);
        stage.Advance(2);
        List<Button> buttons = [];
        popup!.Node.AllBelow(buttons);
        // Everybody but one, nobody, and everybody again.
        foreach (var name in (string[])["btnSelectAll", "friend_item(Clone)", "btnSelectAll", "btnSelectAll", "btnSend"])
            stage.Tap(buttons.Find(button => button.Node.Name == name)!.Node);
        stage.Advance(2);
        // Asked of the server anew, so it shows that the requests are gone there and not only from
        // the popup.
        Assert.Empty(Waiting(FBAppRequestInfo.Ask));

        // And the other way round: who is asked sends one.
        List<string>? to = null;
        // The id comes from a request answered above, so it surely belongs to a friend. Ten
        // minutes later exactly one heart from that friend must be waiting.
        FacebookManager.SendAppRequest(FBAppRequestInfo.Ask, "", "", [asked[0].from.id], answer => to = answer.Or([]));
        stage.Until(() => to != null, 5, "asked");
        stage.Now += TimeSpan.FromMinutes(10);
        Assert.Equal(asked[0].from.id, Assert.Single(Waiting(FBAppRequestInfo.Send)).from.id);
    }

    [Fact]
    public void Each_friend_is_asked_once_a_day_and_the_heart_that_comes_is_taken_once()
    {
        using var stage = new ServerStage();
        stage.LogIn("Ada");
        Services.SignIn = new HomeSignIn("Ada");
        stage.Server.Accounts.Find(DataLoginUtils.SyncUserId)!.State<SkilletStorm.Server.Routes.Identity>().Elsewhere[1] = "home-ada";
        (DataManager.GetDataModel().social.fbId, DataLoginUtils.SyncLoginType) = ("home-ada", (int)LOGIN_TYPE.FACEBOOK);
        HeartController.SetNumHeart(2);

        UIPopWindows Open(string name)
        {
            UIPopWindows? popup = null;
            PopupManager.Instance.OpenPopupWindows("Prefabs/UI/Map/social/" + name, opened => popup = opened);
            stage.Advance(2);
            return popup!;
        }

        // Gives null when the popup has no such button, which the checks below use to see whether
        // asking is possible.
        Node? Button(UIPopWindows popup, string name)
        {
            List<Button> buttons = [];
            popup.Node.AllBelow(buttons);
            return buttons.Find(button => button.Node.Name == name)?.Node;
        }

        // Their names are not there yet when the second popup opens.
        stage.Server.Mischief.Delay("user/user_info_get_list", 3);
        // Open waits two seconds and the names are held back for three, so the second popup opens
        // while they are still on their way.
        Open("UISocialFriend");
        Assert.NotEmpty(FriendList.currentFriendsData);
        var ask = Open("UIAskHeart");
        Assert.All(FriendList.currentFriendsData, friend => Assert.True(SocialManager.dictTeamDatas.ContainsKey(friend.team_id) || friend.team_id == 0));
        // Both popups need the teams, but the second must share the first one's request and not
        // send its own.
        Assert.Single(stage.Server.Heard("team/team_info_get_list"));
        stage.Tap(Button(ask, "btnSelectAll")!);
        stage.Tap(Button(ask, "btnAsk")!);
        stage.Advance(2);
        Assert.Null(Button(ask, "btnAsk"));
        var wait = ask.Node.Find("root/comeBack/txtComeBack")!.Get<Label>()!;
        var shown = wait.Text;
        // The text changes within a second, so the countdown is running and not just shown.
        stage.Advance(1);
        Assert.NotEqual(shown, wait.Text);
        stage.Now += TimeSpan.FromMinutes(10);
        var gifts = Open("UIAcceptHeart");
        // Read only now, because the ten minutes that have passed may have changed the number set
        // at the start.
        var before = HeartController.GetCurrentHeart();
        stage.Tap(Button(gifts, "btnAccept")!);
        stage.Advance(1);
        Assert.Equal(before + 1, HeartController.GetCurrentHeart());

        // The next one is deleted, but the game never hears of it.
        stage.ExpectsErrors = true;
        HeartController.SetNumHeart(1);
        stage.Server.Mischief.Delay("home/friends", -1, 3);
        stage.Tap(Button(gifts, "btnAccept")!);
        gifts.OnClickBtnClose();
        // Even after two minutes no heart may be added, since the game has no word that the gift
        // was its own to take.
        stage.Advance(120);
        Assert.Equal(1, HeartController.GetCurrentHeart());
        // Taken up twice on purpose: the first call brings the lost heart, and the second must not
        // bring another, so 1 becomes 2 and not 3.
        for (var i = 0; i < 2; i++, stage.Advance(1)) Claims.TakeUp();
        Assert.Equal(2, HeartController.GetCurrentHeart());

        // One and a half seconds before midnight. After one second it is still the old day and the
        // button is missing; 1.5 seconds later the new day is one second old and it is back.
        stage.Now = stage.Now.Date.AddDays(1).AddSeconds(-1.5);
        stage.Advance(1);
        Assert.Null(Button(ask, "btnAsk"));
        stage.Advance(1.5);
        Assert.NotNull(Button(ask, "btnAsk"));
    }

    /// <summary>The account is known on another server alone.</summary>
    [Fact]
    public void Who_signed_in_elsewhere_plays_like_everybody_where_nobody_can_sign_in()
    {
        using var stage = new ServerStage();
        stage.LogIn("Chef");
        DataLoginUtils.SyncLoginType = (int)LOGIN_TYPE.FACEBOOK;
        DataManager.GetInstance().SetRestaurantLevels(1, 30);
        PopupManager.Instance.OpenPopupWindows("Prefabs/UI/Map/social/UISocialFriend");
        stage.Advance(1);
        // The login type alone must not count as signed in here: there is no button for asking
        // friends, and the player is still invited to change the profile.
        Assert.Equal((null, true), (Scenes.Find("btnAsk"), ProfileManager.NeedShowChangeProfile()));
    }

    /// <summary>They may have met before: in a team, on a board or in a duel.</summary>
    [Fact]
    public void A_friend_is_seen_as_he_is_now_and_not_as_he_was_first_met()
    {
        using var stage = new ServerStage();
        var me = stage.LogIn("Ada");
        DataLoginUtils.SyncLoginType = (int)LOGIN_TYPE.FACEBOOK;
        var friend = stage.Server.Accounts.Add(stage.Now, name: "Bruno");
        SocialManager.Instance.GetMemberDataList([friend.Id]);
        // The friend must be known to the game before the server's data changes below; otherwise
        // there would be no old entry to replace.
        stage.Until(() => SocialManager.dictMemberDatas.ContainsKey(friend.Id), 5, "met");
        foreach (var player in new[] { me, friend }) player.State<SkilletStorm.Server.Routes.Identity>().Elsewhere[1] = "home-" + player.Name;
        friend.Stars = 7;
        PopupManager.Instance.OpenPopupWindows("Prefabs/UI/Map/social/UISocialFriend");
        stage.Advance(2);
        var seen = FriendList.currentFriendsData.Find(player => player.id == friend.Id)!;
        // Both values were set after the first meeting, so a list filled from the remembered entry
        // would fail here.
        Assert.Equal(("home-Bruno", 7), (seen.username, seen.star));
    }
}
