/*
 * Plays the team quest from both ends, the game's treasure and league on one side and the server's
 * TeamQuest, TeamBook and Crowd on the other. xUnit makes a new instance for each test case, so
 * the stage field is not shared between them. Start puts the player into a team just after a quest
 * has begun; then a test earns points with Win or writes them into the server's ScoreInTeam, and
 * moves stage.Now to reach the end of the quest. Quest and Mine are looked up at each use, so a
 * test that crosses the end or leaves the team keeps the old values in locals.
 */
using SkilletStorm;
using Social.Guild;
using SkilletStorm.Server;
using SkilletStorm.Server.Routes;

namespace SkilletStorm.Tests.Social;

/// <summary>What teams do together: their treasure and their league.</summary>
public sealed class TeamQuestTests : IDisposable
{
    readonly ServerStage stage = new();

    public void Dispose()
    {
        // Start subscribes through a static manager, so its handlers would outlive this instance
        // and hear the events of the next test.
        TeamTreasureManager.UnSubscribeAllEvents();
        stage.Dispose();
    }

    static TeamTreasureContainer Treasure => TeamTreasureManager.ActiveEvent;

    /// <summary>
    /// Follows the stage's clock: once stage.Now has passed Quest.To, this is the next quest, whose
    /// id is one higher.
    /// </summary>
    TeamQuest Quest => TeamQuest.At(stage.Now);

    /// <summary>
    /// Of gives null for a player without a team, so this cannot be used after he has left; such
    /// tests hold the team in a local.
    /// </summary>
    Team Mine => TeamBook.In(stage.Server).Of(DataLoginUtils.SyncUserId)!;

    /// <summary>
    /// The points as the server has them, 0 while nothing has been counted for this team. The
    /// game's own copy is Treasure.CachedMyRankingData, which may lag behind.
    /// </summary>
    int MyScore => TeamQuest.PartOf(stage.Server.Accounts.Find(DataLoginUtils.SyncUserId)!, Quest.Id).ScoreInTeam.GetValueOrDefault(Mine.Id);

    /// <summary>A player in a team, shortly after a quest has begun.</summary>
    /// <param name="asks">He has only asked to be taken in.</param>
    void Start(bool asks = false)
    {
        var account = stage.LogIn("Ada");
        new Node("TopBar").Add<UITopbarManager>();
        new Node("Socket").Add<GameSocketManager>();
        // Quest.To is the end of the quest that runs at the stage's first moment, so three hours
        // later its successor has just begun. Whatever a test prepares before Start must therefore
        // be meant for the id after this one.
        stage.Now = Quest.To.AddHours(3);
        DataManager.GetInstance().SetRestaurantLevels(1, 30);
        // An open team takes him in at once. A closed one only gets a line with his wish, and he
        // stays outside until a test lets the team answer.
        var team = TeamBook.In(stage.Server).Teams.Values.First(team => team.Kind == (asks ? Team.Closed : Team.Open));
        if (asks) stage.Server.Say(team, new() { Kind = SkilletStorm.Server.Routes.Line.AsksToJoin, From = account.Id });
        else stage.Server.Join(team, account);
        SocialManager.Instance.Start();
        // The treasure has to listen before the team data are loaded, for it is their arrival that
        // makes it fetch its quest.
        TeamTreasureManager.SubscribeAllEvents();
        SocialManager.Instance.LoadTeamDatas(null, true);
        stage.Until(() => Treasure.dataValidated, 10, "the treasure");
    }

    /// <summary>A level that counts, whatever the quest counts.</summary>
    static void Win(int amount)
    {
        // The running quest counts one of these things, so all are reported; Win(2) still adds 2
        // points and not a multiple of it.
        GuildQuestTracking.TrackCustomersServed(amount);
        GuildQuestTracking.TrackStarWon(amount);
        GuildQuestTracking.TrackWinLevelWithoutBurning(amount);
        GuildQuestTracking.TrackServed(amount, amount);
    }

    [Fact]
    public void The_server_takes_a_team_in_and_keeps_up_to_which_milestone_was_claimed()
    {
        Start();
        Assert.Contains(stage.Post<APITeamQuestGetRewardConfigResult>(new APIGetRewardMileStoneConfig(Quest.Id, 0)).datas, rule => rule.IsMilestone);
        Assert.True(stage.Post<APIResultBase>(new APITeamQuestJoinEvent(Quest.Id, Mine.Id)).IsSucessRequest());
        // The server answers -1 as long as no claim has been stored.
        Assert.Equal(-1, stage.Post<APIGetClaimIndexResult>(new APIGetClaimIndex(Quest.Id, Mine.Id)).claim_index);
        stage.Post<APIResultBase>(new APISetClaimIndex(2, Mine.Id, Quest.Id));
        Assert.Equal(2, stage.Post<APIGetClaimIndexResult>(new APIGetClaimIndex(Quest.Id, Mine.Id)).claim_index);
    }

    [Fact]
    public void What_the_player_does_reaches_the_treasure_once_and_opens_its_gifts()
    {
        Start();
        Win(2);
        // Both sides are awaited, the server's score and the copy in the treasure, before the line
        // is cut.
        stage.Until(() => MyScore == 2 && Treasure.CachedMyRankingData?.score == 2, 10, "counted");
        stage.IsConnected = false;
        Win(3);
        stage.Advance(15);
        Win(4);
        stage.Advance(15);
        // The 3 and the 4 points won without a connection are held back by the game, so the server
        // still has the first 2.
        Assert.Equal(2, MyScore);
        stage.IsConnected = true;
        stage.Until(() => MyScore == 9, 15, "counted later");
        // The score is right at 2 + 3 + 4 = 9. Half a minute more would bring to light points that
        // are sent a second time, 12 for instance if the 3 came twice.
        stage.Advance(30);
        Assert.Equal(9, MyScore);

        // Nine points do not reach the first milestone, so there is no gift yet and the treasure
        // still takes points.
        Assert.Equal((null, true), (Treasure.GetUnClaimMileStone(), TeamTreasureManager.IsActiveEvent()));
        Win(Treasure.HighestGoal);
        stage.Until(() => Treasure.GetUnClaimMileStone() != null, 10, "a gift");
        // It is full. What comes now, counts for the league.
        Assert.False(TeamTreasureManager.SendScore(Treasure.CachedCurrentActiveEvent!.Type) || TeamTreasureManager.IsActiveEvent());
        stage.IsConnected = false;
        Win(5);
        stage.Advance(7);
        stage.IsConnected = true;
        stage.Advance(12);
        // The 5 points won during the second break arrive once, although the treasure itself was
        // full by then.
        Assert.Equal(9 + Treasure.HighestGoal + 5, MyScore);

        // The last gift brings the one for the best member, and the treasure is over for the player.
        var (id, gifts) = (Treasure.CachedCurrentActiveEvent!.id, Treasure.MileStones.Count);
        // Claim returns the number of claims the server has stored, so each new milestone raises
        // it by one. Asking for milestone 1 again afterwards leaves it as it was.
        for (var claimed = 0; claimed < gifts; claimed++) Assert.Equal(claimed + 1, Claim(id, claimed + 1));
        Assert.Equal(gifts, Claim(id, 1));
    }

    [Fact]
    public void A_level_counts_as_soon_as_a_closed_team_has_taken_the_player_in()
    {
        Start(asks: true);
        stage.Server.Answer(TeamBook.In(stage.Server).Teams.Values.First(team => team.IsWaiting(DataLoginUtils.SyncUserId)),
            stage.Server.Accounts.Find(DataLoginUtils.SyncUserId)!, true);
        // Start does not call InitSocket, so the test itself raises the event that tells the game
        // of the team's answer.
        EventManager.RaiseAcceptOrRejectEvent(true);
        stage.Until(SocialManager.Instance.IsJoinTeam, 5, "taken in");
        stage.Until(() => Treasure.CachedMyRankingData != null, 5, "among the members");
        Win(3);
        stage.Until(() => MyScore == 3 && Treasure.CachedMyRankingData?.score == 3, 10, "counted");
    }

    [Fact]
    public void What_waits_in_a_treasure_follows_whoever_leaves_and_is_not_there_twice()
    {
        Start();
        Win(Treasure.HighestGoal);
        stage.Until(() => Treasure.GetUnClaimMileStone() != null, 10, "a gift");
        // Held in locals because Mine finds nothing once he has left the team.
        var (id, team, me) = (Quest.Id, Mine, stage.Server.Accounts.Find(DataLoginUtils.SyncUserId)!);
        Claim(id, 1);
        stage.Server.Leave(team, me);
        // The second and the third milestone, and the best member's own.
        Assert.Equal("""[{"type":1,"quantity":30},{"type":8,"quantity":5400},{"type":17,"quantity":2}]""", Assert.Single(me.State<Mailbag>().Own).Gift);
        stage.Server.Join(team, me);
        // Milestone 2 has already gone out by mail, so claiming it after his return is not
        // recorded and the count stays at 1, from milestone 1.
        Assert.Equal(1, Claim(id, 2));
        stage.Server.Leave(team, me);
        // Leaving a second time must not send a second letter with the same gifts.
        Assert.Single(me.State<Mailbag>().Own);
    }

    [Fact]
    public void What_a_member_did_stays_with_the_team_and_counts_once()
    {
        Start();
        var (quest, team, friend) = (Quest, Mine, stage.Server.Accounts.Add(stage.Now, name: "Bruno"));
        stage.Server.Join(team, friend);
        // The friend alone fills the treasure and the player adds a single point, so the last
        // milestone can be reached only as long as the friend's points stay with the team.
        TeamQuest.PartOf(friend, quest.Id).ScoreInTeam[team.Id] = Treasure.HighestGoal;
        TeamQuest.PartOf(stage.Server.Accounts.Find(DataLoginUtils.SyncUserId)!, quest.Id).ScoreInTeam[team.Id] = 1;
        // An hour before the end the players of the crowd have points as well, which the check of
        // eager.Score below needs.
        stage.Now = quest.To.AddHours(-1);
        var (score, eager) = (quest.Score(stage.Server, team), quest.Members(stage.Server, team).First(place => Crowd.Find(place.Member.Id) != null));
        Assert.True(eager.Score > 0);
        // One is an account of its own and one comes from the crowd. For both, leaving and coming
        // back must neither take points from the team nor add them twice.
        foreach (var player in new[] { friend, Crowd.Find(eager.Member.Id)! })
        {
            stage.Server.Leave(team, player);
            stage.Server.Join(team, player);
            Assert.Equal(score, quest.Score(stage.Server, team));
        }
        stage.Server.LeaveAll(friend);
        stage.Server.Accounts.Remove(friend);
        // The friend's account is gone by now, yet the team's total still opens the last milestone
        // for the player, who did 1 point himself.
        Assert.Equal(1, Claim(quest.Id, Treasure.MileStones.Count));
    }

    /// <summary>The team's league follows from the quest before, which he knows nothing of.</summary>
    [Fact]
    public void The_prize_of_the_league_follows_too()
    {
        Start();
        var (id, team, me) = (Quest.Id, Mine, stage.Server.Accounts.Find(DataLoginUtils.SyncUserId)!);
        // With his own record emptied, the only trace of the quest before is the team's entry for
        // id - 1 set below.
        me.State<TeamQuest.Work>().Quests.Clear();
        TeamQuest.PartOf(me, id).ScoreInTeam[team.Id] = Treasure.HighestGoal;
        stage.Server.State<TeamQuest.Standings>().Teams[team.Id] = new() { League = { [id - 1] = 0 } };
        stage.Now = Quest.To.AddMinutes(1);
        // He leaves after the quest has ended and before he has claimed anything, so the prize has
        // to reach him as a letter.
        stage.Server.Leave(team, me);
        Assert.Single(me.State<Mailbag>().Own);
    }

    /// <summary>His levels still count for the league, so the server knows gifts of it; they must not keep him from the next one.</summary>
    [Fact]
    public void Who_was_done_with_a_treasure_before_he_did_anything_for_it_gets_the_next_one()
    {
        Start();
        // Written straight into the server: he is marked as done and yet has a full score, so
        // there are gifts on record that he has not claimed.
        var part = TeamQuest.PartOf(stage.Server.Accounts.Find(DataLoginUtils.SyncUserId)!, Quest.Id);
        (part.IsDone, part.ScoreInTeam[Mine.Id]) = (true, Treasure.HighestGoal);
        stage.Now = Quest.To.AddMinutes(1);
        TeamTreasureManager.TryGetNewEventIfGetTeamDataSuccess();
        stage.Until(() => Treasure.dataValidated, 10, "the next treasure");
        // The clock has passed the end, so Quest is already the next one here and the treasure
        // must have moved on to it.
        Assert.Equal(Quest.Id, Treasure.CachedCurrentActiveEvent!.id);
    }

    [Fact]
    public void A_new_member_brings_nothing_of_what_he_did_before()
    {
        Start();
        stage.Now = Quest.To.AddHours(-12);
        var guest = Crowd.For("guests", Crowd.Size).First(player => TeamBook.In(stage.Server).Of(player.Id) == null);
        stage.Server.Join(Mine, guest);
        // He joins only twelve hours before the end and must start at 0, however long the quest
        // has been running.
        Assert.Equal(0, Score());
        stage.Now = Quest.To.AddSeconds(-1);
        // What he does from then on does count, but one guest does not do more than the whole
        // treasure asks for.
        Assert.InRange(Score(), 1, Treasure.HighestGoal);

        int Score() => Quest.Members(stage.Server, Mine).Find(place => place.Member.Id == guest.Id).Score;
    }

    /// <summary>Others come to it while its founder is there.</summary>
    [Fact]
    public void A_new_team_does_no_more_than_the_best_of_the_old_ones()
    {
        Start();
        var (quest, teams) = (Quest, TeamBook.In(stage.Server));
        var mine = teams.Add(new() { Name = "Night Owls" });
        foreach (var guest in Crowd.For("guests", Crowd.Size).Where(player => teams.Of(player.Id) == null).Take(TeamLife.SmallTeam - 1))
        {
            stage.Server.Join(mine, guest);
            // The result is dropped. Asking after each arrival makes the server work out the score
            // while the team is still growing.
            Score(mine);
        }
        stage.Now = quest.To.AddSeconds(-1);
        // The other teams are measured at the same moment, one second before the end, so the limit
        // is the best final score among them.
        Assert.InRange(Score(mine), 1, teams.Teams.Values.Where(team => team != mine).Max(Score));

        int Score(Team team) => quest.Score(stage.Server, team);
    }

    /// <summary>
    /// Claims through the game's own API, waits for any answer and returns how many claims the
    /// server has stored for that quest. A number that does not rise means the claim was not taken.
    /// The parameter hides the field of the same name, hence this.stage.
    /// </summary>
    int Claim(int id, int stage)
    {
        bool? answer = null;
        GuildQuestAPI.SetClaimEvents(id, stage, GuildQuestReward.Team, null).Send(claim => answer = claim.IsAnswered);
        this.stage.Until(() => answer != null, 5, "answered");
        return TeamQuest.PartOf(this.stage.Server.Accounts.Find(DataLoginUtils.SyncUserId)!, id).Claimed.Count;
    }

    /// <summary>Nobody changes his place before the player's eyes. Without an answer there are those that were known.</summary>
    [Theory]
    [InlineData("answers", true), InlineData("is silent", false), InlineData("cannot be reached", false)]
    public void The_members_are_shown_in_the_order_of_the_quest(string server, bool isRanked)
    {
        Start();
        Win(Treasure.HighestGoal);
        stage.Until(() => MyScore > 0, 10, "counted");
        // The lag leaves time for a list in the wrong order to appear first. First is read as soon
        // as a row is visible, so such a list would be caught.
        stage.Lag = 0.1f;
        (stage.IsSilent, stage.IsConnected) = (server == "is silent", server != "cannot be reached");
        UIUtils.OpenSocial(new SocialTabData { tab = SOCIAL_TAB.MY_TEAM });
        stage.Until(() => First() != null, 5, "shown");
        // With a full score the player heads the ranking of the quest; without an answer the list
        // keeps another order, in which somebody else is on top.
        Assert.Equal(isRanked, First() == DataLoginUtils.SyncUserId);

        // Takes the visible row that stands highest on the screen, as the order of the nodes need
        // not be the order shown. It gives null while the list or its rows are missing, and the
        // wait above goes on.
        static int? First()
        {
            List<MemberItemController> rows = [];
            Scenes.First<TeamMemberList>()?.Node.Find("scrollMember")!.AllBelow(rows);
            return rows.Where(row => row.Node.ActiveInScene).MaxBy(row => row.Node.WorldPosition.Y)?.memberData.id;
        }
    }

    [Fact]
    public void After_the_end_the_team_moves_up_and_the_next_quest_begins()
    {
        Start();
        var before = Quest.Id;
        Win(Treasure.HighestGoal);
        stage.Until(() => MyScore > 0, 10, "counted");
        // Nobody did more, and the list of members says what that is worth.
        var members = SocialManager.Instance.memberDatas;
        var isRanked = false;
        GuildQuestManager.RankMembers(members, () => isRanked = true);
        stage.Until(() => isRanked, 5, "ranked");
        Assert.NotEmpty(members.Find(member => member.id == DataLoginUtils.SyncUserId)!.rankingData!.GetRewards());
        // The reward shown beside a member depends on his place, and just three places have one.
        Assert.Equal(3, members.Count(member => member.rankingData?.GetRewards().Count > 0));

        stage.Now = Quest.To.AddMinutes(1);
        stage.Advance(1);
        GuildQuestManager.ForceGetTeamQuestMeLeaderBoard(null);
        // Two things must be known: the new quest, and the one ended quest that still has a reward
        // for the player.
        stage.Until(() => GuildQuestManager.GetAvailableEvent()?.id == before + 1 && GuildQuestManager.listEventIdsReward.Count == 1, 10, "the next quest");
        TeamTreasureManager.TryGetNewEventIfGetTeamDataSuccess();
        stage.Until(() => Treasure.dataValidated, 10, "what is left of the old treasure");
        // The treasure stays with the quest that has ended, since its gifts have not been claimed,
        // and the button on the map remains.
        Assert.Equal((before, true), (Treasure.CachedCurrentActiveEvent!.id, Treasure.CanShowMapBtn()));

        GuildQuestServerConfig? ended = null;
        GuildQuestAPI.GetEventInfo(before, 0, quest => ended = quest.Or(null));
        stage.Until(() => ended != null, 5, "known");
        UIUtils.OpenSocial(new SocialTabData { tab = SOCIAL_TAB.GUILD_QUEST, data = ended });
        // Milestones are claimed as 1 and up. The 0 is the entry left by the prize of the league,
        // which is paid when the page of the ended quest is opened.
        stage.Until(() => TeamQuest.PartOf(stage.Server.Accounts.Find(DataLoginUtils.SyncUserId)!, before).Claimed.Contains(0), 10, "paid");
        // Quest is the new one by now: the team went from league 0 to league 1.
        Assert.Equal(1, Quest.LeagueOf(stage.Server, Mine));
        Assert.Same(GuildQuestManager.GetLeaguePicture(1), Scenes.First<GuildQuestController>()!.Node.Find("hasQuestAvailable/info/imgLeague")!.Get<Image>()!.Sprite);
    }

    /// <summary>He signs in after a guest of the same team, or the device is his after a logout.</summary>
    [Theory]
    [InlineData(true), InlineData(false)]
    public void The_next_player_on_a_device_finds_his_own_prizes_also_in_the_same_team(bool signsIn)
    {
        const string device = "Bea's";
        Start();
        var (ended, bea) = (Quest.Id, stage.Server.Accounts.Add(stage.Now, device, "Bea"));
        stage.Server.Join(Mine, bea);
        // Only Bea has points in the ended quest. The first player has none, so whatever he is
        // shown later as a prize would be hers, and the reverse.
        TeamQuest.PartOf(bea, ended).ScoreInTeam[Mine.Id] = Treasure.HighestGoal;
        bea.State<SavedGame>().Texts["res1_i"] = """{"unlock":1,"lvl":40}""";
        stage.Now = Quest.To.AddMinutes(1);
        APIServerManager.Instance.DoLogin();
        stage.Advance(5);
        // The first player has nothing to collect and is already at the next quest. This is the
        // state that must not survive the change of player, though the team stays the same.
        Assert.Equal((0, ended + 1), (GuildQuestManager.listEventIdsReward.Count, Treasure.CachedCurrentActiveEvent!.id));
        if (signsIn)
        {
            bea.State<Identity>().Elsewhere[(int)LOGIN_TYPE.FACEBOOK] = "home-bea";
            Services.SignIn = new HomeSignIn("Bea");
            APIServerManager.Instance.LoginByFacebook();
        }
        else
        {
            // Her device id is put in place first, so that the login after leaving the account
            // finds her.
            Settings.Set("SyncDeviceId", device);
            APIServerManager.Instance.LeaveAccount();
        }
        stage.Advance(10);
        Assert.Equal((bea.Id, ended), (DataLoginUtils.SyncUserId, Assert.Single(GuildQuestManager.listEventIdsReward)));
        Assert.Equal((ended, true), (Treasure.CachedCurrentActiveEvent!.id, Treasure.GetUnClaimMileStone() != null));
    }

    [Fact]
    public void The_map_learns_the_league_also_from_data_that_come_late_and_after_a_break_of_the_line()
    {
        const int Gold = 3;
        // Chosen by the same rule as in Start, the first open team, so this is the team the player
        // will join.
        var team = TeamBook.In(stage.Server).Teams.Values.First(team => team.Kind == Team.Open);
        // Set before Start, which moves the clock into the next quest; hence the id + 1.
        stage.Server.State<TeamQuest.Standings>().Teams[team.Id] = new() { League = { [Quest.Id + 1] = Gold } };
        new Node("Map").Add<GuildQuestButtonController>();
        Start();
        stage.Until(() => GuildQuestManager.GetLeague(Quest.Id) == Gold, 5, "known");
        stage.IsConnected = false;
        // New team data are announced while the line is cut, so the league cannot be asked for
        // until the connection is back.
        GuildQuestManager.NewTeamDataEvent();
        stage.Advance(60);
        stage.IsConnected = true;
        stage.Until(() => GuildQuestManager.GetLeague(Quest.Id) == Gold, 30, "known again");
    }

    [Fact]
    public void The_best_three_go_up_and_the_last_three_down()
    {
        // In league 2 the ranks 1 to 3 go up, 4 to 7 stay and 8 to 10 go down. The last entry is a
        // team reward with a goal and no ranks, and it must not be taken for a rule of the league.
        List<GuildQuestReward> rules =
        [
            new() { league_id = 2, rank_from = 1, rank_to = 3, up_rank = 1 }, new() { league_id = 2, rank_from = 4, rank_to = 7 },
            new() { league_id = 2, rank_from = 8, rank_to = 10, up_rank = -1 }, new() { league_id = 6, rank_from = 1, rank_to = 3, up_rank = 1 },
            new() { league_id = 0, rank_from = 8, rank_to = 10, up_rank = -1 }, new() { id = 1, goal = 5, type_reward = GuildQuestReward.Team, league_id = 2 },
        ];
        // Nine teams have 10 to 90 points. The player's own is handed over apart with 55 and no
        // id, so it has to be sorted in between team 6 with 60 and team 5 with 50.
        var teams = GuildQuestManager.OrderTeams([.. Enumerable.Range(1, 9).Select(id => new GuildQuestRankingData { team_id = id, score = id * 10, league_id = 2 })],
            new() { score = 55, league_id = 2 });
        Assert.Equal([9, 8, 7, 6, 0, 5, 4, 3, 2, 1], teams.Select(place => place.team_id));
        var rows = GuildQuestManager.CreateListRankingItem(teams, rules);
        // Each group starts with a row of its own: 0 heads three teams, 4 heads four and 9 heads
        // three, which makes 13 rows for 10 teams.
        Assert.Equal([0, 4, 9], Enumerable.Range(0, rows.Count).Where(row => rows[row].isFirst));
        Assert.Equal([1, 1, 1, 0, 0, 0, 0, -1, -1, -1], rows.Where(row => !row.isFirst).Select(row => row.move));

        // League 6 reports a rise and league 0 a fall, yet both stay where they are, as there is
        // no league beyond them. A team without points stays in its league even at rank 1.
        foreach (var (league, rank, score, change, next) in new[] { (6, 2, 9, GuildQuestRankChange.Up, 6),
            (0, 9, 9, GuildQuestRankChange.Down, 0), (2, 1, 0, GuildQuestRankChange.Remain, 2) })
            Assert.Equal((change, next), GuildQuestManager.CheckRankChange(new() { league_id = league, rank = rank, score = score }, rules));
        // Rank 11 lies outside all the rules, so there is nothing to report.
        Assert.Null(GuildQuestManager.CheckRankChange(new() { league_id = 2, rank = 11 }, rules));
    }
}
