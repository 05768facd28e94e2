using System.Text.Json.Nodes;

namespace SkilletStorm;

/// <summary>Gets a new access token for an expired one.</summary>
public sealed class APIRefreshToken : APIBase
{
    public APIRefreshToken()
    {
        NeedAuthenticate = false;
        AddField("refresh_token", Secrets.Get("RefreshToken"));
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
        Keep("Token", TextOf(tokens["accessToken"]));
        Keep("RefreshToken", TextOf(tokens["refreshToken"]));
    }

    static void Keep(string name, string token)
    {
        if (token != "") Secrets.Set(name, token);
        else StageLog.Warning($"The server renewed no {name}");
    }
}
