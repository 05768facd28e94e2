using EventRace1vs1;
using SkilletStorm.Tests.Data;
using StandInServer.Routes;
using Races = EventRace1vs1.EventManager;

namespace SkilletStorm.Tests.Events;

public sealed class DuelTests
{
    /// <summary>A player whose game has found a rival at the server.</summary>
    static (ServerStage Stage, StandInServer.Account Me) Start()
    {
        var stage = new ServerStage();
        var me = stage.LogIn("Ada");
        new Node("Socket").Add<GameSocketManager>();
        stage.Step();
        Races.IsCheatedUnlockedReachLevel = true;
        GameSocketManager.Instance.InitSocket();
        stage.UntilHeard(() => GameSocketManager.Instance.IsConnected);
        Races.FetchEvent();
        stage.UntilHeard(() => Races.HasAnswer, "whether there is a match");
        Assert.Equal((Race1vs1State.Init, false), (Races.State, Races.race.IsJoin));
        UIEventRace1vs1Searching.SetupSearching();
        stage.UntilHeard(() => stage.Server.Heard("user_search_event_1vs1").Count > 0);
        stage.Advance(9);
        stage.UntilHeard(() => Races.State == Race1vs1State.Battling, "a rival");
        return (stage, me);
    }

    static Duel Match(ServerStage stage, StandInServer.Account me) => DuelBook.In(stage.Server).Of(me.Id)!;

    static (int?, int?) Scores => (Races.GetRankData(true)?.score, Races.GetRankData(false)?.score);

    [Fact]
    public void Levels_count_also_when_the_server_hears_of_them_later()
    {
        var (stage, me) = Start();
        using var _ = stage;
        Races.AddScore(1);
        stage.UntilHeard(() => Scores.Item1 == 1, "the first point");
        stage.IsConnected = false;
        Races.AddScore(1);
        Races.AddScore(1);
        stage.Advance(1);
        stage.IsConnected = true;
        stage.Advance(25);
        stage.UntilHeard(() => Scores.Item1 == 3, "the points of later");
        stage.Advance(200);
        Assert.Equal(3, Match(stage, me).Of(me.Id)!.Score); // and once only

        Races.AddScore(1);
        Races.AddScore(1);
        stage.UntilHeard(() => Races.State == Race1vs1State.Finished, "the end");
        stage.UntilHeard(() => Scores.Item1 == 5, "the last points");
        Assert.True(Races.IsFinishedAndMeWin);

        // The server pays once, though it hears of it late.
        Races.GetListRewardToClaim(null);
        stage.Until(() => Races.ListRewardEventNotClaimedIDs != null, 5);
        var group = Assert.Single(Races.ListRewardEventNotClaimedIDs!);
        Races.RemoveFirstRewardEventNotClaimed();
        stage.IsConnected = false;
        Races.TellClaim(group);
        stage.Advance(1);
        Races.ResetMatch();
        stage.IsConnected = true;
        Races.GetListRewardToClaim(null);
        stage.Advance(1);
        Assert.Empty(Races.ListRewardEventNotClaimedIDs!);
        Races.FetchEvent();
        stage.UntilHeard(() => Match(stage, me) == null, "the claim");
        stage.Advance(1);
        Assert.Equal(Race1vs1State.Init, Races.State);
    }

    [Fact]
    public void A_rival_cooks_while_the_player_does_and_a_match_survives_a_bad_line()
    {
        var (stage, me) = Start();
        using var _ = stage;
        stage.Advance(260);
        stage.UntilHeard(() => Scores.Item2 > 0, "a point of the rival");
        Races.CheckAndGetOpponentMemberData(null);
        stage.Until(() => Races.OpponentMemberData?.id == Races.OpponentID, 5);

        // The end comes while nobody listens.
        stage.Server.Do(() =>
        {
            stage.Server.Sockets.Cut();
            (Match(stage, me).IsOver, Match(stage, me).Sides.Find(side => side.Player != me.Id)!.Score) = (true, 5);
        });
        stage.UntilHeard(() => Races.State == Race1vs1State.Finished, "the end");
        Assert.False(Races.IsFinishedAndMeWin);
        Races.ResetMatch();
        SocketService.Instance.EmitGetUserJoin(Races.race.eventID, Races.GroupID);
        stage.UntilHeard(() => !Races.race.IsJoin, "the server's leave");
        Assert.Equal(Race1vs1State.Init, Races.State);
    }
}
