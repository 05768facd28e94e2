/*
 * Gives the rest of the game one entry to the progress held in a single DataModel. Calls about a
 * restaurant go through GetDataRes to the DataRestaurant of that id, which is created on first
 * request and then shared by later callers. On top of that lookup lie rules for levels and stages
 * that only rise, scans over the levels won, and totals over the restaurants in
 * APIItemMapSupport.ListIdMap.
 */
namespace SkilletStorm;

/// <summary>The player's progress. Every feature reaches it from here.</summary>
public sealed partial class DataManager : SingletonPersistent<DataManager>
{
    readonly DataModel dataModel = new();

    public static DataManager GetInstance() => Instance;

    public static DataModel GetDataModel() => Instance.dataModel;

    public DataCurrency GetDataCurrency() => dataModel.currency;

    /// <summary>The progress in a restaurant. Any id has one; it begins empty.</summary>
    public DataRestaurant GetDataRestaurantManagerForRest(int restaurantId)
    {
        if (dataModel.restaurants.TryGetValue(restaurantId, out var restaurant)) return restaurant;
        restaurant = new DataRestaurant { Id = restaurantId };
        // The prefix carries the id and keeps the stored values of restaurants apart, so it is set
        // before anyone can read from the new object.
        restaurant.SetPrefix("res" + DataUtils.Key(restaurantId));
        dataModel.restaurants.Add(restaurantId, restaurant);
        return restaurant;
    }

    public DataRestaurant GetDataRes(int resId) => GetDataRestaurantManagerForRest(resId);

    public int GetRestaurantKeys(int resId) => GetDataRes(resId).TotalKeys;

    public void SetRestaurantKeys(int resId, int num) => GetDataRes(resId).TotalKeys = num;

    public void AddRestaurantKeys(int resId, int num) => GetDataRes(resId).TotalKeys += num;

    /// <summary>
    /// Adds up the restaurants on the map only; one created for an id outside that list does not
    /// count.
    /// </summary>
    public int GetTotalKeyAllRest() => APIItemMapSupport.ListIdMap.Sum(GetRestaurantKeys);

    public int GetStarInRest(int resId) => GetDataRes(resId).Stars;

    public int GetTotalStarAllRest() => APIItemMapSupport.ListIdMap.Sum(GetStarInRest);

    /// <summary>The highest level won in a restaurant.</summary>
    public int GetRestaurantLevels(int restaurantId) => GetDataRes(restaurantId).Levels;

    /// <summary>Never lowers it.</summary>
    public void SetRestaurantLevels(int restaurantId, int levelId)
    {
        var restaurant = GetDataRes(restaurantId);
        if (levelId >= restaurant.Levels) restaurant.Levels = levelId;
    }

    /// <summary>The stage reached on a level, 0 for none.</summary>
    public int GetLevelStage(int restaurantId, int levelId) => GetDataRes(restaurantId).dataLevelStage.GetInt(DataUtils.Key(levelId), 0);

    /// <summary>Never lowers it.</summary>
    public void SetLevelStage(int restaurantId, int levelId, int levelStage)
    {
        // With stage 2 stored, 1 is ignored and 3 replaces it; an equal stage is written again.
        if (levelStage >= GetLevelStage(restaurantId, levelId)) GetDataRes(restaurantId).dataLevelStage.SetInt(DataUtils.Key(levelId), levelStage);
    }

    /// <summary>The last level that has reached the stage, 0 for none.</summary>
    public int GetMaxLevelByStage(int resId, int levelStage)
    {
        // Counting down makes the first hit the highest level. With five levels won at stages 3,
        // 2, 3, 1, 0, asking for stage 2 passes 5 and 4 and returns 3.
        for (var level = GetRestaurantLevels(resId); level > 0; level--)
            if (GetLevelStage(resId, level) >= levelStage) return level;
        return 0;
    }

    /// <summary>How many levels have reached the stage.</summary>
    public int CountLevelsByStage(int resId, int levelStage)
    {
        var restaurant = GetDataRes(resId);
        var count = 0;
        // Levels above the highest one won are not looked at. Stages 3, 2, 3, 1, 0 give 3 when
        // stage 2 is asked for.
        for (var level = restaurant.Levels; level > 0; level--)
            if (restaurant.dataLevelStage.GetInt(DataUtils.Key(level)) >= levelStage) count++;
        return count;
    }

    public int GetRestaurantReplayLevels(int restaurantId) => GetDataRes(restaurantId).ReplayLevels;

    public void SetRestaurantReplayLevels(int restaurantId, int levelId) => GetDataRes(restaurantId).ReplayLevels = levelId;

    /// <summary>The replay level, which begins after the restaurant's last level.</summary>
    public int GetRestaurantReplayLevelsWithCheck(int restaurantId)
    {
        // If the last level is 40, a stored 0 is raised to 41 and saved by this read, while a
        // stored 57 stays.
        var first = APIItemMapSupport.GetMaxLevelRestaurant(restaurantId) + 1;
        var restaurant = GetDataRes(restaurantId);
        if (restaurant.ReplayLevels < first) restaurant.ReplayLevels = first;
        return restaurant.ReplayLevels;
    }

    public int GetRestaurantCoins(int restaurantId) => GetDataRes(restaurantId).Coins;

    public void SetRestaurantCoins(int restaurantId, int coins, Dictionary<string, object?>? analyticDatas = null, bool raiseEvents = false) =>
        GetDataRes(restaurantId).SetCoin(coins, analyticDatas, raiseEvents);

    public void AddRestaurantCoins(int restaurantId, int delta, Dictionary<string, object?>? analyticDatas = null, bool raiseEvents = false) =>
        GetDataRes(restaurantId).AddCoin(delta, analyticDatas, raiseEvents);

    public void MinusRestaurantCoins(int resId, int delta, Dictionary<string, object?>? analyticDatas = null, bool raiseEvents = false) =>
        GetDataRes(resId).CostCoin(delta, analyticDatas, raiseEvents);

    /// <summary>
    /// A missing key is stored as 0 here, even one whose property in DataRoyalPass would start at
    /// -1.
    /// </summary>
    public int GetRoyalPass(string _key) => dataModel.dataRoyalPass.GetInt(_key, 0);

    public void SetRoyalPass(string _key, int _state) => dataModel.dataRoyalPass.SetInt(_key, _state);

    /// <summary>The last restaurant of the map that is open; 1 when none is.</summary>
    public int GetNewestResId()
    {
        // Place in the map list decides, not the size of the id: with the list 1, 5, 3 and only 1
        // and 5 open, the result is 5.
        for (var index = APIItemMapSupport.ListIdMap.Count - 1; index >= 0; index--)
        {
            var restaurant = APIItemMapSupport.ListIdMap[index];
            if (GetDataRes(restaurant).UnlockState == 1) return restaurant;
        }
        return 1;
    }

    public int GetNewestResIdByOrder() => GetNewestResId();

    public DataRestaurant GetNewestResData() => GetDataRes(GetNewestResId());
}
