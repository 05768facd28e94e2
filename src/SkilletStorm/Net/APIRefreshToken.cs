using System.Text.Json.Nodes;

namespace SkilletStorm;

/// <summary>Gets a new access token for an expired one.</summary>
public sealed class APIRefreshToken : APIBase
{
    public APIRefreshToken()
    {
        NeedAuthenticate = false;
        AddField("refresh_token", DataLoginUtils.RefreshToken);
    }

    public override string protocol => APIPath.USER_USER_REFRESH_TOKEN;
}

/// <summary>Keeps the new tokens as soon as it is read.</summary>
[ResultOf(APIPath.USER_USER_REFRESH_TOKEN)]
public sealed class APIRefreshTokenResult : APIResultBase
{
    protected override void Parse(string reply)
    {
        base.Parse(reply);
        var tokens = JsonNode.Parse(reply)!;
        var (access, refresh) = (TextOf(tokens["accessToken"]), TextOf(tokens["refreshToken"]));
        if (access != "") DataLoginUtils.Token = access;
        if (refresh != "") DataLoginUtils.RefreshToken = refresh;
        if (access == "" || refresh == "") StageLog.Warning("The server did not renew the player's tokens");
    }
}
