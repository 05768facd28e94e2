namespace EventRace1vs1;

// Levels won count for the match. What the server does not hear now it hears later.
public static partial class EventManager
{
    /// <summary>Points of the last level that have not flown to the map's button yet.</summary>
    static int lastAddScore;

    /// <summary>A level has brought a golden star.</summary>
    public static void AddScore(int score)
    {
        if (score <= 0 || !IsCounting()) return;
        lastAddScore = score;
        if (IsBotMode)
        {
            BotHandler.IncreaseScore(true);
            return;
        }
        EventScoreCache.Add(new() { level = GameAnalyticManager.GetLevelParamFormat(), score = score, event_id = race.eventID, group_id = GroupID });
    }

    static bool IsCounting()
    {
        if (!IsLevelUnlocked() || !race.IsTimeValidate() || !race.IsJoin)
            Log($"add score return, is unlock {IsLevelUnlocked()}, race.IsJoinEvent() {race.IsJoin}");
        else if (State is not (Race1vs1State.Battling or Race1vs1State.FoundOpponent))
            Log($"add score return cuz match is not battling or in found opponent state, state = {State}");
        else if (GetRankData(true)?.score >= race.eventData!.max_score)
            Log($"add score return cuz user reached max score: {GetRankData(true)!.score}");
        else return true;
        return false;
    }

    /// <summary>Adds what the player would lose with the level.</summary>
    public static void GetDontGiveUpData(DontGiveUpController.DontGiveUpData dontGiveUpData)
    {
        if (State != Race1vs1State.Battling || !IsCounting() || !GameUtils.BringsGoldenStar()) return;
        (dontGiveUpData.eventRace1vs1Running, dontGiveUpData.eventRace1vs1Score) = (true, 1);
    }
}
