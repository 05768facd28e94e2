namespace SkilletStorm;

// Achievements that have to be reached within a time.
public static partial class AchievementManager
{
    const int HappinessLasts = 2;
    const string StarsToday = "cs", StarsTodayAt = "tcd", HappinessAt = "th";

    /// <summary>Starts the counts over whose time has passed. What was reached in time can still be claimed.</summary>
    public static void CheckResetDateTimeAchievement()
    {
        if (Data.GetInt(StarsToday) > 0 && TimeOf(StarsTodayAt)?.Date != Clock.Local.Date)
        {
            Data.SetInt(StarsToday, 0);
            if (!IsReached(StarsInOneDay)) Data.SetScore(StarsInOneDay, 0);
        }
        if (TimeOf(HappinessAt) is { } at && (Clock.Local - at).TotalDays > HappinessLasts && !IsReached(AllHappinessTasks))
        {
            Data.SetScore(AllHappinessTasks, 0);
            Data.SetString(HappinessAt, "");
        }
    }

    static void CountStarToday()
    {
        CheckResetDateTimeAchievement();
        Data.SetString(StarsTodayAt, DateTimeUtils.ToStringFormatExact(Clock.Local));
        var today = Data.GetInt(StarsToday) + 1;
        Data.SetInt(StarsToday, today);
        Data.SetScore(StarsInOneDay, Math.Max(Data.GetAchievementData(StarsInOneDay).Score, today));
    }

    public static void CountFinishAllHappiness()
    {
        Data.AddScore(AllHappinessTasks, 1);
        Data.SetString(HappinessAt, DateTimeUtils.ToStringFormatExact(Clock.Local));
    }

    static DateTime? TimeOf(string key) => DateTimeUtils.TryParseExactFormat(Data.GetString(key), out var time) ? time : null;

    static bool IsReached(int achievement)
    {
        var record = Data.GetAchievementData(achievement);
        return GoalsOf(achievement) is var goals && record.Step < goals.Count && record.Score >= goals[record.Step];
    }
}
