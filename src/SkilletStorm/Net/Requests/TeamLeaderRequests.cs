/*
 * Builds the requests with which a team is run: answering applicants, inviting, removing and
 * ranking members, and team gifts, waits and chat. Where a request names two players, user_id or
 * the user info stands for the sender, and a separate field names the other one. Requests with
 * equal fields share a base class and differ only in their path. The ranks and longer bans at the
 * end have no constructor, so their fields must be added from outside before sending.
 */
namespace SkilletStorm;

/// <summary>The answer to a player who wants to join.</summary>
public abstract class JoinAnswerRequest : APIBase
{
    /// <summary>
    /// Accepting and rejecting send identical fields, so the path alone carries the decision. The
    /// applicant comes first and the team second; both are ints, and a swap would compile.
    /// </summary>
    protected JoinAnswerRequest(int user_id_request, int team_id)
    {
        AddUserInfoParams();
        AddField("user_id_request", user_id_request);
        AddField("team_id", team_id);
    }
}

public sealed class APITeamRequestAccept(int user_id_request, int team_id) : JoinAnswerRequest(user_id_request, team_id)
{
    public override string protocol => APIPath.TEAM_TEAM_REQUEST_ACCEPT;
}

public sealed class APITeamRequestReject(int user_id_request, int team_id) : JoinAnswerRequest(user_id_request, team_id)
{
    public override string protocol => APIPath.TEAM_TEAM_REQUEST_REJECT;
}

/// <summary>Asks which players the team has invited already.</summary>
public sealed class APITeamGetInviting : APIBase
{
    public APITeamGetInviting(int team_id) : base(withDevice: false)
    {
        AddField("team_id", team_id);
        // Read when the request is built, so the sender is whoever is logged in then; the number
        // is 0 before the server knows the player.
        AddField("user_id", DataLoginUtils.SyncUserId);
    }

    public override string protocol => APIPath.TEAM_TEAM_INVITE_GET_INVITING;
}

[ResultOf(APIPath.TEAM_TEAM_INVITE_GET_INVITING)]
public sealed class APITeamGetInvitingResult : APIResultBase
{
    /// <summary>
    /// Empty until ReadData has run, so looking up an id in it works before that too.
    /// </summary>
    public List<int> userIds = [];

    protected override void ReadData() => userIds = DataAsList<int>();
}

public sealed class APITeamInviteMember : APIBase
{
    /// <summary>
    /// The team and the invited player are both ints, so their order counts: the team first, then
    /// the player.
    /// </summary>
    public APITeamInviteMember(int team_id, int invite_user_id, string msg) : base(withDevice: false)
    {
        AddField("team_id", team_id);
        AddField("user_id", DataLoginUtils.SyncUserId);
        AddField("msg", msg);
        AddField("invite_user_id", invite_user_id);
    }

    public override string protocol => APIPath.TEAM_TEAM_INVITE_MEMBER_WITH_MSG;
}

/// <summary>What a leader does with a member.</summary>
public abstract class MemberRequest : APIBase
{
    protected MemberRequest(int team_id, int member) : base(withDevice: false)
    {
        AddField("team_id", team_id);
        AddField("user_id", DataLoginUtils.SyncUserId);
        // The field keeps this name for all three requests, so it holds the affected member even
        // when that member is being kicked.
        AddField("moderator_user_id", member);
    }
}

public sealed class APITeamKickMember(int team_id, int member) : MemberRequest(team_id, member)
{
    public override string protocol => APIPath.TEAM_TEAM_KICK_MEMBER;
}

public sealed class APITeamAssignModerator(int team_id, int member) : MemberRequest(team_id, member)
{
    public override string protocol => APIPath.TEAM_TEAM_ASSIGN_MODERATOR;
}

/// <summary>
/// Names the member just as the appointment does, without saying which rank is taken; the path
/// tells the server what to undo.
/// </summary>
public sealed class APITeamUnAssignModerator(int team_id, int member) : MemberRequest(team_id, member)
{
    public override string protocol => APIPath.TEAM_TEAM_UNASSIGN_MODERATOR;
}

/// <summary>Lets the player ask the team for help again before the wait is over.</summary>
public sealed class APITeamRequestSpeedUp : APIBase
{
    /// <param name="type">The kind of help: the number of a chat message's kind.</param>
    public APITeamRequestSpeedUp(int type, bool is_reset) : base(withDevice: false)
    {
        AddField("user_id", DataLoginUtils.SyncUserId);
        AddField("type", type);
        // The flag goes as a number: true is sent as 1 and false as 0.
        AddField("is_reset", is_reset ? 1 : 0);
    }

    public override string protocol => APIPath.TEAM_TEAM_REQUEST_WAIT_SPEEDUP;
}

/// <summary>Takes the gift that the team got for a new restaurant.</summary>
public sealed class APITeamClaimSystemGift : APIBase
{
    /// <summary>
    /// Unlike the speed-up request, this one keeps the base's default for the device. The request
    /// id tells which gift is meant, so team and player alone are not enough.
    /// </summary>
    public APITeamClaimSystemGift(int team_id, int request_id)
    {
        AddField("user_id", DataLoginUtils.SyncUserId);
        AddField("team_id", team_id);
        AddField("request_id", request_id);
    }

    public override string protocol => APIPath.APIX_TEAM_CLAIM_SYSTEM_GIFT;
}

/// <summary>A line of the game's own in the team's chat.</summary>
public sealed class APITeamChatMsgSystem : APIBase
{
    /// <summary>
    /// Fills in only the sender. Anything else that the line needs must be added by the code that
    /// creates the request.
    /// </summary>
    public APITeamChatMsgSystem() => AddField("user_id", DataLoginUtils.SyncUserId);

    public override string protocol => APIPath.APIX_TEAM_CHAT_SEND_MESSAGE_SYSTEM;
}

// Ranks and bans. Whoever sends one adds whom it is about.

public sealed class APIAssignRoleTeam_CoLeader : APIBase
{
    /// <summary>
    /// A new instance names neither the team nor the member. AddField can be called from outside,
    /// as TeamProfile does, and has to be before sending.
    /// </summary>
    public override string protocol => APIPath.TEAM_TEAM_ASSIGN_ROLE_COLEADER;
}

public sealed class APIAssignRoleTeam_Elder : APIBase
{
    public override string protocol => APIPath.TEAM_TEAM_ASSIGN_ROLE_ELDER;
}

public sealed class APIAssignRoleTeam_UnAssign : APIBase
{
    public override string protocol => APIPath.TEAM_TEAM_ASSIGN_ROLE_UNASSIGN;
}

/// <summary>
/// Which ban applies is settled by choosing the class, since each has its own path; no field for
/// the length is set here.
/// </summary>
public sealed class APITeamBanMember_24h : APIBase
{
    public override string protocol => APIPath.TEAM_TEAM_BAN_MEMBER_24H;
}

public sealed class APITeamBanMember_Permanent : APIBase
{
    public override string protocol => APIPath.TEAM_TEAM_BAN_MEMBER_PERMANENT;
}
