namespace SkilletStorm;

/// <summary>
/// The rules of the journey: which restaurants there are and in what order, which of them are open, how far the path through their levels
/// leads. A restaurant that is not on the map has no row, no levels and the place -1.
/// </summary>
public static partial class APIItemMapSupport
{
    /// <summary>The rows of the map table, and their restaurant ids, in the order of the pages.</summary>
    public static List<ItemMapConfigure> ListItemMap = [];
    public static List<int> ListIdMap = [];

    public static void GetConfigureMap(List<ItemMapConfigure>? listItemMap)
    {
        ListItemMap = listItemMap ?? throw new InvalidDataException("The map table is missing");
        ListIdMap = ListItemMap.ConvertAll(item => item.id_map);
    }

    public static ItemMapConfigure? FindItemMapConfigure(int mapId)
    {
        foreach (var item in ListItemMap)
            if (item.id_map == mapId) return item;
        return null;
    }

    public static ItemMapConfigure? GetItemMapConfigure(int resId) => FindItemMapConfigure(resId);

    public static ItemMapConfigure? GetDataRest(int idRest) => FindItemMapConfigure(idRest);

    public static int GetNumRestaurant() => ListItemMap.Count;

    public static int GetNumLevelConfig(int resId) => FindItemMapConfigure(resId)?.num_level ?? 0;

    public static int GetMaxLevelRestaurant(int idRestaurant) => GetNumLevelConfig(idRestaurant);

    /// <summary>Every level is played and counted once, whatever the table says about stages.</summary>
    public static int GetMaxStageRestaurant(int idRestaurant) => 1;

    public static bool CheckHasLevelAfter(int idRest, int levelCheck) => levelCheck < GetNumLevelConfig(idRest);

    /// <summary>Whether a restaurant has levels of its own for playing again.</summary>
    public static bool IsUseNewDBReplay(int mapId) => FindItemMapConfigure(mapId) is { new_replay_db: 1 };

    public static int GetStartDataLevelReplay(int idRest) => FindItemMapConfigure(idRest)?.start_data_level_replay ?? 1;

    // Places. Those that are answered count from 1, those that are asked for from 0.

    public static int GetIndexResById(int idRes)
    {
        var index = ListIdMap.IndexOf(idRes);
        return index < 0 ? -1 : index + 1;
    }

    public static int GetIdRestaurantByIndex(int index) => index >= 0 && index < ListIdMap.Count ? ListIdMap[index] : -1;

    public static bool IsValidRestID(int restID) => ListIdMap.Contains(restID);

    public static bool IsFirstRest(int idRest) => GetIndexResById(idRest) == 1;

    public static bool IsLastRest(int idRest) => IsValidRestID(idRest) && GetIndexResById(idRest) == ListIdMap.Count;

    public static int GetFirstRestTaurant() => ListIdMap[0];

    public static int GetLastRestaurant() => ListIdMap[^1];

    /// <summary>The last restaurant that there is a kitchen for.</summary>
    public static int GetMaxRestID() => Math.Max(ListIdMap.FindLast(restaurant => !IsStillToCome(restaurant)), GetFirstRestTaurant());

    /// <summary>The restaurant that opens after this one; -1 after the last.</summary>
    public static int GetRestUnlockByIdRest(int idRest) => IsValidRestID(idRest) ? GetIdRestaurantByIndex(GetIndexResById(idRest)) : -1;

    /// <summary>-1 before the first.</summary>
    public static int GetIdPreviousRest(int idRest) => IsValidRestID(idRest) ? GetIdRestaurantByIndex(GetIndexResById(idRest) - 2) : -1;

    // Names.

    public static string GetRestaurantName(int idRes) => APILevelSupport.GetNameRestaurantById(idRes);

    public static string GetRestaurantNameByIndex(int index) => GetRestaurantName(GetIdRestaurantByIndex(index));

    /// <summary>The name of a restaurant in the player's language.</summary>
    public static string GetNameRestI18(int restId) => I18nExtension.GetTextI18n(GetTermOfName(restId));

    /// <summary>For labels that follow the language.</summary>
    public static string GetTermOfName(int restId) => "REST_NAME_" + DataUtils.Key(restId);
}
