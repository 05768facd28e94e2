namespace SkilletStorm;

// Achievements that have to be reached within a time.
public static partial class AchievementManager
{
    const int HappinessLasts = 2;
    const string StarsSince = "tcs", StarsToday = "cs", StarsTodayAt = "tcd", HappinessAt = "th";

    /// <summary>Starts the counts over whose time has passed. What was reached in time can still be claimed.</summary>
    public static void CheckResetDateTimeAchievement()
    {
        if (Data.GetInt(StarsToday) > 0 && !IsToday(StarsTodayAt)) Data.SetInt(StarsToday, 0);
        CheckSetTimeEarnStarSingleDay(0);
        if (TimeOf(HappinessAt) is { } at && (Clock.Local - at).TotalDays > HappinessLasts && !IsReached(AllHappinessTasks))
        {
            Data.SetScore(AllHappinessTasks, 0);
            Data.SetString(HappinessAt, "");
        }
    }

    /// <summary>The stars of an earlier day stay as long as they reach a step. Then today's take their place.</summary>
    /// <param name="claimedGoal">What a step that was just claimed has used up.</param>
    static void CheckSetTimeEarnStarSingleDay(int claimedGoal)
    {
        if (IsToday(StarsSince)) return;
        if (claimedGoal > 0) Data.AddScore(StarsInOneDay, -claimedGoal);
        if (IsReached(StarsInOneDay)) return;
        Data.SetTime(StarsSince, Clock.Local);
        var today = IsToday(StarsTodayAt) ? Data.GetInt(StarsToday) : 0;
        if (Data.GetAchievementData(StarsInOneDay).Score != today) Data.SetScore(StarsInOneDay, today);
    }

    static void CountStarToday()
    {
        CheckResetDateTimeAchievement();
        Data.SetTime(StarsTodayAt, Clock.Local);
        Data.SetInt(StarsToday, Data.GetInt(StarsToday) + 1);
        if (IsToday(StarsSince)) Data.AddScore(StarsInOneDay, 1);
    }

    public static void CountFinishAllHappiness()
    {
        Data.AddScore(AllHappinessTasks, 1);
        Data.SetTime(HappinessAt, Clock.Local);
    }

    static DateTime? TimeOf(string key) => Data.GetTime(key);

    static bool IsToday(string key) => TimeOf(key)?.Date == Clock.Local.Date;

    static bool IsReached(int achievement)
    {
        var record = Data.GetAchievementData(achievement);
        return GoalsOf(achievement) is var goals && record.Step < goals.Count && record.Score >= goals[record.Step];
    }
}
