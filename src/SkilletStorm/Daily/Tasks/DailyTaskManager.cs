namespace SkilletStorm;

/// <summary>Counts what the player does towards the goals of the day, and pays for them. Seven full days in a row open a box.</summary>
public static class DailyTaskManager
{
    public const int DaysForBox = 7;

    static DataDailyTask Data => DataManager.GetDataModel().dailyTask;

    static List<DailyModel> Today => DailyTaskSupport.CheckResetNewDay();

    /// <summary>They are in the list of the achievements, and come with it.</summary>
    public static bool IsUnlocked() => AchievementManager.IsUnlocked();

    // What the player does

    static void Count(int number, params ReadOnlySpan<int> ids)
    {
        if (number <= 0 || !IsUnlocked()) return;
        foreach (var row in Today)
        {
            if (!ids.Contains(row.idDaily)) continue;
            Data.AddScore(row.idDaily, number);
            return;
        }
    }

    public static void CountUseBoost(BOOST_TYPE boostType)
    {
        Count(1, 1, 10, 20);
        var ofKind = boostType switch { BOOST_TYPE.FLASH_FRY => 25, BOOST_TYPE.LOLLIPOP => 17, BOOST_TYPE.HAPPY_HOUR => 16, BOOST_TYPE.GROCERIES => 24, _ => 0 };
        if (ofKind != 0) Count(1, ofKind);
    }

    public static void CountAddTopping(int number) => Count(number, 2, 11, 21);
    public static void CountUgrade() => Count(1, 3, 12);
    public static void CountServeCus(int numCus) => Count(numCus, 4, 13, 22);
    public static void CountEarnStar() => Count(1, 5, 14, 23);
    public static void CountCompleteLevel() => Count(1, 6, 15, 26);
    public static void CountCompleteHappiness() => Count(1, 7);
    public static void CountWatchVideo() => Count(1, 8);
    public static void CountEarnCoin(int numCoin) => Count(numCoin, 9, 18);
    public static void CountCompleteArrow() => Count(1, 19, 27);

    /// <summary>A row of wins that was long enough stays.</summary>
    public static void ResetScoreWinArrow()
    {
        if (Today.Find(row => row.idDaily is 19 or 27) is { } row && !IsReached(row)) Data.SetScore(row.idDaily, 0);
    }

    // What it brings

    static bool IsReached(DailyModel row) => Data.GetDailyData(row.idDaily).Score >= row.goal;

    public static bool CanClaim(DailyModel row) => IsReached(row) && Data.GetDailyData(row.idDaily).IsClaim == 0;

    public static bool DailyTaskHasClaim() => IsUnlocked() && (Today.Exists(CanClaim) || HasBox());

    /// <summary>Pays for a goal that was reached.</summary>
    public static GameRewards? Claim(DailyModel row)
    {
        if (!Today.Contains(row) || !CanClaim(row) || DailyTaskSupport.RewardOf(row) is not { } rewards) return null;
        Data.SetClaim(row.idDaily, 1);
        GameUtils.SaveGameRewards(rewards, null, false, new() { ["change_type"] = "DAILY_GOAL", ["detail"] = row.content }, CURRENCY_CHANGE_TYPE.EARNED);
        ClickClaimEvent();
        return rewards;
    }

    /// <summary>The last claim of a day completes it.</summary>
    static void ClickClaimEvent()
    {
        var claimed = Data.GetInt(DailyTaskSupport.KeyClaimed) + 1;
        Data.SetInt(DailyTaskSupport.KeyClaimed, claimed);
        if (claimed == Today.Count) DailyTaskSupport.CountDay();
    }

    /// <summary>Full days in a row.</summary>
    public static int GetDays() => Math.Min(Data.GetInt(DailyTaskSupport.KeyDays), DaysForBox);

    public static bool HasBox() => GetDays() == DaysForBox && GameConfigManager.Instance.tableDailyTask.RewardBox != null;

    /// <summary>Pays what is in the box, and a new row of days begins.</summary>
    public static void ClaimBox()
    {
        if (!HasBox()) return;
        Data.SetInt(DailyTaskSupport.KeyDays, 0);
        GameUtils.SaveGameRewards(GameConfigManager.Instance.tableDailyTask.RewardBox, null, false,
            new() { ["change_type"] = "DAILY_GOAL_7_DAYS", ["location"] = nameof(CURRENCY_CHANGE_LOCATION.MAP) }, CURRENCY_CHANGE_TYPE.EARNED);
    }

    // What the map tells

    public static bool IsShowAlertPopup() => DailyTaskSupport.ListRecomentDailyTask.Count > 0;

    public static void SetRecomentForList()
    {
        foreach (var row in DailyTaskSupport.ListRecomentDailyTask) Data.SetRecoment(row.idDaily, 1);
    }

    public static string GetTitle(DailyModel row) => I18nExtension.GetTextI18n("DailyTask/title_" + DataUtils.Key(row.idDaily),
        new Dictionary<string, string> { ["GOAL"] = row.goal.ToShown() });
}
