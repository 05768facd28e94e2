using System.Text.Json;

namespace SkilletStorm;

// The season pass belongs to an account. When this device's save goes on under another account, the pass comes from there.
public static partial class DataSyncUtils
{
    static int lastUserId;

    static int UserId => Settings.GetInt("SyncUserId");

    /// <summary>Before a login or a choice of saves may change the account.</summary>
    public static void CacheLastUserId() => lastUserId = UserId;

    public static bool IsLastCacheUserIdAndCurrentUserIdDiff() => lastUserId > 0 && UserId != lastUserId;

    public static void ResetCacheLastUserId() => lastUserId = 0;

    public static void HandleDataForRoyalPassConflict(string? serverDataJson)
    {
        if (!IsLastCacheUserIdAndCurrentUserIdDiff()) return;
        ResetCacheLastUserId();
        if (string.IsNullOrEmpty(serverDataJson)) return;
        try
        {
            var save = Json.Read<Dictionary<string, JsonElement>>(serverDataJson) ?? [];
            if (save.Count == 0) return;
            var pass = DataManager.GetDataModel().dataRoyalPass;
            foreach (var key in (string[])[pass.IntStorageKey, pass.StringStorageKey, pass.FloatStorageKey])
            {
                var text = save.TryGetValue(key, out var value) ? value.ToString() : "";
                Settings.Set(key, text == "" ? "{}" : text);
            }
            pass.LoadAllDatas();
            GameDatasReplaced?.Invoke();
        }
        catch (Exception exception)
        {
            StageLog.Warning($"The season pass of the account cannot be read: {exception.Message}");
        }
    }
}
