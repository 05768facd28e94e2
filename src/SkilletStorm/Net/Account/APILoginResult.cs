using System.Globalization;
using System.Text.Json.Nodes;

namespace SkilletStorm;

/// <summary>The answer to a login: the account, and what is to become of the two saves.</summary>
[ResultOf(APIPath.USER_USER_LOGIN_BY_DEVICE_ID, APIPath.USER_USER_LOGIN_BY_CLOUD_USERNAME)]
public partial class APILoginResult : APIResultBase
{
    const string TimeFormat = "yyyy/MM/dd HH:mm:ss";

    string accessToken = "", refreshToken = "";

    public int userId, avatar_id, is_banned, sync_other_device;
    public string fullName = "", avatar_url = "", ref_code = "", start_version = "", user_type = "";
    public DateTime serverTime = Clock.Utc;

    /// <summary>The server's save, for the next two, and when it was pushed.</summary>
    public string allDatas = "", syncLastTime = "";

    /// <summary>When this device pushed last, as far as the server knows. Some servers do not say.</summary>
    public string deviceLastTime = "";

    /// <summary>1: the server's save replaces the one here.</summary>
    public int needPull;

    /// <summary>1 when one of two saves has to be chosen.</summary>
    public int showChoicePopup { get; set; }

    /// <summary>1: the save here goes to the server whole.</summary>
    public int needForcePush;

    /// <summary>1 when an outside account was linked for the first time.</summary>
    public int firstLoginCloud { get; set; }

    /// <summary>1 with a refusal: the device needs a new id.</summary>
    public int needCreateNewDeviceId;

    /// <summary>1 with a refusal: the account here has another owner, so the new one begins its own.</summary>
    public int reloginAsNew;

    /// <summary>From now on the player speaks for this account. A missing one leaves the old one in use.</summary>
    public void KeepTokens()
    {
        // A game that was closed while it asked which save goes on is in without a token.
        var wasIn = DataLoginUtils.Token != "" || DataLoginUtils.IsLoginedServer();
        if (accessToken != "" && wasIn && userId != DataLoginUtils.SyncUserId) APIHandler.EndRequests();
        if (accessToken != "") DataLoginUtils.Token = accessToken;
        if (refreshToken != "") DataLoginUtils.RefreshToken = refreshToken;
        if (IsSucessRequest() && (accessToken == "" || refreshToken == "")) StageLog.Warning("The login brought no new tokens");
    }

    protected override void Parse(string reply)
    {
        var all = JsonNode.Parse(reply)!;
        (accessToken, refreshToken) = (TextOf(all["accessToken"]), TextOf(all["refreshToken"]));
        base.Parse(reply);
    }

    protected override void ReadData()
    {
        (userId, avatar_id, sync_other_device) = (IntOf("user_id"), IntOf("avatar_id"), IntOf("sync_other_device"));
        (fullName, avatar_url, ref_code) = (TextOf("fullname"), TextOf("avatar_url"), TextOf("ref_code"));
        (start_version, user_type) = (TextOf("start_version"), TextOf("user_type"));
        (allDatas, syncLastTime, deviceLastTime) = (TextOf("all_data"), TextOf("sync_last_time"), TextOf("device_last_time"));
        (needPull, needForcePush, showChoicePopup) = (IntOf("need_pull"), IntOf("need_force_push"), IntOf("show_choice_popup"));
        (needCreateNewDeviceId, reloginAsNew) = (IntOf("need_create_new_device"), IntOf("relogin_cloud_as_new"));
        firstLoginCloud = IntOf("is_first_login_cloud");
        if (TextOf("is_banned") != "") is_banned = IntOf("is_banned");
        if (TextOf("server_time") is { Length: > 0 } time)
            serverTime = DateTime.ParseExact(time, TimeFormat, CultureInfo.InvariantCulture, DateTimeStyles.AssumeUniversal | DateTimeStyles.AdjustToUniversal);
    }
}
