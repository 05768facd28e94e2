using System.Text.Json.Serialization;
using RirarerEdedu;

namespace AnHourEvent;

/// <summary>The race that runs. Its groups start whenever they are full.</summary>
public sealed class EventData
{
    public int id;
    public string? time_to;

    public int GetTimeRemain() => MatchData.SecondsUntil(time_to);
}

public enum MatchState
{
    None,

    /// <summary>The hour runs.</summary>
    Ready,

    /// <summary>The group is not full yet.</summary>
    Join,
    Finished,
}

/// <summary>The player's group.</summary>
public sealed class MatchData
{
    public int is_ready, is_join, is_finished;
    public string? time_end; // known once the hour runs

    /// <summary>The places as the server writes them: a list as JSON.</summary>
    public string? list_members;

    public string group_id = "";
    public int match_duration = 3600;

    [JsonIgnore]
    public List<EventRankData>? list_members_parser;

    public MatchState GetMatchState() =>
        is_finished == 1 ? MatchState.Finished : is_ready == 1 ? MatchState.Ready : is_join == 1 ? MatchState.Join : MatchState.None;

    public int GetTimeRemain() => SecondsUntil(time_end);

    public List<EventRankData>? GetListMembers()
    {
        if (list_members_parser != null || string.IsNullOrEmpty(list_members)) return list_members_parser;
        try
        {
            list_members_parser = Json.Read<List<EventRankData>>(list_members);
        }
        catch (System.Text.Json.JsonException exception)
        {
            StageLog.Error($"The places of the race cannot be read: {exception.Message}");
        }
        return list_members_parser;
    }

    [JsonIgnore]
    public EventRankData? Mine => GetListMembers()?.Find(row => row.user_id == DataLoginUtils.SyncUserId);

    public bool CanPlayNewMatch() => Mine?.can_play_new_match == 1;

    /// <summary>None are left until a time that is missing or cannot be read.</summary>
    internal static int SecondsUntil(string? time) => string.IsNullOrEmpty(time) ? -1 : (int)TimeUtils.SecondsUntil(time);
}
