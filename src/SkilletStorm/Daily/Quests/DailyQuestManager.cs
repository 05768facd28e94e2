using System.Globalization;

namespace SkilletStorm;

/// <summary>
/// Three quests a day, one in each slot. A slot hands out up to three, each harder than the one before; the next day it begins anew. What was
/// reached can be claimed on any later day.
/// </summary>
public static partial class DailyQuestManager
{
    const int Slots = 3;
    const string ActiveIds = "list_ids", HandedOut = "exclude_task", OnceDone = "onetime_t";

    static DataDailyQuest Data => DataManager.GetDataModel().dataDailyQuest;
    static TableDailyQuest Table => GameConfigManager.Instance.tableDailyQuest;

    public static bool IsUnLock() => GameUtils.IsFeatureUnlocked(GameConfigManager.Instance.tableGlobal.unlockDailyQuest);

    public static DailyQuestData? GetRow(int id) => Table.config.Find(row => row.id == id);

    public static DailyQuestModel GetModel(DailyQuestData row) => Data.GetModelData(row.id);

    // The quests of today

    /// <summary>One for each slot. Those of another day make room, unless their reward still waits.</summary>
    public static List<DailyQuestData> GetCurrentDailyQuests()
    {
        if (!IsUnLock()) return [];
        var ids = ReadIds(ActiveIds);
        List<DailyQuestData> quests = [];
        for (var slot = 0; slot < Slots; slot++)
        {
            var held = GetRow(ids.ElementAtOrDefault(slot));
            if (held?.type != slot || (!IsOfToday(held) && !CanClaim(held))) held = HandOut(slot, 1, held);
            if (held != null) quests.Add(held);
        }
        Keep(quests);
        return quests;
    }

    /// <summary>The clock may have been wrong in both directions.</summary>
    static bool IsOfToday(DailyQuestData row) => DateTimeUtils.TryParseExactFormat(GetModel(row).time, out var end) && end.Date == Clock.Local.Date;

    public static bool CanClaim(DailyQuestData row) => GetModel(row) is { claim: 0 } model && model.score >= row.score;

    /// <summary>The last one of the slot is done, and the next comes tomorrow.</summary>
    public static bool IsDone(DailyQuestData row) => GetModel(row).claim == 1;

    public static int GetSecondsLeft() => (int)(DateTimeUtils.GetTomorrowTimeStamp() - Clock.Local).TotalSeconds + 1;

    /// <summary>A quest whose reward waits.</summary>
    public static DailyQuestData? GetUnClaimTask() => GetCurrentDailyQuests().Find(CanClaim);

    /// <summary>Those that were reached without the player being told.</summary>
    public static List<DailyQuestData> GetUnannounced() => GetCurrentDailyQuests().FindAll(row => CanClaim(row) && GetModel(row).notify == 0);

    public static void SetViewedTask(DailyQuestData row)
    {
        var model = GetModel(row);
        model.notify = 1;
        Data.SaveModelState(model);
    }

    // Choosing

    /// <summary>Draws a quest that the slot has not had for longest. Without another one the old one comes again.</summary>
    static DailyQuestData? HandOut(int slot, int step, DailyQuestData? old)
    {
        var rows = GetAvailable(slot, step);
        if (rows.Exists(row => row != old)) rows.Remove(old!);
        if (rows.Count == 0) return null;
        var key = HandedOut + DataUtils.Key(slot);
        var before = ReadIds(key);
        if (rows.TrueForAll(row => before.Contains(row.id))) before.RemoveAll(id => rows.Exists(row => row.id == id));
        rows.RemoveAll(row => before.Contains(row.id));
        var chosen = rows[Chance.Int(0, rows.Count)];
        before.Add(chosen.id);
        Data.SetString(key, Json.Write(before));

        if (old != null) Data.ClearModelData(old.id);
        var model = new DailyQuestModel(chosen.id, 0, 0, DateTimeUtils.ToStringFormatExact(DateTimeUtils.GetTomorrowTimeStamp()));
        (model.res_id, model.task_param) = ChoosePlace(chosen);
        Data.SaveModelState(model);
        return chosen;
    }

    static List<DailyQuestData> GetAvailable(int slot, int step) =>
        Table.config.FindAll(row => row.type == slot && row.level == step && row.hide != 1 && IsTaskAvailable(row)
            && !(row.one_time == 1 && ReadIds(OnceDone).Contains(row.id)));

    static List<int> ReadIds(string key)
    {
        try
        {
            return Data.GetString(key) is { Length: > 0 } text ? Json.Read<List<int>>(text) ?? [] : [];
        }
        catch (System.Text.Json.JsonException error)
        {
            StageLog.Error($"{key}: {error.Message}");
            return [];
        }
    }

    static void Keep(List<DailyQuestData> quests)
    {
        var ids = Json.Write(quests.ConvertAll(row => row.id));
        if (Data.GetString(ActiveIds) != ids) Data.SetString(ActiveIds, ids);
    }

    static DailyQuestData? Replace(DailyQuestData row, int step)
    {
        var quests = GetCurrentDailyQuests();
        var slot = quests.IndexOf(row);
        if (slot < 0 || HandOut(row.type, step, row) is not { } next) return null;
        quests[slot] = next;
        Keep(quests);
        return next;
    }

    // Rewards

    /// <summary>What the quest pays: of several rewards always the one that was drawn first.</summary>
    public static GameRewardItem? RewardOf(DailyQuestData row)
    {
        if (row.reward.Count < 2) return row.reward.ElementAtOrDefault(0);
        var model = GetModel(row);
        if (row.reward.Find(item => item.type == model.rw_type) is { } drawn) return drawn;
        var reward = row.reward[Chance.Int(0, row.reward.Count)];
        model.rw_type = reward.type;
        Data.SaveModelState(model);
        return reward;
    }

    /// <summary>Pays for a quest that was reached, and hands out the next one of its slot.</summary>
    /// <returns>What was paid, and the quest that stands there now.</returns>
    public static (GameRewardItem? Paid, DailyQuestData Next) Claim(DailyQuestData row)
    {
        if (!CanClaim(row) || RewardOf(row) is not { } reward) return (null, row);
        GameUtils.SaveListGameRewardItem([reward], null, false,
            new() { ["change_type"] = "DAILY_QUEST", ["detail"] = row.id.ToString(CultureInfo.InvariantCulture) }, CURRENCY_CHANGE_TYPE.EARNED);
        var model = GetModel(row);
        model.claim = 1;
        Data.SaveModelState(model);
        if (row.one_time == 1) Data.SetString(OnceDone, Json.Write(ReadIds(OnceDone).Append(row.id).ToList()));
        DailyQuestSegment.AddPoint();
        Social.Guild.GuildQuestTracking.TrackDailyQuestCompleted();
        var next = !IsOfToday(row) ? Replace(row, 1) : row.IsCompleteTask() ? null : Replace(row, row.level + 1);
        return (reward, next ?? row);
    }

    public static bool CanExchange(DailyQuestData row) => !CanClaim(row) && !IsDone(row) && GetAvailable(row.type, row.level).Exists(other => other != row);

    /// <summary>Another quest for gems.</summary>
    public static DailyQuestData? Exchange(DailyQuestData row)
    {
        var purse = DataManager.GetDataModel().currency;
        if (purse.Gems < Table.costNewQuest || ExchangeForAd(row) is not { } next) return null;
        purse.CostGem(Table.costNewQuest, new() { ["change_type"] = "REFRESH_DAILY_QUEST" }, true);
        return next;
    }

    public static DailyQuestData? ExchangeForAd(DailyQuestData row) => CanExchange(row) ? Replace(row, row.level) : null;

    // Names

    public static string GetDailyQuestName(DailyQuestData row)
    {
        var model = GetModel(row);
        var values = new Dictionary<string, string> { ["NUM"] = row.score.ToString("N0", CultureInfo.InvariantCulture) };
        if (model.res_id > 0) values["RES_NAME"] = APIItemMapSupport.GetNameRestI18(model.res_id);
        if (IsAtLevel(row)) values["LEVEL"] = DataUtils.Key(APILevelSupport.CalculateLevelNewLogic(model.res_id, model.task_param));
        if (row.action == DailyQuestAction.UPGRADE)
            values["ITEM_NAME"] = I18nExtension.GetTextI18n(UpgradeUtils.GetUpgradeNameKey(model.res_id, model.task_param));
        return I18nExtension.GetTextI18n("DailyQuest/dailyquest_" + DataUtils.Key(row.id), values);
    }
}
