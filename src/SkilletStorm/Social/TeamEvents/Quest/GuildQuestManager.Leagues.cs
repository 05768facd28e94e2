using EventCT;

namespace Social.Guild;

// The tables of a league: the best teams go up at the end, the last ones down.
public static partial class GuildQuestManager
{
    /// <summary>The league in which the player's team plays a quest, as far as it is known.</summary>
    public static int GetLeague(int event_id) => dictMyRankingData.GetValueOrDefault(event_id)?.league_id ?? 0;

    public static string GetLeagueName(int league) => "Event/ev_gq_group" + DataUtils.Key(league);

    public static Sprite? GetLeaguePicture(int league) => ResourceManager.LoadTeamAvatarSprite("league" + DataUtils.Key(league));

    /// <summary>Where a place of a league leads to. Nobody goes up without a score, above the highest league or below the lowest.</summary>
    /// <returns>Nothing when no rule knows the place.</returns>
    public static (GuildQuestRankChange Change, int League)? CheckRankChange(GuildQuestRankingData place, List<GuildQuestReward> rules)
    {
        if (rules.Find(rule => rule.Holds(place.league_id, place.rank)) is not { } rule) return null;
        var league = place.league_id;
        if (rule.up_rank == 1 && place.score > 0) return (GuildQuestRankChange.Up, Math.Min(league + 1, (int)GuildQuestLeague.Royal));
        return rule.up_rank == -1 ? (GuildQuestRankChange.Down, Math.Max(league - 1, 0)) : (GuildQuestRankChange.Remain, league);
    }

    /// <summary>A place for the player's team, with nothing in it yet.</summary>
    public static GuildQuestRankingData GetQuestMyTeamData() => new() { team_id = MyTeam };

    public static List<GameRewardItem>? FindMyTeamReward(List<GuildQuestRankingData>? listRankingData) =>
        listRankingData?.Find(place => place.team_id == MyTeam)?.GetRewards();

    /// <summary>The best first. The team's own place may be newer than the table, or missing in it.</summary>
    public static List<GuildQuestRankingData> OrderTeams(List<GuildQuestRankingData> ranking, GuildQuestRankingData? mine)
    {
        List<GuildQuestRankingData> teams = [.. ranking];
        if (teams.Find(place => place.team_id == MyTeam) is not { } known)
            teams.Add(new() { team_id = MyTeam, score = mine?.score ?? 0, league_id = mine?.league_id ?? teams.FirstOrDefault()?.league_id ?? 0 });
        else if (mine != null) known.score = mine.score;
        teams = [.. teams.OrderByDescending(place => place.score)];
        for (var i = 0; i < teams.Count; i++) teams[i].rank = i + 1;
        return teams;
    }

    /// <summary>The table while the quest runs.</summary>
    public static List<ItemRanking> CreateListRankingItemWithoutHeader(List<GuildQuestRankingData> teams, List<GuildQuestReward> rules) =>
        [ItemRanking.Gap(), .. BracketFrame.Around(teams.Select(place => ToRow(place, rules, place.league_id)))];

    /// <summary>The table after the end: the teams under the leagues in which they go on.</summary>
    public static List<ItemRanking> CreateListRankingItem(List<GuildQuestRankingData> teams, List<GuildQuestReward> rules)
    {
        List<ItemRanking> rows = [];
        foreach (var league in teams.GroupBy(place => CheckRankChange(place, rules)?.League ?? place.league_id).OrderByDescending(league => league.Key))
        {
            rows.Add(new() { isFirst = true, title = GetLeagueName(league.Key) });
            rows.AddRange(BracketFrame.Around(league.Select(place => ToRow(place, rules, league.Key))));
        }
        return rows;
    }

    static Color GroundOf(int league) => Color.FromHex((GuildQuestLeague)league switch
    {
        GuildQuestLeague.Bronze => "E8B283", GuildQuestLeague.Silver => "C9D6E6", GuildQuestLeague.Gold => "FFD75E", GuildQuestLeague.Emerald => "8FDDA8",
        GuildQuestLeague.Ruby => "F7A0A6", GuildQuestLeague.Royal => "C7A8F5", _ => "D2A274",
    });

    /// <param name="league">Under which it is listed.</param>
    static ItemRanking ToRow(GuildQuestRankingData place, List<GuildQuestReward> rules, int league)
    {
        var rule = rules.Find(rule => rule.Holds(place.league_id, place.rank));
        var change = CheckRankChange(place, rules);
        return new()
        {
            rank = place.rank, score = place.score, teamId = place.team_id, gift = rule?.Picture, has_all_boost = place.score > 0 ? rule?.has_all_boost ?? 0 : 0,
            reward_gift_list = place.score > 0 ? rule?.reward : null, move = change is { } found && found.League != place.league_id ? (int)found.Change : 0,
            frameColor = GroundOf(league),
        };
    }
}
