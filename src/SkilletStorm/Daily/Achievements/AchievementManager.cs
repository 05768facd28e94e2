namespace SkilletStorm;

/// <summary>Counts what the player does towards the achievements, and pays for them.</summary>
public static partial class AchievementManager
{
    /// <summary>Those with rules of their own. The table decides which are offered.</summary>
    const int Toppings = 7, NothingBurnt = 8, AllGuests = 9, WinsInARow = 10, StarsInOneDay = 11, Stars = 12, Coins = 13, Ads = 14, Upgrades = 15,
        FullKitchens = 16,
        AllHappinessTasks = 17, Packs = 18;

    /// <summary>In the order in which they are shown.</summary>
    public static readonly List<AchievementModel> ListAchievement = [];

    /// <summary>The progress shown last, by achievement.</summary>
    public static readonly Dictionary<int, int> listScore = [];

    /// <summary>The one that the map tells about; -1 for none.</summary>
    public static int idRecoment { get; private set; } = -1;

    static AchievementManager() => StageHost.Stopped += () =>
    {
        ListAchievement.Clear();
        listScore.Clear();
        idRecoment = -1;
    };

    static DataAchievement Data => DataManager.GetDataModel().achievement;

    static List<AchievementModel> Rows => GameConfigManager.Instance.tableAchievement.datas ?? [];

    static List<int> GoalsOf(int achievement) => Rows.Find(row => row.idAchi == achievement)?.goal ?? [];

    public static bool IsUnlocked()
    {
        var table = GameConfigManager.Instance.tableGlobal;
        return table.disable_achievement != 1 && GameUtils.IsFeatureUnlocked(table.unlockAchi);
    }

    // How far the player is

    /// <summary>The goal of the step that the player is at; that of the last one when all are done.</summary>
    public static int GetGoal(AchievementModel row) => row.typeAchi == AchievementType.Star_Finish_Stage
        ? APIItemMapSupport.GetMaxLevelRestaurant(row.idRestaurant)
        : row.goal[Math.Min(Data.GetAchievementData(row.idAchi).Step, row.goal.Count - 1)];

    public static int GetScoreItem(AchievementModel row, ModelAchievementData record) => row.typeAchi switch
    {
        AchievementType.Star_Count => DataManager.GetInstance().GetStarInRest(row.idRestaurant),
        AchievementType.Star_Finish_Stage => DataManager.GetInstance().CountLevelsByStage(row.idRestaurant, record.Step + 1),
        _ => record.Score,
    };

    public static bool IsFinished(AchievementModel row) => Data.GetAchievementData(row.idAchi).Step >= row.goal.Count;

    /// <summary>A step is reached, and its reward waits.</summary>
    public static bool CanClaim(AchievementModel row) =>
        !IsFinished(row) && GetScoreItem(row, Data.GetAchievementData(row.idAchi)) >= Math.Max(GetGoal(row), 1);

    static float PartDone(AchievementModel row) =>
        IsFinished(row) ? -1 : (float)GetScoreItem(row, Data.GetAchievementData(row.idAchi)) / Math.Max(GetGoal(row), 1);

    /// <summary>What can be claimed comes first, what is finished last.</summary>
    public static void SortListAchievement()
    {
        ListAchievement.Clear();
        idRecoment = -1;
        foreach (var row in Rows)
        {
            row.percentDone = PartDone(row);
            var record = Data.GetAchievementData(row.idAchi);
            if (CanClaim(row) && record.Step >= record.RecomentState) idRecoment = row.idAchi;
        }
        ListAchievement.AddRange(Rows.OrderByDescending(row => Math.Min(row.percentDone, 1)));
        CheckShowIconNoti();
        if (WorldMapUIController.Instance is { } map && map.IsAlive()) map.CheckShowBtnAchievement();
    }

    public static bool AchievementHasClaim() => ListAchievement.Exists(CanClaim);

    public static void CheckShowIconNoti()
    {
        if (WorldMapUIController.Instance is not { } map || !map.IsAlive()) return;
        if (AchievementHasClaim() || DailyTaskManager.DailyTaskHasClaim()) map.ShowNoteIconAchi();
        else map.HideNoteIconAchi();
    }

    /// <summary>One was reached, and the player was not told.</summary>
    public static bool IsShowAlertPopup() => idRecoment != -1;

    /// <summary>The player knows of all that wait now.</summary>
    public static void SetRecomentForList()
    {
        foreach (var row in ListAchievement.Where(CanClaim)) Data.SetRecoment(row.idAchi, Data.GetAchievementData(row.idAchi).Step + 1);
        idRecoment = -1;
    }

    /// <summary>The gems that wait to be claimed.</summary>
    public static int GetAllGemCanClaim() => ListAchievement.Where(CanClaim)
        .Sum(row => RewardOf(row)?.config is [var first, ..] && first.IsGem() ? first.quantity : 0);

    // Claiming

    /// <summary>What the present step pays.</summary>
    public static GameRewards? RewardOf(AchievementModel row) => row.rewards.ElementAtOrDefault(Data.GetAchievementData(row.idAchi).Step);

    /// <summary>Pays for the step that was reached and goes on to the next.</summary>
    /// <returns>What was paid, if it was reached.</returns>
    public static GameRewards? Claim(AchievementModel row)
    {
        if (!CanClaim(row) || RewardOf(row) is not { } rewards) return null;
        var goal = GetGoal(row);
        GameUtils.SaveGameRewards(rewards, null, false, new() { ["change_type"] = nameof(EVENT_NAME.ACHIEVEMENT), ["detail"] = row.title },
            CURRENCY_CHANGE_TYPE.EARNED);
        Data.AddStep(row.idAchi);
        var score = Data.GetAchievementData(row.idAchi).Score;
        if (row.idAchi is WinsInARow or AllHappinessTasks) Data.SetScore(row.idAchi, Math.Max(score - goal, 0));
        if (row.idAchi == StarsInOneDay) Data.SetScore(StarsInOneDay, Data.GetInt(StarsToday));
        listScore[row.idAchi] = 0;
        GameAnalyticManager.TrackEvent("Achievement_Claimed", new() { ["id"] = row.idAchi });
        return rewards;
    }
}
