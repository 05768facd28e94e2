namespace SkilletStorm.Server.Routes;

/// <summary>The best scores in each level.</summary>
sealed class LevelScores : IRoutes
{
    const int Listed = 50, LevelsInRestaurant = 30;

    /// <summary>What a player has reached, by restaurant, tier and level.</summary>
    sealed class Best
    {
        public Dictionary<string, int> Scores { get; set; } = [];
    }

    public void Map(Router router)
    {
        router.Post("user/user_winlose_game", _ => Reply.Ok());
        router.Post("apix/highscore_level_add", call =>
        {
            var scores = call.Account.State<Best>().Scores;
            var score = scores[Level(call)] = Math.Max(call.Int("score"), scores.GetValueOrDefault(Level(call)));
            return Reply.Ok(new { rest_id = call.Int("rest_id"), tier = call.Int("tier"), level = call.Int("level"), score });
        });
        router.Post("apix/highscore_level_get_me", call => Reply.Ok(new { score = Score(call, call.Account) }));
        router.Post("apix/highscore_level_get_friend", call => Reply.Ok(Board(call, People.FriendsOf(call).Append(call.Account))));
        router.Post("apix/highscore_level_get_team", call => Reply.Ok(Board(call,
            from member in TeamBook.In(call.Server).Of(call.Account.Id)?.Members ?? [] let player = call.Server.Accounts.Find(member.Id) where player != null select player)));
        router.Post("apix/highscore_level_get_global", call =>
        {
            var board = Board(call, Crowd.For(Level(call), Crowd.Size).Concat(call.Server.Accounts.All));
            return Reply.Ok(new { me = board.Find(row => (int)row["id"]! == call.Account.Id), global = board.Take(Listed).ToList() });
        });
    }

    /// <summary>Only those who have won the level. Two with the same score see the same one ahead.</summary>
    static List<Dictionary<string, object?>> Board(Call call, IEnumerable<Account> players)
    {
        List<Dictionary<string, object?>> board =
            [.. from player in players let score = Score(call, player) where score > 0 orderby score descending, player.Id select player.AsMember(score)];
        for (var i = 0; i < board.Count; i++) board[i]["rank"] = i + 1;
        return board;
    }

    /// <summary>
    /// Who is made up has won as many levels as he has stars, and earns coins as a fair player does: more with each level, and never the same.
    /// </summary>
    static int Score(Call call, Account player) => Crowd.Find(player.Id) == null ? player.State<Best>().Scores.GetValueOrDefault(Level(call))
        : player.Stars < (call.Int("rest_id") - 1) * LevelsInRestaurant + call.Int("level") ? 0
        : (int)((40 + call.Int("level") * 22) * (1 + Crowd.Dice(Level(call), player.Id) * 0.9));

    static string Level(Call call) => $"{call.Int("rest_id")}_{call.Int("tier")}_{call.Int("level"):000}";
}
