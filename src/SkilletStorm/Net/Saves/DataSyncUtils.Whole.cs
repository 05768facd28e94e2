using System.Text.Json;

namespace SkilletStorm;

// The whole save: writing it, and reading one that comes from elsewhere.
public static partial class DataSyncUtils
{
    const string UpgradePrefix = "upgr_res";

    /// <summary>What the whole save covers. The world tour and what stays on the device are not part of it.</summary>
    public static List<string> GetAllDatasCategory() => [.. WholeSave().Select(part => part.Category)];

    /// <summary>The whole save, as the server takes it: each category holds its content as a text.</summary>
    public static string ToJson()
    {
        OrderedDictionary<string, Dictionary<string, string>> categories = [];
        foreach (var (category, json) in WholeSave()) categories[category] = new() { ["ch"] = json() };
        return Json.Write(categories);
    }

    /// <summary>The whole save in the form in which it is stored. <see cref="SaveImportData"/> reads it.</summary>
    public static string ExportAllDataToJson()
    {
        OrderedDictionary<string, string> texts = [];
        foreach (var (category, json) in WholeSave()) texts[category] = json();
        return Json.Write(texts);
    }

    /// <summary>Upgrade records as they are stored, from records or from the short lists that the server keeps; null when they cannot be read.</summary>
    public static string? GetUpgradeNewDataJson(string rawJson)
    {
        try
        {
            OrderedDictionary<int, ModelUpgradeData> records = [];
            foreach (var item in (Json.Read<OrderedDictionary<string, JsonElement>>(rawJson) ?? []).Values)
            {
                var record = item.ValueKind == JsonValueKind.Array ? FromShortList(item) : Json.Read<ModelUpgradeData>(item.GetRawText());
                if (record != null) records[record.id] = record;
            }
            return Json.Write(records);
        }
        catch (Exception exception)
        {
            StageLog.Warning($"Upgrades of a save cannot be read: {exception.Message}");
            return null;
        }
    }

    static IEnumerable<(string Category, Func<string> Json)> WholeSave()
    {
        foreach (var category in DataManager.GetDataModel().listDatas)
        {
            if (category is IRecordStore records) yield return (records.GetStorageKey(), records.DictDataToJson);
            foreach (var map in Maps(category)) yield return map;
        }
        foreach (var id in APIItemMapSupport.ListIdMap)
        {
            var restaurant = GameUtils.GetDataRest(id);
            foreach (var map in Maps(restaurant)) yield return map;
            yield return (restaurant.dataUpgrade.GetStorageKey(), restaurant.dataUpgrade.UpgradeDataToJson);
            yield return (restaurant.dataDecorate.GetStorageKey(), restaurant.dataDecorate.DictDataToJson);
            foreach (var map in Maps(restaurant.dataLevelStage)) yield return map;
        }
    }

    static IEnumerable<(string, Func<string>)> Maps(DataManagerBase category) =>
    [
        (category.IntStorageKey, category.IntValuesToJson),
        (category.StringStorageKey, category.StringValuesToJson),
        (category.FloatStorageKey, category.FloatValuesToJson),
    ];

    /// <summary>What a save would store, key by key; null for one that cannot be read or holds nothing.</summary>
    static OrderedDictionary<string, string>? ReadSave(string jsonData)
    {
        if (string.IsNullOrEmpty(jsonData)) return null;
        try
        {
            OrderedDictionary<string, string> save = [];
            var values = 0;
            foreach (var (key, value) in Json.Read<OrderedDictionary<string, JsonElement>>(jsonData) ?? throw new JsonException("it is empty"))
            {
                var text = value.ValueKind switch { JsonValueKind.String => value.GetString()!, JsonValueKind.Null => "", _ => value.GetRawText() };
                if (key.StartsWith(UpgradePrefix, StringComparison.Ordinal) && text != "")
                    text = GetUpgradeNewDataJson(text) ?? throw new JsonException($"the upgrades {key} cannot be read");
                if (key == "" || text == "") continue;
                save[key] = text;
                values += CountValues(key, text);
            }
            return values > 0 ? save : throw new JsonException("it is empty");
        }
        catch (Exception exception)
        {
            StageLog.Warning($"A save cannot be read and is not taken over: {exception.Message}");
            return null;
        }
    }

    /// <summary>One text of a save that is only looked at; "" for what it does not have.</summary>
    public static string TextIn(string? jsonData, DataManagerBase category, string key) =>
        ReadSave(jsonData ?? "")?.GetValueOrDefault(category.StringStorageKey) is { } texts
            ? Json.Read<Dictionary<string, string?>>(texts)?.GetValueOrDefault(key) ?? "" : "";

    /// <summary>Throws for a text that its category could not read, and would take for an empty one.</summary>
    static int CountValues(string key, string text) => key switch
    {
        [.., '_', 'i'] => Json.Read<Dictionary<string, int>>(text)?.Count,
        [.., '_', 'f'] => Json.Read<Dictionary<string, float>>(text)?.Count,
        [.., '_', 's'] => Json.Read<Dictionary<string, string?>>(text)?.Count,
        _ => text[0] == '{' || GetAllDatasCategory().Contains(key) ? Json.Read<Dictionary<string, JsonElement>>(text)?.Count : 0,
    } ?? 0;

    static ModelUpgradeData? FromShortList(JsonElement list)
    {
        if (list.GetArrayLength() < 4) return null;
        int Number(int index) =>
            index >= list.GetArrayLength() ? 0 : list[index].ValueKind == JsonValueKind.String ? int.Parse(list[index].GetString()!) : list[index].GetInt32();
        return new ModelUpgradeData(Number(0), Number(1), Number(2))
        {
            effgp = Number(3),
            timedv = list.GetArrayLength() > 4 ? list[4].GetString() : null,
            claimdv = Number(5),
            forcedv = Number(6),
        };
    }
}
