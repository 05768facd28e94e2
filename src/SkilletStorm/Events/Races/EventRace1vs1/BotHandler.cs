/*
 * Runs a match on the device in place of a server opponent. FindOpponent waits, fetches names and
 * lets BeginMatch set up the records; Run then checks once a second whether the bot is due a
 * point. Points of both sides go through IncreaseScore, which saves the match and ends it at
 * max_score. The end sends the record to the server and shifts the interval for the next match.
 * The loop and the scoring work only while EventManager.State is Battling.
 */
namespace EventRace1vs1;

/// <summary>
/// An opponent that the game plays itself, for <see cref="EventManager.IsBotMode"/>: it makes a point every minute or two, faster after a match
/// that it lost and slower after one that it won.
/// </summary>
public static partial class BotHandler
{
    const int Step = 15, Faces = 19;

    static readonly string[] DefaultBotNames = ["Pepe", "Marla", "Otis", "Juno", "Flint", "Coco", "Basil", "Wilma"];

    /// <summary>
    /// Static fields outlive a stopped stage, so the match, the names and the interval are dropped
    /// here.
    /// </summary>
    static BotHandler() => StageHost.Stopped += () =>
    {
        (BotCachedExtraData, listBotNames, checkingAndReSyncScoreForBot) = (null, [], false);
        EventManagerResetMatch();
    };

    /// <summary>Seconds between two points; below 2: not known yet.</summary>
    static int currentIntervalToAddScore = -1;

    public static BotCachedExtraData? BotCachedExtraData { get; private set; }

    /// <summary>Somebody turns up after a moment.</summary>
    public static void FindOpponent() => Tween.Delay(Chance.Int(2, 6), () => GetBotNames(BeginMatch)).InRealTime();

    static void BeginMatch()
    {
        // The player may have left the search during the delay or the request for names.
        if (EventManager.State != Race1vs1State.Searching) return;
        CheckAndReSyncScoreForBot();
        IReadOnlyList<string> names = listBotNames.Count > 0 ? listBotNames : DefaultBotNames;
        // Creates the record that the next line relies on.
        IncreasePlayedTimeCountAndUpdateBotId();
        var match = BotCachedExtraData!;
        match.botName = names[Chance.Int(0, names.Count)];
        CheckInitRanks(match.botId!);
        // Starts the bot's clock now. Otherwise the time since the last match would count, and the
        // bot could score at once.
        SetLastIncreaseScoreTimeBot();
        // With an ID of 0 EventManager does not ask the server for a profile.
        EventManager.SetOpponentID(0);
        EventManager.SetOpponentMemberDAta(new() { name = match.botName, avatar_id = OtherFace() });
        UIEventRace1vs1Searching.OnFoundOpponent(0, match.botId!);
        Run();
    }

    /// <summary>Any but the player's own.</summary>
    static int OtherFace()
    {
        // Draws 1 to 18 and moves up by one from the player's own face on. If that is 5, then 4
        // stays 4, 5 becomes 6 and 18 becomes 19.
        var face = Chance.Int(1, Faces);
        return face < DataManager.GetDataModel().social.avatarId ? face : face + 1;
    }

    /// <summary>A new match knows nothing of the one before.</summary>
    static void IncreasePlayedTimeCountAndUpdateBotId()
    {
        var count = IncreaseOneAndGetPlayedTimeCountThisEvent();
        // The third match of user 42 in race 7 gets bot_7_U42_3. CheckAndResumeMatchWhenReopenApp
        // relies on this beginning.
        BotCachedExtraData = new() { botId = $"bot_{EventManager.GetRaceEvent().eventID}_U{DataLoginUtils.SyncUserId}_{count}" };
        CachedExtraData();
    }

    static void CheckInitRanks(string idBot)
    {
        if (EventManager.CurrentListRank is { Count: > 0 }) return;
        List<EventRankData> ranks = [new() { user_id = DataLoginUtils.SyncUserId, rank = 1 }, new() { user_id_bot = idBot, rank = 2 }];
        EventManager.SetListRank(ranks);
        BotCachedExtraData!.currentMatchRanks = ranks;
        CachedExtraData();
    }

    /// <summary>Goes on with the match that ran when the game was closed.</summary>
    public static bool CheckAndResumeMatchWhenReopenApp()
    {
        if (!EventManager.IsBotMode) return false;
        BotCachedExtraData ??= Load<BotCachedExtraData>(Match);
        // Refuses a match without ranks, of another race, or already at max_score. The "_U" in the
        // prefix keeps race 1 from accepting a match of race 12.
        if (BotCachedExtraData is not { currentMatchRanks: { } ranks, botId: { } id } || !id.StartsWith($"bot_{EventManager.GetRaceEvent().eventID}_U", StringComparison.Ordinal)
            || ranks.Exists(row => row.score >= EventManager.GetRaceEvent().eventData!.max_score)) return false;
        EventManager.SetListRank(ranks);
        // Set before the cached profile is loaded, which is accepted only if its id equals this
        // one.
        EventManager.SetOpponentID(0);
        EventManager.SetGroupID(id);
        EventManager.CheckAndLoadCachedOpponentMemberData();
        EventManager.GetRaceEvent().IsJoin = true;
        // Has to come before Run, whose loop stops itself in any state but Battling.
        BattlingHandler.SetupStateBattling();
        // The time away earns the bot nothing; its wait starts afresh.
        SetLastIncreaseScoreTimeBot();
        Run();
        return true;
    }

    static void Run()
    {
        Routine? running = null;
        running = APIHandler.Instance.InvokeRepeatingSafe(() =>
        {
            if (EventManager.State != Race1vs1State.Battling) running.Stop();
            else if (GetLastIncreaseScoreBotTimeToNowInSeconds() >= GetIntervalInSecondsToIncreaseBotScore()) IncreaseScore(false);
        }, 1, 1);
    }

    // Points.

    /// <param name="forMeOrBot">True for the player.</param>
    public static void IncreaseScore(bool forMeOrBot)
    {
        if (EventManager.State != Race1vs1State.Battling || EventManager.GetRankData(true) is not { } me || EventManager.GetRankData(false) is not { } bot
            || BotCachedExtraData is not { } match) return;
        // A point of the player leaves the bot's clock alone.
        if (!forMeOrBot) SetLastIncreaseScoreTimeBot();
        var (winner, other) = forMeOrBot ? (me, bot) : (bot, me);
        winner.FakeIncreaseScoreAndReRanks(other);
        (forMeOrBot ? match.list_scores_user ??= [] : match.list_scores_user_bot ??= [])
            .Add(new() { score = 1, time_update = DateTimeUtils.ToStringFormatExact_Now() });
        CachedExtraData();
        BattlingHandler.Do_OnAddScoreResulted([me, bot]);
        CheckAndFinishMatch(match, me, bot);
    }

    static void CheckAndFinishMatch(BotCachedExtraData match, EventRankData me, EventRankData bot)
    {
        // The first to reach max_score ends the match.
        if (Math.Max(me.score, bot.score) < EventManager.GetRaceEvent().eventData!.max_score) return;
        SyncScoreForBot(match, null);
        BattlingHandler.OnWinResulted();
        // Follows OnWinResulted because the interval changes only in the Finished state. A lost
        // match makes the bot slower, a won one faster.
        IncreaseTimeInterverBotScore(me.score <= bot.score);
        if (me.score > bot.score) IncreaseOneAndGetWonCountThisEvent();
    }

    public static int GetIntervalInSecondsToIncreaseBotScore()
    {
        // The first match starts from the longest interval. Without race data the value stays
        // below 2 and is looked up again next time.
        if (currentIntervalToAddScore < 2) currentIntervalToAddScore = DataUtils.GetInt(Interval, EventManager.GetRaceEvent().eventData?.time_random_score_max_config ?? 0);
        return currentIntervalToAddScore;
    }

    /// <summary>Between two matches.</summary>
    public static void IncreaseTimeInterverBotScore(bool isIncrease)
    {
        if (EventManager.State != Race1vs1State.Finished || EventManager.GetRaceEvent().eventData is not { } race) return;
        var interval = GetIntervalInSecondsToIncreaseBotScore() + (isIncrease ? Step : -Step);
        // Keeps the interval within the race's limits. With 60 and 120, a loss at 110 gives 125,
        // cut to 120, and a win at 70 gives 55, raised to 60.
        currentIntervalToAddScore = interval > race.time_random_score_max_config ? race.time_random_score_max_config : Math.Max(interval, race.time_random_score_min_config);
        DataUtils.SetInt(Interval, currentIntervalToAddScore);
    }

    static void SetLastIncreaseScoreTimeBot() => DataUtils.SetString(LastPoint, $"{TimeUtils.GetStableServerTime().Ticks}");

    /// <summary>
    /// Counts whole seconds, rounded down. A missing or unreadable time counts as 0.
    /// </summary>
    static long GetLastIncreaseScoreBotTimeToNowInSeconds() => long.TryParse(DataUtils.GetString(LastPoint), out var last)
        ? (TimeUtils.GetStableServerTime().Ticks - last) / TimeSpan.TicksPerSecond : 0;

    /// <summary>
    /// Forgets only the value in memory; the next reading takes the saved one.
    /// </summary>
    public static void EventManagerResetMatch() => currentIntervalToAddScore = -1;
}
