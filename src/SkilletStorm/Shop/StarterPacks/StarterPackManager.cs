namespace SkilletStorm;

/// <summary>Packs for a restaurant that the player has just opened, or keeps losing in. None is on sale yet.</summary>
public static partial class StarterPackManager
{
    /// <summary>A pack against losing was shown since the last level.</summary>
    public static bool isShowPackFail;

    static StarterPackManager() => StageHost.Stopped += () => isShowPackFail = false;

    static DataManagerBase Data => DataManager.GetDataModel().starterPack;

    /// <summary>The pack that is due now.</summary>
    public static StarterPackItemCfg? GetCurrentPackData(int restId, out STARTERPACK_TYPE pack)
    {
        pack = STARTERPACK_TYPE.NONE;
        return null;
    }

    public static StarterPackItemCfg? FindDataForStarterPack(int restId, STARTERPACK_TYPE pack) => null;

    /// <summary>The end of the first pack, and of a later one. Without an end it is far away.</summary>
    public static DateTime GetCounDown(int restId) => DateTime.MaxValue;

    public static DateTime GetCountDownNewPack(int restId, STARTERPACK_TYPE pack) => DateTime.MaxValue;

    /// <summary>The screen of a pack.</summary>
    public static string GetPopupName(STARTERPACK_TYPE pack) => pack switch
    {
        STARTERPACK_TYPE.BEGINNER_PACK => "Prefabs/UI/Map/UIStarterPack",
        STARTERPACK_TYPE.MEGA_WELCOME => "Prefabs/UI/Map/UIStarterPackMegaWelcome",
        STARTERPACK_TYPE.GIANT => "Prefabs/UI/Map/UIStarterPackGiant",
        _ => "Prefabs/UI/Map/UIStarterPackNew",
    };

    /// <summary>Opens a pack against losing when one is due.</summary>
    public static bool CheckShowFailurePack(Action? onHide) => false;

    // What the player did in a restaurant decides which pack comes.
    public static void IncreaseLevelPlayedCount(int restId) => Add("lvlp", restId);

    public static void ResetLevelPlayedCount(int restId) => Data.SetInt("lvlp" + DataUtils.Key(restId), 0);

    public static void ResetLevelWinCount(int restId) => Data.SetInt("level_winc" + DataUtils.Key(restId), 0);

    public static void IncreaseLevelFailCount(int restId) => Add("lvlfail", restId);

    public static void ResetStarterPack(int restId) => Data.SetInt("sftime" + DataUtils.Key(restId), 0);

    public static void SetLastRestaurantPlayed(int restId)
    {
    }

    /// <summary>Losses by their reasons.</summary>
    public static void CountFail()
    {
    }

    public static void ResetCountFail()
    {
    }

    public static void ResetShowPackFail() => isShowPackFail = false;

    // Reminders before a pack ends.
    public static void CheckPushNotification()
    {
    }

    public static void CheckPushStarterPackV2()
    {
    }

    static void Add(string key, int restId) => Data.SetInt(key + DataUtils.Key(restId), Data.GetInt(key + DataUtils.Key(restId)) + 1);
}
