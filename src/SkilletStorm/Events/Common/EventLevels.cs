using Gameplay;

namespace SkilletStorm;

/// <summary>The way from an event to its levels.</summary>
public static class EventLevels
{
    /// <summary>Opens the next level of a restaurant, wherever the map is. One whose content is missing is fetched first.</summary>
    public static void Play(int restaurant)
    {
        if (!APIItemMapSupport.RestCanPlayNow(restaurant))
        {
            MapController.ShowInNavigation(restaurant, null, (list, place) => list.Download(place, true));
            return;
        }
        if (GameplayManager.CurrentRestaurant != restaurant) WorldMapController.Instance?.SrollToPageWorldMap(restaurant, true);
        if (UISelectLevel.Instance.IsAlive()) UISelectLevel.Instance.OnClickBtnNextLevel(null);
    }
}
