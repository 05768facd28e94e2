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

    /// <summary>A screen gives way to the next level's card. Whoever waits for the screen waits for the card.</summary>
    public static void CloseAndPlayNext(UIPopWindows screen)
    {
        var next = screen.CacheAndSetNullOnHideCallBack();
        screen.onHideCallBack = () =>
        {
            if (UISelectLevel.Instance.IsAlive()) UISelectLevel.Instance.OnClickBtnNextLevel(next);
            else next?.Invoke();
        };
        screen.OnClickBtnClose();
    }
}
