namespace EventRace1vs1;

/// <summary>What the race asks of the server and tells it. Each operation answers once.</summary>
public sealed class APIService
{
    const string Unknown = "unknown";

    /// <param name="onLoaded">Gets null when no race runs, and when the server cannot say.</param>
    public static void GetEvent(Action<EventData?>? onLoaded) => APIHandler.SendPost(new APIGetEvent(),
        answer => onLoaded?.Invoke(answer is APIGetEventResult found && found.IsSucessRequest() ? found.listModelEvent.FirstOrDefault() : null),
        (_, _) => onLoaded?.Invoke(null));

    public void GetLeaderBoard(int eventID, string? group_id, Action<List<EventRankData>?, string?>? onLoaded) =>
        APIHandler.SendPost(new APIGetLeaderBoard(eventID, group_id), answer =>
        {
            if (answer is APIGetLeaderBoardResult found && found.IsSucessRequest()) onLoaded?.Invoke(found.listRankData, null);
            else onLoaded?.Invoke(null, Unknown);
        }, (_, message) => onLoaded?.Invoke(null, message));

    public static void TryPushScore(ModelScore modelScore, Action<bool>? onLoaded) => APIHandler.SendPost(new APIPushScore(modelScore), answer =>
    {
        if (!answer.IsSucessRequest()) StageLog.Warning($"[EventRace1vs1] errorx push score: {Json.Write(answer)}");
        onLoaded?.Invoke(answer.IsSucessRequest());
    }, (code, message) =>
    {
        StageLog.Warning($"[EventRace1vs1] errorx push score: {code}, {message}");
        onLoaded?.Invoke(false);
    });

    public static void TryPushScoreMulti(string jsonListScore, string? group_id, Action<bool>? onLoaded) =>
        APIHandler.SendPost(new APIPushScoreMulti(jsonListScore, group_id), answer => onLoaded?.Invoke(answer.IsSucessRequest()),
            (_, _) => onLoaded?.Invoke(false));

    public static void SetClaimRewardEvent(string? group_id, Action<bool>? onLoaded) =>
        APIHandler.SendPost(new APIClaimRewardEvent(group_id), answer => onLoaded?.Invoke(answer.IsSucessRequest()), (_, message) =>
        {
            StageLog.Warning($"[EventRace1vs1] errorx call api set claimed reward result FAILED: {message}");
            onLoaded?.Invoke(false);
        });
}
