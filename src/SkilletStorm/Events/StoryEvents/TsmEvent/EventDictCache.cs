/*
 * Keeps one JSON map in the save, from map id to the bundle ids already given there. Nothing stays
 * in memory: every call parses the text again, so a change to the returned dictionary lasts only
 * once SaveDictEventCached has written it.
 */
namespace TsmEvent;

/// <summary>Remembers which meals the player has had from each restaurant, so that none comes twice in a row.</summary>
public static class EventDictCache
{
    const string Key = "event_cached";

    static DataTsmEvent Saved => DataManager.GetDataModel().dataTsmEvent;

    public static Dictionary<int, List<int>> TryGetDictEventCached()
    {
        try
        {
            // Stored text of "null" parses to null, which counts as an empty map too.
            return Json.Read<Dictionary<int, List<int>>>(Saved.GetString(Key, "{}")) ?? [];
        }
        catch (System.Text.Json.JsonException exception)
        {
            StageLog.Error($"The meals of earlier events cannot be read: {exception.Message}");
            return [];
        }
    }

    public static void SaveDictEventCached(Dictionary<int, List<int>> map) => Saved.SetString(Key, Json.Write(map));

    public static void AddBundleIdToDictEventCached(int mapID, int bundleID)
    {
        var map = TryGetDictEventCached();
        if (!map.TryGetValue(mapID, out var meals)) map[mapID] = meals = [];
        // With {3:[7]} saved, adding 8 to map 3 writes {3:[7,8]}; adding 7 again ends here,
        // without a write.
        if (meals.Contains(bundleID)) return;
        meals.Add(bundleID);
        SaveDictEventCached(map);
    }

    public static void RemoveMapIdFromDictEventCached(int mapID)
    {
        var map = TryGetDictEventCached();
        if (map.Remove(mapID)) SaveDictEventCached(map);
    }

    public static bool ContainInDict(int mapID, int bundleID) => TryGetDictEventCached().TryGetValue(mapID, out var meals) && meals.Contains(bundleID);
}
