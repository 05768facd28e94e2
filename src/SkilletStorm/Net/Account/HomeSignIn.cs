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

    /// <summary>The server knows the player's friends, and what they ask of each other.</summary>
    public void Query(SignInKind kind, string method, string path, Action<string?> answer)
    {
        if (path.StartsWith("me?", StringComparison.Ordinal))
            Tween.Delay(0).InRealTime().Finally(() => answer(new JsonObject { ["id"] = account.Id, ["name"] = account.Name }.ToJsonString()));
        else
            APIHandler.SendPost(new APIHomeFriends(method, path), result => answer(result.dataResponse?.ToJsonString()), (_, _) => answer(null));
    }

    sealed class APIHomeSignIn : APIBase
    {
        public APIHomeSignIn(string name) => AddField("name", name);

        public override string protocol => "home/sign_in";
    }

    sealed class APIHomeFriends : APIBase
    {
        public APIHomeFriends(string method, string path)
        {
            AddField("method", method);
            AddField("path", path);
        }

        public override string protocol => "home/friends";
    }
}
