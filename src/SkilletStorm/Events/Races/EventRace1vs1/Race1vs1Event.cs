namespace EventRace1vs1;

/// <summary>The race that runs, as the server has told of it.</summary>
public sealed class Race1vs1Event
{
    const string keyShowIntro = "ev_race1vs1_intro_", keyClick = "ev_race1vs1_click_";

    readonly APIService apiService = new();

    /// <summary>Null until the server has named one.</summary>
    public EventData? eventData { get => field ??= EventManager.IsCheatedForceEventData ? new() : null; private set; }

    public int eventID => eventData?.id ?? 0;
    public void SetEventData(EventData? record) => eventData = record;

    /// <summary>The player has a match.</summary>
    public bool IsJoin
    {
        get => eventData is { is_join: true };
        set => eventData?.is_join = value;
    }

    public bool IsTimeValidate() => !EventManager.ForceDisableEvent && eventData?.GetTimeRemain() > 0;

    public long GetTimeRemain() => eventData?.GetTimeRemain() ?? 0;

    /// <summary>The player knows what this race is about.</summary>
    public bool IsShowIntro() => DataUtils.GetInt(keyShowIntro + DataUtils.Key(eventID)) == 1;

    public void SetKeyShowIntro() => DataUtils.SetInt(keyShowIntro + DataUtils.Key(eventID), 1);

    /// <summary>The player has not clicked the button of this race yet.</summary>
    public bool IsShowRedDotBtn() => DataUtils.GetInt(keyClick + DataUtils.Key(eventID)) == 0;

    public void SetShowRedDot() => DataUtils.SetInt(keyClick + DataUtils.Key(eventID), 1);

    /// <summary>Hands over the scores of the match: those at hand, or newer ones if the server has to be asked.</summary>
    public void GetLeaderBoard(bool force, string? group_id, Action<Answer<List<EventRankData>>>? onLoaded)
    {
        if (!force && EventManager.CurrentListRank is { Count: > 0 } known)
        {
            onLoaded?.Invoke(Answer.Of(known));
            return;
        }
        apiService.GetLeaderBoard(eventID, group_id, answer =>
        {
            // The match may be done with by now. Nobody loses a point: scores with fewer of them are older than what the server has told meanwhile.
            if (group_id == EventManager.GroupID && answer.Has(out var ranks) && !(ranks.Sum(row => row.score) < EventManager.CurrentListRank?.Sum(row => row.score)))
            {
                EventManager.SetListRank(ranks);
                if (EventManager.GetRankData(false) is { } opponent) EventManager.SetOpponentID(opponent.user_id);
            }
            onLoaded?.Invoke(answer);
        });
    }
}
