namespace SkilletStorm;

/// <summary>Signs in, and tells about the device and how far its player has come.</summary>
public abstract class APILogin : APIBase
{
    protected void AddPlayer(int userId)
    {
        AddField("user_id", userId);
        AddField("client_info", DataLoginUtils.ClientDataToJson());
        AddField("basic_info", DataLoginUtils.BasicDataToJson());
    }
}

/// <summary>The account that belongs to the device.</summary>
public sealed class APILoginByDevice : APILogin
{
    public APILoginByDevice()
    {
        AddField("username", DataLoginUtils.GetDeviceID());
        AddPlayer(DataLoginUtils.UserIdOfSave);
    }

    public override string protocol => APIPath.USER_USER_LOGIN_BY_DEVICE_ID;
}

/// <summary>The account that belongs to somebody known elsewhere, who can prove it.</summary>
public abstract class APILoginByCloud : APILogin
{
    protected APILoginByCloud(LOGIN_TYPE type, string id, string name, string token, string avatarUrl, bool asNew)
    {
        AddField("login_type", (int)type);
        AddField("username", id);
        AddField("fullname", name);
        AddField("token", token);
        AddField("avatar_url", avatarUrl);
        AddPlayer(asNew ? 0 : DataLoginUtils.UserIdOfSave);
    }

    public override string protocol => APIPath.USER_USER_LOGIN_BY_CLOUD_USERNAME;
}

public sealed class APILoginByFacebook(DataSocial social, bool asNew = false)
    : APILoginByCloud(LOGIN_TYPE.FACEBOOK, social.fbId, social.fbName, social.fbToken, social.fbAvatarUrl, asNew);

public sealed class APILoginByApple(DataSocial social, bool asNew = false)
    : APILoginByCloud(LOGIN_TYPE.APPLE, social.appleId, social.appleName, social.appleToken, "", asNew);
