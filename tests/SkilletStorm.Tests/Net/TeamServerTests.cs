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
        Assert.Null(stage.Post<APITeamMeResult>(new APITeamMe()).teamDatas);

        Assert.True(stage.Post<APIResultBase>(new APICreateTeam(profile)).IsSucessRequest());
        var team = stage.Post<APITeamMeResult>(new APITeamMe()).teamDatas!;
        Assert.Equal(("Night Owls", me.Id, MemberRole.Leader, 0), (team.name, team.owner_id, team.member_role, team.join_status));

        List<MessageData> heard = [];
        GameSocketManager.Instance.On<MessageData>("team_has_request_change_result", line => heard.Add(line.data!));
        GameSocketManager.Instance.EmitIfConnectOrQueue("team_join_topic", Json.Write(new { team_id = team.id }));
        GameSocketManager.Instance.EmitIfConnectOrQueue("team_send_request_heart", Json.Write(new { team_id = team.id }));
        stage.UntilHeard(() => heard.Count == 1, "the request");
        Assert.Equal((me.Id, 0, 0), (heard[0].user_id, heard[0].request_type, heard[0].accepted_number));

        // Strangers ask to come into a closed team, a few at a time; whom the leader takes in helps.
        var onServer = stage.Server.State<TeamBook>().Find(team.id)!;
        stage.Advance(1200);
        Assert.InRange(onServer.Lines.Count(line => line.Kind == Asks), 1, 4);
        for (var i = 0; i < 12; i++)
        {
            stage.Advance(60);
            List<int> asking = [.. from line in onServer.Lines where line.Kind == Asks select line.From];
            stage.UntilHeard(() => asking.TrueForAll(id => heard.Exists(line => line.request_type == Asks && line.user_id == id)), "who asks");
            foreach (var id in asking) stage.Post<APIResultBase>(new APITeamRequestAccept(id, team.id));
        }
        var members = stage.Post<APITeamMeResult>(new APITeamMe()).memberDatas!;
        Assert.True(members.Count > 3, $"{members.Count} members");
        Assert.Contains(members, member => member.heart_point > 0);
        stage.UntilHeard(() => heard.Exists(line => line is { request_type: 0, accepted_number: > 0 }), "a helper");
        var hearts = Assert.Single(me.State<Mailbag>().Own);
        Assert.Equal(onServer.Lines.Find(line => line.From == me.Id && line.HelpsWanted > 0)!.Helpers.Count, hearts.Amount);
    }

    [Fact]
    public void Who_asks_a_person_to_be_taken_in_waits_for_him_also_through_a_long_chat()
    {
        using var stage = Connect(out var me);
        var leader = stage.Server.Accounts.Add(stage.Now, name: "Bruno").Id;
        var team = TeamBook.In(stage.Server).Add(new() { Kind = Team.Closed, Members = [new() { Id = leader, Role = Member.Leader }] });
        Assert.True(stage.Post<APIResultBase>(new APITeamJoin(team.Id)).IsSucessRequest());
        for (var i = 0; i < 100; i++) stage.Server.Say(team, new() { From = leader, Text = "Hm" });
        stage.Advance(60);
        Assert.True(team.IsWaiting(me.Id));
        Assert.InRange(team.Lines.Count, 2, 99);
    }

    /// <summary>All made-up members have helped with the coins, and one helper is still missing there.</summary>
    [Fact]
    public void A_request_that_nobody_can_help_with_holds_up_no_other()
    {
        using var stage = Connect(out var me);
        var team = TeamBook.In(stage.Server).Add(new() { Kind = Team.Closed, Members = [new() { Id = me.Id, Role = Member.Leader }, new() { Id = 1 }, new() { Id = 2 }] });
        foreach (var kind in (int[])[SkilletStorm.Server.Routes.Line.Coin, SkilletStorm.Server.Routes.Line.Heart])
            stage.Server.Say(team, new() { From = me.Id, Kind = kind, Until = stage.Now.AddHours(8) });
        team.Lines[0].Helpers = [1, 2];
        stage.Advance(300);
        Assert.Equal([1, 2], team.Lines[1].Helpers.Order());
    }

    [Theory]
    [InlineData(Team.Closed)]
    [InlineData(Team.Open)]
    public void Whom_the_leader_does_not_want_stays_away_until_he_is_invited(int kind)
    {
        using var stage = Connect(out var me);
        var team = TeamBook.In(stage.Server).Add(new() { Name = "Night Owls", Kind = kind, Members = [new() { Id = me.Id, Role = Member.Leader }] });
        HashSet<int> sentAway = [];
        for (var i = 0; i < 40; i++)
        {
            stage.Advance(60);
            IEnumerable<int> asking = from line in team.Lines where line.Kind == Asks select line.From, there = from member in team.Members select member.Id;
            List<int> strangers = [.. asking.Concat(there).Where(id => id != me.Id)];
            foreach (var id in strangers)
            {
                Assert.True(sentAway.Add(id), $"{id} has come again");
                stage.Post<APIResultBase>(kind == Team.Closed ? new APITeamRequestReject(id, team.Id) : new APITeamKickMember(team.Id, id));
            }
        }
        Assert.NotEmpty(sentAway);
        var wanted = sentAway.First();
        stage.Post<APIResultBase>(new APITeamInviteMember(team.Id, wanted, "Come back!"));
        stage.Advance(300);
        Assert.NotNull(team.Find(wanted));
    }

    [Fact]
    public void A_friend_follows_the_founder_not_a_made_up_member()
    {
        using var stage = Connect(out var me);
        var friend = stage.Server.Accounts.Add(stage.Now, name: "Bruno").Id;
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
        var team = TeamBook.In(stage.Server).Teams.Values.First(team => team.Kind == Team.Closed && team.Members.Count < TeamLife.SmallTeam - 1);
        stage.Server.Join(team, me);
        stage.Advance(1200);
        Assert.Equal(TeamLife.SmallTeam, team.Members.Count);
    }

    [Fact]
    public void Only_a_leader_decides_about_members()
    {
        using var stage = new ServerStage();
        stage.LogIn();
        var open = stage.Post<APITeamOfferJoinResult>(new APITeamOfferJoin()).teamDatas[0];
        Assert.True(stage.Post<APIResultBase>(new APITeamJoin(open.id)).IsSucessRequest());
        var mine = stage.Post<APITeamMeResult>(new APITeamMe());
        Assert.Equal((open.id, open.member + 1, 0), (mine.teamDatas!.id, mine.memberDatas!.Count, mine.teamDatas.join_status));
        var other = mine.memberDatas.First(member => member.id != DataLoginUtils.SyncUserId);
        Assert.False(stage.Post<APIResultBase>(new APITeamKickMember(open.id, other.id)).IsSucessRequest());
        Assert.False(stage.Post<APIResultBase>(new APITeamEdit(open.id, profile)).IsSucessRequest());
        stage.Post<APIResultBase>(new APITeamLeave(open.id));
        Assert.Null(stage.Post<APITeamMeResult>(new APITeamMe()).teamDatas);
    }
}
