/*
 * Fetches many players or teams in one call. The ids go out as a JSON array in a single field, and
 * the answer is an object whose property names are the ids. RecordMapResult turns it into a
 * dictionary entry by entry, so one bad record does not cost the others.
 */
using System.Globalization;

namespace SkilletStorm;

/// <summary>Asks for players whom the game has not met yet.</summary>
public sealed class APIUserInfoGetList : APIBase
{
    public APIUserInfoGetList(IEnumerable<int> user_ids)
    {
        AddUserInfoParams();
        AddField("user_ids", Json.Write(user_ids.ToList()));
    }

    public override string protocol => APIPath.USER_USER_INFO_GET_LIST;
}

public sealed class APITeamInfoGetList : APIBase
{
    public APITeamInfoGetList(IEnumerable<int> team_ids)
    {
        AddUserInfoParams();
        AddField("team_ids", Json.Write(team_ids.ToList()));
    }

    public override string protocol => APIPath.TEAM_TEAM_INFO_GET_LIST;
}

/// <summary>Records by id. Those that cannot be read are left out.</summary>
public abstract class RecordMapResult<T> : APIResultBase where T : class
{
    /// <summary>
    /// The derived results expose this very dictionary under their own names, not a copy; a change
    /// made through them shows here.
    /// </summary>
    protected Dictionary<int, T> Records { get; } = [];

    protected override void ReadData()
    {
        // Without a data object the loop runs over nothing and the dictionary stays empty.
        foreach (var (id, _) in dataResponse ?? [])
        {
            try
            {
                // The name "12" gives key 12. A name such as "abc" throws a FormatException and is
                // logged, while a null record is skipped without a log line.
                if (ValueOf<T>(id) is { } record) Records[int.Parse(id, CultureInfo.InvariantCulture)] = record;
            }
            catch (Exception exception) when (exception is FormatException or System.Text.Json.JsonException)
            {
                StageLog.Error($"{GetType().Name} : {id}: {exception.Message}");
            }
        }
    }
}

[ResultOf(APIPath.USER_USER_INFO_GET_LIST)]
public sealed class APIUserInfoGetListResult : RecordMapResult<MemberData>
{
    public Dictionary<int, MemberData> memberData => Records;
}

[ResultOf(APIPath.TEAM_TEAM_INFO_GET_LIST)]
public sealed class APITeamInfoGetListResult : RecordMapResult<TeamData>
{
    public Dictionary<int, TeamData> teamDatas => Records;
}
