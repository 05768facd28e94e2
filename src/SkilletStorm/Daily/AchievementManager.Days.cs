namespace SkilletStorm;

// Achievements that have to be reached within a time.
public static partial class AchievementManager
{
    const int StarsInOneDay = 11, AllHappinessTasks = 17;
    const string StarsSince = "tcs", StarsToday = "cs", StarsTodayAt = "tcd", HappinessAt = "th";

    /// <summary>Starts the counts over whose time has passed. -1 looks at all of them.</summary>
    public static void CheckResetDateTimeAchievement(int idAchievement, bool isClaim)
    {
        if (idAchievement is -1 or StarsInOneDay) CheckSetTimeEarnStarSingleDay(isClaim);
        if (idAchievement is -1 or AllHappinessTasks) CheckSetTimeHappiness();
    }

    /// <summary>The stars of another day no longer count as today's.</summary>
    public static void ResetScoreCurrentDay()
    {
        if (DateTimeUtils.TryParseExactFormat(Data.GetString(StarsTodayAt), out DateTime at) && at.Date != Clock.Local.Date) Data.SetInt(StarsToday, 0);
    }

    static void CheckSetTimeEarnStarSingleDay(bool isClaim)
    {
        bool hasStarted = DateTimeUtils.TryParseExactFormat(Data.GetString(StarsSince), out DateTime since);
        if (hasStarted && since.Date == Clock.Local.Date) return;
        int today = Data.GetInt(StarsToday);
        ModelAchievementData stars = Data.GetAchievementData(StarsInOneDay);
        List<int> goals = GoalsOf(StarsInOneDay);
        if (!hasStarted)
        {
            Data.SetString(StarsSince, DateTimeUtils.ToStringFormatExact(Clock.Local));
        }
        else if (stars.Step < goals.Count && stars.Score < goals[stars.Step])
        {
            Data.SetString(StarsSince, DateTimeUtils.ToStringFormatExact(Clock.Local));
            Data.SetScore(StarsInOneDay, isClaim ? today : 0);
        }
        else if (isClaim && stars.Step > 0 && stars.Step < goals.Count)
        {
            // The step was raised already; what it took is gone, and the next begins with today's stars.
            int left = stars.Score - goals[stars.Step - 1];
            Data.SetScore(StarsInOneDay, left < goals[stars.Step] ? today : left);
        }
    }

    /// <summary>Unclaimed happiness is forgotten after two days.</summary>
    static void CheckSetTimeHappiness()
    {
        if (!DateTimeUtils.TryParseExactFormat(Data.GetString(HappinessAt), out DateTime at) || (Clock.Local - at).TotalDays <= 2) return;
        ModelAchievementData happiness = Data.GetAchievementData(AllHappinessTasks);
        List<int> goals = GoalsOf(AllHappinessTasks);
        if (happiness.Step >= goals.Count || happiness.Score >= goals[happiness.Step]) return;
        Data.SetScore(AllHappinessTasks, 0);
        Data.SetString(HappinessAt, "");
    }

    static List<int> GoalsOf(int achievement) => GameConfigManager.Instance.tableAchievement.datas?.Find(row => row.idAchi == achievement)?.goal ?? [];
}
