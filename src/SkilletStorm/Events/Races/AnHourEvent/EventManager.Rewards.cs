using RirarerEdedu;

namespace AnHourEvent;

// What the places of a group pay.
public static partial class EventManager
{
    /// <summary>Asked for once.</summary>
    static List<EventRewardConfig>? m_listRewardConfig;

    /// <summary>Groups whose hour is over and whose reward the player has not taken.</summary>
    static List<string> m_ListEventID = [];

    public static List<EventRewardConfig>? rewardConfigs => m_listRewardConfig;
    public static List<GameRewardItem> FirstPrize => m_listRewardConfig?.Find(reward => reward.rank_from == 1)?.GetRewards() ?? [];
    public static IReadOnlyList<string> listEventID => m_ListEventID;

    /// <param name="onLoaded">Whether any place pays. Without that there is nothing to race for.</param>
    internal static void GetRewardConfig(Action<bool> onLoaded)
    {
        if (m_listRewardConfig is { Count: > 0 }) onLoaded(true);
        else APIHandler.Ask(new APIGetRewardConfig(), (APIGetRewardConfigResult found) => m_listRewardConfig = found.listRewardConfig,
            _ => onLoaded(m_listRewardConfig is { Count: > 0 }));
    }

    static void GetRewardEvent() => APIHandler.Ask(new APIGetRewardEvents(), (APIGetRewardEventsResult found) => m_ListEventID = found.listEventID, null);

    /// <summary>The player takes what his place in a group pays.</summary>
    public static GiftClaim SetClaimRewardEvent(int eventId, string groupId, EventRankData? place) =>
        new HourClaim { eventId = eventId, groupId = groupId, rank = place?.rank ?? 0 }.For(place);

    internal static void OnClaimed(string groupId) => m_ListEventID.Remove(groupId);

    /// <summary>Notes beside each place what it pays. Of several rewards for a place the last one holds.</summary>
    public static List<EventRankData> CreateListRankData(List<EventRankData>? places, List<EventRewardConfig>? table)
    {
        foreach (var place in places ?? [])
            place.reward_config = table?.FindLast(reward => place.rank >= reward.rank_from && place.rank <= reward.rank_to) ?? place.reward_config;
        return places ?? [];
    }
}
