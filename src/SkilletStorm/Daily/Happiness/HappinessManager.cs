using Hearthkit;

namespace SkilletStorm;

/// <summary>A few small things a day that do good outside the kitchen: breathe, drink, write a line. Each pays a little.</summary>
public sealed partial class HappinessManager : SingletonTiny<HappinessManager>
{
    const string KeyIds = "happiness_ids", KeyTimer = "task_timer", KeyTimerTask = "task_timer_id", KeyHold = "time_reset2", KeyNext = "next_time",
        KeySeen = "noti_date";

    /// <summary>The next tasks wait this long for a timed one at most: until the end of the day after its start.</summary>
    const int HoldDays = 2;

    static DataManagerBase Data => DataManager.GetDataModel().happiness;

    static TableHappiness Table => GameConfigManager.Instance.tableHappiness;

    public bool IsUnlockHappiness() => GameUtils.IsFeatureUnlocked(GameConfigManager.Instance.tableGlobal.dailyHappinessCfg);

    public static HappinessData? GetHappinessData(int id) => Array.Find(Table.taskDatas, row => row.id == id);

    /// <summary>The player has looked at the tasks today.</summary>
    public bool IsSeenPopupToday => Data.IsToday(KeySeen);

    public void SetSeenPopupToday() => Data.SetToday(KeySeen);

    /// <summary>There is something to do, or there will be when the player looks.</summary>
    public bool HasAvailableTasks() => IsAvailable() || ReadSet() is not { Count: > 0 } set || set.Exists(row => !IsTaskClaimed(row.id));

    public bool IsTaskClaimed(int taskId) => Data.GetInt(DataUtils.Key(taskId)) == 1;

    // Time

    /// <summary>New tasks come with the first look on another day, but neither a task whose time runs nor an open gift is taken away.</summary>
    public bool IsAvailable() =>
        GetLastTime().Date != Clock.Local.Date && GetTaskTimerRemaining() <= 0 && GetTimeReset2Remaining() < 1 && !HasOpenGift();

    /// <summary>The end of the day of the present tasks.</summary>
    static DateTime GetLastTime() => Data.GetTime(KeyNext) ?? DateTime.MinValue;

    public void SetTaskTimer(int taskId, int secs)
    {
        Data.SetTime(KeyTimer, Clock.Local.AddSeconds(secs));
        Data.SetInt(KeyTimerTask, taskId);
        Data.SetTime(KeyHold, DateTimeUtils.GetTomorrowTimeStamp().AddDays(HoldDays - 1));
    }

    void ClearTaskTimer()
    {
        Data.SetString(KeyTimer, "");
        Data.SetString(KeyHold, "");
    }

    public string GetTaskTimerString() => Data.GetString(KeyTimer);

    /// <summary>The task whose time runs, and the seconds that are left; -1 without one.</summary>
    public int GetCurrentTaskTimer(out int taskId)
    {
        taskId = Data.GetInt(KeyTimerTask);
        return GetTaskTimerRemaining();
    }

    /// <summary>A clock that was set back must not make the player wait for longer than the task takes.</summary>
    public int GetTaskTimerRemaining() =>
        SecondsUntil(KeyTimer) is var left && left > (GetHappinessData(Data.GetInt(KeyTimerTask))?.time ?? 0) ? 0 : left;

    /// <summary>Seconds for which the tasks of another day still stay, -1 when nothing keeps them.</summary>
    public int GetTimeReset2Remaining() => SecondsUntil(KeyHold) is var left && left > HoldDays * 86400 ? -1 : left;

    static int SecondsUntil(string key) => Data.GetTime(key) is { } end ? (int)(end - Clock.Local).TotalSeconds : -1;

    /// <summary>The time of a task is over, and its reward waits.</summary>
    public bool HasRewardNotClaimedYet(out int taskId) =>
        GetCurrentTaskTimer(out taskId) <= 0 && GetTaskTimerString() != "" && !IsTaskClaimed(taskId) && GetTimeReset2Remaining() >= 0;

    /// <summary>What that task pays.</summary>
    public GameRewardItem? GetCurrentTaskTimerForNotification() => HasRewardNotClaimedYet(out var taskId) ? GetHappinessData(taskId)?.Reward : null;
}
