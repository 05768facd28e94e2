namespace SkilletStorm;

/// <summary>
/// Three quests a day, one in each slot. A slot hands out up to three, each harder than the one before; the next day it begins anew. What was
/// reached can be claimed on any later day.
/// </summary>
public static partial class DailyQuestManager
{
    const string ActiveIds = "list_ids";

    /// <summary>With the id of the quest.</summary>
    public static event Action<int>? onUpdateScoreEvent;

    /// <summary>A quest has made room for another without the player's doing.</summary>
    public static event Action? onTaskExpried;

    public static event Action? onUpdateRedDot;

    static DailyQuestManager() => StageHost.Stopped += () => (onUpdateScoreEvent, onTaskExpried, onUpdateRedDot) = (null, null, null);

    static DataDailyQuest Data => DataManager.GetDataModel().dataDailyQuest;
    static TableDailyQuest Table => GameConfigManager.Instance.tableDailyQuest;

    public static bool IsUnLock() => GameUtils.IsFeatureUnlocked(GameConfigManager.Instance.tableGlobal.unlockDailyQuest);

    public static DailyQuestData? GetRow(int id) => Table.config.Find(row => row.id == id);

    public static DailyQuestModel GetModel(DailyQuestData row) => Data.GetModelData(row.id);

    public static DateTime GetTimeEndOfDay() => DateTimeUtils.GetTomorrowTimeStamp();

    /// <summary>What the player holds, in the order of the slots. <see cref="CheckExpriedTasks"/> hands them out.</summary>
    public static List<DailyQuestData> GetCurrentDailyQuests() => IsUnLock() ? [.. ReadIds(ActiveIds).Select(GetRow).OfType<DailyQuestData>()] : [];

    public static bool CanClaim(DailyQuestData row) => GetModel(row) is { claim: 0 } model && model.score >= row.score;

    /// <summary>The last one of the slot is done, and the next comes tomorrow.</summary>
    public static bool IsDone(DailyQuestData row) => GetModel(row).claim == 1;

    /// <summary>A quest whose reward waits.</summary>
    public static DailyQuestData? GetUnClaimTask() => GetCurrentDailyQuests().Find(CanClaim);

    public static bool HasUnClaimTaskHasGems() => GetCurrentDailyQuests().Exists(row => CanClaim(row) && row.reward.Exists(item => item.IsGem()));

    /// <summary>A stored list of quests.</summary>
    public static List<int> ReadIds(string key)
    {
        try
        {
            return Data.GetString(key) is { Length: > 0 } text ? Json.Read<List<int>>(text) ?? [] : [];
        }
        catch (System.Text.Json.JsonException error)
        {
            StageLog.Warning($"{key}: {error.Message}");
            return [];
        }
    }

    // Rewards

    /// <summary>What the quest pays: of several rewards the one that was drawn with it.</summary>
    public static GameRewardItem? RewardOf(DailyQuestData row) => row.reward.Find(item => item.type == GetModel(row).rw_type) ?? row.reward.FirstOrDefault();

    /// <summary>Pays for a quest that was reached, and hands out the next one of its slot.</summary>
    /// <returns>What was paid, and the quest that stands there now.</returns>
    public static (GameRewardItem? Paid, DailyQuestData Next) Claim(DailyQuestData row)
    {
        if (!CanClaim(row) || RewardOf(row) is not { } reward) return (null, row);
        var model = GetModel(row);
        model.claim = 1;
        Data.SaveModelState(model);
        var mode = ((DailyQuestMode)row.mode).ToString();
        GameUtils.SaveListGameRewardItem([reward], null, false, new() { ["change_type"] = "DAILY_QUEST_CLAIM", ["id"] = row.id, ["mode"] = mode },
            CURRENCY_CHANGE_TYPE.EARNED);
        GameAnalyticManager.TrackEvent("DAILY_QUEST_CLAIM", new() { ["id"] = row.id, ["mode"] = mode, ["type"] = ((DailyQuestType)row.type).ToString() });
        if (row.one_time == 1) DailyQuestOneTimeTask.AddToList(row.id);
        DailyQuestSegment.AddPoint();
        Social.Guild.GuildQuestTracking.TrackDailyQuestCompleted();
        var next = model.IsExpried() ? GetRefreshDailyQuestData(row, 1) : row.IsCompleteTask() ? null : GetRefreshDailyQuestData(row, row.level + 1);
        onUpdateRedDot?.Invoke();
        return (reward, next ?? row);
    }

    // Another quest in its place

    public static bool CanExchange(DailyQuestData row) =>
        GetCurrentDailyQuests().Contains(row) && !CanClaim(row) && !IsDone(row) && GetAvailable(row.type, row.level).Exists(other => other != row);

    public static DailyQuestData? ExchangeForGems(DailyQuestData row)
    {
        var purse = DataManager.GetDataModel().currency;
        if (purse.Gems < Table.costNewQuest || !CanExchange(row)) return null;
        var spent = Describe(row);
        spent["change_type"] = "DAILY_QUEST_BUY";
        purse.CostGem(Table.costNewQuest, spent, true);
        return Exchange(row, "DAILY_QUEST_BUY");
    }

    /// <summary>The video was seen to its end. It may have finished the very quest, which then stays.</summary>
    public static DailyQuestData? ExchangeForAd(DailyQuestData row)
    {
        DailyQuestCategory.CountWatchAdTimes((DailyQuestType)row.type);
        DailyQuestCategory.CountAdTimeV2();
        TrackWatchAd();
        return Exchange(row, "DAILY_QUEST_WATCH_ADS");
    }

    static DailyQuestData? Exchange(DailyQuestData row, string eventName)
    {
        if (!CanExchange(row)) return null;
        var values = Describe(row);
        (values["target"], values["current_score"]) = (row.score, GetModel(row).score);
        GameAnalyticManager.TrackEvent(eventName, values);
        return GetRefreshDailyQuestData(row, row.level, refreshByAdsOrGem: true);
    }

    static Dictionary<string, object?> Describe(DailyQuestData row) => new()
    {
        ["id"] = DataUtils.Key(row.id), ["mode"] = ((DailyQuestMode)row.mode).ToString(), ["detail"] = row.action.ToString(),
        ["location"] = nameof(CURRENCY_CHANGE_LOCATION.MAP),
    };
}
