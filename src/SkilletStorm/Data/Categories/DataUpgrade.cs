namespace SkilletStorm;

/// <summary>The upgrades of a restaurant's kitchen.</summary>
public sealed class DataUpgrade : DataRecordStore<int, ModelUpgradeData>
{
    /// <summary>The loose values are shared by all restaurants; the records lie under the restaurant's own key.</summary>
    public override string StorageKeyPrefix => "upgr";

    public override string RecordKey => m_StorageKeyPrefix;

    /// <summary>The stored record, or a new one at level 1 that is not kept yet.</summary>
    public ModelUpgradeData GetUpgradeData(int itemId) => Find(itemId) ?? new ModelUpgradeData(itemId, 1, 0);

    public void SaveUpgradeData(ModelUpgradeData record) => Store(record.id, record);

    public void SetData(ModelUpgradeData record) => Store(record.id, record);

    /// <summary>All records in the short form that the server gets.</summary>
    public string UpgradeDataToJson()
    {
        OrderedDictionary<int, object> shortForms = [];
        foreach (var (id, record) in Records) shortForms[id] = JournalForm(record);
        return DataUtils.ToJson(shortForms);
    }

    public void LoadUpgradeDictData(string json)
    {
        if (json == "") return;
        try
        {
            var read = Json.Read<OrderedDictionary<int, ModelUpgradeData>>(json) ?? [];
            Records.Clear();
            foreach (var (id, record) in read) Records[id] = record;
        }
        catch (Exception exception)
        {
            DataUtils.LogException(exception);
        }
    }

    public void ForceLoadDictUpgradeData() => _ = Records;

    /// <summary>The records, if they have been read.</summary>
    public OrderedDictionary<int, ModelUpgradeData>? GetDictModelUpgradeData() => LoadedRecords;

    public int CountAllUpgradeMade()
    {
        var count = 0;
        if (LoadedRecords is not { } records) return count;
        foreach (var record in records.Values)
            if (record.lvl >= 2) count += record.lvl;
        return count;
    }

    protected override object JournalForm(ModelUpgradeData record) =>
        new object?[] { record.id, record.lvl, record.eff, record.effgp, record.timedv, record.claimdv, record.forcedv };
}

/// <summary>The upgrade of one kitchen item and its delivery.</summary>
public sealed class ModelUpgradeData
{
    public int id;
    public int lvl;
    public int eff; // 1: the player has seen it take effect
    public int effgp; // 1: seen in the kitchen too
    public string? timedv; // when the delivery arrives
    public int claimdv;
    public int forcedv; // 1: finished early

    public ModelUpgradeData()
    {
    }

    public ModelUpgradeData(int id, int lvl, int eff) => (this.id, this.lvl, this.eff) = (id, lvl, eff);

    /// <summary>Null without a delivery.</summary>
    public DateTime? GetArrival() => DateTimeUtils.Read(timedv);

    /// <summary>Whether the item is still on its way.</summary>
    public bool IsCountdown() => claimdv != 1 && forcedv != 1 && GetArrival() > Clock.Local;
}
