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
    public static IReadOnlyList<string> listEventID => m_ListEventID;

    /// <param name="onLoaded">Gets null when the server cannot say.</param>
    static void GetRewardConfig(Action<List<EventRewardConfig>?> onLoaded)
    {
        if (m_listRewardConfig != null)
        {
            onLoaded(m_listRewardConfig);
            return;
        }
        APIHandler.SendPost(new APIGetRewardConfig(), answer =>
        {
            if (answer.IsSucessRequest() && answer is APIGetRewardConfigResult { listRewardConfig: { Count: > 0 } table }) m_listRewardConfig = table;
            onLoaded(m_listRewardConfig);
        }, (_, _) => onLoaded(m_listRewardConfig));
    }

    static void GetRewardEvent() => APIHandler.SendPost(new APIGetRewardEvents(), answer =>
    {
        if (answer.IsSucessRequest() && answer is APIGetRewardEventsResult found) m_ListEventID = found.listEventID;
    });

    /// <param name="onDone">Whether the server lets the player have the reward: it does so once.</param>
    public static void SetClaimRewardEvent(string groupId, Action<bool> onDone) => APIHandler.SendPost(new APISetClaimRewardEvent(groupId), answer =>
    {
        m_ListEventID.Remove(groupId);
        onDone(answer.IsSucessRequest());
    }, (_, _) => onDone(false));

    /// <summary>Notes beside each place what it pays. Of several rewards for a place the last one holds.</summary>
    public static List<EventRankData> CreateListRankData(List<EventRankData>? places, List<EventRewardConfig>? table)
    {
        foreach (var place in places ?? [])
            place.reward_config = table?.FindLast(reward => place.rank >= reward.rank_from && place.rank <= reward.rank_to) ?? place.reward_config;
        return places ?? [];
    }
}
