namespace StandInServer.Routes;

/// <summary>The best scores in each level. The game knows the player's own.</summary>
sealed class LevelScores : IRoutes
{
    const int Listed = 50;

    public void Map(Router router)
    {
        router.Post("apix/highscore_level_get_friend", call => Reply.Ok(Board(call, People.FriendsOf(call))));
        router.Post("apix/highscore_level_get_team", call => Reply.Ok(Board(call,
            from member in TeamBook.In(call.Server).Of(call.Account.Id)?.Members ?? [] where Crowd.Find(member.Id) != null select Crowd.Find(member.Id))));
        router.Post("apix/highscore_level_get_global", call => Reply.Ok(new { global = Board(call, Crowd.For(Level(call), Listed)) }));
    }

    static List<Dictionary<string, object?>> Board(Call call, IEnumerable<Account> players)
    {
        List<Dictionary<string, object?>> board = [.. players.Select(player => player.AsMember(Score(call, player))).OrderByDescending(row => row["score"])];
        for (var i = 0; i < board.Count; i++) board[i]["rank"] = i + 1;
        return board;
    }

    /// <summary>Coins as a fair player earns them: more with each level, and never the same.</summary>
    static int Score(Call call, Account player) => (int)((40 + call.Int("level") * 22) * (1 + Crowd.Dice(Level(call), player.Id) * 0.9));

    static string Level(Call call) => $"{call.Int("rest_id")}/{call.Int("tier")}/{call.Int("level")}";
}
