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

    /// <summary>Stars move up the list as they come; what is counted keeps its place until it is reached.</summary>
    static float PartDone(AchievementModel row)
    {
        if (IsFinished(row)) return -1;
        var part = (float)GetScoreItem(row, Data.GetAchievementData(row.idAchi)) / Math.Max(GetGoal(row), 1);
        return row.typeAchi is AchievementType.Star_Count or AchievementType.Star_Finish_Stage ? part : MathF.Floor(part);
    }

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
        ListAchievement.AddRange(Rows.OrderByDescending(row => row.percentDone));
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
        foreach (var row in ListAchievement.Where(CanClaim)) SetRecomentAchievement(row.idAchi);
        idRecoment = -1;
    }

    public static void SetRecomentAchievement(int id) => Data.SetRecoment(id, Data.GetAchievementData(id).Step + 1);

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
        ClaimAchievementEvent(row.idAchi, goal);
        listScore[row.idAchi] = 0;
        GameAnalyticManager.TrackEvent("Achievement_Claimed", new() { ["id"] = row.idAchi });
        return rewards;
    }

    /// <summary>Most goals are running totals. Those for a row or a day use up what they counted.</summary>
    static void ClaimAchievementEvent(int id, int goal)
    {
        Data.AddStep(id);
        if (id is WinsInARow or AllHappinessTasks) Data.SetScore(id, Math.Max(Data.GetAchievementData(id).Score - goal, 0));
        if (id == StarsInOneDay) CheckSetTimeEarnStarSingleDay(goal);
    }
}
