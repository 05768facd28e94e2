using System.Globalization;

namespace SkilletStorm;

/// <summary>The records of a category, for whoever sends or exports the whole save.</summary>
public interface IRecordStore
{
    /// <summary>The key of the records, in the settings and in the journal.</summary>
    string GetStorageKey();

    /// <summary>All records as they are stored; the empty text when they cannot be written.</summary>
    string DictDataToJson();
}

/// <summary>
/// A category that also keeps a record for each of many things: achievements, quests, kitchen items. The records are one
/// JSON object, from id to record, in the settings. A changed record goes into the journal by itself.
/// </summary>
public abstract class DataRecordStore<TId, TRecord> : DataManagerBase, IRecordStore where TId : notnull where TRecord : class
{
    OrderedDictionary<TId, TRecord>? records;

    public virtual string RecordKey => StorageKeyPrefix;

    protected OrderedDictionary<TId, TRecord> Records => records ??= LoadRecords();

    /// <summary>The records, if they have been read.</summary>
    protected OrderedDictionary<TId, TRecord>? LoadedRecords => records;

    public string GetStorageKey() => RecordKey;

    public virtual string DictDataToJson() => DataUtils.ToJson(Records);

    public override void LoadAllDatas(string? intDatas = null, string? floatDatas = null, string? stringDatas = null)
    {
        base.LoadAllDatas(intDatas, floatDatas, stringDatas);
        DropRecords();
    }

    /// <summary>What the journal gets for a record.</summary>
    protected virtual object JournalForm(TRecord record) => record;

    /// <summary>A stored null is no record.</summary>
    protected virtual OrderedDictionary<TId, TRecord> LoadRecords() =>
        new(DataUtils.Load<OrderedDictionary<TId, TRecord>>(RecordKey).Where(stored => stored.Value != null));

    protected TRecord? Find(TId id) => Records.TryGetValue(id, out var record) ? record : null;

    /// <summary>Keeps the record and tells the journal.</summary>
    protected void Store(TId id, TRecord record)
    {
        Records[id] = record;
        SaveRecords();
        Journal(id, record);
    }

    protected void Journal(TId id, TRecord record) => AddChangedKey(RecordKey, KeyOf(id), JournalForm(record));

    protected void SaveRecords() => DataUtils.Save(RecordKey, Records);

    /// <summary>The next use reads them again.</summary>
    protected void DropRecords() => records = null;

    protected static string KeyOf(TId id) => Convert.ToString(id, CultureInfo.InvariantCulture)!;
}
