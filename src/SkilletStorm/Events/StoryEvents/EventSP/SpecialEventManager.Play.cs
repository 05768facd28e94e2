using Gameplay;

namespace EventSP;

// The levels of the event, and what the player has of it.
public static partial class SpecialEventManager
{
    /// <summary>The restaurant to return to after a level of the event; -1 outside of one.</summary>
    public static int mapCurrent = -1;

    static SpecialEventManager() => StageHost.Stopped += () => (eventData, mapCurrent) = (null, -1);

    public static void CachePlaySpecialEvent() => mapCurrent = GameplayManager.CurrentRestaurant;

    public static bool IsPlaySpecialEvent() => mapCurrent != -1;

    public static void ResetCacheSpecialEvent() => mapCurrent = -1;

    public static int GetMapToShow() => mapCurrent;

    /// <summary>The highest level won.</summary>
    public static int GetLevel() => eventData == null ? 0 : Saved.GetLevel(eventData.event_id);

    /// <summary>Not past the last level with a gift.</summary>
    public static void SetLevel(int level)
    {
        if (eventData is { reward_state.Count: > 0 } data && level <= data.reward_state[^1].num_level) Saved.SetLevel(data.event_id, level);
    }

    public static bool IsClaimGiftLevel(int level) => eventData != null && Saved.IsClaimGiftLevel(eventData.event_id, level);

    public static void SetKeyClaimGift(int level)
    {
        if (eventData != null) Saved.SetClaimGiftLevel(eventData.event_id, level);
    }

    /// <summary>Ticks off the gifts of won levels that the event did not show before it ended. What a level has just brought it still shows.</summary>
    public static List<GameRewardItem> TakeLateGifts()
    {
        List<GameRewardItem> gifts = [];
        if (eventData is not { } data || IsPlaySpecialEvent()) return gifts;
        Renew();
        var ended = data.LastEndedId;
        foreach (var state in data.reward_state.Where(state => state.num_level <= Saved.GetLevel(ended) && !Saved.IsClaimGiftLevel(ended, state.num_level)))
        {
            Saved.SetClaimGiftLevel(ended, state.num_level);
            state.reward.config?.ForEach(reward => GameRewards.AdToListReward(gifts, reward.Clone()));
        }
        return gifts;
    }

    /// <summary>The level's card was turned over.</summary>
    public static bool IsShowUnlockCard(int level) => eventData != null && Saved.IsShowUnLockCard(eventData.event_id, level);

    public static void SetKeyUnlockCard(int level)
    {
        if (eventData != null) Saved.SetUnLockCard(eventData.event_id, level);
    }

    /// <summary>The last gift was taken.</summary>
    public static bool IsCompleteEvent() => eventData != null && IsClaimGiftLevel(eventData.num_level);
}
