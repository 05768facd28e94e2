/*
 * Sends weekly event scores while the server cannot be reached and checks that each one is kept
 * and sent again until the server has confirmed it. Client and server share one stage, whose clock
 * must be advanced after a send before the server's total can be read.
 */
using SkilletStorm;
using SkilletStorm.Server;
using SkilletStorm.Server.Routes;

namespace SkilletStorm.Tests.Net;

public sealed class WeeklyScoreTests
{
    [Fact]
    public void Scores_that_found_no_server_are_sent_again_until_each_was_taken()
    {
        using var stage = new ServerStage();
        var account = stage.LogIn();
        new Node("Again").Add<APIScheduleBehavior>();
        APIEventManager.GetEventData();
        stage.Advance(1);
        var week = APIEventManager.eventModel!.id;
        APIEventManager.HighScoreSend(1, 100);
        stage.Advance(1);
        stage.IsConnected = false;
        foreach (var score in (int[])[200, 300, 400]) APIEventManager.HighScoreSend(1, score);
        stage.Advance(25);
        Assert.Equal(100, Total());

        // The server takes two of the three, which must not come again.
        stage.Server.Mischief.Answer("event-vxk/event_user_send_score_multi",
            Reply.Ok(new[] { 3, 4 }.Select(session => new { id_session = session, event_id = week, rest_id = 1 }).ToList()));
        stage.IsConnected = true;
        stage.Advance(11);
        Assert.Equal(100, Total());
        for (var i = 0; i < 2; i++)
        {
            APIScheduleBehavior.StartScheduleHighScoreEventSend();
            stage.Advance(11);
            // 100 + 400 = 500: the canned answer confirmed 200 and 300 without booking them, so
            // 400 alone is still owed. The second round must add nothing.
            Assert.Equal(500, Total());
        }

        int Total() => account.State<LongNights.Nights>().Weeks[week][1].Total;
    }
}
