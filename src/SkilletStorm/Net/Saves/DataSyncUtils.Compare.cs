using System.Text.Json;
using System.Text.Json.Nodes;

namespace SkilletStorm;

// Two saves side by side: which one is further ahead, and what the player is told about each.
public static partial class DataSyncUtils
{
    /// <summary>Won in a few minutes, while everything is still being explained.</summary>
    const int FewLevels = 4;

    /// <summary>
    /// The newest restaurant that only one of them has opened decides, then levels, stars and upgrades from the newest restaurant on,
    /// then the purse. Equal saves, and one that cannot be read, leave the device as it is.
    /// </summary>
    public static bool IsServerDataHigher(string? jsonData) => Compare(jsonData, server => IsAhead(server) == true);

    /// <summary>The same levels, stars and upgrades. The purse, which also shrinks, does not tell which of the two is newer.</summary>
    public static bool IsAsFar(string? jsonData) => Compare(jsonData, server => IsFurther(server) == null);

    /// <summary>Somewhere it has fewer levels than this device, so it does not go on from the save here.</summary>
    public static bool LacksLevels(string? jsonData) =>
        Compare(jsonData, server => APIItemMapSupport.ListIdMap.Any(id => (server.Reached(id)?.Level ?? 0) < Progress.Of(GameUtils.GetDataRest(id)).Level));

    /// <summary>This device has come further, or as far with more in its purse, and what would be lost there is more than a beginning.</summary>
    public static bool IsOvertaken(string? jsonData) =>
        Compare(jsonData, server => IsAhead(server) == false && APIItemMapSupport.ListIdMap.Sum(id => server.Reached(id)?.Level ?? 0) > FewLevels);

    static bool Compare(string? jsonData, Predicate<ServerSave> holds)
    {
        try
        {
            return ServerSave.Read(jsonData) is { IsEmpty: false } server && holds(server);
        }
        catch (Exception exception)
        {
            DataUtils.LogException(exception);
            return false;
        }
    }

    /// <summary>There is a save, and nobody can tell how far it has come.</summary>
    public static bool IsUnreadable(string? jsonData) => jsonData is not (null or "" or "{}") && ReadSave(jsonData) == null;

    /// <param name="other">Who pushed the save, as the server tells it beside the save.</param>
    public static StorageData GetServerStorageData(string? allDatas, JsonObject? other)
    {
        var summary = new StorageData();
        try
        {
            if (ServerSave.Read(allDatas) is { } save)
            {
                var purse = save.Numbers(DataManager.GetDataModel().currency.IntStorageKey);
                (summary.playerGem, summary.coins) = (purse?.GetValueOrDefault(GemKey) ?? 0, purse?.GetValueOrDefault(CoinKey) ?? 0);
                foreach (var id in APIItemMapSupport.ListIdMap)
                    if (save.Reached(id) is { } reached && (reached.IsOpen || APIItemMapSupport.IsFirstRest(id)))
                        (summary.resId, summary.levelId) = (id, Math.Max(1, reached.Level));
            }
            summary.lastTimeSync = other?["last_time_sync"]?.ToString() ?? "";
            if (other?["other_info"]?.ToString() is { Length: > 0 } info) summary.deviceName = JsonNode.Parse(info)?["device_name"]?.ToString() ?? "";
        }
        catch (Exception exception)
        {
            DataUtils.LogException(exception);
        }
        summary.resName = APIItemMapSupport.GetRestaurantName(summary.resId);
        return summary;
    }

    public static StorageData GetLocalStorageData()
    {
        var player = DataManager.GetInstance();
        var newest = player.GetNewestResIdByOrder();
        return new()
        {
            // Until the server has heard of a choice, the time is that of the other save.
            lastTimeSync = DataLoginUtils.IsChoiceUnheard ? "" : DataLoginUtils.SyncLastTime,
            deviceName = App.DeviceName, playerGem = player.GetDataCurrency().Gems,
            coins = player.GetRestaurantCoins(newest), resId = newest, levelId = Math.Max(1, player.GetRestaurantLevels(newest)),
            resName = APIItemMapSupport.GetRestaurantName(newest),
        };
    }

    const string GemKey = "pg", CoinKey = "pc";

    /// <returns>Null for two equal saves.</returns>
    static bool? IsAhead(ServerSave server) => IsFurther(server) ?? IsRicher(server);

    /// <returns>Null when both have come equally far.</returns>
    static bool? IsFurther(ServerSave server)
    {
        int[] newestFirst = [.. Enumerable.Reverse(APIItemMapSupport.ListIdMap)];
        foreach (var id in newestFirst)
            if (server.Reached(id) is { } there && there.IsOpen != Progress.Of(GameUtils.GetDataRest(id)).IsOpen) return there.IsOpen;
        foreach (var id in newestFirst)
        {
            var restaurant = GameUtils.GetDataRest(id);
            if (server.Reached(id) is { } there)
            {
                var here = Progress.Of(restaurant);
                if (!here.IsOpen) continue;
                if (there.Level != here.Level) return there.Level > here.Level;
                if (there.Stars != here.Stars) return there.Stars > here.Stars;
            }
            restaurant.dataUpgrade.ForceLoadDictUpgradeData();
            int upgradesThere = server.CountUpgrades(restaurant), upgradesHere = restaurant.dataUpgrade.CountAllUpgradeMade();
            if (upgradesThere != upgradesHere) return upgradesThere > upgradesHere;
        }
        return null;
    }

    /// <returns>Null for two equal purses.</returns>
    static bool? IsRicher(ServerSave server)
    {
        var currency = DataManager.GetDataModel().currency;
        if (server.Numbers(currency.IntStorageKey) is not { } purse) return false;
        int gems = purse.GetValueOrDefault(GemKey), coins = purse.GetValueOrDefault(CoinKey);
        return gems != currency.Gems ? gems > currency.Gems : coins != currency.Coins ? coins > currency.Coins : null;
    }

    /// <summary>How far a restaurant was played.</summary>
    readonly record struct Progress(bool IsOpen, int Level, int Stars)
    {
        /// <summary>Looking at it stores nothing.</summary>
        public static Progress Of(DataRestaurant restaurant) => Of(restaurant.GetInt);

        public static Progress Of(Func<string, int> value) => new(value("unlock") == 1, value("lvl"), value("stars"));
    }

    /// <summary>A save from the server that is only looked at: nothing of it reaches the settings or the journal.</summary>
    sealed class ServerSave(Dictionary<string, JsonElement> texts)
    {
        public bool IsEmpty => texts.Count == 0;

        public static ServerSave? Read(string? json) =>
            !string.IsNullOrEmpty(json) && Json.Read<Dictionary<string, JsonElement>>(json) is { } texts ? new(texts) : null;

        public Dictionary<string, int>? Numbers(string category) =>
            texts.TryGetValue(category, out var text) && text.ToString() is { Length: > 0 } json ? Json.Read<Dictionary<string, int>>(json) : null;

        public Progress? Reached(int restaurant) =>
            Numbers(GameUtils.GetDataRest(restaurant).IntStorageKey) is { } numbers ? Progress.Of(key => numbers.GetValueOrDefault(key)) : null;

        public int CountUpgrades(DataRestaurant restaurant)
        {
            if (!texts.TryGetValue(restaurant.dataUpgrade.GetStorageKey(), out var text)) return 0;
            var upgrades = new DataUpgrade();
            upgrades.LoadUpgradeDictData(GetUpgradeNewDataJson(text.ToString()) ?? "");
            return upgrades.CountAllUpgradeMade();
        }
    }
}
