using System.IO.Compression;
using SkilletStorm;
using SkilletStorm.Server;

namespace SkilletStorm.Tests.Net;

public sealed class RequestTests
{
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
        stage.Server.Tokens.Revoke(account);
        Assert.Equal(401, stage.PostFails(Request("Bea")));
        Assert.Equal("Ada", account.Name);
    }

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
        stage.Server.Mischief.Delay(Path, -1, 3);
        Assert.Equal(0, stage.PostFails(Request()));
        Assert.InRange(Clock.Real - start, 60, 61);
        stage.Server.Mischief.Delay(Path, 15);
        Assert.True(stage.Post<APIResultBase>(Request()).IsSucessRequest());
        stage.IsConnected = false;
        Assert.Equal(0, stage.PostFails(Request()));
    }

    [Fact]
    public void Some_players_ask_at_another_path_and_answers_may_be_packed()
    {
        using var stage = new ServerStage();
        stage.LogIn();
        var table = GameConfigManager.Instance.tableGlobal;
        (table.enable_api_server_url_ab, table.apiServerUrlAB["team/team_me"]) = (1, "team/team_get_info");
        using var packed = new MemoryStream();
        using (var zip = new GZipStream(packed, CompressionLevel.Fastest)) zip.Write("""{"status":200,"data":{"team_info":"{\"id\":7}","mem":"{}"}}"""u8);
        stage.Server.Mischief.Answer("team/team_get_info", Reply.File(packed.ToArray()));
        var answer = stage.Post<APITeamGetInfoResult>(new APITeamMe());
        Assert.Equal((7, true), (answer.teamDatas!.id, answer.memberDatas == null));
    }
}
