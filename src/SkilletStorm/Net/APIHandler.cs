namespace SkilletStorm;

/// <summary>Sends requests to the server.</summary>
public sealed partial class APIHandler : SingletonPersistent<APIHandler>
{
    /// <summary>Always there, so that web calls have a place that outlives scenes.</summary>
    public static new APIHandler Instance => IsInstanced ? SingletonPersistent<APIHandler>.Instance : new Node(nameof(APIHandler)).Add<APIHandler>();

    /// <summary>Answers through one of the two, once. No server is connected yet.</summary>
    public static void SendPost(APIBase request, Action<APIResultBase>? onSuccess = null, Action<int, string>? onFailed = null) =>
        onFailed?.Invoke(0, "No internet");
}
