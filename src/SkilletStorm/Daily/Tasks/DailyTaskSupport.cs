namespace SkilletStorm;

/// <summary>Draws the goals of the day: an easy one, a normal one and a hard one. Two days without a finished one break a row of days that has no box yet.</summary>
public static class DailyTaskSupport
{
    const string KeyDrawnAt = "td", KeyCompletedAt = "dcd", KeyHardReward = "rh";

    /// <summary>Finished today, and days in a row on which all were.</summary>
    public const string KeyClaimed = "ccd", KeyDays = "cad";

    const int DaysThatBreakTheRow = 2;

    static DataDailyTask Data => DataManager.GetDataModel().dailyTask;

    /// <summary>Today's goals, from the easy one to the hard one.</summary>
    public static readonly List<DailyModel> ListDailyTask = [];

    /// <summary>Reached goals that the player was not told about.</summary>
    public static List<DailyModel> ListRecomentDailyTask => DailyTaskManager.IsUnlocked()
        ? CheckResetNewDay().FindAll(row => DailyTaskManager.CanClaim(row) && Data.GetDailyData(row.idDaily).Recoment == 0) : [];

    static DailyTaskSupport() => StageHost.Stopped += ListDailyTask.Clear;

    /// <summary>Draws new goals on a new day.</summary>
    /// <returns>Today's.</returns>
    public static List<DailyModel> CheckResetNewDay()
    {
        var rows = GameConfigManager.Instance.tableDailyTask.listModel ?? [];
        if (Data.GetTime(KeyDrawnAt)?.Date != Clock.Local.Date)
        {
            if (Data.GetString(KeyDrawnAt) != "") ResetOldScore();
            Data.SetTime(KeyDrawnAt, Clock.Local);
            RandomDailyTask(rows.FindAll(row => DataManager.GetInstance().GetRestaurantLevels(row.id_rest) >= row.unlockLevel));
        }
        else
        {
            ListDailyTask.Clear(); // another save may have been taken meanwhile
            foreach (var kind in Enum.GetValues<LevelType>())
                if (rows.Find(row => row.levelType == kind && row.idDaily == Data.GetInt(KeyOf(kind))) is { } row) ListDailyTask.Add(row);
        }
        return [.. ListDailyTask];
    }

    static void ResetOldScore()
    {
        Data.ClearAllData();
        Data.SetInt(KeyClaimed, 0);
        Data.SetInt(KeyHardReward, 0);
        if (DailyTaskManager.HasBox() || Data.GetTime(KeyCompletedAt) is not { } last || (Clock.Local - last).TotalDays < DaysThatBreakTheRow) return;
        Data.SetString(KeyCompletedAt, "");
        Data.SetInt(KeyDays, 0);
    }

    /// <summary>One of each kind. Some exclude each other, as they ask for the same.</summary>
    static void RandomDailyTask(List<DailyModel> pool)
    {
        ListDailyTask.Clear();
        foreach (var kind in Enum.GetValues<LevelType>())
        {
            var rows = pool.FindAll(row => row.levelType == kind);
            Data.SetInt(KeyOf(kind), 0);
            if (rows.Count == 0) continue;
            var drawn = rows[Chance.Int(0, rows.Count)];
            pool.RemoveAll(row => drawn.excludeItem.Contains(row.idDaily));
            Data.SetInt(KeyOf(kind), drawn.idDaily);
            if (kind == LevelType.Hard) Data.SetInt(KeyHardReward, Chance.Int(0, Math.Max(drawn.rewards.Count, 1)));
            ListDailyTask.Add(drawn);
        }
    }

    static string KeyOf(LevelType kind) => kind switch { LevelType.Easy => "ide", LevelType.Normal => "idn", _ => "idh" };

    /// <summary>A hard goal has several rewards, of which the day has chosen one.</summary>
    public static GameRewards? RewardOf(DailyModel row) => row.rewards.ElementAtOrDefault(row.levelType == LevelType.Hard ? Data.GetInt(KeyHardReward) : 0);

    /// <summary>All goals of the day are done.</summary>
    public static void CountDay()
    {
        Data.SetInt(KeyDays, Data.GetInt(KeyDays) + 1);
        Data.SetTime(KeyCompletedAt, Clock.Local);
    }
}
