using Social.Guild;

namespace SkilletStorm;

/// <summary>Brings the points for one treasure to the server.</summary>
public sealed class TeamTreasureScoreUpdateProcessor
{
    const string Kept = "team_treasure_cache";
    const float RetryAfter = 10;

    readonly Outbox<GuildQuestSendScoreModel> scores;
    bool isStopped;

    /// <param name="finishCallback">Whenever the server has taken some.</param>
    public TeamTreasureScoreUpdateProcessor(int eventId, Action finishCallback)
    {
        EventId = eventId;
        scores = new(Kept + DataUtils.Key(eventId))
        {
            IsDue = _ => !isStopped,
            Send = (parcel, onEnd) => GuildQuestAPI.SendScoreMulti(parcel.Scores, answer => onEnd(answer.IsAnswered)),
            Delay = _ => RetryAfter,
            OnArrived = finishCallback,
            Read = TeamTreasureScoreService.Read,
            Write = TeamTreasureScoreService.Write,
        };
    }

    public int EventId { get; }

    /// <summary>Sends what waits. Even no points at all give the team its place.</summary>
    public void Run() => Add(0);

    public void Add(int score) => scores.Add(new GuildQuestSendScoreModel { event_id = EventId, score = score, team_id = SocialManager.GetMyTeamData2().id });

    public void Stop() => isStopped = true;
}
