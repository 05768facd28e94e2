using Social.Guild;

namespace SkilletStorm;

/// <summary>How the points for a treasure are stored: each entry is a list of one, under a key of its own.</summary>
static class TeamTreasureScoreService
{
    public static List<GuildQuestSendScoreModel> Read(string text) =>
    [
        .. from kept in Json.Read<Dictionary<string, List<GuildQuestSendScoreModel>?>>(text) ?? []
           from score in kept.Value ?? []
           group score.score by (score.event_id, score.team_id) into team
           select new GuildQuestSendScoreModel { event_id = team.Key.event_id, team_id = team.Key.team_id, score = team.Sum() },
    ];

    public static string Write(List<GuildQuestSendScoreModel> scores) => Json.Write(scores.ToDictionary(_ => Guid.NewGuid().ToString("N"), score => new[] { score }));
}
