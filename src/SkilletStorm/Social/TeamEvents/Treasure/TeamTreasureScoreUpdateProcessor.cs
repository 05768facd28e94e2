using Social.Guild;

namespace SkilletStorm;

/// <summary>
/// Brings the points for a treasure to the server: all that wait at once, and one batch at a time, so that none counts twice. With nothing to
/// send it adds nothing once, which gives the team its place.
/// </summary>
/// <param name="finishCallback">After each answer, with whether it was a good one.</param>
public sealed class TeamTreasureScoreUpdateProcessor(int eventId, TeamTreasureScoreService scoreService, Action<bool> finishCallback)
{
    const float RetryAfter = 10;

    bool isSending, hasPlace, isStopped;
    Tween? retry;

    public int EventId => eventId;

    /// <summary>Reports once, also without anything to send.</summary>
    public void Start()
    {
        hasPlace = false;
        Run();
    }

    public void Stop()
    {
        isStopped = true;
        retry.Kill();
    }

    public void Add(GuildQuestSendScoreModel score)
    {
        scoreService.Add(score);
        Run();
    }

    void Run()
    {
        if (isSending || isStopped) return;
        retry.Kill();
        List<string> batch = [.. scoreService.Entries.Keys];
        if (batch.Count == 0 && hasPlace) return;
        List<GuildQuestSendScoreModel> scores =
        [
            .. from entry in scoreService.Entries.Values
               group entry.score by entry.team_id into team
               select new GuildQuestSendScoreModel { event_id = eventId, score = team.Sum(), team_id = team.Key },
        ];
        if (batch.Count == 0) scores.Add(new() { event_id = eventId, team_id = SocialManager.GetMyTeamData2().id });
        isSending = true;
        GuildQuestAPI.SendScoreMulti(scores, isSent => OnUpdateFinished(batch, isSent));
    }

    void OnUpdateFinished(List<string> batch, bool isSent)
    {
        isSending = false;
        if (isSent)
        {
            hasPlace = true;
            scoreService.Remove(batch);
            Run();
        }
        else if (!isStopped && batch.Count > 0) retry = Tween.Delay(RetryAfter, Run).InRealTime();
        if (!isStopped) finishCallback(isSent);
    }
}
