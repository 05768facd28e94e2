namespace EventRace1vs1;

/// <summary>What the race asks of the server and tells it.</summary>
public sealed class APIService
{
    /// <param name="onLoaded">With null when no race runs.</param>
    public static void GetEvent(Action<Answer<EventData?>> onLoaded) =>
        APIHandler.Ask(new APIGetEvent(), (APIGetEventResult found) => found.listModelEvent.FirstOrDefault(), onLoaded);

    public void GetLeaderBoard(int eventID, string? group_id, Action<Answer<List<EventRankData>>> onLoaded) =>
        APIHandler.Ask(new APIGetLeaderBoard(eventID, group_id), (APIGetLeaderBoardResult found) => found.listRankData ?? [], onLoaded);

    public static void TryPushScore(ModelScore modelScore, Action<Answer> onLoaded) => APIHandler.Ask(new APIPushScore(modelScore), answer =>
    {
        if (!answer.IsAnswered) StageLog.Warning($"[EventRace1vs1] errorx push score: {answer.Message}");
        onLoaded(answer);
    });

    public static void TryPushScoreMulti(string jsonListScore, string? group_id, Action<Answer> onLoaded) =>
        APIHandler.Ask(new APIPushScoreMulti(jsonListScore, group_id), onLoaded);

    /// <summary>The winner of a match takes its prize.</summary>
    public static GiftClaim SetClaimRewardEvent(string group_id, List<GameRewardItem> prize) => new DuelClaim { groupId = group_id, rewards = prize };
}
