using Cores;

namespace SkilletStorm;

// Which restaurants are open. Only finishing a restaurant opens the next one; keys are counted and shown, but ask nothing here.
public static partial class APIItemMapSupport
{
    /// <summary>Open, and its content is on the device.</summary>
    public static bool RestCanPlayNow(int idRest) =>
        GameUtils.IsRestaurantUnLocked(idRest) && ServiceContainer.Instance.FileService.IsRestaurantReadyToPlay(idRest);

    /// <summary>The map shows its place already, but neither this version nor the server has its kitchen.</summary>
    public static bool IsStillToCome(int idRest) => ServiceContainer.Instance.FileService is var files
        && !files.IsRestaurantReadyToPlay(idRest) && files.GetRestaurantVersionInRemote(idRest) <= 0;

    /// <summary>The first two restaurants come with the game.</summary>
    public static bool HasLocalResource(int restId) => GetIndexResById(restId) < 3;

    /// <summary>Whether all levels of a restaurant are won.</summary>
    public static bool CheckCanToUnlockNextRest(int idRest) => DataManager.GetInstance().GetRestaurantLevels(idRest) >= GetMaxLevelRestaurant(idRest);

    public static bool CheckEnoughKeyToUnlockRest(int idRest) => IsValidRestID(idRest) && CheckCanToUnlockNextRest(idRest);

    /// <summary>Whether the restaurant before this one is finished. The first one needs nobody's leave.</summary>
    public static bool CheckCanToUnlockCurrentRest(int idRest) => GetIdPreviousRest(idRest) is var previous and not -1 && CheckCanToUnlockNextRest(previous);

    public static bool CheckEnoughKeyToUnlockCurrentRest(int idRest) => CheckCanToUnlockCurrentRest(idRest);

    public static void UpdateKeyUnlockForRest(int idRest) => GameUtils.GetDataRest(idRest).UnlockState = 1;

    public static bool PlayerIsPlayRest(int rest_id) => IsValidRestID(rest_id) && DataManager.GetInstance().GetRestaurantLevels(rest_id) > 0;

    // From the first restaurant on, without a gap.

    public static int GetLastRestCanPlayNow() => LastOfRun(RestCanPlayNow);

    public static int GetLastRestUnlocked() => LastOfRun(GameUtils.IsRestaurantUnLocked);

    public static List<int> GetListRestUnlocked() => [.. ListIdMap.TakeWhile(GameUtils.IsRestaurantUnLocked)];

    static int LastOfRun(Func<int, bool> isOpen)
    {
        var last = -1;
        foreach (var restaurant in ListIdMap)
        {
            if (!isOpen(restaurant)) break;
            last = restaurant;
        }
        return last;
    }

    // From the last restaurant back, wherever there are gaps.

    /// <summary>Where the map opens for a player who has not been there; 0 when nothing can be played.</summary>
    public static int GetMapToScroll() => Math.Max(ListIdMap.FindLast(RestCanPlayNow), 0);

    /// <summary>The newest restaurant that can be played, with its place.</summary>
    public static (int restId, int index) GetRestIdAndIndexCanPlay(List<int>? excludeRestIds) =>
        Newest(restaurant => excludeRestIds?.Contains(restaurant) != true && RestCanPlayNow(restaurant));

    public static (int restId, int index) GetNewestUnlockedRestData() => Newest(GameUtils.IsRestaurantUnLocked);

    static (int, int) Newest(Func<int, bool> isWanted)
    {
        for (var index = ListIdMap.Count - 1; index >= 0; index--)
            if (isWanted(ListIdMap[index])) return (ListIdMap[index], index + 1);
        return (1, 1);
    }
}
