using System.Text.Json.Nodes;

namespace SkilletStorm;

public sealed class FBProfile
{
    public string? id, name, email;
}

public sealed class FBFriendData
{
    public string id = "", name = "";
}

/// <summary>Signs in with Facebook and asks it about the player, the friends and their requests for hearts.</summary>
public sealed class FacebookManager
{
    const string Profile = "me?fields=name,id,picture.height(256),email,friends", Friends = "me/friends?field=email,id,name&after={0}",
        Requests = "/me/apprequests?limit=1000", CountKey = "fb_friends_count", AskType = "ask_lives", SendType = "send_lives";
    const int MostFriends = 500;

    /// <summary>Those that were read so far.</summary>
    public List<FBFriendData> fbFriendDatas { get; private set; } = [];

    /// <summary>Proves to the server who the player is.</summary>
    public string AccessToken { get; private set; } = DataManager.GetDataModel().social.fbToken;

    public static string GetPictureUrl(string id) => $"https://graph.facebook.com/{Uri.EscapeDataString(id)}/picture?type=square&height=256&width=256";

    public bool IsLoggedIn() => AccessToken != "";

    public void OnSignIn(Action<SignInEnd>? callBack) => Services.SignIn.SignIn(SignInKind.Facebook, end =>
    {
        AccessToken = end.Token ?? "";
        callBack?.Invoke(end);
    });

    public void OnSignOut()
    {
        AccessToken = "";
        Services.SignIn.SignOut(SignInKind.Facebook);
    }

    /// <summary>Null when there is no answer.</summary>
    public void OnGetFBInfo(Action<FBProfile?> callBack) => Get(Profile, answer => callBack(Read<FBProfile>(answer)));

    /// <summary>Page by page, until there are enough. Answers once.</summary>
    public void GetAllFBFriend(string nextPage, Action? onFinish) => Get(string.Format(null, Friends, nextPage), answer =>
    {
        if (Read<List<FBFriendData>>(answer?["data"]) is not { Count: > 0 } page)
        {
            onFinish?.Invoke();
            return;
        }
        fbFriendDatas.AddRange(page);
        Settings.Set(CountKey, fbFriendDatas.Count);
        if (fbFriendDatas.Count < MostFriends) GetAllFBFriend(answer!["paging"]?["cursors"]?["after"]?.ToString() ?? "", onFinish);
        else onFinish?.Invoke();
    });

    public void ClearFriendDatas()
    {
        fbFriendDatas = [];
        Settings.Set(CountKey, 0);
    }

    public static int GetFBFriendCount() => Settings.GetInt(CountKey);

    /// <summary>The ids; empty without friends.</summary>
    public string FBFriendListToJson() => fbFriendDatas.Count == 0 ? "" : Json.Write(fbFriendDatas.Select(friend => friend.id));

    /// <summary>Whether a friend asks for a heart.</summary>
    public static void HasAskHeartRequest(Action<bool> callBack) => HasRequest(AskType, callBack);

    /// <summary>Whether a friend has sent one.</summary>
    public static void HasSendHeartRequest(Action<bool> callBack) => HasRequest(SendType, callBack);

    public static void DeleteAppRequest(string appRequestId, Action<string?>? callBack = null)
    {
        if (appRequestId != "") Services.SignIn.Query(SignInKind.Facebook, "DELETE", appRequestId, answer => callBack?.Invoke(answer));
    }

    static void HasRequest(string type, Action<bool> callBack) => Get(Requests, answer =>
        callBack(answer?["data"] is JsonArray requests && requests.Any(request => TypeOf(request) == type)));

    /// <summary>What the game wrote into the request.</summary>
    static string? TypeOf(JsonNode? request) => Parse(request?["data"]?.ToString())?["type"]?.ToString();

    static void Get(string path, Action<JsonNode?> callBack) => Services.SignIn.Query(SignInKind.Facebook, "GET", path, text => callBack(Parse(text)));

    static JsonNode? Parse(string? text)
    {
        try
        {
            return string.IsNullOrEmpty(text) ? null : JsonNode.Parse(text) as JsonObject;
        }
        catch (System.Text.Json.JsonException exception)
        {
            StageLog.Warning($"An answer of Facebook cannot be read: {exception.Message}");
            return null;
        }
    }

    static T? Read<T>(JsonNode? node) where T : class
    {
        try
        {
            return node == null ? null : Json.Read<T>(node.ToJsonString());
        }
        catch (System.Text.Json.JsonException exception)
        {
            StageLog.Warning($"An answer of Facebook has another form: {exception.Message}");
            return null;
        }
    }
}
