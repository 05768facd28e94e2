/*
 * Builds each board from scratch on every call: it gathers players or teams, sorts them by points
 * with the id as tie-breaker, and cuts out one page. Player boards mix the made-up crowd with real
 * accounts and use the star total the game last reported; team boards take their scores from the
 * quest of the current time. The asking player or his team is kept on the country boards whatever
 * the dice say, so that his own rank can be found.
 */
namespace SkilletStorm.Server.Routes;

/// <summary>Who has the most stars, and which teams do best in the quest that runs.</summary>
sealed class StarBoards : IRoutes
{
    const int PageSize = 25, StarsForCrown = 100;
    const double FromSameCountry = 0.3;

    public void Map(Router router)
    {
        router.Post("user-top-total-keys/user_update_total_keys", call =>
        {
            // The game reports its whole total, not a gain, so the old value is replaced.
            call.Account.Stars = Points.Add(0, call.Int("total_keys"));
            return Reply.Ok();
        });
        router.Post("user-top-total-keys/user_leaderboard_global", call => Players(call, Everybody(call)));
        router.Post("user-top-total-keys/user_leaderboard_country", call => Players(call, Everybody(call).Where(player => player == call.Account || IsNear("player", player.Id))));
        router.Post("user-top-total-keys/user_leaderboard_friend", call => Players(call, People.FriendsOf(call).Append(call.Account)));

        router.Post("event-team-quest/team_quest_get_leaderboard_top_team_by_page", call => Teams(call, false));
        router.Post("event-team-quest/team_quest_get_leaderboard_top_team_by_country_by_page", call => Teams(call, true));
        router.Post("team/team_quest_get_rank_me_by_global", call => MyTeam(call, false));
        router.Post("team/team_quest_get_rank_me_by_country", call => MyTeam(call, true));
    }

    static IEnumerable<Account> Everybody(Call call) => Crowd.For("stars", Crowd.Size).Concat(call.Server.Accounts.All);

    /// <summary>Whether somebody lives in the player's country.</summary>
    public static bool IsNear(string what, int id) => Crowd.Dice($"home of the {what}", id) < FromSameCountry;

    static Reply Players(Call call, IEnumerable<Account> players)
    {
        // Equal stars are ordered by id, so that a player doesn't jump between pages from one call
        // to the next.
        List<Account> board = [.. players.OrderByDescending(player => player.Stars).ThenBy(player => player.Id)];
        return Reply.Ok(new
        {
            data_leaderboard = Page(board, call.Int("page", 1) - 1).Select(place => Row(call, place.Item, place.Rank)).ToList(),
            leaderboad_rank_me = Row(call, call.Account, board.IndexOf(call.Account) + 1),
        });
    }

    /// <summary>
    /// Pages count from 0 here. The rank is attached before the cut and runs on: page 1 holds ranks
    /// 26 to 50. A negative page gives the first one, and a page past the end is empty. Player
    /// boards are asked for from 1 and subtract one first, while team boards pass their number as
    /// it comes.
    /// </summary>
    static IEnumerable<(T Item, int Rank)> Page<T>(List<T> board, int page) =>
        board.Select((item, index) => (item, index + 1)).Skip(Math.Max(0, page) * PageSize).Take(PageSize);

    /// <summary>
    /// The score is a whole division, so 250 stars make 2. A player without a team gets 0 and an
    /// empty name in the team fields.
    /// </summary>
    static object Row(Call call, Account player, int rank)
    {
        var team = TeamBook.In(call.Server).Of(player.Id);
        return new
        {
            user_id = player.Id, fullname = player.Name, rank, avatar_id = player.AvatarId, avatar_url = player.AvatarUrl, total_keys = player.Stars,
            score = player.Stars / StarsForCrown, team_id = team?.Id ?? 0, avatar_team_id = team?.AvatarId ?? 0, team_name = team?.Name ?? "",
        };
    }

    /// <summary>
    /// Scores every team that passes the filter, even when one page or one row is wanted, since a
    /// rank is only known from the full order.
    /// </summary>
    static List<(Team Team, int Score)> Table(Call call, bool isOfCountry) =>
    [
        .. (from team in TeamBook.In(call.Server).Teams.Values
            where !isOfCountry || IsNear("team", team.Id) || team.Find(call.Account.Id) != null
            select (team, TeamQuest.At(call.Now).Score(call.Server, team)))
        .OrderByDescending(place => place.Item2).ThenBy(place => place.team.Id),
    ];

    static Reply Teams(Call call, bool isOfCountry) => Reply.Ok(new
    {
        @event = TeamQuestRoutes.Event(call, TeamQuest.At(call.Now)),
        leaderboard = Page(Table(call, isOfCountry), call.Int("page")).Select(place => Row(place.Item, place.Rank)).ToList(),
    });

    static Reply MyTeam(Call call, bool isOfCountry)
    {
        var table = Table(call, isOfCountry);
        // FindIndex gives -1 for a player without a team, which is refused; otherwise the index
        // from 0 becomes a rank from 1.
        var place = table.FindIndex(place => place.Team.Find(call.Account.Id) != null);
        return place < 0 ? Reply.Refuse(404) : Reply.Ok(Row(table[place], place + 1));
    }

    /// <summary>
    /// Only the quest score decides the rank; the help totals are summed over the present members
    /// and are just shown.
    /// </summary>
    static object Row((Team Team, int Score) place, int rank) => new
    {
        team_id = place.Team.Id, score = place.Score, rank, total_help_heart = place.Team.Members.Sum(member => member.Hearts),
        total_help_boost = place.Team.Members.Sum(member => member.Boosts), total_help_coin = place.Team.Members.Sum(member => member.Coins),
    };
}
