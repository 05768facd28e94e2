namespace EventRace1vs1;

/// <summary>A match against the game itself, as the server is told of it afterwards.</summary>
public sealed class BotCachedExtraData
{
    public string? botId, botName;
    public List<EventRankData>? currentMatchRanks;

    /// <summary>Every point with its time.</summary>
    public List<UpdateScore>? list_scores_user = [], list_scores_user_bot = [];
}

/// <summary>How many such matches the player had in a race.</summary>
public sealed class BotPersitentData
{
    public int eventID, playedTimeCountThisEvent, wonTimeCountThisEvent;
}

// What is kept, and what the server is told.
public static partial class BotHandler
{
    const string Counts = "race1v1_bot_data", Match = "race1v1_bot_extra", Interval = "current_time_inc_bot_score", LastPoint = "lastIncreaseScoreTimeBot",
        FailedUploads = "APISyncScoreBot_list";

    static List<string> listBotNames = [];
    static bool checkingAndReSyncScoreForBot;

    static T? Load<T>(string key) where T : class
    {
        try
        {
            return DataUtils.GetString(key) is { Length: > 0 } kept ? Json.Read<T>(kept) : null;
        }
        catch (System.Text.Json.JsonException exception)
        {
            DataUtils.LogException(exception);
            return null;
        }
    }

    static void CachedExtraData()
    {
        if (BotCachedExtraData == null) DataUtils.DeleteKey(Match);
        else DataUtils.SetString(Match, Json.Write(BotCachedExtraData));
    }

    public static int IncreaseOneAndGetPlayedTimeCountThisEvent() => Count((counts, isSame) =>
        counts.playedTimeCountThisEvent = isSame ? counts.playedTimeCountThisEvent + 1 : 1);

    public static int IncreaseOneAndGetWonCountThisEvent() => Count((counts, isSame) =>
        counts.wonTimeCountThisEvent = isSame ? counts.wonTimeCountThisEvent + 1 : 1);

    static int Count(Func<BotPersitentData, bool, int> add)
    {
        var race = EventManager.GetRaceEvent().eventID;
        var counts = Load<BotPersitentData>(Counts) ?? new() { eventID = race };
        var count = add(counts, counts.eventID == race);
        counts.eventID = race;
        DataUtils.SetString(Counts, Json.Write(counts));
        return count;
    }

    /// <param name="onLoaded">Is called in any case; there are always the names of the game itself.</param>
    public static void GetBotNames(Action onLoaded)
    {
        if (listBotNames.Count > 0)
        {
            onLoaded();
            return;
        }
        APIHandler.SendPost(new APIGetBotNames(), answer =>
        {
            if (answer is APIGetBotNamesResult found && found.IsSucessRequest()) listBotNames = found.list;
            onLoaded();
        }, (_, _) => onLoaded());
    }

    static void SyncScoreForBot(BotCachedExtraData cached, Action<bool>? onFinished)
    {
        APIHandler.SendPost(new APISyncScoreBot(cached, cached.botName), answer => End(answer.IsSucessRequest()), (_, _) => End(false));

        void End(bool isHeard)
        {
            if (!isHeard) DataUtils.SetString(FailedUploads, Json.Write((Load<List<BotCachedExtraData>>(FailedUploads) ?? []).Append(cached)));
            onFinished?.Invoke(isHeard);
        }
    }

    /// <summary>Tells the server of the oldest match that it has not heard of. One that fails again comes last.</summary>
    public static void CheckAndReSyncScoreForBot()
    {
        if (checkingAndReSyncScoreForBot || !GameUtils.HasInternet() || Load<List<BotCachedExtraData>>(FailedUploads) is not [var oldest, .. var others]) return;
        DataUtils.SetString(FailedUploads, Json.Write(others));
        checkingAndReSyncScoreForBot = true;
        SyncScoreForBot(oldest, _ => checkingAndReSyncScoreForBot = false);
    }
}
