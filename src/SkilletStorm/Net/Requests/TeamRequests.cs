/*
 * Covers a team's life from the player's side: creating, editing, joining, leaving, looking at and
 * finding teams. Every request here derives from TeamRequest, whose constructor adds the account
 * before the derived one adds its own fields. Creating and editing share TeamProfile, which writes
 * a team's looks into either request. The answers come in two shapes, one team with its members or
 * a list of teams, and each shape has a base class that does the reading for several paths.
 */
namespace SkilletStorm;

/// <summary>A request about teams.</summary>
public abstract class TeamRequest : APIBase
{
    /// <summary>
    /// Runs before the body of a derived constructor, so derived classes need not add the account
    /// themselves, and one without fields of its own, such as APITeamMe, is already complete.
    /// </summary>
    protected TeamRequest() => AddAccountParams();
}

/// <summary>What the player decides about being in a team.</summary>
public abstract class TeamMembershipRequest : TeamRequest
{
    protected TeamMembershipRequest(int team_id)
    {
        AddField("team_id", team_id);
        // Set to 1 without asking, so any question to the player has to come before the request is
        // built.
        AddField("confirmed", 1);
    }
}

/// <summary>How a team looks to others.</summary>
public sealed record TeamProfile(string Name, TEAM_TYPE Type, string Description, int AvatarId, int RequiredStars)
{
    /// <summary>
    /// Keeps the field names in one place, so a new property of a team reaches both creating and
    /// editing when it is added here.
    /// </summary>
    internal void AddTo(APIBase request)
    {
        request.AddField("team_name", Name);
        // Sent as the enum's number, so renumbering TEAM_TYPE would change what the server is
        // told.
        request.AddField("team_type", (int)Type);
        request.AddField("team_description", Description);
        request.AddField("team_avatar_id", AvatarId);
        request.AddField("require_star", RequiredStars);
    }
}

public sealed class APICreateTeam : TeamRequest
{
    /// <summary>
    /// Sends no team id, which is the one difference in fields from APITeamEdit.
    /// </summary>
    public APICreateTeam(TeamProfile profile) => profile.AddTo(this);

    public override string protocol => APIPath.TEAM_TEAM_CREATE;
}

public sealed class APITeamEdit : TeamRequest
{
    public APITeamEdit(int team_id, TeamProfile profile)
    {
        // Writes the whole profile, not only what changed, so the caller must fill in the
        // unchanged values too.
        profile.AddTo(this);
        AddField("team_id", team_id);
    }

    public override string protocol => APIPath.TEAM_TEAM_EDIT;
}

public sealed class APITeamJoin(int team_id) : TeamMembershipRequest(team_id)
{
    public override string protocol => APIPath.TEAM_TEAM_JOIN;
}

public sealed class APITeamLeave(int team_id) : TeamMembershipRequest(team_id)
{
    public override string protocol => APIPath.TEAM_TEAM_LEAVE;
}

/// <summary>Takes back the wish to join.</summary>
public sealed class APITeamCancel(int team_id) : TeamMembershipRequest(team_id)
{
    public override string protocol => APIPath.TEAM_TEAM_REQUEST_CANCEL;
}

public sealed class APITeamGetInfo : TeamRequest
{
    public APITeamGetInfo(int team_id) => AddField("team_id", team_id);

    public override string protocol => APIPath.TEAM_TEAM_GET_INFO;
}

/// <summary>Asks for the player's own team.</summary>
public sealed class APITeamMe : TeamRequest
{
    public override string protocol => APIPath.TEAM_TEAM_ME;
}

/// <summary>A team with its members; either may be missing.</summary>
[ResultOf(APIPath.TEAM_TEAM_GET_INFO)]
public class APITeamGetInfoResult : APIResultBase
{
    public TeamData? teamDatas;
    public List<MemberData>? memberDatas;

    /// <summary>
    /// Each part is looked up separately, so a missing member list does not hide the team.
    /// </summary>
    protected override void ReadData() => (teamDatas, memberDatas) = (Found<TeamData>("team_info"), Found<List<MemberData>>("mem"));

    /// <summary>
    /// An empty text or an empty object counts as missing. Otherwise "{}" could become a team
    /// without any values, or fail where a list is expected. An empty list "[]" is not caught here
    /// and goes on to ValueOf.
    /// </summary>
    T? Found<T>(string name) where T : class => TextOf(name) is "" or "{}" ? null : ValueOf<T>(name);
}

/// <summary>
/// Inherits the reading unchanged; it exists to tie the same shape to the path of the player's own
/// team.
/// </summary>
[ResultOf(APIPath.TEAM_TEAM_ME)]
public sealed class APITeamMeResult : APITeamGetInfoResult;

public sealed class APITeamSearch : TeamRequest
{
    public APITeamSearch(string name, int page)
    {
        AddField("name", name);
        AddField("page", page);
    }

    public override string protocol => APIPath.TEAM_TEAM_SEARCH;
}

/// <summary>Asks for teams that suit the player.</summary>
public sealed class APITeamOfferJoin : TeamRequest
{
    public APITeamOfferJoin()
    {
        AddField("device_language", App.SystemLanguage);
        // Takes two steps, from the system's language to the game's language number and from that
        // to the two-letter code. The game's own language below may differ, so both pairs are
        // sent.
        AddField("device_language_code", GameUtils.Get2LetterISOCodeFromSystemLanguage(GameUtils.GetLanguageNumber(App.SystemLanguage)));
        AddField("game_language", Texts.Language);
        AddField("game_language_code", App.LanguageCode(Texts.Language));
        AddField("player_country", DataLoginUtils.PlayerCountry);
        // Goes out empty while the country has not been looked up, although the country's name
        // above then has a default.
        AddField("player_country_code", DataLoginUtils.PlayerCountryCode);
        AddField("total_stars", DataManager.GetDataModel().currency.TotalStars);
    }

    public override string protocol => APIPath.TEAM_TEAM_OFFER_JOIN_V2;
}

/// <summary>Asks for teams that invite the player.</summary>
public sealed class APITeamOfferJoinInvite : TeamRequest
{
    public override string protocol => APIPath.TEAM_TEAM_OFFER_JOIN_INVITE_WITH_MSG;
}

public sealed class APITeamTopCountry : TeamRequest
{
    /// <param name="page">0 is the first, and so is none.</param>
    public APITeamTopCountry(string country, int? page = null)
    {
        // Null leaves the field out altogether, while 0 is sent as a number.
        if (page != null) AddField("page", page.Value);
        AddField("country", country);
    }

    public override string protocol => APIPath.TEAM_TEAM_TOP_COUNTRY;
}

public sealed class APITeamTopGlobal : TeamRequest
{
    /// <param name="page">0 is the first, and so is none.</param>
    public APITeamTopGlobal(int? page = null)
    {
        if (page != null) AddField("page", page.Value);
    }

    public override string protocol => APIPath.TEAM_TEAM_TOP_GLOBAL;
}

/// <summary>
/// Five searches answer with the same list. Each derived class only names its path, so a change to
/// the reading here affects all five.
/// </summary>
public abstract class TeamListResult : APIResultBase
{
    /// <summary>
    /// Starts as an empty list, so a result that was never read shows no teams instead of null.
    /// </summary>
    public List<TeamData> teamDatas = [];

    protected override void ReadData() => teamDatas = DataAsList<TeamData>();
}

[ResultOf(APIPath.TEAM_TEAM_SEARCH)]
public sealed class APITeamSearchResult : TeamListResult;

[ResultOf(APIPath.TEAM_TEAM_OFFER_JOIN_V2)]
public sealed class APITeamOfferJoinResult : TeamListResult;

[ResultOf(APIPath.TEAM_TEAM_OFFER_JOIN_INVITE_WITH_MSG)]
public sealed class APITeamOfferJoinInviteResult : TeamListResult;

[ResultOf(APIPath.TEAM_TEAM_TOP_COUNTRY)]
public sealed class APITeamTopCountryResult : TeamListResult;

[ResultOf(APIPath.TEAM_TEAM_TOP_GLOBAL)]
public sealed class APITeamTopGlobalResult : TeamListResult;
