using System.Text.Json.Nodes;

namespace SkilletStorm;

/// <summary>Signs in by name alone, at a server on the player's own machine. So a game at home can move from one device to another.</summary>
public sealed class HomeSignIn(string name) : ISignIn
{
    SignInEnd account = new(null, null, null);

    public void SignIn(SignInKind kind, Action<SignInEnd> answer) => APIHandler.SendPost(new APIHomeSignIn(name), result =>
    {
        if (result.dataResponse is { } data) account = new(data["id"]?.ToString(), data["name"]?.ToString(), data["token"]?.ToString());
        answer(account);
    }, (_, _) => answer(new(null, null, null)));

    public void SignOut(SignInKind kind) => account = new(null, null, null);

    /// <summary>It knows the player and no friends.</summary>
    public void Query(SignInKind kind, string method, string path, Action<string?> answer)
    {
        var text = path.StartsWith("me?", StringComparison.Ordinal) ? new JsonObject { ["id"] = account.Id, ["name"] = account.Name }.ToJsonString() : null;
        Tween.Delay(0, () => answer(text)).InRealTime();
    }

    sealed class APIHomeSignIn : APIBase
    {
        public APIHomeSignIn(string name) => AddField("name", name);

        public override string protocol => "home/sign_in";
    }
}
