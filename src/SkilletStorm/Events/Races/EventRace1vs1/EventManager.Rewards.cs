namespace EventRace1vs1;

// What the winner of a match gets.
public static partial class EventManager
{
    const string ClaimsToTell = "ev_1vs1_claims";

    /// <summary>Matches that the player has won and not been paid for.</summary>
    public static List<string>? ListRewardEventNotClaimedIDs { get; private set; }

    /// <summary>Asked for once in a run.</summary>
    public static List<EventRewardConfig>? FetchedConfigRewards { get; internal set; }

    /// <param name="onLoaded">Is called in any case.</param>
    public static void GetListRewardToClaim(Action? onLoaded)
    {
        if (ForceDisableEvent || ListRewardEventNotClaimedIDs is { Count: > 0 })
        {
            onLoaded?.Invoke();
            return;
        }
        APIHandler.SendPost(new APIGetRewardListEvent(), answer =>
        {
            if (answer is APIGetRewardListEventResult found && found.IsSucessRequest())
                ListRewardEventNotClaimedIDs = found.group_ids.FindAll(group => !IsClaimed(group));
            onLoaded?.Invoke();
        }, (_, _) => onLoaded?.Invoke());
    }

    /// <param name="onLoaded">Is called in any case.</param>
    public static void CallFetchedConfigRewards(Action? onLoaded)
    {
        if (ForceDisableEvent || FetchedConfigRewards is { Count: > 0 })
        {
            onLoaded?.Invoke();
            return;
        }
        APIHandler.SendPost(new APIGetRewardEvent(), answer =>
        {
            if (answer is APIGetRewardEventResult found && found.IsSucessRequest()) FetchedConfigRewards = found.rewards;
            onLoaded?.Invoke();
        }, (_, _) => onLoaded?.Invoke());
    }

    /// <summary>All that the winner of a match gets.</summary>
    public static List<GameRewardItem> Prize => FetchedConfigRewards?.SelectMany(config => config.GetRewards()).ToList() ?? [];

    public static void RemoveFirstRewardEventNotClaimed()
    {
        if (ListRewardEventNotClaimedIDs is { Count: > 0 } waiting) waiting.RemoveAt(0);
    }

    // A server that has not heard of a claim would pay a second time.

    static List<string> Claims => Json.Read<List<string>>(DataUtils.GetString(ClaimsToTell, "[]")) ?? [];

    static bool IsClaimed(string? group) => group != null && Claims.Contains(group);

    /// <summary>The player has taken the reward of a match.</summary>
    public static void TellClaim(string group)
    {
        if (!IsClaimed(group)) DataUtils.SetString(ClaimsToTell, Json.Write(Claims.Append(group)));
        APIService.SetClaimRewardEvent(group, isHeard =>
        {
            if (isHeard) DataUtils.SetString(ClaimsToTell, Json.Write(Claims.Where(other => other != group)));
        });
    }

    static void TellClaims() => Claims.ForEach(TellClaim);
}
