namespace SkilletStorm;

// Scores go to the server at once; what does not get through is kept and sent again.
public static partial class APIEventManager
{
    const string WaitingScores = "ev_not_send_fix", SessionCount = "ev_count_ses";
    const int MostAtOnce = 20;

    public static void HighScoreSend(int restId, int score)
    {
        if (eventModel == null) return;
        var session = Settings.GetInt(SessionCount, 1) + 1;
        Settings.Set(SessionCount, session);
        var sent = new ModelScoreEvent { id_session = session, event_id = eventModel.id, rest_id = restId, score = score };
        APIHandler.SendPost(new APIHighScoreEventAdd(restId, sent.event_id, score), onFailed: (_, _) =>
        {
            Settings.Set(WaitingScores, Json.Write((List<ModelScoreEvent>)[.. GetWaitingScores(), sent]));
            APIScheduleBehavior.StartScheduleHighScoreEventSend();
        });
    }

    /// <summary>Tries again until an answer comes; the newest go first.</summary>
    public static void HighScoreSendWaiting()
    {
        if (GetWaitingScores() is not { Count: > 0 } waiting) return;
        APIHandler.SendPost(new APIHighScoreEventMultiAdd([.. waiting.TakeLast(MostAtOnce)]), answer =>
        {
            if (answer is not APIHighScoreEventMultiAddResult taken || !taken.IsSucessRequest()) return;
            var keys = taken.listUpdated.ConvertAll(score => score.Key);
            Settings.Set(WaitingScores, Json.Write(GetWaitingScores().FindAll(score => !keys.Contains(score.Key))));
        }, (_, _) => APIScheduleBehavior.StartScheduleHighScoreEventSend());
    }

    static List<ModelScoreEvent> GetWaitingScores()
    {
        try
        {
            return Json.Read<List<ModelScoreEvent>>(Settings.GetText(WaitingScores, "[]")) ?? [];
        }
        catch (System.Text.Json.JsonException exception)
        {
            StageLog.Error($"The waiting scores cannot be read: {exception.Message}");
            return [];
        }
    }
}
