namespace EventRace1vs1;

// What the winner of a match gets.
public static partial class EventManager
{
    /// <summary>Matches that the player has won and not been paid for.</summary>
    public static List<string>? ListRewardEventNotClaimedIDs { get; private set; }

    /// <summary>Asked for once in a run.</summary>
    public static List<EventRewardConfig>? FetchedConfigRewards { get; internal set; }

    public static void GetListRewardToClaim(Action<Answer<List<string>>>? onLoaded)
    {
        if (ForceDisableEvent || ListRewardEventNotClaimedIDs is { Count: > 0 }) onLoaded?.Invoke(Answer.Of(ListRewardEventNotClaimedIDs ?? []));
        else APIHandler.Ask(new APIGetRewardListEvent(), (APIGetRewardListEventResult found) =>
            ListRewardEventNotClaimedIDs = found.group_ids.FindAll(group => !Claims.IsSettled(new DuelClaim { groupId = group })), onLoaded);
    }

    /// <param name="onLoaded">Is called in any case.</param>
    public static void CallFetchedConfigRewards(Action? onLoaded)
    {
        if (ForceDisableEvent || FetchedConfigRewards is { Count: > 0 }) onLoaded?.Invoke();
        else APIHandler.Ask(new APIGetRewardEvent(), (APIGetRewardEventResult found) => FetchedConfigRewards = found.rewards, _ => onLoaded?.Invoke());
    }

    /// <summary>All that the winner of a match gets.</summary>
    public static List<GameRewardItem> Prize => FetchedConfigRewards?.SelectMany(config => config.GetRewards()).ToList() ?? [];

    /// <summary>The prize of a match was paid: the next one can begin.</summary>
    /// <param name="group">Null for a match against the game's own opponent.</param>
    internal static void OnClaimed(string? group)
    {
        if (group != null) ListRewardEventNotClaimedIDs?.Remove(group);
        if (WorldMapUIController.Instance.IsAlive()) WorldMapUIController.Instance.eventRaceController?.CheckHideWhenExceededWonTimes();
        if (group != null && group != GroupID && State != Race1vs1State.Init) return; // the prize of an earlier match
        ResetMatch();
        SocketService.Instance.EmitGetUserJoin(race.eventID, GroupID);
    }
}
