/*
 * Answers the calls about team quests: the running quest, tables, scores, rewards and claims.
 * TeamQuest works out scores and places, while this class decides what a player may have for them.
 * Reached lists the stages open to him; Claim checks against it and marks the stage in his Part,
 * and SendOn puts unclaimed stages into a letter when he leaves. A stage is a milestone from 1 up,
 * 0 for the league or -1 for the place among the members. The gift tables near the end serve both
 * the reward list and the letters.
 */
using System.Security.Cryptography;
using System.Text;

namespace SkilletStorm.Server.Routes;

/// <summary>The quests of teams and their treasures.</summary>
sealed class TeamQuestRoutes : IRoutes
{
    /// <summary>
    /// League and Place share the lists Claimed and Sent with the milestone numbers, so they must
    /// stay different from those.
    /// </summary>
    const int Refused = 409, NotFound = 404, League = 0, Place = -1, Kept = 5;
    const string Salt = "StormKettle", OfTeam = "TEAM", OfMember = "TOP_MEMBER";

    sealed record Score(int event_id, int score, int team_id);

    public void Map(Router router)
    {
        router.Post("event-team-quest/team_quest_get_current", call => Reply.Ok(new[] { Event(call, TeamQuest.At(call.Now)) }));
        // With a team it is about its treasure, and some are done with that.
        router.Post("event-team-quest/team_quest_get_event_info", call => call.Int("team_id") > 0 && TeamQuest.PartOf(call.Account, call.Int("event_id")).IsDone
            ? Reply.Refuse(NotFound) : Reply.Ok(Event(call, Quest(call))));
        // Without a team the answer is an empty list, not a refusal.
        router.Post("event-team-quest/team_quest_get_leaderboard", call => WithTeam(call, team =>
            Quest(call).Table(call.Server, team).Select((place, index) => Row(call, team, place.Team, place.Score, index + 1)).ToList(), new List<object>()));
        router.Post("event-team-quest/team_quest_me", call => WithTeam(call, team =>
        {
            var table = Quest(call).Table(call.Server, team);
            var place = table.FindIndex(other => other.Team.Id == team.Id);
            return Row(call, team, team, table[place].Score, place + 1);
        }, new { team_id = 0 }));
        // Somebody who joined after the quest began is sent with playable 0, though his score is
        // listed all the same.
        router.Post("event-team-quest/team_quest_get_leaderboard_member", call => WithTeam(call, team => Quest(call).Members(call.Server, team).Select((place, index) => new
        {
            user_id = place.Member.Id, team_id = team.Id, score = place.Score, rank = index + 1, playable = place.Member.Since > Quest(call).From ? 0 : 1,
            total_help_heart = place.Member.Hearts, total_help_boost = place.Member.Boosts, total_help_coin = place.Member.Coins,
        }).ToList(), new List<object>()));
        router.Post("event-team-quest/team_quest_get_score_me", call => Reply.Ok(new { score = MyScore(call, Quest(call)) }));
        router.Post("event-team-quest/team_quest_get_reward_config", call => Reply.Ok(Rewards(Quest(call)).ToList()));
        // With an event_id the list covers that quest and shows claimed stages too. Without one it
        // covers the player's quests up to the present one and only what he can still claim. Place
        // goes out as stage_id 0, so type_reward is what tells it from the league.
        router.Post("event-team-quest/team_quest_get_reward_events", call => Reply.Ok(
            (from id in call.Has("event_id") ? [call.Int("event_id")]
                : call.Account.State<TeamQuest.Work>().Quests.Keys.Where(id => id <= TeamQuest.At(call.Now).Id).Order().ToList()
             from stage in Reached(call.Server, call.Account, new(id))
             let isClaimed = TeamQuest.PartOf(call.Account, id).Claimed.Contains(stage)
             where !isClaimed || call.Has("event_id")
             select new { event_id = id, stage_id = Math.Max(stage, 0), type_reward = stage == Place ? OfMember : OfTeam, is_claimed = isClaimed }).ToList()));
        // The way back from the list above: TOP_MEMBER means Place whatever stage_id says, and
        // TEAM with stage_id 0 means the league.
        router.Post("event-team-quest/team_quest_claim_reward_event", call => Claim(call, call.Text("type_reward") == OfMember ? Place : call.Int("stage_id")));
        router.Post("event-team-quest/team_quest_claim_reward_event_by_player", call => Claim(call, Place));
        router.Post("event-team-quest/team_quest_user_set_completed_event", call =>
        {
            // From now on get_event_info refuses this quest when a team is named, and SendOn
            // leaves out all its stages but the league.
            TeamQuest.PartOf(call.Account, call.Int("event_id")).IsDone = true;
            return Reply.Ok();
        });
        router.Post("event-team-quest/team_quest_add_multi", Add);
        // Nothing is stored; the call only confirms that the team is the player's own. Without a
        // team the comparison with null fails, even for team_id 0.
        router.Post("event-team-quest/team_quest_join_event", call => Mine(call)?.Id == call.Int("team_id") ? Reply.Ok() : Reply.Refuse(NotFound));
        // This number is only kept and handed back. Whether a stage was claimed goes by Claimed.
        router.Post("event-team-quest/get_reward_claim_mile_stone", call => Reply.Ok(new { claim_index = TeamQuest.PartOf(call.Account, call.Int("event_id")).ClaimIndex }));
        router.Post("event-team-quest/set_reward_claim_mile_stone", call =>
        {
            TeamQuest.PartOf(call.Account, call.Int("event_id")).ClaimIndex = call.Int("claim_index");
            return Reply.Ok();
        });
    }

    static TeamQuest Quest(Call call) => new(call.Int("event_id"));

    static Team? Mine(Call call) => TeamBook.In(call.Server).Of(call.Account.Id);

    static Reply WithTeam(Call call, Func<Team, object> answer, object none) => Reply.Ok(Mine(call) is { } team ? answer(team) : none);

    public static object Event(Call call, TeamQuest quest) => new
    {
        id = quest.Id, time_to = Team.Time(quest.To), show_to = Team.Time(quest.To.AddDays(1)), count_by = quest.Counts, status = call.Now < quest.To ? 1 : 2, playable = 1,
    };

    /// <summary>
    /// All rows carry the league of the asking player's team, for the table is drawn up around that
    /// team. LeagueOf also settles and stores the league when it is asked for the first time.
    /// </summary>
    static object Row(Call call, Team mine, Team team, int score, int rank) =>
        new { team_id = team.Id, score, rank, league_id = Quest(call).LeagueOf(call.Server, mine) };

    static int MyScore(Call call, TeamQuest quest) =>
        Mine(call) is { } team ? TeamQuest.PartOf(call.Account, quest.Id).ScoreInTeam.GetValueOrDefault(team.Id) : 0;

    static Reply Add(Call call)
    {
        // The hash covers the score text exactly as it was sent, followed by the salt, so it must
        // be checked on the raw text. The hex digits have to be in lower case.
        if (call.Text("hash") != Convert.ToHexStringLower(MD5.HashData(Encoding.ASCII.GetBytes(call.Text("score") + Salt)))) return Reply.Refuse(Refused);
        foreach (var points in call.Read<List<Score>>("score"))
        {
            // Points for another quest or another team are passed over, and the rest of the list
            // still counts. The answer is Ok either way.
            if (points.event_id != TeamQuest.At(call.Now).Id || Mine(call) is not { } team || team.Id != points.team_id) continue;
            var part = TeamQuest.PartOf(call.Account, points.event_id);
            part.ScoreInTeam[team.Id] = Points.Add(part.ScoreInTeam.GetValueOrDefault(team.Id), points.score);
            call.Account.State<TeamQuest.Work>().Quests.KeepNewest(Kept, points.event_id);
        }
        return Reply.Ok();
    }

    /// <summary>What the player can claim, or has claimed. Who did nothing gets nothing.</summary>
    static List<int> Reached(GameServer server, Account player, TeamQuest quest)
    {
        var part = TeamQuest.PartOf(player, quest.Id);
        // Only points made in the present team count, so somebody who has just changed teams has
        // nothing to claim until he scores there.
        if (TeamBook.In(server).Of(player.Id) is not { } team || part.ScoreInTeam.GetValueOrDefault(team.Id) == 0) return [];
        var (score, isOver) = (quest.Score(server, team), server.Now >= quest.To);
        // With a step of 8 the goals are 200, 560 and 1000, so a team score of 600 gives stages 1
        // and 2.
        List<int> reached = [.. from milestone in quest.Milestones where score >= milestone.Goal select milestone.Id];
        // The place opens early once the team has reached the last goal; the league waits for the
        // end, as the table can move until then.
        if ((isOver || score >= quest.Milestones.Last().Goal) && quest.PlaceOf(server, team, player) <= TeamQuest.TopMembers) reached.Add(Place);
        if (isOver) reached.Add(League);
        // Sent stages vanish from the list, while claimed ones stay in it so that they can be
        // shown as claimed.
        return [.. reached.Except(part.Sent)];
    }

    /// <summary>Whoever leaves a team, or has to, finds what still waited for him there in a letter.</summary>
    public static void SendOn(GameServer server, Team team, Account player)
    {
        // Call this while the player is still in the team and before TeamQuest.LeaveWork, for
        // Reached needs both his membership and his points there and would otherwise find nothing.
        const int Gift = 1;
        List<GiftItem> gifts = [];
        foreach (var (id, part) in player.State<TeamQuest.Work>().Quests.ToList()) // to ask for a place may add one
        {
            // The treasure of whoever was done with it holds nothing of his.
            List<int> waiting = [.. Reached(server, player, new(id)).Except(part.Claimed).Where(stage => stage == League || !part.IsDone)];
            // Marked as sent, so that the same stage cannot be claimed as well or go into a second
            // letter.
            part.Sent.AddRange(waiting);
            gifts.AddRange(waiting.SelectMany(stage => GiftOf(server, team, player, new(id), stage)));
        }
        if (gifts.Count == 0) return;
        // One entry for each type: stages 2 and 3 together give 6 + 15 = 21 gems and 1800 + 3600 =
        // 5400 of EndlessHearts.
        var together = gifts.GroupBy(gift => gift.type).Select(kind => new GiftItem(kind.Key, kind.Sum(gift => gift.quantity)));
        player.State<Mailbag>().Send(new(0, "Letters/TREASURE_TITLE", "Letters/TREASURE", Json.Write(together), Gift) { Sender = team.Name }, server.Now);
    }

    /// <summary>
    /// Expects a stage that Reached has listed. Milestones count from 1 and the treasure from 0,
    /// hence the step back by one.
    /// </summary>
    static GiftItem[] GiftOf(GameServer server, Team team, Account player, TeamQuest quest, int stage) => stage switch
    {
        League => GiftInLeague(quest.LeagueOf(server, team), quest.Table(server, team).FindIndex(place => place.Team.Id == team.Id) + 1),
        Place => GiftForPlace(quest.PlaceOf(server, team, player)),
        _ => treasure[stage - 1],
    };

    static Reply Claim(Call call, int stage)
    {
        var quest = Quest(call);
        var claimed = TeamQuest.PartOf(call.Account, quest.Id).Claimed;
        // Asked before Reached, which still lists claimed stages: a repeated claim gets Refused,
        // one not earned NotFound.
        if (claimed.Contains(stage)) return Reply.Refuse(Refused);
        if (!Reached(call.Server, call.Account, quest).Contains(stage)) return Reply.Refuse(NotFound);
        // Only the mark is made here; the answer carries no gift.
        claimed.Add(stage);
        return Reply.Ok();
    }

    sealed record GiftItem(int type, int quantity);

    /// <summary>
    /// These are the gift numbers TeamChat uses too: 0 is its gift of coins, and 4 and 17 are among
    /// its booster gifts.
    /// </summary>
    const int Coins = 0, Gems = 1, FlashFry = 4, EndlessHearts = 8, Combo = 17;

    /// <summary>One for each milestone.</summary>
    static readonly GiftItem[][] treasure =
    [
        [new(Coins, 400), new(FlashFry, 1)], [new(Gems, 6), new(EndlessHearts, 1800)], [new(Gems, 15), new(EndlessHearts, 3600), new(Combo, 2)],
    ];

    /// <summary>
    /// Gives 9, 6 and 3 gems for places 1 to 3. A fourth place would come to 0, so a larger
    /// TopMembers needs another formula.
    /// </summary>
    static GiftItem[] GiftForPlace(int place) => [new(Gems, 12 - place * 3)];

    /// <summary>
    /// In league 2 the first gets 14 gems and a Combo, the third 9 gems, the fifth 400 coins and
    /// the eighth nothing.
    /// </summary>
    static GiftItem[] GiftInLeague(int league, int rank) => rank switch
    {
        1 => [new(Gems, 8 + league * 3), new(Combo, 1)], <= 3 => [new(Gems, 5 + league * 2)], <= 7 => [new(Coins, 200 + league * 100)], _ => [],
    };

    /// <summary>
    /// The numbers of the three groups must not meet: milestones have 1 to 3, places 101 to 103,
    /// and leagues start at 1001.
    /// </summary>
    static IEnumerable<object> Rewards(TeamQuest quest)
    {
        foreach (var (id, goal) in quest.Milestones)
            yield return new { id, goal, type_reward = OfTeam, league_id = -1, reward_gift = Json.Write(treasure[id - 1]), gift_id = id + 2 };
        for (var place = 1; place <= TeamQuest.TopMembers; place++)
            yield return new
            {
                id = 100 + place, type_reward = OfMember, league_id = 9999, rank_from = place, rank_to = place,
                reward_gift = Json.Write(GiftForPlace(place)), gift_id = 3 - place,
            };
        for (var league = 0; league < TeamQuest.Leagues; league++)
        {
            // The bands must fit the steps in GiftInLeague and the moves in TeamQuest.MoveOf,
            // where the first three go up and the last three down.
            yield return Band(league, 1, 1, 1, 5);
            yield return Band(league, 2, 3, 1, 4);
            yield return Band(league, 4, 7, 0, 1);
            yield return Band(league, 8, TeamQuest.TeamsInLeague, -1, 0);
        }
    }

    /// <summary>
    /// The gift of the first rank stands for the whole band. League 2 from rank 4 gets the number
    /// 1024; from stays below 10, so no two bands share one.
    /// </summary>
    static object Band(int league, int from, int to, int move, int look) => new
    {
        id = 1000 + league * 10 + from, type_reward = OfTeam, league_id = league, rank_from = from, rank_to = to, up_rank = move,
        reward_gift = GiftInLeague(league, from) is { Length: > 0 } gift ? Json.Write(gift) : "", gift_id = look,
    };
}
