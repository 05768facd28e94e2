/*
 * Previews team screens and holds the waiting that other previews share. WithTeams makes sure of a
 * socket, logs in, waits for the team data and joins a team if the screen is meant for members.
 * LoggedIn does the smaller job of a login, and Wait polls a condition for both. Talk and
 * FriendsForShow supply invented chat entries and friends, so those screens have content without
 * other people. Popups here are found below the TeamPopups path.
 */
namespace SkilletStorm;

// Teams, with players that no server knows.
public static partial class ScreenPreview
{
    static void AddTeams()
    {
        Samples["UISocialInvite"] = (null, popup => (popup as Social.UISocialInviteJoinTeam)?.Init(
        [
            new() { name = "Butter Side Up", avatar_id = 2, owner_name = "Nadia", owner_avatar_id = 5, msg = "We cook every evening and help each other out. Come and join us!" },
            new() { name = "Night Shift", avatar_id = 8, owner_name = "Paul", owner_avatar_id = 2 },
        ]));
        // The gift depends on the join status, so a request marked JOINED is handed over without a
        // team being joined.
        Openers["TeamGift"] = () => SocialManager.HasGiftBoxJoinTeam(new() { join_status = (int)JOIN_TEAM_STATUS.JOINED }, null);
        const string sendHeart = "UISendHeart";
        Openers[sendHeart] = () =>
        {
            // The sign-in service is replaced before the popup opens, so its request for friends
            // goes to FriendsForShow.
            Services.SignIn = new FriendsForShow();
            PopupManager.Instance.OpenPopupWindows($"Prefabs/UI/Map/social/{sendHeart}");
        };
        Samples["UISocialAvatar"] = (new TeamData { avatar_id = 6 }, popup => (popup as SocialAvatarController)?.InitData(true));
        // The flag says whether the player has to be in a team. It is passed to WithTeams, so
        // member screens join one first if needed, and the others open as soon as the team data is
        // there.
        foreach (var (name, isMember, open) in (ReadOnlySpan<(string, bool, Action)>)[
            ("UISocial", false, UIUtils.OpenSocialPopup), ("UISocial+search", false, () => UIUtils.OpenSocial(SOCIAL_TAB.SEARCH)),
            ("UISocial+new", false, () => UIUtils.OpenSocial(SOCIAL_TAB.CREATE_TEAM)), ("UISocial+chat", true, UIUtils.OpenSocialPopup), ("UISocial+talk", true, Talk),
            ("UISocial+members", true, () => UIUtils.OpenSocial(SOCIAL_TAB.MY_TEAM)), ("UITeamAbout", true, () => OpenTeamPopup("UITeamAbout")),
            ("UITeamDetail", false, () => TeamDetailController.Open(new() { id = 3 }, PopupManager.Instance.Node)), ("UITeamSearch", false, () => OpenTeamPopup("UITeamSearch")),
            ("UITeamEdit", true, () => OpenTeamPopup("UITeamEdit", SocialManager.GetMyTeamData2().CloneObject())), ("UIJoinTeam", false, () => OpenTeamPopup("UIJoinTeam")),
            ("UISocial+ranking", true, () => UIUtils.OpenSocial(SOCIAL_TAB.DEFAULT)), ("UISocialTopTeam", false, () => OpenTeamPopup("UISocialTopTeam")),
            ("UISocialTopTeamQuest", true, () => OpenTeamPopup("UISocialTopTeamQuest")), ("UIChooseRest", true, ChooseRestaurant),
            ("UIInviteJoinTeamMsg", true, () => UIInviteJoinTeamMsg.Open(1, null)),
            ("UIChooseBoost", true, () => PopupManager.Instance.OpenPopupWindows(TeamPopups + "UIChooseBoost", popup => (popup as ChooseBoostController)?.InitData(null)))])
            mapPopups["social/" + name] = (29, () => WithTeams(isMember, open));
    }

    const string TeamPopups = "Prefabs/UI/Map/social/";

    /// <summary>Every kind of entry that a chat can have.</summary>
    static void Talk()
    {
        UIUtils.OpenSocialPopup();
        // One expiry for all entries, five hours ahead, so that none has run out while the chat is
        // on view.
        var soon = DateTimeUtils.ToStringFormatExact(TimeUtils.GetStableServerTime().AddHours(5));
        List<MessageData> entries =
        [
            Entry(MESSAGE_TYPE.NEW_RESTAURANT, true, new() { dataExt = "{\"rest_id\":2}" }), Entry(MESSAGE_TYPE.MODERATOR_CHANGE, true, new()),
            Entry(MESSAGE_TYPE.HEART, true, new() { accepted_number = 3 }), Entry(MESSAGE_TYPE.COIN, true, new() { object_type = 1, accepted_number = 1 }),
            Entry(MESSAGE_TYPE.BOOST, true, new() { object_type = (int)BOOST_TYPE.TEFLON }), Entry(MESSAGE_TYPE.MEMBER_LEFT, true, new()),
            Entry(MESSAGE_TYPE.CHAT, true, new() { sticker_cate = 1, sticker_id = 3 }), Entry(MESSAGE_TYPE.CHAT, false, new() { sticker_cate = 2, sticker_id = 8 }),
            Entry(MESSAGE_TYPE.CHAT, true, new()
            {
                msg = "I have been trying to get three stars at the fish stand for the whole evening, and now the last customer walks out on me.",
            }),
            Entry(MESSAGE_TYPE.COIN, false, new() { object_type = 1, accepted_number = 2 }),
        ];
        // The entries are raised after a delay, because the chat must be open and listening by
        // then.
        Tween.Delay(2, () => EventManager.RaiseGetChatCurrentMsgEvent(entries)).InRealTime();

        // Completes an entry with its type, sender, expiry and avatar, and returns the same
        // object. Another's entry comes from "Nadia" with user id 0; the player's own carries
        // SyncUserId, by which the two can be told apart.
        MessageData Entry(MESSAGE_TYPE type, bool isOther, MessageData entry)
        {
            (entry.request_type, entry.fullname, entry.time_expired, entry.avatar_id) = ((int)type, isOther ? "Nadia" : "Chef", soon, 5);
            entry.user_id = isOther ? 0 : DataLoginUtils.SyncUserId;
            return entry;
        }
    }

    static void ChooseRestaurant()
    {
        // Restaurants 2 and 3 are unlocked before the popup opens, so that there is a choice to
        // make.
        APIItemMapSupport.UpdateKeyUnlockForRest(2);
        APIItemMapSupport.UpdateKeyUnlockForRest(3);
        OpenTeamPopup("UIChooseRest");
    }

    /// <summary>
    /// The name is the template's file name below TeamPopups, and args may stay null for popups
    /// that need no data.
    /// </summary>
    static void OpenTeamPopup(string name, object? args = null) => PopupManager.Instance.OpenPopupWindows(TeamPopups + name, args: args);

    /// <summary>Teams live on a server: these screens want --server.</summary>
    static void WithTeams(bool isMember, Action open)
    {
        // The socket is created only once; later previews use the one that is there.
        if (!GameSocketManager.IsInstanced) new Node("Socket").Add<GameSocketManager>();
        // Start and the login set off the loading, and fetchDataSucess tells when it is done.
        // Opening a screen earlier would show it without its data.
        SocialManager.Instance.Start();
        APIServerManager.Instance.DoLogin();
        Wait(() => SocialManager.Instance.fetchDataSucess, () =>
        {
            // For a non-member's screen the player's team isn't checked. A member's screen opens
            // directly if there is a team; otherwise a request to join team 1 is sent, the team
            // data is loaded anew, and the screen follows after a delay of 1.
            if (!isMember || SocialManager.Instance.IsJoinTeam()) open();
            else Social.API.SendRequestJoin(1, _ => SocialManager.Instance.LoadTeamDatas(() => Tween.Delay(1, open).InRealTime(), true));
        });
    }

    /// <summary>With a server, some things come only after a login.</summary>
    static void LoggedIn(Action next)
    {
        DataLoginUtils.SyncUserId = 0; // that of an earlier preview, whose server is gone
        if (App.HasServer) APIServerManager.Instance.DoLogin();
        // Without a server the condition holds at once and "next" runs within this call. With one,
        // it waits for the login to bring an id above 0.
        Wait(() => !App.HasServer || DataLoginUtils.SyncUserId > 0, next);
    }

    /// <summary>
    /// Asks first and delays afterwards, so a condition that already holds costs no time. Otherwise
    /// it asks again every 0.1, without a time limit: "next" doesn't run until the condition holds.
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
        /// The answer comes within the call, so no caller has to wait for a sign-in.
        /// </summary>
        public void SignIn(SignInKind kind, Action<SignInEnd> answer) => answer(new("", "", ""));

        public void SignOut(SignInKind kind)
        {
        }

        /// <summary>
        /// Gives the same six friends whatever is asked. Each request's "data" is itself written as
        /// JSON text inside the outer JSON, so a reader has to parse twice. The friend's name
        /// serves as the id too, which keeps the ids distinct.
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
