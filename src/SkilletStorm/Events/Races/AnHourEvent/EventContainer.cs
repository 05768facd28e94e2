namespace AnHourEvent;

/// <summary>A race and the player's group in it.</summary>
public sealed class EventContainer(MatchData? match, EventData? race)
{
    const int BestPlaces = 2;

    MatchData? m_MatchData = match;
    readonly EventData? m_EventData = race;

    public void SetMatchData(MatchData match) => m_MatchData = match;
    public MatchData? GetMatchData() => m_MatchData;
    public EventData? GetEventData() => m_EventData;

    public bool IsValidateMathDataAndEventData() => m_MatchData != null && m_EventData != null;

    public bool HasEvent() => IsValidateMathDataAndEventData() && GetTimeRemainEventOrMatch() > 0;

    /// <summary>Seconds of the player's hour, and of the whole race before it.</summary>
    public int GetTimeRemainEventOrMatch() => m_MatchData!.is_ready == 1 ? m_MatchData.GetTimeRemain() : m_EventData!.GetTimeRemain();

    public bool IsJoin() => IsValidateMathDataAndEventData() && m_MatchData!.is_join != 0;

    /// <summary>Levels count now.</summary>
    public bool IsReadyToPlay() => IsJoin() && m_MatchData!.is_ready != 0 && m_MatchData.GetTimeRemain() > 0;

    // News of the server. An answer may come without a match.

    public void OnNewPlayerFound(MatchData? match) => m_MatchData = match ?? m_MatchData;

    public void OnMatchDataChange(MatchData? match) => OnNewPlayerFound(match);

    public void OnScoreChange(MatchData? match)
    {
        if (match?.GetListMembers() is not { } places || !IsValidateMathDataAndEventData()) return;
        (m_MatchData!.list_members, m_MatchData.list_members_parser) = (match.list_members, places);
    }

    // Nobody runs out of hearts during the hour.

    /// <summary>Seconds without losing hearts that the player still gets for this group.</summary>
    public int GetInfiniteHeartRewardDuration()
    {
        if (!IsValidateMathDataAndEventData() || m_MatchData is not { is_ready: not 0, is_finished: not 1, group_id: { Length: > 0 } group }
            || DataManager.GetDataModel().common.GetInt(group) == 1 || m_MatchData.GetListMembers() is not { Count: > 0 }) return 0;
        return m_MatchData.Mine?.rank <= BestPlaces ? m_MatchData.match_duration : m_MatchData.GetTimeRemain();
    }

    public void SetKeyAddInfiniteHeart() => DataManager.GetDataModel().common.SetInt(m_MatchData!.group_id, 1);

    /// <summary>The player may look for another group.</summary>
    public void ResetDefaultMatchData() => m_MatchData = new();
}
