namespace SkilletStorm;

/// <summary>Asks whether this device belongs to a tester.</summary>
public sealed class APITesterDevice : APIBase
{
    public APITesterDevice()
    {
        AddField("os", App.SystemName);
        AddField("version", App.Version);
    }

    public override string protocol => APIPath.ZAZIZOD_ODID_UTC;
}

[ResultOf(APIPath.ZAZIZOD_ODID_UTC)]
public sealed class APITesterDeviceResult : APIResultBase
{
    public int t; // 1: it does

    protected override void ReadData() => t = IntOf("t");
}

/// <summary>Tells in which level the player left the game.</summary>
public sealed class APIUserQuitGame : APIBase
{
    public APIUserQuitGame(int rest_id, string lvlFormat)
    {
        AddUserInfoParams();
        AddField("rest_id", DataUtils.Key(rest_id));
        AddField("lvl_quit", lvlFormat);
    }

    public override string protocol => APIPath.USER_USER_QUIT_GAME;
}

/// <summary>Tells that the player looked at a pack and left it.</summary>
public sealed class APIUserPotential : APIBase
{
    public APIUserPotential()
    {
        AddUserInfoParams();
        AddField("is_potential", "1");
    }

    public override string protocol => APIPath.USER_USER_POTENTIAL;
}

/// <summary>Tells which level the player began.</summary>
public sealed class APIUserLastLevel : APIBase
{
    public APIUserLastLevel(int rest_id, string lvlFormat)
    {
        AddUserInfoParams();
        AddField("rest_id", DataUtils.Key(rest_id));
        AddField("lvl_play", lvlFormat);
    }

    public override string protocol => APIPath.USER_USER_LAST_LEVEL;
}

/// <summary>Tells how a level ended.</summary>
public sealed class APIUserWinLoseGame : APIBase
{
    public APIUserWinLoseGame(int rest_id, string levelFormat, bool isWin)
    {
        AddUserInfoParams();
        AddField("lvl", levelFormat);
        AddField("rest_id", DataUtils.Key(rest_id));
        AddField("is_win", isWin ? "1" : "0");
    }

    public override string protocol => APIPath.USER_USER_WINLOSE_GAME;
}

/// <summary>Subscribes to the newsletter.</summary>
public sealed class APIUserJoinNewsletter : APIBase
{
    public APIUserJoinNewsletter(string userName, string email)
    {
        AddUserInfoParams();
        AddField("firstname", userName);
        AddField("email", email);
    }

    public override string protocol => APIPath.EMAIL_USER_EMAIL_UNICORN;
}

/// <summary>Takes the player's name and picture along.</summary>
public sealed class APIUserChangeProfile : APIBase
{
    public APIUserChangeProfile(string fullname, int avatar_id, string? avatar_url)
    {
        AddUserInfoParams();
        AddField("new_profile", Json.Write(new { fullname, avatar_id, avatar_url }));
    }

    public override string protocol => APIPath.USER_USER_CHANGE_PROFILE;
}

/// <summary>Asks among which kind of players the server counts this one.</summary>
public sealed class APIUserSegments : APIBase
{
    public APIUserSegments()
    {
        AddField("username", DataLoginUtils.GetDeviceID());
        AddField("user_id", DataLoginUtils.SyncUserId);
        AddField("client_info", DataLoginUtils.ClientDataToJson());
        AddField("basic_info", DataLoginUtils.BasicDataToJson());
    }

    public override string protocol => APIPath.APIX_USER_SEGMENTS;
}

[ResultOf(APIPath.APIX_USER_SEGMENTS)]
public sealed class APIUserSegmentsResult : APIResultBase
{
    public string userSegmentType = "";

    protected override void ReadData() => userSegmentType = TextOf("type");
}

/// <summary>Tells the player's mail address.</summary>
public sealed class APISendEmailUser : APIBase
{
    public APISendEmailUser(string email) => AddField("email", email);

    public override string protocol => APIPath.APIX_SEND_EMAIL_USER;
}
