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
        _ = WorldTourUserDataManager.Instance; // the login, which says whose stars go on, may be answered first
        APIHandler.Ask(new APIWorldTourGetAll(), (APIWorldTourGetAllResult result) => result.config, answer =>
        {
            isFetching = false;
            if (answer.Or(null) is { } tour) Take(tour);
            if (answer.IsAnswered) FetchRewardConfig();
            onLoaded?.Invoke(answer.IsAnswered ? worldTourData : null);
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
        if (tour.event_data is { } running) WorldTourUserDataManager.Instance.BeginEvent(running.id);
        LoadWorldTourData();
    }

    public static void FetchRewardConfig(Action<List<WorldTourRewardData>?>? onLoaded = null) =>
        APIHandler.Ask(new APIWorldTourGetReward(), (APIWorldTourGetRewardResult result) => result.config, answer =>
        {
            onLoaded?.Invoke(answer.Or(null));
            listWorldTourRewardData = answer.Or(listWorldTourRewardData);
            if (worldTourData?.rest_data is not { Count: > 0 } stops || answer.Or(null) is not { Count: > 0 } gifts) return;
            OpenStopsByStars(stops, gifts);
            foreach (var gift in gifts) gift.reward = GameRewards.OnlyKnown(gift.reward, own: REWARD_TYPE.RESTAURANT);
            PayLateGifts(gifts); // its hearts are those of the islands: the tour's own go with it
            if (IsUseNewLiveSystem()) GiveTourHearts(gifts);
            UpdateMapButton();
        });

    internal static void UpdateMapButton()
    {
        if (WorldMapUIController.Instance.IsAlive()) WorldMapUIController.Instance.WorldTourButton?.UpdateButtonUi();
    }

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
