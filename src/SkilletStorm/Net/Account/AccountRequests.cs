namespace SkilletStorm;

/// <summary>Tells how notifications reach this device.</summary>
public sealed class APIUpdatePlayerInfo : APIBase
{
    public APIUpdatePlayerInfo()
    {
        AddUserInfoParams();
        AddField("client_info", DataLoginUtils.ClientDataToJson());
    }

    public override string protocol => APIPath.USER_USER_UPDATE_PUSH_INFO;
}

/// <summary>Deletes the account on the server.</summary>
public sealed class APIUserDeleteAccount : APIBase
{
    public APIUserDeleteAccount() => AddUserInfoParams();

    public override string protocol => APIPath.USER_USER_DELETE_ACCOUNT;
}

/// <summary>Names the friends elsewhere, so that the server finds those who play.</summary>
public sealed class APIFriendFaceBookAdd : APIBase
{
    /// <param name="friend_fb_ids">A JSON list.</param>
    public APIFriendFaceBookAdd(string friend_fb_ids)
    {
        AddUserInfoParams();
        AddField("friend_fb_ids", friend_fb_ids);
    }

    public override string protocol => APIPath.INVITE_USER_FRIEND_ADD_FACEBOOK_FRIENDS;
}
