using System.Text.Json;

namespace SkilletStorm;

// Which tasks there are, and what happens when one is done.
public sealed partial class HappinessManager
{
    const string KeyStateStreak = "str", KeyDayStreak = "dstr", KeyCompleteInARow = "complt_inrow", KeyTimeClaimStreak = "tcs";

    /// <summary>As many make a good day. A set may hold more.</summary>
    const int Enough = 4;

    /// <summary>From this day of a streak on the player knows the tasks, and one of them changes every day.</summary>
    const int KnowsThem = 3;

    /// <summary>Only the sets from before there was a streak hold this task.</summary>
    const int OldMembersTask = 5;

    /// <summary>Such a player keeps the tasks as he knows them: without a streak, and with nothing to type.</summary>
    public static bool IsOldMember => ReadSet()?.Exists(row => row.id == OldMembersTask) == true;

    /// <summary>The ids of today's tasks, as they are stored.</summary>
    public static string ListIds => Data.GetString(KeyIds);

    /// <summary>The tasks of today, new ones on a new day.</summary>
    public List<HappinessData> GetTasks()
    {
        if (!IsAvailable() && ReadSet() is { Count: > 0 } set) return set;
        foreach (var row in Table.taskDatas)
            if (IsTaskClaimed(row.id)) Data.SetInt(DataUtils.Key(row.id), 0);
        ClearTaskTimer();
        Data.SetInt(KeyTimerTask, 0);
        set = Draw();
        Data.SetString(KeyIds, Json.Write(set.ConvertAll(row => row.id)));
        Data.SetTime(KeyNext, DateTimeUtils.GetTomorrowTimeStamp());
        return set;
    }

    /// <summary>Nothing when there is none, or when the table no longer knows one of them.</summary>
    static List<HappinessData>? ReadSet()
    {
        if (Data.GetString(KeyIds) is not { Length: > 0 } text) return null;
        try
        {
            var ids = Json.Read<List<int>>(text) ?? [];
            var set = ids.Select(GetHappinessData).OfType<HappinessData>().ToList();
            return set.Count == ids.Count ? set : null;
        }
        catch (JsonException error)
        {
            StageLog.Warning($"The happiness tasks of today cannot be read: {error.Message}");
            return null;
        }
    }

    /// <summary>The first days bring the same tasks. Later one of them is drawn from all the others.</summary>
    static List<HappinessData> Draw()
    {
        var rows = Table.taskDatas.Where(row => row.hide != 1).OrderBy(row => row.order).ToList();
        if (Data.GetInt(KeyCompleteInARow) != 1) return rows.FindAll(row => row.recommend_task != 0);
        var set = rows.FindAll(row => row.recommend_task == 1);
        var pool = rows.FindAll(row => row.recommend_task == 0);
        if (Table.listForceRandom.Length > 0)
            pool = Table.listForceRandom.Select(id => pool.Find(row => row.id == id)).OfType<HappinessData>().ToList();
        if (set.Count < Enough && pool.Count > 0) set.Add(pool[Chance.Int(0, pool.Count)]);
        return set.OrderBy(row => row.order).ToList();
    }

    /// <summary>The gift at the end of the list opens when this is reached.</summary>
    public bool ClaimedAllHappiness() => GetProgress() is var (done, needed) && done >= needed;

    bool HasOpenGift() => ReadSet()?.Exists(row => row.IsSpecial && CanClaim(row)) == true;

    bool CanClaim(HappinessData row) => !IsTaskClaimed(row.id) && row.Reward != null && (!row.IsSpecial || ClaimedAllHappiness());

    /// <summary>How far today is from being a good day.</summary>
    public (int Done, int Needed) GetProgress()
    {
        var set = ReadSet() ?? [];
        return (set.Count(row => IsTaskClaimed(row.id)), Math.Min(Enough, set.Count(row => !row.IsSpecial)));
    }

    /// <summary>Pays for a task that was done. The last one that makes a good day also moves the streak.</summary>
    /// <param name="gift">The day of the streak whose gift was paid with it.</param>
    /// <returns>What the task paid, nothing when it was claimed before.</returns>
    public GameRewardItem? Claim(HappinessData row, out StreakHappinessData? gift)
    {
        gift = null;
        if (!CanClaim(row) || row.Reward is not { } reward) return null;
        var wasEnough = ClaimedAllHappiness();
        Data.SetInt(DataUtils.Key(row.id), 1);
        GameUtils.SaveListGameRewardItem([reward], null, false, new() { ["change_type"] = "DAILY_HAPPINESS", ["detail"] = row.content },
            CURRENCY_CHANGE_TYPE.EARNED);
        if (row.show_timer == 1) ClearTaskTimer();
        GameAnalyticManager.TrackEvent("happiness_claim_id", new() { ["id"] = row.id });
        GameAnalyticManager.TrackEvent("Hapiness_Completed_" + DataUtils.Key((ReadSet() ?? []).IndexOf(row) + 1), new() { ["id"] = row.id });
        DailyQuestManager.TrackCompleteHappines();
        DailyTaskManager.CountCompleteHappiness();
        if (row.IsSpecial) DailyQuestManager.TrackCompleteAllHappinesTasks(); // the errand may have come when nothing else was left
        if (wasEnough || !ClaimedAllHappiness()) return reward;
        AchievementManager.CountFinishAllHappiness();
        DailyQuestManager.TrackCompleteAllHappinesTasks();
        GameAnalyticManager.TrackEvent("happiness_claim_all", new() { ["list_ids"] = ListIds });
        if (!IsOldMember) gift = AdvanceStreak();
        return reward;
    }

    // The streak counts good days, whether or not there were others between them.

    /// <summary>The gifts that the bar shows now.</summary>
    public static List<StreakHappinessData> GetStreakStage() => StageOf(Data.GetInt(KeyStateStreak));

    static List<StreakHappinessData> StageOf(int stage) =>
        Table.streakData.FindAll(row => row.streakState == Math.Min(stage, Table.streakData.Max(last => last.streakState)));

    public static int GetStreakDay() => Data.GetInt(KeyDayStreak);

    static void SetTimeClaimStreak() => Data.SetTime(KeyTimeClaimStreak, Clock.Local);

    /// <summary>The last gift lies two days back or more. That breaks nothing.</summary>
    public static bool CheckResetTimeClaimStreak() =>
        Data.GetTime(KeyTimeClaimStreak) is { } last && (Clock.Local - last).TotalDays >= 2;

    static StreakHappinessData? AdvanceStreak()
    {
        if (GetStreakStage() is not [.., var last]) return null;
        var day = GetStreakDay() + 1;
        var isOver = day >= Table.streakData[^1].day;
        Data.SetInt(KeyDayStreak, isOver ? 0 : day);
        if (isOver) Data.SetInt(KeyStateStreak, 0);
        else if (day >= last.day) Data.SetInt(KeyStateStreak, last.streakState + 1);
        if (day >= KnowsThem) Data.SetInt(KeyCompleteInARow, 1);
        if (Table.streakData.Find(row => row.day == day) is not { rewards: { } rewards } gift) return null;
        GameUtils.SaveGameRewards(rewards, null, false, new() { ["change_type"] = "CLAIM_HAPPINESS_STREAK" }, CURRENCY_CHANGE_TYPE.EARNED);
        if (isOver) Data.SetString(KeyTimeClaimStreak, "");
        else SetTimeClaimStreak();
        GameAnalyticManager.TrackEvent("happiness_claim_streak", new() { ["day"] = DataUtils.Key(day) });
        return gift;
    }
}
