/*
 * Feeds raw reply texts to APIResultBase._Parse together with the request path and checks what
 * comes out. The path decides the type of the result, which is why two tests can cast it. Each
 * test runs inside a TestStage, which gathers logged errors; where a reply may be broken the stage
 * is told to expect them.
 */
using SkilletStorm;

namespace SkilletStorm.Tests.Net;

public sealed class AnswerTests
{
    [Theory]
    [InlineData("""{"status":200,"msg":"ok","data":{"a":1}}""", 200, "ok", 1, -1, false)]
    [InlineData("""{"status":"200","data":[1,2]}""", 200, "", -1, 2, false)]
    [InlineData("""{"status":200,"msg":"ok","data":"{\"a\":1}"}""", 200, "ok", 1, -1, false)]
    [InlineData("""{"status":409,"msg":null,"data":null}""", 409, "", -1, -1, false)]
    [InlineData("""{"status":200,"msg":"x","data":5}""", 200, "x", -1, -1, true)]
    [InlineData("""{"status":"success","data":{"a":1}}""", 0, "", -1, -1, true)]
    [InlineData("<html>busy</html>", 0, "", -1, -1, true)]
    public void Answers_of_every_kind(string reply, int status, string msg, int members, int items, bool isBroken)
    {
        // ExpectsErrors is set for the whole theory, since good and broken replies share this
        // body; the error count below tells them apart.
        using var stage = new TestStage { ExpectsErrors = true };
        var result = APIResultBase._Parse(reply, "team/team_kick_member");
        // A missing object or list becomes -1, so that it differs from an empty one, which would
        // count 0. For "data":[1,2] the object gives -1 and the list 2.
        Assert.Equal((status, msg, members, items, isBroken),
            (result.status, result.msg, result.dataResponse?.Count ?? -1, result.dataJArray?.Count ?? -1, stage.Errors.Count > 0));
    }

    [Fact]
    public void A_list_of_players_leaves_out_the_broken_one()
    {
        using var stage = new TestStage { ExpectsErrors = true };
        var result = (APIUserInfoGetListResult)APIResultBase._Parse(
            """{"status":200,"data":{"1":"{\"id\":1,\"name\":\"Ada\"}","2":"{","3":"{\"id\":3,\"name\":\"Bea\"}"}}""", "user/user_info_get_list");
        // The entry "2" holds a lone brace, so it drops out while its neighbours stay, in their
        // order.
        Assert.Equal(["Ada", "Bea"], result.memberData.Values.Select(member => member.name));
    }

    [Fact]
    public void A_ranking_is_there_also_without_the_players_own_place()
    {
        using var stage = new TestStage();
        var result = (APIGetLeaderBoardResult)APIResultBase._Parse(
            """{"status":200,"data":{"data_leaderboard":[{"fullname":"Ada"}],"leaderboad_rank_me":""}}""", APIPath.USER_TOP_TOTAL_KEYS_USER_LEADERBOARD_GLOBAL);
        Assert.Equal("Ada", Assert.Single(result.dataleader!.data_leaderboard).fullname);
    }
}
