namespace TsmEvent;

// Which meal is it? One from a restaurant that the player will reach soon, as a foretaste.
public static partial class EventManager
{
    const string LAST_BUNDLE_ID_KEY = "last_bundle_id", ReachedTheEnd = "unlock_max_rest_index";
    const int Ahead = 2;

    static int Place(int restaurant) => APIItemMapSupport.GetIndexResById(restaurant);

    /// <summary>Chooses the meal, and keeps it for this event.</summary>
    public static void InitializeData()
    {
        var record = Saved.GetModelData(eventID);
        var newest = Place(APIItemMapSupport.GetLastRestUnlocked());
        var meal = newest < Place(APIItemMapSupport.GetMaxRestID()) - 1 ? GetEventDataNotUnlockNearHighestRest(newest) : GetEventDataUnlockNearHighestRest();
        Saved.SetInt(LAST_BUNDLE_ID_KEY, meal.bundle_id);
        (record.event_id, record.bundle_id, eventData) = (eventID, meal.bundle_id, meal);
        Saved.SaveModelData(record);
    }

    /// <summary>One meal of a restaurant after the other, then those of the next one.</summary>
    /// <param name="newest">The place of the newest open restaurant on the map.</param>
    public static EventData GetEventDataNotUnlockNearHighestRest(int newest)
    {
        var ahead = APIItemMapSupport.GetIdRestaurantByIndex(newest + Ahead - 1);
        if (LastMeal() is not { } last) return Remember(listEventData.Find(meal => meal.map_id == ahead) ?? listEventData[0]);
        if (Place(last.map_id) - Ahead < newest) return Change(last, FirstOf(ahead));
        if (listEventData.Find(meal => meal.map_id == last.map_id && meal.Enable() && !IsRemembered(meal)) is { } another) return Remember(another);
        return Change(last, FirstOf(APIItemMapSupport.GetRestUnlockByIdRest(last.map_id)));
    }

    /// <summary>At the end of the map the book begins anew, and then goes on from meal to meal.</summary>
    public static EventData GetEventDataUnlockNearHighestRest()
    {
        var isNew = Saved.GetInt(ReachedTheEnd) == 0;
        Saved.SetInt(ReachedTheEnd, 1);
        var first = listEventData[0];
        if (LastMeal() is not { } last) return Remember(first);
        if (isNew && last != first) return Change(last, first);
        return Change(last, listEventData.Find(meal => meal.map_id == last.map_id && !IsRemembered(meal))
            ?? listEventData[(listEventData.IndexOf(last) + 1) % listEventData.Count]);
    }

    static EventData? LastMeal() => Saved.GetInt(LAST_BUNDLE_ID_KEY) is > 0 and var last ? FindMeal(last) : null;

    static EventData? FirstOf(int restaurant) => listEventData.Find(meal => meal.map_id == restaurant && meal.Enable());

    /// <summary>The last one always is, also where an older save has forgotten its restaurant.</summary>
    static bool IsRemembered(EventData meal) => meal == LastMeal() || EventDictCache.ContainInDict(meal.map_id, meal.bundle_id);

    static EventData Remember(EventData meal)
    {
        EventDictCache.AddBundleIdToDictEventCached(meal.map_id, meal.bundle_id);
        return meal;
    }

    /// <summary>Whoever leaves a restaurant may have its meals again later.</summary>
    static EventData Change(EventData last, EventData? next)
    {
        next ??= listEventData[0];
        if (next.map_id != last.map_id) EventDictCache.RemoveMapIdFromDictEventCached(last.map_id);
        return Remember(next);
    }
}
