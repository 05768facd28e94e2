namespace SkilletStorm;

// The tour comes from the server. Without one there is none.
public static partial class WorldTourManager
{
    static bool isFetching;

    /// <param name="onLoaded">Gets the tour that is known now.</param>
    public static void FetchEvent(Action<WorldTourData?>? onLoaded = null)
    {
        if (isFetching)
        {
            onLoaded?.Invoke(null);
            return;
        }
        isFetching = true;
        APIHandler.SendPost(new APIWorldTourGetAll(), answer =>
        {
            isFetching = false;
            if (answer is not APIWorldTourGetAllResult result || !result.IsSucessRequest())
            {
                onLoaded?.Invoke(null);
                return;
            }
            if (result.config is { } tour) Take(tour);
            FetchRewardConfig();
            onLoaded?.Invoke(worldTourData);
        }, (_, _) =>
        {
            isFetching = false;
            onLoaded?.Invoke(null);
        });
    }

    /// <summary>The map asks again while there is none, and when the last one is over.</summary>
    public static void FetchNewEvent()
    {
        if (IsFinished() || !HasAllData()) FetchEvent();
    }

    static void Take(WorldTourData tour)
    {
        tour.rest_data = tour.rest_data?.FindAll(stop => stop?.levels != null).OrderBy(stop => stop.unlock_index).ToList();
        worldTourData = tour;
        if (tour.event_data is { } running)
        {
            WorldTourUserDataManager.BeginEvent(running.id);
            WorldTourUserDataManager.Instance.GetUserData(running.id);
        }
        LoadWorldTourData();
    }

    public static void FetchRewardConfig(Action<List<WorldTourRewardData>?>? onLoaded = null) => APIHandler.SendPost(new APIWorldTourGetReward(), answer =>
    {
        if (answer is not APIWorldTourGetRewardResult result || !result.IsSucessRequest())
        {
            onLoaded?.Invoke(null);
            return;
        }
        onLoaded?.Invoke(result.config);
        listWorldTourRewardData = result.config;
        if (worldTourData?.rest_data is not { Count: > 0 } stops || listWorldTourRewardData is not { Count: > 0 } gifts) return;
        OpenStopsByStars(stops, gifts);
        foreach (var gift in gifts) gift.reward = GameRewards.OnlyKnown(gift.reward);
        if (IsUseNewLiveSystem()) GiveTourHearts(gifts);
        if (WorldMapUIController.Instance.IsAlive()) WorldMapUIController.Instance.WorldTourButton?.UpdateButtonUi();
    }, (_, _) => onLoaded?.Invoke(null));

    /// <summary>The gifts that open a stop stand in the order of the stops.</summary>
    static void OpenStopsByStars(List<WorldTourResData> stops, List<WorldTourRewardData> gifts)
    {
        var opened = 0;
        foreach (var gift in gifts.Where(gift => gift.is_reward_rest == 1))
        {
            if (opened < stops.Count) stops[opened].require_star = gift.star;
            gift.reward_rest_id = stops[Math.Min(opened++, stops.Count - 1)].rest_id;
            if (gift.reward?.Find(item => item.type == (int)REWARD_TYPE.RESTAURANT) is { } restaurant) restaurant.resId = gift.reward_rest_id;
        }
    }

    static void GiveTourHearts(List<WorldTourRewardData> gifts)
    {
        foreach (var gift in gifts)
            if (gift.reward?.Find(item => item.type == (int)REWARD_TYPE.HEART) is { } heart) heart.type = (int)REWARD_TYPE.WORLD_TOUR_UNLIMIT_HEART;
    }
}
