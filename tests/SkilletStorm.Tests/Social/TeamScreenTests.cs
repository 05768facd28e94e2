/*
 * Plays the team screens as a user does, with clicks and typed text, and compares what is shown
 * with what the server's TeamBook holds. Start prepares a player whose game is connected and has
 * loaded its team data. Popup waits for a screen, Find and Click reach into it by the names of its
 * nodes, and MyTeam reads the server's side. Where a test changes the team on the server itself,
 * it either calls LoadTeamDatas to have the game read it or waits with UntilHeard for the news
 * over the socket.
 */
using SkilletStorm;
using SkilletStorm.Server;
using SkilletStorm.Server.Routes;
using Line = SkilletStorm.Server.Routes.Line;

namespace SkilletStorm.Tests.Social;

public sealed class TeamScreenTests
{
    /// <summary>
    /// Popup puts this before the name it is given. The message box and the letters lie elsewhere
    /// and are fetched by their full path.
    /// </summary>
    const string Folder = "Prefabs/UI/Map/social/";

    /// <summary>A player with levels, stars and gems whose game listens to the server.</summary>
    static ServerStage Start()
    {
        // The caller owns the stage and has to dispose it.
        var stage = new ServerStage();
        stage.LogIn("Ada");
        new Node("TopBar").Add<UITopbarManager>();
        new Node("Socket").Add<GameSocketManager>();
        stage.Step();
        DataManager.GetInstance().SetRestaurantLevels(1, 30);
        // One star for each of 30 levels agrees with the TotalStars set below. The tests choose
        // closed teams that ask for at most 30, so the player may join them.
        for (var level = 1; level <= 30; level++) DataManager.GetInstance().SetLevelStage(1, level, 1);
        DataManager.GetDataModel().currency.TotalStars = 30;
        // Founding a team costs 10 gems. With 25 he could pay twice, so a second payment would
        // show.
        DataManager.GetDataModel().currency.SetGem(25);
        ProfileManager.SetHaveShowPopup(true);
        SocialManager.Instance.Start();
        GameSocketManager.Instance.InitSocket();
        // The socket is up before the team data are loaded, so a test can count on hearing what
        // the server says from then on.
        stage.UntilHeard(() => GameSocketManager.Instance.IsConnected);
        SocialManager.Instance.LoadTeamDatas(null, true);
        stage.Until(() => SocialManager.Instance.fetchDataSucess, 5, "known");
        return stage;
    }

    /// <summary>
    /// Waits until the popup is active and then a second longer, so that it is ready for clicks.
    /// The name comes without the folder, and T has to be the class of that popup.
    /// </summary>
    static T Popup<T>(ServerStage stage, string name) where T : UIPopWindows
    {
        stage.Until(() => PopupManager.Instance.IsActivePopup(Folder + name), 5, $"{name} open");
        stage.Advance(1);
        return PopupManager.Instance.GetActivePopup<T>(Folder + name)!;
    }

    /// <summary>
    /// Takes the first node of that name that carries a component, and throws if there is none.
    /// Tests use the exception to prove that a button is gone: hidden parts are not found here,
    /// while Node.Find with a path still reaches them and can tell whether they are active.
    /// </summary>
    static Node Find(Component where, string name)
    {
        List<Component> all = [];
        where.Node.AllBelow(all);
        return all.Find(component => component.Node.Name == name)?.Node ?? throw new InvalidOperationException($"{where.Node.Name} shows no {name}");
    }

    /// <summary>
    /// Calls the button itself without a pointer, so it works even if something lies over it. The
    /// named node must have a Button of its own.
    /// </summary>
    static void Click(Component where, string name) => Find(where, name).Get<Button>()!.Click();

    /// <summary>
    /// The server's record, read again at each call; null at run time once the player is in no
    /// team.
    /// </summary>
    static Team MyTeam(ServerStage stage) => TeamBook.In(stage.Server).Of(DataLoginUtils.SyncUserId)!;

    [Fact]
    public void A_player_finds_a_team_joins_it_talks_and_leaves()
    {
        using var stage = Start();
        UIUtils.OpenSocialPopup();
        var social = Popup<SocialController>(stage, "UISocial");
        // Without a team the screen opens on the page for joining one.
        Assert.Equal(SOCIAL_TAB.JOIN_TEAM, social.currentTab);
        Click(social, "team_item(Clone)");
        var detail = Popup<TeamDetailController>(stage, "UITeamDetail");
        Click(detail, "btnJoin");
        stage.Until(() => SocialManager.Instance.IsJoinTeam(), 5, "in the team");
        stage.Until(() => social.currentTab == SOCIAL_TAB.CHAT, 5, "in the chat");
        Assert.False(PopupManager.Instance.IsActivePopup(Folder + "UITeamDetail"));

        // The gift for the first team lies over the chat.
        social.OnGiftTaken();
        stage.Advance(0.5);
        var chat = Find(social, "Chat").Get<ChatController>()!;
        var input = Find(chat, "inputChat").Get<TextInput>()!;
        input.Text = "Visit www.example.com!!!!!!";
        Click(chat, "btnChat");
        // The address, 15 characters long, is replaced by as many stars, and six exclamation marks
        // are cut down to three.
        stage.UntilHeard(() => MyTeam(stage).Lines.Exists(line => line.Text == "Visit ***************!!!"), "the line, cleaned");
        stage.UntilHeard(() => SocialHelper.listCurrentChatMessage.Exists(line => line.user_id == DataLoginUtils.SyncUserId && line.Kind == MESSAGE_TYPE.CHAT), "the answer");
        stage.Host.Type("And ");
        // Enter comes right after the last message, so nothing is sent and the words stay in the
        // field, where the rest is added to them.
        stage.Press(Key.Enter); // too soon
        stage.Host.Type("me!");
        stage.Advance(0.1);
        Assert.Equal("And me!", input.Text);
        var age = Find(chat, "msg_chat_item(Clone)").Find("bubble/txtTime")!.Get<Label>()!;
        Assert.Equal(I18nExtension.GetTextI18n("ago_second"), age.Text);
        stage.Advance(3);
        // The age under the message moves on by itself after a few seconds, with no new message to
        // redraw the list.
        Assert.NotEqual(I18nExtension.GetTextI18n("ago_second"), age.Text);
        // The call is the check: Find throws unless btnChatDis is shown.
        Find(chat, "btnChatDis");

        Click(social, "btnInforTeam");
        var about = Popup<TeamAboutController>(stage, "UITeamAbout");
        Click(about, "btnLeave");
        stage.Advance(1);
        Click(PopupManager.Instance.GetActivePopup<MsgBoxController>("Prefabs/UI/Map/UIMsgBox")!, "btnYes");
        stage.Until(() => !SocialManager.Instance.IsJoinTeam() && social.currentTab == SOCIAL_TAB.JOIN_TEAM, 5, "outside");
        Assert.Null(TeamBook.In(stage.Server).Of(DataLoginUtils.SyncUserId));
    }

    [Fact]
    public void Who_joins_while_the_server_is_in_trouble_sees_his_team_and_the_gift_for_it_later()
    {
        using var stage = Start();
        stage.ExpectsErrors = true;
        UIUtils.OpenSocialPopup();
        var social = Popup<SocialController>(stage, "UISocial");
        Click(social, "team_item(Clone)");
        var detail = Popup<TeamDetailController>(stage, "UITeamDetail");
        // The join itself succeeds, but the next three requests for the player's team fail, so the
        // game cannot yet see that he is in it.
        stage.Server.Mischief.Answer("team/team_me", Reply.Http(500), 3);
        Click(detail, "btnJoin");
        stage.Advance(1);
        detail.OnClickBtnClose();
        social.OpenTab(SOCIAL_TAB.JOIN_TEAM); // he looks for another one
        // Leaves time for the game to ask again until the three failures are used up.
        stage.Advance(25);
        // Although he has gone back to the page for joining, he ends up in the chat and gets his
        // gift.
        Assert.Equal((true, true, SOCIAL_TAB.CHAT), (SocialManager.Instance.IsJoinTeam(), UIUtils.AnyGiftBoxActive(), social.currentTab));
    }

    [Fact]
    public void Who_leaves_on_a_slow_line_keeps_the_next_team_and_has_done_with_searching()
    {
        using var stage = Start();
        var (me, teams) = (stage.Server.Accounts.Find(DataLoginUtils.SyncUserId)!, TeamBook.In(stage.Server).Teams.Values.Where(team => team.Kind == Team.Open).ToList());
        stage.Server.Join(teams[0], me);
        SocialManager.Instance.LoadTeamDatas(() => PopupManager.Instance.OpenPopupWindows(Folder + "UITeamAbout"));
        // The answer to his leaving comes four seconds late, after he has joined the next team.
        stage.Server.Mischief.Delay("team/team_leave", 4);
        Click(Popup<TeamAboutController>(stage, "UITeamAbout"), "btnLeave");
        stage.Advance(1);
        Click(PopupManager.Instance.GetActivePopup<MsgBoxController>("Prefabs/UI/Map/UIMsgBox")!, "btnYes");
        stage.Advance(1);
        PopupManager.Instance.OpenPopupWindows(Folder + "UITeamSearch");
        // He is taken into the second team while the first answer is still on its way.
        stage.Server.Join(teams[1], me);
        SocialManager.Instance.LoadTeamDatas(null, true);
        stage.Advance(8);
        // The late answer must not wipe out the new team, and the search is closed because he no
        // longer needs one.
        Assert.Equal((teams[1].Id, false), (SocialManager.GetMyTeamData2().id, PopupManager.Instance.IsActivePopup(Folder + "UITeamSearch")));
    }

    [Fact]
    public void A_closed_team_is_asked_and_the_wish_can_be_taken_back()
    {
        using var stage = Start();
        // Marks the gift for the first team as already given, so that it does not cover the
        // screen. Further down it is set back to 0 to have the gift appear.
        DataManager.GetDataModel().common.SetInt("join_team", 1);
        var team = TeamBook.In(stage.Server).Teams.Values.First(team => team is { Kind: Team.Closed, RequiredStars: <= 30 });
        TeamDetailController.Open(new() { id = team.Id }, PopupManager.Instance.Node);
        var detail = Popup<TeamDetailController>(stage, "UITeamDetail");
        Click(detail, "btnJoin");
        // Reached by its path, since the button is hidden at first and Find would throw.
        stage.Until(() => detail.Node.Find("root/card/btnCancel")!.Active, 5, "waiting");
        Assert.True(team.IsWaiting(DataLoginUtils.SyncUserId));
        Click(detail, "btnCancel");
        stage.Until(() => detail.Node.Find("root/card/btnJoin")!.Active, 5, "free again");
        Assert.False(team.IsWaiting(DataLoginUtils.SyncUserId));

        // The second time the team says yes, while the gift for the first team lies over everything.
        DataManager.GetDataModel().common.SetInt("join_team", 0);
        Click(detail, "btnJoin");
        stage.UntilHeard(() => SocialManager.GetMyTeamData() is { join_status: 1 }, "waiting");
        // Nobody answers for the team in this test; the server lets it say yes by itself after a
        // while.
        stage.Advance(20);
        stage.UntilHeard(SocialManager.Instance.IsJoinTeam, "taken in");
        stage.Advance(1);
        // The welcome has to wait: as long as the gift is open, the team screen must not come up
        // behind it.
        Assert.False(UIUtils.IsSocialOpen);
        // Removing the gift sets free what was held back, and the team screen opens.
        GameRewardController.Instance!.Node.Destroy();
        stage.UntilHeard(() => UIUtils.IsSocialOpen, "welcome");
        Assert.NotNull(team.Find(DataLoginUtils.SyncUserId));
        Assert.False(PopupManager.Instance.IsActivePopup(Folder + "UITeamDetail"));
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Whoever_has_asked_a_closed_team_sees_it_until_he_takes_it_back_or_the_team_says_no(bool isMember)
    {
        using var stage = Start();
        DataManager.GetDataModel().common.SetInt("join_team", 1);
        var (me, teams) = (stage.Server.Accounts.Find(DataLoginUtils.SyncUserId)!, TeamBook.In(stage.Server).Teams.Values);
        // A member may ask another team as well, but is first made to confirm it in a message box,
        // which the loop clicks away.
        if (isMember) stage.Server.Join(teams.First(team => team.Kind == Team.Open), me);
        SocialManager.Instance.LoadTeamDatas(null, true);
        var team = teams.First(team => team is { Kind: Team.Closed, RequiredStars: <= 30 });
        TeamDetailController.Open(new() { id = team.Id }, PopupManager.Instance.Node);
        var detail = Popup<TeamDetailController>(stage, "UITeamDetail");
        // The wish ends in two ways, taken back by the player or refused by the team. Each round
        // asks anew, so the second one also proves that the first left the button usable.
        foreach (var end in (Action[])[() => Click(detail, "btnCancel"), () => stage.Server.Answer(team, me, false)])
        {
            Click(detail, "btnJoin");
            stage.Advance(1);
            if (isMember) Click(PopupManager.Instance.GetActivePopup<MsgBoxController>("Prefabs/UI/Map/UIMsgBox")!, "btnYes");
            stage.Advance(0.5);
            Assert.Equal("Social/request_to_close_team_sent", Scenes.First<TipText>()?.txtMsg.Term);
            // While he waits, the button for joining is hidden and cannot be clicked twice.
            Assert.Throws<InvalidOperationException>(() => Find(detail, "btnJoin"));
            end();
            stage.UntilHeard(() => detail.Node.Find("root/card/btnJoin")!.Active, "free again");
            Assert.Throws<InvalidOperationException>(() => Find(detail, "btnCancel"));
        }
    }

    [Fact]
    public void Who_is_sent_away_no_longer_looks_at_the_team()
    {
        using var stage = Start();
        var (me, team) = (stage.Server.Accounts.Find(DataLoginUtils.SyncUserId)!, TeamBook.In(stage.Server).Find(3)!);
        stage.Server.Join(team, me);
        SocialManager.Instance.LoadTeamDatas(null, true);
        stage.UntilHeard(() => SocialHelper.listCurrentChatMessage.Count > 0, "the chat");
        PopupManager.Instance.OpenPopupWindows(Folder + "UITeamAbout");
        Popup<TeamAboutController>(stage, "UITeamAbout");
        // The server removes him and nothing is clicked or loaded in the game, so the popup can
        // only close because of the news over the socket.
        stage.Server.Leave(team, me);
        stage.UntilHeard(() => !PopupManager.Instance.IsActivePopup(Folder + "UITeamAbout"), "told");
    }

    [Fact]
    public void Who_is_taken_in_while_the_card_of_the_team_lies_over_its_chat_still_hears_what_the_chat_is_for()
    {
        using var stage = Start();
        DataManager.GetDataModel().common.SetInt("join_team", 1);
        UIUtils.OpenSocialPopup();
        var social = Popup<SocialController>(stage, "UISocial");
        // The card is opened on top of the team screen, which will turn to the chat underneath it.
        TeamDetailController.Open(new() { id = TeamBook.In(stage.Server).Teams.Values.First(team => team is { Kind: Team.Closed, RequiredStars: <= 30 }).Id }, social.Node);
        Click(Popup<TeamDetailController>(stage, "UITeamDetail"), "btnJoin");
        stage.Advance(20);
        stage.UntilHeard(SocialManager.Instance.IsJoinTeam, "taken in");
        stage.Advance(1);
        Assert.False(PopupManager.Instance.IsActivePopup(Folder + "UITeamDetail"));
        // The explanation of the chat is shown once the card is out of the way.
        Assert.Equal("Social/tut_chat", Find(social, "txtTut").Get<Label>()!.Term);
        Click(social, "btnFinish");
        social.OpenTab(SOCIAL_TAB.CHAT);
        // Opening the chat again must not start the explanation a second time.
        Assert.Null(Scenes.Find("btnFinish"));
    }

    [Theory]
    [InlineData(SOCIAL_TAB.JOIN_TEAM)]
    [InlineData(SOCIAL_TAB.TOP_TEAM)]
    public void A_list_of_teams_is_still_there_after_a_closed_one_was_asked(SOCIAL_TAB tab)
    {
        using var stage = Start();
        UIUtils.OpenSocial(tab);
        var list = Find(Popup<SocialController>(stage, "UISocial"), "scrollRect").Get<ListView>()!;
        // The request goes straight to the server and not through the screen, so the open list
        // learns of it only from the reload that follows.
        stage.Post<APIResultBase>(new APITeamJoin(TeamBook.In(stage.Server).Teams.Values.First(team => team.Kind == Team.Closed).Id));
        SocialManager.Instance.LoadTeamDatas(null, true);
        stage.Advance(1);
        list.GoTo(8);
        // Row 8 can be shown only if the list has kept its teams; the pending request must not
        // have emptied or replaced them.
        Assert.NotNull(list.Shown(8));
    }

    [Theory]
    [InlineData(19, "UIJoinTeam")]
    [InlineData(26, "UISocialFriend")]
    public void With_a_server_the_chef_leads_to_the_teams_and_later_to_the_friends(int won, string popup)
    {
        using var stage = new ServerStage("none");
        ScreenPreview.Show($"lesson/{won}");
        stage.LogIn("Ada");
        SocialManager.Instance.LoadTeamDatas();
        // The chef points at a button, so the tap has to wait until the focus is there.
        stage.Until(UIFocusHelper.IsActiveFocus, 30, "the chef");
        stage.Advance(2);
        // A real tap at the button's place and not a call of its Click, so it fails if something
        // else lies in the way.
        stage.Tap(WorldMapUIController.Instance!.btnSocialController.Node);
        Popup<UIPopWindows>(stage, popup);
    }

    [Fact]
    public void A_refused_list_of_teams_says_so_and_is_asked_for_again()
    {
        using var stage = Start();
        // The first request for teams to join is refused. The server did answer, yet the page
        // shows the same notice as without a connection.
        stage.Server.Mischief.Answer("team/team_offer_join_v2", Reply.Refuse(400));
        UIUtils.OpenSocialPopup();
        var social = Popup<SocialController>(stage, "UISocial");
        var page = Find(social, "JoinTeam");
        Assert.True(page.Find("noInternet")!.Active);
        social.OnClickBtnClose();
        stage.Advance(1);
        UIUtils.OpenSocialPopup();
        // The second opening must ask again instead of keeping the empty result of the first.
        Assert.NotNull(Find(Popup<SocialController>(stage, "UISocial"), "scrollRect").Get<ListView>()!.Shown(0));
        Assert.False(page.Find("noInternet")!.Active);
    }

    [Fact]
    public void Who_accepts_an_invitation_is_in_that_team_and_can_send_it_a_sticker_and_ask_it_for_a_booster()
    {
        using var stage = Start();
        DataManager.GetDataModel().common.SetInt("join_team", 1);
        var teams = stage.Post<TeamListResult>(new APITeamOfferJoinInvite()).teamDatas!;
        // The prefix global:: is needed because inside this namespace the name Social would mean
        // SkilletStorm.Tests.Social. The teams are handed over as soon as the popup exists.
        PopupManager.Instance.OpenPopupWindows(Folder + "UISocialInvite", popup => ((global::Social.UISocialInviteJoinTeam)popup!).Init(teams));
        var invitation = Popup<UIPopWindows>(stage, "UISocialInvite");
        Assert.Equal(I18nExtension.GetTextI18n("Social/invitation_msg"), Find(invitation, "txtMsg").Get<Label>()!.Text);
        Click(invitation, "btnNext");
        Click(invitation, "btnAccept");
        var social = Popup<SocialController>(stage, "UISocial");
        // One click on next leads from the first invitation to the second, so it is teams[1] he
        // must be in.
        Assert.Equal((teams[1].id, false), (MyTeam(stage).Id, PopupManager.Instance.IsActivePopup(Folder + "UISocialInvite")));

        Click(social, "btnSticker");
        Click(Popup<SocialStickerController>(stage, "UISocialSticker"), "stickerItem(Clone)");
        var page = GameConfigManager.Instance.tableSocialSticker.config![0];
        stage.UntilHeard(() => IsSaid(line => (line.sticker_cate, line.sticker_id) == (page.id, page.items[0].id)), "the sticker");

        // All four times lie 0.9 seconds ahead of the game's clock. That must count as over, or
        // the button would stay hidden although the server would allow the request.
        var (ask, now) = (Find(social, "askBoost").Get<AskButton>()!, TimeUtils.GetStableServerTime().AddSeconds(0.9));
        EventManager.RaiseGetTimeRequestEvent(now, now, now, now); // the server's clock is a little ahead
        Assert.True(ask.btnAsk.Node.ActiveInScene);
        ask.btnAsk.Click();
        var boosters = Popup<ChooseBoostController>(stage, "UIChooseBoost");
        var booster = Find(boosters, "chooseBoostItem(Clone)");
        booster.Get<Button>()!.Click();
        // Kept before sending, to compare it with the request that comes back through the chat.
        var type = booster.Get<ChooseBoostItem>()!.data.type;
        Click(boosters, "btnSend");
        stage.UntilHeard(() => IsSaid(line => line.Kind == MESSAGE_TYPE.BOOST && line.object_type == (int)type), "the request");

        // Looks only at lines of the player himself, so that nothing the other members say can
        // satisfy the wait.
        static bool IsSaid(Predicate<MessageData> fits) => SocialHelper.listCurrentChatMessage.Exists(line => line.user_id == DataLoginUtils.SyncUserId && fits(line));
    }

    [Fact]
    public void An_invitation_that_is_refused_stays_open_and_arrives_with_its_words_at_the_next_try()
    {
        using var stage = Start();
        // He has to lead a team to invite somebody to it. It is founded directly on the server and
        // loaded before the letter opens.
        stage.Post<APIResultBase>(new APICreateTeam(new("Night Owls", TEAM_TYPE.OPEN, "", 1, 0)));
        var (guest, answers) = (Crowd.For("owls", 1)[0].Id, new List<bool>());
        SocialManager.Instance.LoadTeamDatas(() => UIInviteJoinTeamMsg.Open(guest, answers.Add));
        var letter = Popup<UIInviteJoinTeamMsg>(stage, "UIInviteJoinTeamMsg");
        Find(letter, "inputField").Get<TextInput>()!.Text = " Come along! ";
        // Serves one call, so the first click fails and the second goes through.
        stage.Server.Mischief.Answer("team/team_invite_member_with_msg", Reply.Refuse(400));
        for (var i = 0; i < 2; i++, stage.Advance(1)) Click(letter, "btnInvite");
        // The callback is told of both attempts, first of the failure and then of the success.
        Assert.Equal([false, true], answers);
        // The spaces around the words are cut off, and the popup closes once the invitation has
        // arrived.
        Assert.Equal(("Come along!", false), (MyTeam(stage).Invited[guest], PopupManager.Instance.IsActivePopup(Folder + "UIInviteJoinTeamMsg")));
    }

    /// <summary>Whether the popup is still there before the server has told the new times.</summary>
    [Theory]
    [InlineData("UISocialSpeedUp", "0", true)]
    [InlineData("UISocialSpeedUpCoinReset", "1", false)]
    [InlineData("UISocialSpeedUpHeartReset", "1", true)]
    public void A_video_shortens_or_ends_the_wait_and_the_new_times_come_when_the_line_is_back(string name, string isReset, bool stays)
    {
        using var stage = Start();
        var me = stage.Server.Accounts.Find(DataLoginUtils.SyncUserId)!;
        stage.Server.Join(TeamBook.In(stage.Server).Teams.Values.First(team => team.Kind == Team.Open), me);
        // Both waits and the time given to the popup are the same, so one test body serves the
        // popups for coins and for hearts.
        var until = me.State<HelpWaits>().Coin = me.State<HelpWaits>().Heart = stage.Now.AddHours(3);
        Services.Ads = new HomeAds();
        // Without the socket the new times cannot arrive, which makes visible what the popup does
        // on its own after the video.
        GameSocketManager.Instance.CloseSocket();
        SocialManager.Instance.LoadTeamDatas(() => PopupManager.Instance.OpenPopupWindows(Folder + name, popup => ((ISpeedUpPopup)popup!).Init(until)));
        Click(Popup<UISpeedUpRequest>(stage, name), "btnWatchAd");
        stage.Advance(8);
        // Single also makes sure that the video was reported just once.
        Assert.Equal((isReset, stays), (stage.Server.Heard("team/team_request_wait_speedup").Single().Text("is_reset"), PopupManager.Instance.IsActivePopup(Folder + name)));

        var isTold = false;
        // Listens before the socket is opened again, or the times might come before anyone waits
        // for them.
        EventManager.onGetRequestTimeEvent += (_, _, _, _) => isTold = true;
        GameSocketManager.Instance.InitSocket();
        stage.UntilHeard(() => isTold, "the times");
        stage.Advance(1);
        // A wait that was only shortened keeps its popup. One that was ended closes it at the
        // latest when the new times are there: the coin popup is gone before, the heart popup goes
        // now.
        Assert.Equal(isReset == "0", PopupManager.Instance.IsActivePopup(Folder + name));
    }

    [Fact]
    public void The_best_teams_come_without_a_page_number_and_then_from_1_on()
    {
        using var stage = Start();
        UIUtils.OpenSocial(SOCIAL_TAB.TOP_TEAM);
        var list = Find(Popup<SocialController>(stage, "UISocial"), "scrollRect").Get<ListView>()!;
        // Rows 0 to 19 are the first page, so going to its last row makes the list fetch the next
        // one.
        list.GoTo(19);
        stage.Advance(1);
        list.GoTo(20);
        Assert.Equal(["", "1"], stage.Server.Heard("team/team_top_global").Take(2).Select(call => call.Text("page")));
        // Row 20 is the first of the second page and must be the 21st team by score on the server.
        // If the pages overlapped or left a gap, another team would stand there.
        Assert.Equal(TeamBook.In(stage.Server).Teams.Values.OrderByDescending(team => team.Score(stage.Server)).ElementAt(20).Id,
            list.Shown(20)!.Get<TeamItemController>()!.teamData.id);
    }

    [Fact]
    public void The_search_finds_a_team_by_a_part_of_its_name_and_its_detail_tells_the_league()
    {
        using var stage = Start();
        var team = TeamBook.In(stage.Server).Find(3)!;
        UIUtils.OpenSocial(SOCIAL_TAB.DEFAULT);
        var social = Popup<SocialController>(stage, "UISocial");
        // The first letter is left out, so a search that only looked at the beginning of names
        // would find nothing.
        Find(social, "inputNameTeam").Get<TextInput>()!.Text = team.Name[1..];
        Click(social, "btnSearch");
        stage.Advance(1);
        Click(social, "team_item_search(Clone)");
        var detail = Popup<TeamDetailController>(stage, "UITeamDetail");
        Click(detail, "btnLeague");
        // The first label on the card is the team's name, and this team is shown in the lowest
        // group.
        Assert.Equal((team.Name, I18nExtension.GetTextI18n("Event/ev_gq_group0")),
            (detail.Node.Find("root/card")!.GetBelow<Label>()!.Text, Find(detail, "txtLeague").Get<Label>()!.Text));
    }

    [Fact]
    public void Who_empties_the_field_by_hand_can_still_go_back_from_the_teams_that_were_found()
    {
        using var stage = Start();
        UIUtils.OpenSocial(SOCIAL_TAB.SEARCH);
        var social = Popup<SocialController>(stage, "UISocial");
        var field = Find(social, "inputNameTeam").Get<TextInput>()!;
        field.Text = TeamBook.In(stage.Server).Find(3)!.Name[1..];
        Click(social, "btnSearch");
        stage.Advance(1);
        // Clearing the text is not the same as leaving the results: they are still shown, and so
        // must be the button that leads back.
        field.Text = "";
        Click(social, "btnDisSearch");
        Click(social, "btnShow");
        // Back among the offered teams there is nothing to leave any more, so the button has gone.
        Assert.Throws<InvalidOperationException>(() => Find(social, "btnDisSearch"));
    }

    [Fact]
    public void The_dot_at_the_teams_is_gone_when_the_chat_was_read_wherever_it_was_opened()
    {
        using var stage = Start();
        var team = TeamBook.In(stage.Server).Find(3)!;
        stage.Server.Join(team, stage.Server.Accounts.Find(DataLoginUtils.SyncUserId)!);
        SocialManager.Instance.LoadTeamDatas(null, true);
        stage.UntilHeard(() => SocialHelper.listCurrentChatMessage.Count > 0, "the chat");
        // The button is copied from the map's template, as no map is loaded here, and switched on
        // by hand.
        var button = TemplateParts.Copy<BtnSocialController>(Content.Get<Node>("Prefabs/UI/Map/UICanvasMap")!).Node;
        button.Active = true;
        var dot = button.Find("redDot")!;
        // A request for hearts from another member is something to answer, so it lights the dot.
        stage.Server.Say(team, new() { Kind = Line.Heart, From = team.Members[0].Id, Until = stage.Now.AddHours(1) });
        stage.UntilHeard(() => dot.Active, "news");
        GameSocketManager.Instance.CloseSocket(); // no more news, which would also bring the dot up to date
        // The chat is opened directly and not through the button with the dot, which therefore has
        // to notice by itself that it was read.
        UIUtils.OpenSocial(SOCIAL_TAB.CHAT);
        Popup<SocialController>(stage, "UISocial").OnClickBtnClose();
        stage.Advance(1);
        Assert.False(dot.Active);
    }

    [Fact]
    public void Who_was_taken_in_meanwhile_comes_back_to_his_team_and_not_to_the_page_for_a_new_one()
    {
        using var stage = Start();
        UIUtils.OpenSocial(SOCIAL_TAB.CREATE_TEAM);
        var social = Popup<SocialController>(stage, "UISocial");
        Click(social, "btnAvatar");
        var emblems = Popup<SocialAvatarController>(stage, "UISocialAvatar");
        // The team comes into being on the server while the choice of an emblem lies over the page
        // for a new team.
        stage.Post<APIResultBase>(new APICreateTeam(new("Night Owls", TEAM_TYPE.OPEN, "", 5, 0)));
        SocialManager.Instance.LoadTeamDatas(null, true);
        stage.Until(SocialManager.Instance.IsJoinTeam, 10, "taken in");
        // Confirming would normally lead back to the page for a new team, which makes no sense for
        // somebody who has one.
        Click(emblems, "btnConfirm");
        stage.Advance(1);
        Assert.Equal(SOCIAL_TAB.CHAT, social.currentTab);
    }

    [Theory]
    [InlineData(0, true)]
    [InlineData(3, false)]
    public void The_button_asks_for_the_team_again_when_the_login_got_no_answer(int failures, bool opens)
    {
        // Start is not used because it loads the team, and here the game must not have it yet when
        // the button is clicked.
        using var stage = new ServerStage { ExpectsErrors = true };
        stage.LogIn("Ada");
        DataManager.GetInstance().SetRestaurantLevels(1, 30);
        // With 0 failures the button's own request brings the team data and the screen opens. With
        // 3 there is still no answer after three seconds, and it stays closed.
        stage.Server.Mischief.Answer("team/team_me", Reply.Http(500), failures);
        TemplateParts.Copy<BtnSocialController>(Content.Get<Node>("Prefabs/UI/Map/UICanvasMap")!).OnClickBtnSocial();
        stage.Advance(3);
        Assert.Equal(opens, UIUtils.IsSocialOpen);
    }

    [Fact]
    public void The_price_of_a_team_and_the_purse_stay_in_sight_when_an_emblem_is_chosen()
    {
        using var stage = Start();
        UITopbarManager.Instance.ShowTopbarMap(1);
        UIUtils.OpenSocial();
        var social = Popup<SocialController>(stage, "UISocial");
        PopupManager.IncreasePopupOrder(1); // a tip or a hand has been shown
        social.OpenTab(SOCIAL_TAB.CREATE_TEAM);
        Click(social, "btnAvatar");
        Click(Popup<SocialAvatarController>(stage, "UISocialAvatar"), "btnConfirm");
        stage.Advance(1);
        // The bar with the purse must lie above the page even though the order of the popups had
        // been raised and another popup was opened and closed in between.
        Assert.True(UITopbarManager.Instance.GetTopBarOrder() > social.orderInLayer);
        social.OnClickBtnClose();
        stage.Advance(1);
        Assert.NotNull(Scenes.Find("txtCoin")); // the whole bar is back
    }

    [Fact]
    public void A_leader_chooses_another_emblem_and_it_counts_when_it_is_saved()
    {
        using var stage = Start();
        stage.Post<APIResultBase>(new APICreateTeam(new("Night Owls", TEAM_TYPE.OPEN, "", 5, 0)));
        // The popup gets a copy of the team, so that choices made in it do not touch the team the
        // rest of the game shows until they are saved.
        SocialManager.Instance.LoadTeamDatas(() => PopupManager.Instance.OpenPopupWindows(Folder + "UITeamEdit", args: SocialManager.GetMyTeamData2().CloneObject()));
        Click(Popup<TeamEditController>(stage, "UITeamEdit"), "btnAvatar");
        var emblems = Popup<SocialAvatarController>(stage, "UISocialAvatar");
        Click(emblems, "emblemItem(Clone)");
        var chosen = emblems.currentAvatarID;
        Click(emblems, "btnConfirm");
        var edit = Popup<TeamEditController>(stage, "UITeamEdit");
        // The emblem has been confirmed in its own popup but not saved, so the game's team still
        // has the 5 it was founded with.
        Assert.Equal((5, true), (SocialManager.GetMyTeamData2().avatar_id, chosen != 5));
        // Goes on to the next kind of team, from open to closed; the last check finds that saved
        // along with the emblem.
        Click(edit, "btnNext");
        Click(edit, "btnConfirm");
        stage.Until(() => SocialManager.GetMyTeamData2().avatar_id == chosen, 5, "changed");
        Assert.Equal(Team.Closed, MyTeam(stage).Kind);
    }

    [Fact]
    public void The_gift_of_a_new_restaurant_is_paid_once_and_only_what_can_change_keeps_its_place()
    {
        using var stage = Start();
        var team = TeamBook.In(stage.Server).Teams.Values.First(team => team.Kind == Team.Open);
        stage.Server.Join(team, stage.Server.Accounts.Find(DataLoginUtils.SyncUserId)!);
        // Clears the talk of the other members, so that the gift is the first line of the chat and
        // can be read from index 0 below.
        team.Lines.Clear();
        stage.Server.Say(team, new() { Kind = Line.Restaurant, From = team.Members[0].Id, About = 2 });
        SocialManager.Instance.LoadTeamDatas(null, true);
        stage.UntilHeard(() => SocialHelper.listCurrentChatMessage.Count > 0, "the chat");
        UIUtils.OpenSocialPopup();
        var social = Popup<SocialController>(stage, "UISocial");
        var (gift, coins) = (SocialHelper.listCurrentChatMessage[0], DataManager.GetDataModel().currency.Coins);
        // The button is kept in a variable because Find would throw for the second click if the
        // first had already hidden it.
        var accept = Find(social, "btnAccept").Get<Button>()!;
        accept.Click();
        accept.Click();
        stage.Advance(2);
        // The same gift arrives again after it was accepted; it must not bring its button back.
        EventManager.RaiseNewMsgRecieveEvent(gift);
        // This chat line carries the same request_id as the gift. It must get a row of its own
        // below it and not take the gift's place.
        EventManager.RaiseNewMsgRecieveEvent(new() { request_type = (int)MESSAGE_TYPE.CHAT, request_id = gift.request_id, msg = "Thanks!" });
        // Two clicks and a repeated message, but the reward is added once.
        Assert.Equal(coins + GameConfigManager.Instance.tableSocial.restaurantUnlockRewards, DataManager.GetDataModel().currency.Coins);
        Assert.Throws<InvalidOperationException>(() => Find(social, "btnAccept"));
        var list = Find(social, "scrollMsg").Get<ListView>()!;
        Assert.Equal(("msg_res_item_guest(Clone)", "msg_chat_item_guest(Clone)"), (list.Shown(0)?.Name, list.Shown(1)?.Name));
    }

    [Fact]
    public void The_gift_of_a_new_restaurant_is_not_lost_with_its_answer_when_the_player_leaves_the_team()
    {
        using var stage = Start();
        var (me, team) = (stage.Server.Accounts.Find(DataLoginUtils.SyncUserId)!, TeamBook.In(stage.Server).Find(3)!);
        stage.Server.Join(team, me);
        Line[] gifts = [.. from restaurant in (int[])[2, 3] select new Line { Kind = Line.Restaurant, From = team.Members[0].Id, About = restaurant }];
        Array.ForEach(gifts, gift => stage.Server.Say(team, gift));
        // The server still carries out the claim, but its answer is held back for good.
        stage.Server.Mischief.Delay("apix/team_claim_system_gift", -1);
        var coins = DataManager.GetDataModel().currency.Coins;
        new NewRestaurantClaim { teamId = team.Id, requestId = gifts[0].Id }.Send();
        stage.Advance(1);
        stage.Server.Leave(team, me);
        new NewRestaurantClaim { teamId = team.Id, requestId = gifts[1].Id }.Send(); // too late for this one
        stage.Advance(60);
        // One reward for two claims: the first was made while he was a member and is paid although
        // its answer was lost, the second came after he had left and is not.
        Assert.Equal(coins + GameConfigManager.Instance.tableSocial.restaurantUnlockRewards, DataManager.GetDataModel().currency.Coins);
    }

    [Theory]
    [InlineData(0, null)]
    [InlineData(1, 2)]
    [InlineData(2, null)]
    public void Coins_are_asked_for_the_restaurant_that_is_chosen(int clicks, int? asked)
    {
        using var stage = Start();
        APIItemMapSupport.UpdateKeyUnlockForRest(2);
        int? sent = null;
        // The callback runs when the request is sent, so sent stays null if the button does
        // nothing without a choice.
        PopupManager.Instance.OpenPopupWindows(Folder + "UIChooseRest",
            popup => ((ChooseRestController)popup!).InitSendCallBack(() => sent = ChooseRestController.currentRestItem!.data.id_map));
        var chooser = Popup<ChooseRestController>(stage, "UIChooseRest");
        // The clicks go to the same item: one chooses restaurant 2, a second takes the choice
        // back, and with none or two there is nothing to ask for.
        for (var i = 0; i < clicks; i++) Click(chooser, "restItemPrefab(Clone)");
        Click(chooser, "btnAsk");
        Assert.Equal(asked, sent);
    }

    [Fact]
    public void A_bubble_that_is_shown_twice_goes_at_the_earlier_time()
    {
        using var stage = new ServerStage();
        MsgIndicatorController bubble = null!;
        MsgIndicatorController.Create("Hello", null, null, made => bubble = made, PopupManager.Instance.Node);
        List<bool> shown = [];
        for (var i = 0; i < 4; i++)
        {
            // Shown at 0 for 4 seconds and again at 2.1, which would last until 6.1, the bubble
            // keeps the earlier end: it is there at 2.1 and gone at 4.2. The next two rounds
            // repeat this from the start, there at 6.3 and gone at 8.4.
            bubble.OnShow(4);
            stage.Advance(2.1);
            shown.Add(bubble.Node.Active);
        }
        Assert.Equal([true, false, true, false], shown);
    }

    /// <summary>Where he has asked for hearts to try it again.</summary>
    [Fact]
    public void After_a_lost_level_the_letters_open_from_the_chat_and_a_refused_name_is_told()
    {
        using var stage = Start();
        new Node("Effects").Add<EffectManager>();
        var (me, team) = (stage.Server.Accounts.Find(DataLoginUtils.SyncUserId)!, TeamBook.In(stage.Server).Find(3)!);
        // A blank scene and a burnt level as the last state stand for the moment after a loss,
        // when neither the map nor its popups are loaded.
        Scenes.Load(SceneName.SCENE_BLANK);
        Gameplay.GameplayManager.PreviousGameplayState = PREVIOUS_GAMEPLAY_STATE.BURNT;
        UIUtils.OpenSocial(SOCIAL_TAB.CREATE_TEAM);
        var social = Popup<SocialController>(stage, "UISocial");
        // The name belongs to a team that exists, so the server refuses it, and the next lines
        // need the message box that says so.
        Find(social, "inputName").Get<TextInput>()!.Text = team.Name;
        Click(social, "btnCreate");
        stage.Advance(1);
        PopupManager.Instance.GetActivePopup<MsgBoxController>("Prefabs/UI/Map/UIMsgBox")!.OnClickBtnClose();

        stage.Server.Join(team, me);
        // His own request for hearts, to which one member has already given.
        stage.Server.Say(team, new() { Kind = Line.Heart, From = me.Id, Until = stage.Now.AddHours(1), Helpers = [team.Members[0].Id] });
        SocialManager.Instance.LoadTeamDatas(null, true);
        stage.UntilHeard(() => SocialHelper.listCurrentChatMessage.Count > 0, "the chat");
        social.OpenTab(SOCIAL_TAB.CHAT);
        stage.Advance(1);
        Click(social, "btnMail");
        stage.Advance(1);
        // The letter must open from the chat even without the map, and claiming it has to bring up
        // the gift.
        Click(PopupManager.Instance.GetActivePopup<EmailController>("Prefabs/UI/Map/UIEmailBox")!, "btnClaim");
        stage.Advance(1);
        Assert.True(UIUtils.AnyGiftBoxActive());
    }

    [Fact]
    public void A_team_is_paid_when_it_is_there()
    {
        using var stage = Start();
        UIUtils.OpenSocial(SOCIAL_TAB.CREATE_TEAM);
        var social = Popup<SocialController>(stage, "UISocial");
        // Without the spaces only two letters are left, which is too short for a name, so no team
        // is founded.
        Find(social, "inputName").Get<TextInput>()!.Text = " ab ";
        Click(social, "btnCreate");
        stage.Advance(3);
        Assert.False(SocialManager.Instance.IsJoinTeam());
        Find(social, "inputName").Get<TextInput>()!.Text = "Night Owls ";
        Find(social, "inputDes").Get<TextInput>()!.Text = "TAKE"; // also a term of the game
        Find(social, "btnAddStars").Get<Button>()!.Click();

        // The answer takes longer than the overlay stays.
        stage.Server.Mischief.Delay("team/team_create", 8);
        Click(social, "btnCreate");
        stage.Advance(6);
        Click(social, "btnCreate");
        stage.Until(SocialHelper.IsLeader, 5, "founded");
        stage.Advance(1);
        // 25 - 10 = 15: the second click neither founded another team nor was paid for.
        Assert.Equal(15, DataManager.GetDataModel().currency.Gems);
        // The space after the name is cut off, the description is shown as typed and not
        // translated, and one click on btnAddStars makes one required star.
        Assert.Equal(("Night Owls", "TAKE", 1), (MyTeam(stage).Name, Find(social, "txtDes").Get<Label>()!.Text, MyTeam(stage).RequiredStars));
        Assert.Equal(SOCIAL_TAB.CHAT, social.currentTab);
    }

    /// <summary>The team is there and paid, but its page comes later.</summary>
    [Theory]
    [InlineData(25, 0.2)]
    [InlineData(15, 1)] // not enough for another one
    public void A_second_click_on_create_neither_complains_nor_sells_anything(int gems, double later)
    {
        using var stage = Start();
        DataManager.GetDataModel().currency.SetGem(gems);
        UIUtils.OpenSocial(SOCIAL_TAB.CREATE_TEAM);
        var social = Popup<SocialController>(stage, "UISocial");
        Find(social, "inputName").Get<TextInput>()!.Text = "Night Owls";
        // Founding works at once, but the team data that lead to the chat take three seconds, and
        // in that time the page for a new team is still open.
        stage.Server.Mischief.Delay("team/team_me", 3);
        Click(social, "btnCreate");
        stage.Advance(later);
        // With 25 gems a second purchase would be possible, and with 15 only 5 are left, so the
        // page might complain of too few. Neither may happen.
        Click(social, "btnCreate");
        stage.Until(() => social.currentTab == SOCIAL_TAB.CHAT, 5, "in the chat");
        social.OnClickBtnClose();
        stage.Advance(1);
        // Once the team screen is closed no popup may remain, so a message box opened by the
        // second click would be found here.
        Assert.Equal((gems - 10, true), (DataManager.GetDataModel().currency.Gems, PopupManager.Instance.IsNoActivePopup()));
    }

    [Fact]
    public void Only_who_can_help_sees_the_button_and_the_help_is_thanked_for()
    {
        using var stage = Start();
        var team = TeamBook.In(stage.Server).Teams.Values.First(team => team.Kind == Team.Open);
        stage.Server.Join(team, stage.Server.Accounts.Find(DataLoginUtils.SyncUserId)!);
        SocialManager.Instance.LoadTeamDatas(null, true);
        stage.UntilHeard(() => SocialHelper.listCurrentChatMessage.Count > 0, "the chat");
        UIUtils.OpenSocialPopup();
        var social = Popup<SocialController>(stage, "UISocial");
        Click(social, "btnAsk");
        stage.UntilHeard(() => SocialHelper.HasAnyInCompleteRequest(SocialHelper.listCurrentChatMessage, MESSAGE_TYPE.HEART), "my request");
        stage.Advance(0.1);
        // His own request is in the chat, but he cannot help himself, so there is no button for
        // it.
        Assert.Throws<InvalidOperationException>(() => Find(social, "btnHelp"));
        stage.Server.Say(team, new() { Kind = Line.Heart, From = team.Members[0].Id, Until = stage.Now.AddHours(1) });
        // Two requests are open by now, and the count is 1 because his own is left out.
        stage.UntilHeard(() => SocialHelper.GetMessageRequestCount() == 1, "another request");
        stage.Advance(0.1);
        var badge = Find(social, "btnChat").Find("redDot")!;
        Assert.True(badge.Active);
        var coins = DataManager.GetDataModel().currency.Coins;
        Click(social, "btnHelp");
        // Help is finished when the request no longer counts as open and the coins given in thanks
        // have arrived.
        stage.UntilHeard(() => SocialHelper.GetMessageRequestCount() == 0 && DataManager.GetDataModel().currency.Coins > coins, "the thanks");
        stage.Advance(0.1);
        Assert.Throws<InvalidOperationException>(() => Find(social, "btnHelp"));
        Assert.False(badge.Active);

        var purse = DataManager.GetDataModel().currency;
        purse.SetBooster(BOOST_TYPE.LOLLIPOP, 2);
        // Read again, since the thanks for the hearts have already raised the coins; with the old
        // number the wait below would end at once.
        coins = purse.Coins;
        stage.Server.Say(team, new() { Kind = Line.Boost, From = team.Members[0].Id, About = (int)BOOST_TYPE.LOLLIPOP, Until = stage.Now.AddHours(1) });
        stage.UntilHeard(() => SocialHelper.listCurrentChatMessage.Exists(line => line.Kind == MESSAGE_TYPE.BOOST), "a wish for a lollipop");
        stage.Advance(0.1);
        Click(social, "btnHelp");
        stage.UntilHeard(() => purse.Coins > coins, "the thanks for it");
        // The lollipop he gives comes out of his own two.
        Assert.Equal(1, purse.GetBooster(BOOST_TYPE.LOLLIPOP));
    }

    [Fact]
    public void A_leader_takes_people_in_gives_them_a_place_and_sends_them_away()
    {
        using var stage = Start();
        stage.Post<APIResultBase>(new APICreateTeam(new("Night Owls", TEAM_TYPE.CLOSED, "", 1, 0)));
        SocialManager.Instance.LoadTeamDatas(null, true);
        stage.UntilHeard(() => SocialHelper.listCurrentChatMessage.Count > 0, "the chat");
        UIUtils.OpenSocialPopup();
        var social = Popup<SocialController>(stage, "UISocial");
        var guest = Crowd.For("owls", 1)[0];
        // The guest is a player of the crowd, so his wish is written on the server and reaches the
        // leader over the socket.
        stage.Server.Say(MyTeam(stage), new() { Kind = Line.AsksToJoin, From = guest.Id });
        stage.UntilHeard(() => SocialHelper.listCurrentChatMessage.Exists(line => line.Kind == MESSAGE_TYPE.REQUEST_JOIN), "the wish");
        stage.Advance(0.1);
        Click(social, "btnAccept");
        stage.UntilHeard(() => !SocialHelper.listCurrentChatMessage.Exists(line => line.Kind == MESSAGE_TYPE.REQUEST_JOIN), "the answer");
        // The leader himself and the guest he has just accepted.
        Assert.Equal(2, MyTeam(stage).Members.Count);

        social.OpenTab(SOCIAL_TAB.MY_TEAM);
        stage.Advance(0.5);
        Decide("btnAssign");
        stage.Until(() => MyTeam(stage).Find(guest.Id)!.Role == Member.Moderator, 5, "a moderator");
        Decide("btnDelete");
        stage.Until(() => MyTeam(stage).Members.Count == 1, 5, "alone again");

        // Whatever the reason, the open list follows, and the card with it.
        stage.UntilHeard(() => Find(social, "txtMembers").Get<Label>()!.Text == "1/50", "alone on the card");
        // The guest comes back by way of the server alone; the open list and the number on the
        // card must follow without a click.
        stage.Server.Join(MyTeam(stage), guest);
        stage.UntilHeard(() => Row() != null, "back in the list");
        Assert.Equal("2/50", Find(social, "txtMembers").Get<Label>()!.Text);

        // A board may still know them as they were before.
        Assert.Equal([false, true], new[] { guest, Crowd.For("owls", 2)[1] }.Select(player => new InviteJoinTeamController().CanInvite(new() { id = player.Id })));

        // A click on the member's row brings out the buttons for him, and each decision has to be
        // confirmed in a message box. The guest must be in the list, or Row gives null.
        void Decide(string button)
        {
            Row()!.Node.Get<Button>()!.Click();
            Click(social, button);
            stage.Advance(1);
            Click(PopupManager.Instance.GetActivePopup<MsgBoxController>("Prefabs/UI/Map/UIMsgBox")!, "btnYes");
            stage.Advance(1);
        }

        // Gives null while the guest is not in the list, which the waits rely on. The page with
        // the members must be open, since Find throws without it.
        MemberItemController? Row()
        {
            List<MemberItemController> rows = [];
            Find(social, "scrollMember").AllBelow(rows);
            return rows.Find(row => row.memberData.id == guest.Id);
        }
    }
}
