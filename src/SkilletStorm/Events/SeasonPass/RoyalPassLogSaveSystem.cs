/*
 * Keeps unsent log entries in one list per season and writes the whole queue to the settings after
 * each addition or removal, so that a restart can load it again.
 */
using RoyalPassLog = RoyalPass.RoyalPassLogSystem.RoyalPassLog;

namespace RoyalPass;

/// <summary>The steps that the server does not know yet, by season.</summary>
public sealed class RoyalPassLogSaveSystem
{
    const string KEY_SAVE_CACHE_LOG = "KEY_SAVE_CACHE_LOG";

    OrderedDictionary<int, List<RoyalPassLog>> _cacheQueueLog = [];

    public void LoadCacheQueueLog()
    {
        _cacheQueueLog = [];
        var text = Settings.GetText(KEY_SAVE_CACHE_LOG);
        if (text == "") return;
        try
        {
            // When parsing throws, this assignment does not happen and the queue stays empty.
            _cacheQueueLog = Json.Read<OrderedDictionary<int, List<RoyalPassLog>>>(text)!;
        }
        catch (System.Text.Json.JsonException e)
        {
            RoyalPassLogSystem.Log("LoadCacheQueueLog " + e.Message);
        }
    }

    public void SaveCacheQueueLog() => Settings.Set(KEY_SAVE_CACHE_LOG, Json.Write(_cacheQueueLog));

    public void AddLogQueue(int eventID, RoyalPassLog log)
    {
        if (!_cacheQueueLog.TryGetValue(eventID, out var logs)) _cacheQueueLog[eventID] = logs = [];
        logs.Add(log);
        SaveCacheQueueLog();
    }

    /// <summary>All that waits of the first season with any.</summary>
    public (int Season, RoyalPassLog[] Logs)? GetNext()
    {
        // Seasons come in the order they were first added, not by number. The array is a copy, so
        // entries added during the request do not slip into its batch.
        foreach (var (season, logs) in _cacheQueueLog)
            if (logs.Count > 0) return (season, [.. logs]);
        return null;
    }

    /// <summary>What came meanwhile stays.</summary>
    public void ClearLogs(int currentEventId, IReadOnlyList<RoyalPassLog> logs)
    {
        if (!_cacheQueueLog.TryGetValue(currentEventId, out var waiting)) return;
        // Contains compares references here, so two entries with equal content stay distinct; this
        // works because GetNext copies the list but not the entries.
        waiting.RemoveAll(logs.Contains);
        SaveCacheQueueLog();
    }
}
