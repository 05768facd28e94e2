using Hearthkit;

namespace SkilletStorm;

/// <summary>Small tasks outside the kitchen. They are not offered yet.</summary>
public sealed partial class HappinessManager : SingletonTiny<HappinessManager>
{
    static DataManagerBase Data => DataManager.GetDataModel().happiness;

    /// <summary>The player has looked at the tasks today.</summary>
    public bool IsSeenPopupToday => Data.GetString("noti_date") == DateTimeUtils.ToShortDateStringExact(Clock.Local);

    public bool IsUnlockHappiness() => false;

    public bool IsTaskClaimed(int taskId) => Data.GetInt(DataUtils.Key(taskId)) == 1;

    /// <summary>The task whose time runs, and the seconds that are left; -1 without one.</summary>
    public int GetCurrentTaskTimer(out int taskId)
    {
        taskId = Data.GetInt("task_timer_id");
        return SecondsUntil(GetTaskTimerString());
    }

    public string GetTaskTimerString() => Data.GetString("task_timer");

    /// <summary>Seconds until there are new tasks, -1 when that is not set.</summary>
    public int GetTimeReset2Remaining() => SecondsUntil(Data.GetString("time_reset2"));

    static int SecondsUntil(string time) => DateTimeUtils.TryParseExactFormat(time, out var end) ? (int)(end - Clock.Local).TotalSeconds : -1;
}
