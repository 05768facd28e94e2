namespace SkilletStorm;

/// <summary>The restaurants of the map and the rules by which the player moves through them.</summary>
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

    public static ItemMapConfigure? FindItemMapConfigure(int idRestaurant)
    {
        foreach (ItemMapConfigure item in ListItemMap)
        {
            if (item.id_map == idRestaurant) return item;
        }
        return null;
    }

    /// <summary>The number of levels of a restaurant, 0 for one that is not on the map.</summary>
    public static int GetMaxLevelRestaurant(int idRestaurant) => FindItemMapConfigure(idRestaurant)?.num_level ?? 0;

    /// <summary>The place of a restaurant on the map, counted from 1; -1 for one that is not there.</summary>
    public static int GetIndexResById(int idRes)
    {
        int index = ListIdMap.IndexOf(idRes);
        return index < 0 ? -1 : index + 1;
    }

    public static bool IsValidRestID(int idRes) => ListIdMap.Contains(idRes);

    /// <summary>A tutorial is not needed once the player has seen another one.</summary>
    public static bool IsIgnoredKeyTut(int idRes, int level, int tier)
    {
        foreach (TutorialIgnoredData ignored in GameConfigManager.Instance.tableGlobal.listIgnoredTut)
        {
            if (ignored.rest_id == idRes && ignored.level == level && ignored.tier == tier && !string.IsNullOrEmpty(ignored.ignored_key)
                && DataManager.GetDataModel().tutorial.GetInt(ignored.ignored_key) == 1) return true;
        }
        return false;
    }

    /// <summary>The name of a restaurant in the player's language.</summary>
    public static string GetNameRestI18(int idRes) => I18nExtension.GetTextI18n("REST_NAME_" + idRes);

    /// <summary>Whether a restaurant has levels of its own for playing again.</summary>
    public static bool IsUseNewDBReplay(int idRestaurant) => FindItemMapConfigure(idRestaurant) is { new_replay_db: 1 };
}
