using Hearthkit;

namespace Gameplay;

/// <summary>Reads a restaurant's levels on demand and holds the rows of the present one.</summary>
public sealed partial class GameplayDataManager : SingletonTiny<GameplayDataManager>
{
    static readonly Dictionary<int, Stuffs> stuffs = [];
    static GameplayDataManager() => StageHost.Stopped += stuffs.Clear;

    /// <summary>What is known of one restaurant. The normal and the endless levels come separately.</summary>
    sealed class Stuffs
    {
        public DataFileVersion? dataVersion;
        public DataFile? dataFile;
        public DataFileEndless? dataFileEndless;
    }

    /// <summary>False when the table for the present mode cannot be read; the next call tries again.</summary>
    public bool CheckAndLoad(int restaurant)
    {
        if (restaurant < 1) throw new ArgumentException($"CheckAndLoad, Param: {restaurant}");
        if (!stuffs.TryGetValue(restaurant, out var stuff)) stuff = new();
        else if (GameplayManager.IsEndless ? stuff.dataFileEndless != null : stuff.dataFile != null) return true;

        stuff.dataVersion ??= BroiloUtilities.ReadFile<DataFileVersion>(restaurant, BroiloUtilities.DATA_FILE_VERSION_FILENAME);
        if (GameplayManager.IsEndless)
            stuff.dataFileEndless = BroiloUtilities.ReadFile<DataFileEndless>(restaurant, BroiloUtilities.DATA_FILE_ENDLESS_FILENAME);
        else stuff.dataFile = BroiloUtilities.ReadFile<DataFile>(restaurant, BroiloUtilities.DATA_FILE_FILENAME);
        if (GameplayManager.IsEndless ? stuff.dataFileEndless == null : stuff.dataFile == null) return false;
        stuffs[restaurant] = stuff;
        if (GameplayManager.IsEndless) UpdateTimeBurnInEndless(null, null);
        return true;
    }

    public bool ResetAndLoad(int restaurant)
    {
        if (stuffs.TryGetValue(restaurant, out var stuff)) (stuff.dataFile, stuff.dataFileEndless) = (null, null);
        return CheckAndLoad(restaurant);
    }

    /// <summary>-1: all restaurants.</summary>
    public void Dispose(int restaurant) => BroiloUtilities.DisposeDictionary(stuffs, restaurant);

    public void ClearStuffCache(int restaurant) => stuffs.Remove(restaurant);

    // Look-ups. Restaurants, levels and tiers count from 1.

    /// <summary>The goal of a level, null where there is none.</summary>
    public GameplayDataRow? GetGameplayData(int restaurant, int level, int tier) => RowOf(Load(restaurant)?.levels, level, tier)?.gameplay;

    /// <summary>The world tour counts more tiers than a restaurant may have: its last one stands for the rest.</summary>
    public GameplayDataRow? GetNearestTier(int restaurant, int level, int tier) => NearestRowOf(Load(restaurant)?.levels, level, tier)?.gameplay;

    public GameplayDataRow? GetGameplayDataReplay(int restaurant, int level, int tier) => RowOf(Load(restaurant)?.levels_replay, level, tier)?.gameplay;

    /// <summary>A level of the special event.</summary>
    public DataRow? GetSpecialLevel(int restaurant, int level) =>
        NearestRowOf(Load(restaurant)?.levels_special, level, EventSP.SpecialEventManager.testersVoyage ?? EventSP.SpecialEventManager.eventData?.Voyage ?? 1);

    public DataRow? GetSpecialLevel(int restaurant, int level, int voyage) => RowOf(Load(restaurant)?.levels_special, level, voyage);

    public MenuDataRow? GetMenuDataRow(int restaurant, int level, int tier) => RowOf(Cached(restaurant)?.levels, level, tier)?.menu;

    public MenuDataRow? GetCurrentMenuDataRowReplay(int restaurant, int level, int tier) => RowOf(Cached(restaurant)?.levels_replay, level, tier)?.menu;

    public MenuDataRow? GetCurrentMenuDataRow(int restaurant, int level, int tier) =>
        GetMenuDataRow(GameplayManager.CurrentRestaurant, GameplayManager.CurrentLevel, GameplayManager.CurrentClass);

    /// <summary>The customers of a level by its orders; -1 where there is no such level.</summary>
    public int GetCustomerNumber(int restaurant, int level, int tier) => RowOf(Load(restaurant)?.levels, level, tier)?.menu.TotalCusByOrdersColumn ?? -1;

    public int GetCustomerNumber(MenuDataRow row) => row.TotalCusByOrdersColumn;

    /// <summary>Screens ask for levels at any time, also while an endless run goes on.</summary>
    DataFile? Load(int restaurant)
    {
        if (Cached(restaurant) is { } table) return table;
        if (!CheckAndLoad(restaurant)) return null;
        if (GameplayManager.IsEndless && stuffs.TryGetValue(restaurant, out var stuff))
            stuff.dataFile ??= BroiloUtilities.ReadFile<DataFile>(restaurant, BroiloUtilities.DATA_FILE_FILENAME);
        return Cached(restaurant);
    }

    static DataFile? Cached(int restaurant) => stuffs.GetValueOrDefault(restaurant)?.dataFile;

    static DataRow? NearestRowOf(LevelData[]? levels, int level, int tier) =>
        RowOf(levels, level, Math.Min(tier, levels.Get(level - 1)?.classes?.Length ?? 0));

    static DataRow? RowOf(LevelData[]? levels, int level, int tier) => levels.Get(level - 1)?.classes.Get(tier - 1);

    /// <summary>The version of the tables being played, for reports.</summary>
    public string GetGamePlayDBVersion()
    {
        if (!stuffs.TryGetValue(GameplayManager.CurrentRestaurant, out var stuff)) return "";
        return string.IsNullOrEmpty(stuff.dataVersion?.dbVersion) ? stuff.dataFile?.dbVersion ?? "" : stuff.dataVersion.dbVersion;
    }
}
