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
public sealed partial class FacebookManager
{
    const string Profile = "me?fields=name,id,picture.height(256),email,friends", Friends = "me/friends?field=email,id,name&after={0}",
        Requests = "/me/apprequests", CountKey = "fb_friends_count";
    const int MostFriends = 500;

    /// <summary>Those that were read so far.</summary>
    public List<FBFriendData> fbFriendDatas { get; private set; } = [];

    /// <summary>Proves to the server who the player is.</summary>
    public string AccessToken { get; private set; } = DataManager.GetDataModel().social.fbToken;

    /// <summary>Empty where the build knows no pictures of members.</summary>
    public static string GetPictureUrl(string id) => GameBuild.Get("SocialPicturesUrl") is { Length: > 0 } address
        ? $"{address}/{Uri.EscapeDataString(id)}/picture?type=square&height=256&width=256" : "";

    public static string GetSavePath() => Path.Combine(Files.Data, "user_datas");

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
    public static void HasAskHeartRequest(Action<bool> callBack) => GetAppRequests(FBAppRequestInfo.Ask, requests => callBack(requests is { Count: > 0 }));

    /// <summary>Whether a friend has sent one.</summary>
    public static void HasSendHeartRequest(Action<bool> callBack) => GetAppRequests(FBAppRequestInfo.Send, requests => callBack(requests is { Count: > 0 }));

    /// <summary>What friends have sent to the player; null when there is no answer.</summary>
    public static void GetAppRequests(string type, Action<List<FBAppRequestData>?> callBack) => Get(Requests + "?limit=1000", answer =>
    {
        var me = DataManager.GetDataModel().social.fbId;
        callBack(Read<List<FBAppRequestData>>(answer?["data"])?.FindAll(request => request.TryParseRequestInfo().type == type && request.to.id == me));
    });

    /// <summary>Lets the player send something to friends. Answers with the ids of those to whom it went.</summary>
    public static void SendAppRequest(string type, string title, string message, IEnumerable<string> to, Action<Answer<List<string>>> callBack)
    {
        var info = Json.Write(new FBAppRequestInfo { type = type, userId = DataLoginUtils.SyncUserId });
        var query = string.Join('&', new[] { ("to", string.Join(',', to)), ("title", title), ("message", message), ("data", info) }
            .Select(field => $"{field.Item1}={Uri.EscapeDataString(field.Item2)}"));
        Services.SignIn.Query(SignInKind.Facebook, "POST", $"{Requests}?{query}",
            text => callBack(Parse(text) is { } answer ? Answer.Of(ReadIds(answer["to"])) : Answer.NotReached<List<string>>()));
    }

    /// <summary>Older devices send a text with commas.</summary>
    static List<string> ReadIds(JsonNode? ids) =>
        ids is JsonArray list ? [.. list.Select(id => $"{id}")] : [.. $"{ids}".Split(',', StringSplitOptions.RemoveEmptyEntries)];

    public static void DeleteAppRequest(string appRequestId, Action<string?>? callBack = null)
    {
        if (appRequestId != "") Services.SignIn.Query(SignInKind.Facebook, "DELETE", appRequestId, answer => callBack?.Invoke(answer));
        else callBack?.Invoke("");
    }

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
