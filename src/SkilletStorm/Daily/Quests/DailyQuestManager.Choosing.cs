namespace SkilletStorm;

// Which quest comes when.
public static partial class DailyQuestManager
{
    const string LastFirstStep = "prev_task", HandedOut = "exclude_task";

    /// <summary>Fills the empty slots, and replaces the quests whose time is over. A reward that waits keeps its quest.</summary>
    public static void CheckExpriedTasks()
    {
        if (!IsUnLock()) return;
        DailyQuestSegment.Init();
        var quests = GetCurrentDailyQuests();
        var isNew = false;
        foreach (var slot in Enum.GetValues<DailyQuestType>())
            if (quests.Find(row => row.type == (int)slot) is { } held) isNew |= Renew(held);
            else if (GetAvailable((int)slot, 1) is [_, ..] rows) HandOut(NextInTurn(rows, 0), null);
        if (!isNew) return;
        DailyQuestUtils.OnExpriedTask();
        onTaskExpried?.Invoke();
    }

    /// <returns>Another quest has taken its place.</returns>
    static bool Renew(DailyQuestData row)
    {
        var model = GetModel(row);
        if (model.ck_time == 0 && model.GetEnd() > Clock.Local)
        {
            (model.time, model.ck_time) = (DateTimeUtils.ToStringFormatExact(GetTimeEndOfDay()), 1);
            Data.SaveModelState(model);
        }
        var lacksRestaurant = Table.upgrade_task_ids.Contains(row.id) && model.res_id == 0;
        if (lacksRestaurant || (model.IsExpried() && !CanClaim(row))) return GetRefreshDailyQuestData(row, 1) != null;
        return row.level <= 1 && IsDone(row) && GetRefreshDailyQuestData(row, 2) != null;
    }

    /// <summary>Puts a quest of that step in the place of another. The only one of its slot comes again on a new day.</summary>
    /// <returns>Nothing when there is none: then all stays as it is.</returns>
    static DailyQuestData? GetRefreshDailyQuestData(DailyQuestData old, int step, bool refreshByAdsOrGem = false)
    {
        var rows = GetAvailable(old.type, step);
        if (rows.Count > 1 || !GetModel(old).IsExpried()) rows.Remove(old);
        if (rows.Count == 0) return null;
        var next = step > 1 ? Draw(rows, old) : NextInTurn(rows, refreshByAdsOrGem ? old.id : Data.GetInt(LastFirstStep + DataUtils.Key(old.type)));
        HandOut(next, old);
        return next;
    }

    static List<DailyQuestData> GetAvailable(int slot, int step) => Table.config.FindAll(row => row.type == slot && row.level == step && row.hide != 1
        && !(row.one_time == 1 && DailyQuestOneTimeTask.IsCompleteTask(row.id)) && DailyQuestUtils.IsTaskAvailable(row));

    /// <summary>The first steps of a slot take turns by their ids.</summary>
    static DailyQuestData NextInTurn(List<DailyQuestData> rows, int afterId)
    {
        var next = rows.Find(row => row.id > afterId) ?? rows[0];
        Data.SetInt(LastFirstStep + DataUtils.Key(next.type), next.id);
        return next;
    }

    /// <summary>The later steps are drawn, and none comes again before all have had their turn.</summary>
    static DailyQuestData Draw(List<DailyQuestData> rows, DailyQuestData old)
    {
        var key = HandedOut + DataUtils.Key(old.type);
        var before = ReadIds(key);
        var pool = rows.FindAll(row => !old.exclude_ids.Contains(row.id));
        if (pool.TrueForAll(row => before.Contains(row.id))) before.Clear();
        pool.RemoveAll(row => before.Contains(row.id));
        var drawn = pool.Count > 0 ? pool[Chance.Int(0, pool.Count)] : rows[0];
        Data.SetString(key, Json.Write(before.Append(drawn.id).ToList()));
        return drawn;
    }

    static void HandOut(DailyQuestData row, DailyQuestData? old)
    {
        if (old != null) Data.ClearModelData(old.id);
        var held = GetCurrentDailyQuests().Where(other => other.type != row.type).Append(row);
        Data.SetString(ActiveIds, Json.Write(held.OrderBy(quest => quest.type).Select(quest => quest.id).ToList()));
        SetupDataForTasks(row);
    }

    static void SetupDataForTasks(DailyQuestData row)
    {
        var model = new DailyQuestModel(row.id, 0, 0, DateTimeUtils.ToStringFormatExact(GetTimeEndOfDay()));
        (model.res_id, model.task_param) = DailyQuestUtils.ChoosePlace(row);
        if (row.reward.Count > 1) model.rw_type = row.reward[Chance.Int(0, row.reward.Count)].type;
        Data.SaveModelState(model);
    }
}
