using SkilletStorm;
using StandInServer;

namespace SkilletStorm.Tests.Net;

public sealed class WeeklyScoreTests
{
    [Fact]
    public void Scores_that_found_no_server_are_sent_again_until_each_was_taken()
    {
        using var stage = new ServerStage();
        stage.LogIn();
        List<int> taken = [];
        stage.Server.Router.Post("event-vxk/event_user_send_score", call =>
        {
            taken.Add(call.Int("score"));
            return Reply.Ok();
        });
        stage.Server.Router.Post("event-vxk/event_user_send_score_multi", call =>
        {
            var first = call.Read<List<ModelScoreEvent>>("scores").Take(2).ToList();
            taken.AddRange(first.Select(score => score.score));
            return Reply.Ok(first);
        });
        new Node("Again").Add<APIScheduleBehavior>();
        APIEventManager.eventModel = new() { id = 5 };
        APIEventManager.HighScoreSend(1, 100);
        stage.Advance(1);
        stage.IsConnected = false;
        foreach (var score in (int[])[200, 300, 400]) APIEventManager.HighScoreSend(1, score);
        stage.Advance(25);
        Assert.Equal([100], taken);
        stage.IsConnected = true;
        stage.Advance(11);
        Assert.Equal([100, 200, 300], taken);
        APIScheduleBehavior.StartScheduleHighScoreEventSend();
        stage.Advance(11);
        APIScheduleBehavior.StartScheduleHighScoreEventSend();
        stage.Advance(11);
        Assert.Equal([100, 200, 300, 400], taken);
    }
}
