/*
 * Checks how requests of the game end when the server refuses, fails, stays silent or answers with
 * damaged or oversized data. Each test queues answers or delays in Mischief, sends through
 * APIHandler or the stage's Post and PostFails, and compares the outcome with the requests the
 * server has heard. A code of 0 means that no answer was received, while other codes come from the
 * server.
 */
using System.IO.Compression;
using SkilletStorm;
using SkilletStorm.Server;

namespace SkilletStorm.Tests.Net;

public sealed class RequestTests
{
    /// <summary>
    /// Within this class the name hides System.IO.Path.
    /// </summary>
    const string Path = "user/user_change_profile";

    static APIUserChangeProfile Request(string name = "Ada") => new(name, 3, null);

    [Fact]
    public void An_expired_token_is_renewed_once_and_the_request_sent_again()
    {
        using var stage = new ServerStage();
        var account = stage.LogIn();
        stage.Server.Tokens.Expire();
        Assert.True(stage.Post<APIResultBase>(Request()).IsSucessRequest());
        Assert.Equal("Ada", account.Name);
        Assert.Single(stage.Server.Heard("user/user_refresh_token"));
        // Now renewing is refused too, so the request ends with 401 and the name stays as it was.
        stage.Server.Tokens.Revoke(account);
        Assert.Equal(401, stage.PostFails(Request("Bea")));
        Assert.Equal("Ada", account.Name);
    }

    /// <summary>Renewing for it would never end.</summary>
    [Fact]
    public void A_refused_request_renews_no_token_after_its_account_has_gone()
    {
        using var stage = new ServerStage { ExpectsErrors = true };
        stage.LogIn();
        stage.Server.Mischief.Answer(APIPath.USER_USER_REFRESH_TOKEN, Reply.Http(401));
        int? failure = null;
        APIHandler.SendPost(new APIRefreshToken(), null, (code, _) => failure = code);
        // Ends the request before its 401 is handled, so the caller hears 0. A single request to
        // the path shows that the refusal did not set off another renewal.
        APIHandler.EndRequests();
        stage.Advance(1);
        Assert.Equal((0, 1), (failure, stage.Server.Heard(APIPath.USER_USER_REFRESH_TOKEN).Count));
    }

    /// <summary>
    /// Two failures leave the third try to succeed. Three use up all the tries, and the caller gets
    /// the 500.
    /// </summary>
    [Theory]
    [InlineData(2, 3, true)]
    [InlineData(3, 3, false)]
    public void A_failing_server_gets_three_tries(int failures, int tries, bool arrives)
    {
        using var stage = new ServerStage();
        stage.LogIn();
        stage.Server.Mischief.Answer(Path, Reply.Http(500), failures);
        if (arrives) Assert.True(stage.Post<APIResultBase>(Request()).IsSucessRequest());
        else Assert.Equal(500, stage.PostFails(Request()));
        Assert.Equal(tries, stage.Server.Heard(Path).Count);
    }

    [Fact]
    public void A_silent_server_is_given_up_and_a_slow_one_is_not()
    {
        using var stage = new ServerStage();
        stage.LogIn();
        var start = Clock.Real;
        // One silence for each of the three tries. At 20 seconds each they make the 60 that are
        // measured below, and a single delay of 15 stays under that limit.
        stage.Server.Mischief.Delay(Path, -1, 3);
        Assert.Equal(0, stage.PostFails(Request()));
        Assert.InRange(Clock.Real - start, 60, 61);
        stage.Server.Mischief.Delay(Path, 15);
        Assert.True(stage.Post<APIResultBase>(Request()).IsSucessRequest());
        stage.IsConnected = false;
        Assert.Equal(0, stage.PostFails(Request()));
    }

    [Theory]
    [InlineData(0)] // garbage after the first bytes
    [InlineData(65)]
    public void A_packed_answer_that_is_damaged_or_endless_still_ends_the_wait(int megabytes)
    {
        using var stage = new ServerStage { ExpectsErrors = true };
        stage.LogIn();
        using var packed = new MemoryStream();
        // The answer begins like a gzip stream and then turns to garbage, so unpacking fails
        // although a sound stream follows.
        if (megabytes == 0) packed.Write([0x1F, 0x8B, 1, 2, 3, 4, 5, 6, 7, 8, 9, 10]);
        using (var zip = new GZipStream(packed, CompressionLevel.Fastest))
        {
            zip.Write("""{"status":200}"""u8);
            // Blanks after a JSON value are allowed, so only the size can be the reason for
            // refusing this. They pack into very little: 65 << 20 is 68,157,440 bytes once
            // unpacked.
            zip.Write(Enumerable.Repeat((byte)' ', megabytes << 20).ToArray());
        }
        stage.Server.Mischief.Answer(Path, Reply.File(packed.ToArray()));
        Answer? answer = null;
        APIHandler.Ask(Request(), heard => answer = heard);
        stage.Until(() => answer != null, 120);
        Assert.True(answer!.IsNotReached);
    }

    [Fact]
    public void Some_players_ask_at_another_path_and_answers_may_be_packed()
    {
        using var stage = new ServerStage();
        stage.LogIn();
        var table = GameConfigManager.Instance.tableGlobal;
        (table.enable_api_server_url_ab, table.apiServerUrlAB["team/team_me"]) = (1, "team/team_get_info");
        // The team is JSON text within JSON and has to be parsed a second time to give the id 7.
        // The empty object for the members is read as null.
        stage.Server.Mischief.Answer("team/team_get_info", Packed("""{"status":200,"data":{"team_info":"{\"id\":7}","mem":"{}"}}"""));
        var answer = stage.Post<APITeamGetInfoResult>(new APITeamMe());
        Assert.Equal((7, true), (answer.teamDatas!.id, answer.memberDatas == null));
    }

    /// <summary>
    /// Blanks are added in blocks of 65,536, so any count above zero is rounded up to whole blocks.
    /// The gzip stream must be closed before the bytes are taken, as it writes its end only then.
    /// </summary>
    static Reply Packed(string json, int blanks = 0)
    {
        using var packed = new MemoryStream();
        using (var zip = new GZipStream(packed, CompressionLevel.Fastest))
        {
            zip.Write(System.Text.Encoding.UTF8.GetBytes(json));
            var filling = Enumerable.Repeat((byte)' ', 1 << 16).ToArray();
            for (; blanks > 0; blanks -= filling.Length) zip.Write(filling);
        }
        return Reply.File(packed.ToArray());
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void An_answer_without_end_is_a_broken_one(bool isPacked)
    {
        const string Yes = """{"status":200}""";
        using var stage = new ServerStage { ExpectsErrors = true };
        stage.LogIn();
        // Both forms hold valid JSON and exceed the limit only through blanks, the plain one by a
        // single character. Unlike an answer that cannot be unpacked, this one counts as broken.
        stage.Server.Mischief.Answer(Path, isPacked ? Packed(Yes, WebCall.LongestText) : Reply.File(System.Text.Encoding.UTF8.GetBytes(Yes.PadRight(WebCall.LongestText + 1))));
        Assert.True(stage.Post<APIResultBase>(Request()).IsBroken);
    }

    [Fact]
    public void A_plain_question_is_asked_once_and_read_by_its_path()
    {
        using var stage = new ServerStage();
        // The 500 must end the first question without another try, or that try would use up the
        // good answer meant for the second.
        stage.Server.Mischief.Answer("api/" + APIPath.APIX_EVENT_TIME_GET_ALL, Reply.Http(500));
        stage.Server.Mischief.Answer("api/" + APIPath.APIX_EVENT_TIME_GET_ALL, Packed("""{"status":200,"data":{"event_wt":"2030/06/01 08:00:00","event_ct":"soon"}}"""));
        List<object> ends = [];
        for (var asked = 1; asked <= 2; asked++)
        {
            APIHandler.Instance.SendGetAPI(APIPath.APIX_EVENT_TIME_GET_ALL, false, ends.Add, (code, _) => ends.Add(code));
            stage.Until(() => ends.Count == asked, 5, "ended");
        }
        stage.Server.Mischief.Delay("api/" + APIPath.APIX_EVENT_TIME_GET_ALL, -1);
        var screen = new Node("Screen");
        // The node that asked is destroyed while the server is silent. Its request must end at
        // once with 0 and not wait for a timeout.
        screen.Add<Image>().SendGetAPI(APIPath.APIX_EVENT_TIME_GET_ALL, false, ends.Add, (code, _) => ends.Add(code));
        screen.Destroy();
        stage.Advance(1);
        Assert.Equal(0, ends[2]); // whoever else waits for it is told
        var times = Assert.IsType<APIEventTimeGetAllResult>(ends[1]);
        // eventRirarerEdedu, for which the answer has no readable time, comes out as
        // DateTime.MinValue and does not spoil the other.
        Assert.Equal(((object)500, new DateTime(2030, 6, 1, 8, 0, 0), DateTime.MinValue), (ends[0], times.eventWorldTour, times.eventRirarerEdedu));
    }

    [Fact]
    public void The_server_tells_the_next_events_the_best_score_and_the_segment()
    {
        using var stage = new ServerStage();
        stage.LogIn();
        var next = stage.Post<APIEventTimeGetOnResult>(new APIEventTimeGetOn());
        Assert.All([next.eventRirarerEdedu, next.eventVxk, next.eventTeamQuest], start => Assert.InRange(start, stage.Now, stage.Now.AddDays(7)));
        stage.Post<APIHighScoreAddResult>(new APIHighScoreAdd(3, 2, 14, 900));
        Assert.Equal(900, stage.Post<APIHighScoreGetMeResult>(new APIHighScoreGetMe(3, 2, 14)).score);
        // The second pass must leave in place the segment that the first has set.
        foreach (var type in (string[])["regular", ""])
        {
            stage.Server.Mischief.Answer(APIPath.APIX_USER_SEGMENTS, Reply.Ok(new { type }));
            APIServerManager.GetUserSegment();
            stage.Advance(0.1);
            Assert.Equal("regular", DataLoginUtils.UserSegment);
        }
    }
}
