/*
 * Covers friends, invitations and gift codes. The invitation requests identify the player with the
 * user info fields, the two about a typed code with the account fields. Rewards take two steps:
 * one request brings the ids of invited players, and another sends a list of ids to claim for.
 * Both of those answers are lists of ids and share one base class, whereas the other results read
 * their own shape in ReadData.
 */
namespace SkilletStorm;

/// <summary>Asks for the players whom this one knows from elsewhere.</summary>
public sealed class APIFriendGetAll : APIBase
{
    public APIFriendGetAll() => AddUserInfoParams();

    public override string protocol => APIPath.INVITE_USER_FRIEND_GET_ALL;
}

[ResultOf(APIPath.INVITE_USER_FRIEND_GET_ALL)]
public sealed class APIFriendGetAllResult : APIResultBase
{
    /// <summary>
    /// Null means that the answer held no array, an empty list that it held one without entries.
    /// HasFriendIds treats both as no friends.
    /// </summary>
    public List<string>? friendIds;

    public bool HasFriendIds => friendIds is { Count: > 0 };

    // The ids come as numbers or as texts.
    protected override void ReadData() => friendIds = dataJArray == null ? null : [.. dataJArray.Select(TextOf)];
}

/// <summary>Tells the link through which others may come.</summary>
public sealed class APIInviteSaveMyLink : APIBase
{
    public APIInviteSaveMyLink(string ref_code, string short_link)
    {
        AddUserInfoParams();
        AddField("ref_code", ref_code);
        AddField("short_link", short_link);
    }

    public override string protocol => APIPath.INVITE_USER_INVITE_SAVE_MY_LINK;
}

/// <summary>Tells who invited this player.</summary>
public sealed class APIInviteSetLinkMe : APIBase
{
    /// <summary>
    /// Sends the same fields as APIInviteGetInviteMe; only the path decides whether the inviter is
    /// recorded or looked up.
    /// </summary>
    public APIInviteSetLinkMe(string ref_code)
    {
        AddUserInfoParams();
        AddField("ref_code", ref_code);
    }

    public override string protocol => APIPath.INVITE_USER_INVITE_SET_INVITE_ME;
}

/// <summary>Asks who the inviting player is.</summary>
public sealed class APIInviteGetInviteMe : APIBase
{
    public APIInviteGetInviteMe(string ref_code)
    {
        AddUserInfoParams();
        AddField("ref_code", ref_code);
    }

    public override string protocol => APIPath.INVITE_USER_INVITE_GET_INVITE_ME;
}

[ResultOf(APIPath.INVITE_USER_INVITE_GET_INVITE_ME)]
public sealed class APIInviteGetInviteMeResult : APIResultBase
{
    public MemberData? userInviteMe;

    /// <summary>
    /// An empty object counts as no inviter. Without the count check it could be read as a member
    /// with nothing filled in, and callers could not tell that from a real player.
    /// </summary>
    protected override void ReadData() => userInviteMe = dataResponse is { Count: > 0 } ? DataAs<MemberData>() : null;
}

/// <summary>Asks whom this player invited and was not rewarded for.</summary>
public sealed class APIInviteGetMyInvited : APIBase
{
    public APIInviteGetMyInvited() => AddUserInfoParams();

    public override string protocol => APIPath.INVITE_USER_INVITE_GET_MY_INVITED;
}

/// <summary>Asks for the rewards.</summary>
public sealed class APIInviteClaimReward : APIBase
{
    public APIInviteClaimReward(List<int> list_invited)
    {
        AddUserInfoParams();
        // The whole list travels as JSON text in one field: ids 3 and 7 go as one array, not as
        // two fields.
        AddField("list_invited", Json.Write(list_invited));
    }

    public override string protocol => APIPath.INVITE_USER_INVITE_CLAIM_REWARD;
}

/// <summary>
/// Holds the reading for both answers. The derived classes add nothing but their ResultOf path,
/// which ties each to its own request.
/// </summary>
public abstract class InvitedPlayersResult : APIResultBase
{
    public List<int> listInvitedIds = [];

    /// <summary>
    /// Replaces the starting empty list, so the ids are those of this answer only.
    /// </summary>
    protected override void ReadData() => listInvitedIds = DataAsList<int>();
}

[ResultOf(APIPath.INVITE_USER_INVITE_GET_MY_INVITED)]
public sealed class APIInviteGetMyInvitedResult : InvitedPlayersResult;

[ResultOf(APIPath.INVITE_USER_INVITE_CLAIM_REWARD)]
public sealed class APIInviteClaimRewardResult : InvitedPlayersResult;

/// <summary>Asks for the gift of a code that another player gave away.</summary>
public sealed class APIReferalClaim : APIBase
{
    /// <summary>
    /// The code goes out as text, while APIReferalGetResult reads the field of the same name as a
    /// number.
    /// </summary>
    public APIReferalClaim(string user_ref_id)
    {
        AddAccountParams();
        AddField("user_ref_id", user_ref_id);
    }

    public override string protocol => APIPath.APIX_USER_REF_CLAIM;
}

[ResultOf(APIPath.APIX_USER_REF_CLAIM)]
public sealed class APIReferalClaimResult : APIResultBase
{
    /// <summary>
    /// Starts empty, so before ReadData has run there is simply nothing to hand out.
    /// </summary>
    public List<GameRewardItem> gameRewardItems = [];

    protected override void ReadData() => gameRewardItems = DataAsList<GameRewardItem>();
}

/// <summary>Asks whose code this player has typed.</summary>
public sealed class APIReferalGet : APIBase
{
    public APIReferalGet() => AddAccountParams();

    public override string protocol => APIPath.APIX_USER_REF_GET;
}

[ResultOf(APIPath.APIX_USER_REF_GET)]
public sealed class APIReferalGetResult : APIResultBase
{
    /// <summary>
    /// Stays 0 until ReadData has run.
    /// </summary>
    public int user_ref_id;

    protected override void ReadData() => user_ref_id = IntOf("user_ref_id");
}
