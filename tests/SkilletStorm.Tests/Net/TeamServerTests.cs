/*
 * Follows the life of teams on the server: who asks to come in, who helps, who is sent away and
 * who leads. Most tests call Connect, put a team straight into the TeamBook, let time pass with
 * Advance and then look at the team's lines and members. The made-up players act only while a game
 * is connected, so Connect waits for the socket before it returns. Where the game's own view
 * matters, requests go through Post and messages through the socket.
 */
using SkilletStorm;
using SkilletStorm.Server;
using SkilletStorm.Server.Routes;

namespace SkilletStorm.Tests.Net;

public sealed class TeamServerTests
{
    const int Asks = SkilletStorm.Server.Routes.Line.AsksToJoin;

    static readonly TeamProfile profile = new("Night Owls", TEAM_TYPE.CLOSED, "We cook late.", 3, 0);

    /// <summary>The server's players live only while somebody hears them.</summary>
    static ServerStage Connect(out Account me)
    {
        var stage = new ServerStage();
        // The account is the server's own object, so tests can use its id and its state directly.
        me = stage.LogIn("Ada");
        new Node("Socket").Add<GameSocketManager>();
        GameSocketManager.Instance.InitSocket();
        stage.UntilHeard(() => GameSocketManager.Instance.IsConnected);
        return stage;
    }

    [Fact]
    public void A_new_team_fills_with_players_who_help()
    {
        using var stage = Connect(out var me);
        // Without a team the answer holds null and not an empty team.
        Assert.Null(stage.Post<APITeamMeResult>(new APITeamMe()).teamDatas);

        Assert.True(stage.Post<APIResultBase>(new APICreateTeam(profile)).IsSucessRequest());
        var team = stage.Post<APITeamMeResult>(new APITeamMe()).teamDatas!;
        Assert.Equal(("Night Owls", me.Id, MemberRole.Leader, 0), (team.name, team.owner_id, team.member_role, team.join_status));

        List<MessageData> heard = [];
        GameSocketManager.Instance.On<MessageData>("team_has_request_change_result", line => heard.Add(line.data!));
        // The topic is joined before the request for hearts goes out, so that its line comes back
        // to this game.
        GameSocketManager.Instance.EmitIfConnectOrQueue("team_join_topic", Json.Write(new { team_id = team.id }));
        GameSocketManager.Instance.EmitIfConnectOrQueue("team_send_request_heart", Json.Write(new { team_id = team.id }));
        stage.UntilHeard(() => heard.Count == 1, "the request");
        // Nobody has helped yet, and the line names the player as the one who asks.
        Assert.Equal((me.Id, 0, 0), (heard[0].user_id, heard[0].request_type, heard[0].accepted_number));

        // Strangers ask to come into a closed team, a few at a time; whom the leader takes in helps.
        var onServer = stage.Server.State<TeamBook>().Find(team.id)!;
        // After this time somebody must have asked, but a crowd at the door would be wrong too.
        stage.Advance(1200);
        Assert.InRange(onServer.Lines.Count(line => line.Kind == Asks), 1, 4);
        for (var i = 0; i < 12; i++)
        {
            stage.Advance(60);
            // The ids are copied into a list, because accepting changes the lines that the query
            // reads.
            List<int> asking = [.. from line in onServer.Lines where line.Kind == Asks select line.From];
            // Each request must have reached the game before it is accepted, since a leader can
            // only answer what he sees.
            stage.UntilHeard(() => asking.TrueForAll(id => heard.Exists(line => line.request_type == Asks && line.user_id == id)), "who asks");
            foreach (var id in asking) stage.Post<APIResultBase>(new APITeamRequestAccept(id, team.id));
        }
        var members = stage.Post<APITeamMeResult>(new APITeamMe()).memberDatas!;
        Assert.True(members.Count > 3, $"{members.Count} members");
        Assert.Contains(members, member => member.heart_point > 0);
        stage.UntilHeard(() => heard.Exists(line => line is { request_type: 0, accepted_number: > 0 }), "a helper");
        var hearts = Assert.Single(me.State<Mailbag>().Own);
        // All help for one's own request is gathered in a single letter, and its amount is the
        // number of helpers.
        Assert.Equal(onServer.Lines.Find(line => line.From == me.Id && line.HelpsWanted > 0)!.Helpers.Count, hearts.Amount);
    }

    [Fact]
    public void Who_asks_a_person_to_be_taken_in_waits_for_him_also_through_a_long_chat()
    {
        using var stage = Connect(out var me);
        // The leader is a real account, so no made-up player decides for him about the request.
        var leader = stage.Server.Accounts.Add(stage.Now, name: "Bruno").Id;
        var team = TeamBook.In(stage.Server).Add(new() { Kind = Team.Closed, Members = [new() { Id = leader, Role = Member.Leader }] });
        Assert.True(stage.Post<APIResultBase>(new APITeamJoin(team.Id)).IsSucessRequest());
        // A hundred more lines push the chat beyond what is kept.
        for (var i = 0; i < 100; i++) stage.Server.Say(team, new() { From = leader, Text = "Hm" });
        stage.Advance(60);
        // The request must survive while older talk is dropped. At most 99 lines are left of more
        // than a hundred, and one of them is still his.
        Assert.True(team.IsWaiting(me.Id));
        Assert.InRange(team.Lines.Count, 2, 99);
    }

    /// <summary>All made-up members have helped with the coins, and one helper is still missing there.</summary>
    [Fact]
    public void A_request_that_nobody_can_help_with_holds_up_no_other()
    {
        using var stage = Connect(out var me);
        // Members 1 and 2 are made-up players, the only ones who could help here, as nobody helps
        // himself.
        var team = TeamBook.In(stage.Server).Add(new() { Kind = Team.Closed, Members = [new() { Id = me.Id, Role = Member.Leader }, new() { Id = 1 }, new() { Id = 2 }] });
        foreach (var kind in (int[])[SkilletStorm.Server.Routes.Line.Coin, SkilletStorm.Server.Routes.Line.Heart])
            stage.Server.Say(team, new() { From = me.Id, Kind = kind, Until = stage.Now.AddHours(8) });
        // Lines stand in the order in which they were said, so 0 is the coins and 1 the hearts.
        // Both possible helpers are used up for the coins.
        team.Lines[0].Helpers = [1, 2];
        stage.Advance(300);
        // The hearts come second and must still get both helpers, whose order does not matter.
        Assert.Equal([1, 2], team.Lines[1].Helpers.Order());
    }

    [Theory]
    [InlineData(Team.Closed)]
    [InlineData(Team.Open)]
    public void Whom_the_leader_does_not_want_stays_away_until_he_is_invited(int kind)
    {
        using var stage = Connect(out var me);
        var team = TeamBook.In(stage.Server).Add(new() { Name = "Night Owls", Kind = kind, Members = [new() { Id = me.Id, Role = Member.Leader }] });
        // Whoever has been refused or removed is remembered here. Add returns false for an id that
        // is already in the set, and so the test notices a return.
        HashSet<int> sentAway = [];
        for (var i = 0; i < 40; i++)
        {
            stage.Advance(60);
            // A closed team gets strangers as requests in its lines, an open one gets them as
            // members at once. Looking at both serves either kind.
            IEnumerable<int> asking = from line in team.Lines where line.Kind == Asks select line.From, there = from member in team.Members select member.Id;
            List<int> strangers = [.. asking.Concat(there).Where(id => id != me.Id)];
            foreach (var id in strangers)
            {
                Assert.True(sentAway.Add(id), $"{id} has come again");
                // Sending away differs in the same way: a request is rejected, a member is
                // removed.
                stage.Post<APIResultBase>(kind == Team.Closed ? new APITeamRequestReject(id, team.Id) : new APITeamKickMember(team.Id, id));
            }
        }
        // Without this the loop would also pass if nobody had ever come.
        Assert.NotEmpty(sentAway);
        var wanted = sentAway.First();
        // The invitation must lift the refusal, also for a closed team, where no further
        // acceptance is given.
        stage.Post<APIResultBase>(new APITeamInviteMember(team.Id, wanted, "Come back!"));
        stage.Advance(300);
        Assert.NotNull(team.Find(wanted));
    }

    /// <summary>Invited players come as long as there is room; strangers only into a small team, and with enough stars.</summary>
    [Theory]
    [InlineData(TeamLife.SmallTeam, true)]
    [InlineData(Team.Largest, false)]
    public void Whom_a_larger_team_invites_comes_and_nobody_else(int members, bool comes)
    {
        using var stage = Connect(out var me);
        var book = TeamBook.In(stage.Server);
        // The team is then filled with the ids 1, 2 and so on, each being the number of members so
        // far, until it has the wanted size.
        var team = book.Add(new() { Name = "Night Owls", Members = [new() { Id = me.Id, Role = Member.Leader }] });
        while (team.Members.Count < members) team.Members.Add(new() { Id = team.Members.Count });
        // The guest must belong to no team, since he is expected to be free to come.
        var free = Crowd.For("guests", Crowd.Size).First(player => book.Of(player.Id) == null);
        stage.Post<APIResultBase>(new APITeamInviteMember(team.Id, free.Id, "Come!"));
        stage.Advance(600);
        // The exact number matters as well. A team of SmallTeam members may grow by the guest
        // alone, so a stranger who came along would be noticed, and a full team must stay as it
        // is.
        Assert.Equal((comes, members + (comes ? 1 : 0)), (team.Find(free.Id) != null, team.Members.Count));
    }

    [Fact]
    public void Strangers_need_the_stars_that_a_team_asks_for()
    {
        using var stage = Connect(out var me);
        // The team is open and small, so the stars are all that keeps anybody out.
        var team = TeamBook.In(stage.Server).Add(new() { Name = "Night Owls", RequiredStars = 60, Members = [new() { Id = me.Id, Role = Member.Leader }] });
        stage.Advance(1200);
        var strangers = team.Members.FindAll(member => member.Id != me.Id);
        // A minimum is needed because the check of the stars below would pass for an empty list.
        Assert.True(strangers.Count > 5, $"{strangers.Count} came");
        Assert.All(strangers, member => Assert.True(Crowd.Find(member.Id)!.Stars >= team.RequiredStars));
    }

    /// <summary>Whoever has been away finds somebody to help, and one is enough.</summary>
    [Fact]
    public void Who_comes_back_to_his_team_is_asked_for_hearts()
    {
        using var stage = Connect(out var me);
        var team = TeamBook.In(stage.Server).Add(new() { Name = "Night Owls", Members = [new() { Id = me.Id, Role = Member.Leader }, new() { Id = 1 }, new() { Id = 2 }] });
        List<int> asking = [];
        // The player returns four times, half an hour apart. He ignores what he finds the first
        // time and helps with everything after that.
        foreach (var helps in new[] { false, true, true, true })
        {
            stage.Now = stage.Now.AddMinutes(30);
            stage.Advance(2);
            // The requests are noted before he helps, and only those of the fourth return are
            // checked at the end.
            asking = [.. from line in team.Lines where line.IsOpen(stage.Now) select line.From];
            // He is entered as helper directly, without a request from the game.
            if (helps) team.Lines.FindAll(line => line.IsOpen(stage.Now)).ForEach(line => line.Helpers.Add(me.Id));
        }
        // Each of the two made-up members must be asking, and nobody more than once.
        Assert.Equal([1, 2], asking.Order());
    }

    /// <summary>Made-up members help each other, but the last place is for people who have not helped.</summary>
    [Theory]
    [InlineData(1, 0, 0, 4)]
    [InlineData(1, 1, 0, 5)]
    [InlineData(2, 1, 0, 4)]
    [InlineData(2, 1, 2, 5)]
    [InlineData(2, 2, 0, 5)]
    public void The_last_place_with_a_request_is_kept_for_people(int people, int helped, int hoursOld, int helpers)
    {
        // With one person who has not helped, the made-up members stop at 4 helpers. Once he has
        // helped they fill the fifth place. With two persons it stays free until both have helped,
        // or until the request is old enough, as after two hours in the fourth row.
        using var stage = Connect(out var me);
        var team = TeamBook.In(stage.Server).Add(new() { Name = "Night Owls", Members = [new() { Id = me.Id, Role = Member.Leader }] });
        // Together with the player this is more than SmallTeam, so no strangers join, and there
        // are plenty of made-up helpers.
        for (var id = 1; id <= TeamLife.SmallTeam; id++) team.Members.Add(new() { Id = id });
        // Bruno always gets an account but enters the team only in the rows with two people.
        // Elsewhere no place may be kept for him.
        List<int> persons = [me.Id, stage.Server.Accounts.Add(stage.Now, name: "Bruno").Id];
        if (people == 2) team.Members.Add(new() { Id = persons[1] });
        stage.Advance(2);
        // Whatever the members said on arrival is removed, so that only the request below is left
        // for them to answer.
        team.Lines.Clear();
        var asked = team.Add(new() { Kind = SkilletStorm.Server.Routes.Line.Heart, From = 1, At = stage.Now.AddHours(-hoursOld), Until = stage.Now.AddHours(6), Helpers = persons[..helped] });
        stage.Advance(900);
        // The second number counts different helpers, so nobody may have helped twice.
        Assert.Equal((helpers, helpers), (asked.Helpers.Count, asked.Helpers.Distinct().Count()));
    }

    [Fact]
    public void The_best_teams_of_the_country_are_not_those_of_the_world()
    {
        using var stage = new ServerStage();
        var me = stage.LogIn("Ada");
        var book = TeamBook.In(stage.Server);
        // The team is chosen because it does not count as near by itself. Only the player's
        // joining can bring it into the list of his country.
        var mine = book.Teams.Values.First(team => !StarBoards.IsNear("team", team.Id));
        stage.Server.Join(mine, me);
        var near = stage.Post<APITeamTopCountryResult>(new APITeamTopCountry("")).teamDatas;
        // The list must hold others besides his own team, yet no more than half of all teams, or
        // it would be that of the world.
        Assert.InRange(near.Count, 2, book.Teams.Count / 2);
        Assert.Contains(near, team => team.id == mine.Id);
    }

    [Fact]
    public void A_friend_follows_the_founder_not_a_made_up_member()
    {
        using var stage = Connect(out var me);
        var friend = stage.Server.Accounts.Add(stage.Now, name: "Bruno").Id;
        // The friend stands last and has no rank, behind a made-up moderator and a made-up member.
        // Neither order nor rank may decide before him.
        var team = TeamBook.In(stage.Server).Add(new()
        {
            Members = [new() { Id = me.Id, Role = Member.Leader }, new() { Id = 1, Role = Member.Moderator }, new() { Id = 2 }, new() { Id = friend }],
        });
        stage.Post<APIResultBase>(new APITeamLeave(team.Id));
        Assert.Equal(friend, team.Members.Single(member => member.Role == Member.Leader).Id);
    }

    [Fact]
    public void A_small_closed_team_with_a_made_up_leader_grows_too()
    {
        using var stage = Connect(out var me);
        // One place is left for the player and at least one more below SmallTeam, so there is room
        // in which to see the team grow.
        var team = TeamBook.In(stage.Server).Teams.Values.First(team => team.Kind == Team.Closed && team.Members.Count < TeamLife.SmallTeam - 1);
        stage.Server.Join(team, me);
        stage.Advance(1200);
        // Strangers fill the team exactly up to SmallTeam and then stop.
        Assert.Equal(TeamLife.SmallTeam, team.Members.Count);
    }

    [Fact]
    public void Only_a_leader_decides_about_members()
    {
        // No socket is connected here, so the made-up players stay quiet and the number of members
        // from the offer still holds after joining.
        using var stage = new ServerStage();
        stage.LogIn();
        var open = stage.Post<APITeamOfferJoinResult>(new APITeamOfferJoin()).teamDatas[0];
        Assert.True(stage.Post<APIResultBase>(new APITeamJoin(open.id)).IsSucessRequest());
        var mine = stage.Post<APITeamMeResult>(new APITeamMe());
        // The player is the one additional member, and he is in at once, without waiting for a
        // leader.
        Assert.Equal((open.id, open.member + 1, 0), (mine.teamDatas!.id, mine.memberDatas!.Count, mine.teamDatas.join_status));
        var other = mine.memberDatas.First(member => member.id != DataLoginUtils.SyncUserId);
        // The player is an ordinary member, so both removing somebody and editing the team must be
        // refused.
        Assert.False(stage.Post<APIResultBase>(new APITeamKickMember(open.id, other.id)).IsSucessRequest());
        Assert.False(stage.Post<APIResultBase>(new APITeamEdit(open.id, profile)).IsSucessRequest());
        stage.Post<APIResultBase>(new APITeamLeave(open.id));
        // Leaving needs no leader, and afterwards he has no team again.
        Assert.Null(stage.Post<APITeamMeResult>(new APITeamMe()).teamDatas);
    }
}
