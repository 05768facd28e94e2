/*
 * Registers the team screens and prepares what they need. AddTeams fills Samples and Openers for
 * popups that do with made-up data, and mapPopups for those that need a login. The latter run
 * through WithTeams, which connects, logs in, waits for the team data and joins a team where the
 * screen is for members. FriendsForShow stands in for the sign-in service, so that the heart popup
 * has friends to list.
 */
namespace SkilletStorm;

// Teams, with players that no server knows.
public static partial class ScreenPreview
{
    static void AddTeams()
    {
        // The cast with "as" lets a popup without this component pass unchanged. The second
        // invitation has no message, which shows that case too.
        Samples["UISocialInvite"] = (null, popup => (popup as Social.UISocialInviteJoinTeam)?.Init(
        [
            new() { name = "Butter Side Up", avatar_id = 2, owner_name = "Nadia", owner_avatar_id = 5, msg = "We cook every evening and help each other out. Come and join us!" },
            new() { name = "Night Shift", avatar_id = 8, owner_name = "Paul", owner_avatar_id = 2 },
        ]));
        Openers["TeamGift"] = () => SocialManager.HasGiftBoxJoinTeam(new() { join_status = (int)JOIN_TEAM_STATUS.JOINED }, null);
        const string sendHeart = "UISendHeart";
        Openers[sendHeart] = () =>
        {
            // Replaced before the popup opens, so that its query for friends is answered here; it
            // is not put back afterwards.
            Services.SignIn = new FriendsForShow();
            PopupManager.Instance.OpenPopupWindows($"Prefabs/UI/Map/social/{sendHeart}");
        };
        Samples["UISocialAvatar"] = (new TeamData { avatar_id = 6 }, popup => (popup as SocialAvatarController)?.InitData(true));
        // Each entry keeps its own isMember and open, as the loop variables are new in each round.
        // "UISocial+chat" becomes "social/UISocial+chat", for a member.
        foreach (var (name, isMember, open) in (ReadOnlySpan<(string, bool, Action)>)[
            ("UISocial", false, UIUtils.OpenSocialPopup), ("UISocial+search", false, () => UIUtils.OpenSocial(SOCIAL_TAB.SEARCH)),
            ("UISocial+new", false, () => UIUtils.OpenSocial(SOCIAL_TAB.CREATE_TEAM)), ("UISocial+chat", true, UIUtils.OpenSocialPopup),
            ("UISocial+members", true, () => UIUtils.OpenSocial(SOCIAL_TAB.MY_TEAM)), ("UITeamAbout", true, () => OpenTeamPopup("UITeamAbout")),
            ("UITeamDetail", false, () => TeamDetailController.Open(new() { id = 4 }, PopupManager.Instance.Node)), ("UITeamSearch", false, () => OpenTeamPopup("UITeamSearch")),
            ("UITeamEdit", true, () => OpenTeamPopup("UITeamEdit", SocialManager.GetMyTeamData2().Clone())), ("UIJoinTeam", false, () => OpenTeamPopup("UIJoinTeam")),
            ("UIInviteJoinTeamMsg", true, () => UIInviteJoinTeamMsg.Open(1, null)),
            ("UIChooseBoost", true, () => PopupManager.Instance.OpenPopupWindows(TeamPopups + "UIChooseBoost", popup => (popup as ChooseBoostController)?.InitData(null)))])
            mapPopups["social/" + name] = (29, () => WithTeams(isMember, open));
    }

    const string TeamPopups = "Prefabs/UI/Map/social/";

    static void OpenTeamPopup(string name, object? args = null) => PopupManager.Instance.OpenPopupWindows(TeamPopups + name, args: args);

    /// <summary>Teams live on a server: these screens want --server.</summary>
    static void WithTeams(bool isMember, Action open)
    {
        // The socket is created only once and must exist before the login.
        if (!GameSocketManager.IsInstanced) new Node("Socket").Add<GameSocketManager>();
        SocialManager.Instance.Start();
        APIServerManager.Instance.DoLogin();
        // Login answers later, so the rest hangs on the flag that the team data has arrived.
        Wait(() => SocialManager.Instance.fetchDataSucess, () =>
        {
            // Whoever needs no team, or is in one already, goes straight on; nobody is taken out
            // of a team. Otherwise team 1 is asked, the answer itself is ignored, and the screen
            // opens one second after the team data has been loaded again.
            if (!isMember || SocialManager.Instance.IsJoinTeam()) open();
            else Social.API.SendRequestJoin(1, (_, _) => SocialManager.Instance.LoadTeamDatas(() => Tween.Delay(1, open).InRealTime(), true));
        });
    }

    /// <summary>
    /// Checks at once, then every 0.1 s of real time, and calls next a single time. There is no
    /// time limit: if the condition stays false, it keeps asking.
    /// </summary>
    static void Wait(Func<bool> isReady, Action next)
    {
        if (isReady()) next();
        else Tween.Delay(0.1f, () => Wait(isReady, next)).InRealTime();
    }

    /// <summary>Some friends, and all of them want hearts.</summary>
    sealed class FriendsForShow : ISignIn
    {
        /// <summary>
        /// Answers within the call itself, for any kind.
        /// </summary>
        public void SignIn(SignInKind kind, Action<SignInEnd> answer) => answer(new("", "", ""));

        public void SignOut(SignInKind kind)
        {
        }

        /// <summary>
        /// Gives the same list whatever the method and path. Names serve as ids too, so they must
        /// differ. Each request's data is JSON text inside the JSON, hence the inner Json.Write.
        /// </summary>
        public void Query(SignInKind kind, string method, string path, Action<string?> answer) => answer(Json.Write(new
        {
            data = new[] { "Nadia", "Little Paul", "Chef Romy", "Ole", "Tilda", "Vito K." }.Select(friend => new FBAppRequestData
            {
                id = friend, from = new() { id = friend, name = friend }, data = Json.Write(new FBAppRequestInfo { type = FBAppRequestInfo.Ask }),
            }),
        }));
    }
}
