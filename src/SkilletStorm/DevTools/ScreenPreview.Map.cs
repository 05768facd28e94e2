using System.Globalization;

namespace SkilletStorm;

// "map/2" is the map of a player who has opened two restaurants and sees the second.
public static partial class ScreenPreview
{
    const string Map = "map/";

    static void ShowMap(string name)
    {
        int open = int.Parse(name[Map.Length..], CultureInfo.InvariantCulture);
        for (int index = 0; index < open && index < APIItemMapSupport.ListIdMap.Count; index++)
        {
            int restaurant = APIItemMapSupport.ListIdMap[index];
            APIItemMapSupport.UpdateKeyUnlockForRest(restaurant);
            GameUtils.GetDataRest(restaurant).ClaimRewardOpen = 1;
            if (index < open - 1) DataManager.GetInstance().SetRestaurantLevels(restaurant, APIItemMapSupport.GetMaxLevelRestaurant(restaurant));
        }
        DataUtils.SetInt("latest_played_restaurant", APIItemMapSupport.GetIdRestaurantByIndex(open - 1));
        new Node("Application").Add<GameManager>();
        Scenes.Load(SceneName.SCENE_MAP);
    }
}
