namespace SkilletStorm;

/// <summary>Where the server is and how long an answer may take.</summary>
public static partial class APIConstants
{
    static readonly float[] retryTimes = [20, 40, 90, 150];
    static string? api, socket;

    /// <summary>Seconds for one attempt.</summary>
    public static int DEFAULT_TIME_OUT { get; private set; } = 20;
    /// <summary>Seconds between two pushes of the save.</summary>
    public static int DEFAULT_TIME_SCHEDULE { get; private set; } = 3;
    /// <summary>Seconds before what failed is tried again: after the first failure, the second... The last one holds for all later ones.</summary>
    public static IReadOnlyList<float> DEFAULT_TIME_RETRY { get; private set; } = retryTimes;

    /// <summary>Empty without a server. Testers may give another, until the game ends.</summary>
    public static string API_URL_CONFIG { get => api ?? Under("/api"); internal set => api = value; }
    /// <summary>Empty without a server.</summary>
    public static string API_SOCKET_URL => socket ?? Under("/socket.io/");

    static APIConstants() => StageHost.Stopped += () =>
        (DEFAULT_TIME_OUT, DEFAULT_TIME_SCHEDULE, DEFAULT_TIME_RETRY, api, socket) = (20, 3, retryTimes, null, null);

    /// <summary>The delay after so many failures in a row.</summary>
    public static float GetTimeRetry(int failures) => DEFAULT_TIME_RETRY[Math.Clamp(failures, 0, DEFAULT_TIME_RETRY.Count - 1)];

    /// <summary>Takes over what the server config file says. Lists win over single addresses and share the players out.</summary>
    public static void InitAPIServerCfg()
    {
        if (FirebaseController.Instance.apiServerCfg is not { } config) return;
        if (!string.IsNullOrEmpty(config.api_url)) api = config.api_url;
        if (!string.IsNullOrEmpty(config.api_socket_url)) socket = config.api_socket_url;
        if (config.api_timeout_request > 0) DEFAULT_TIME_OUT = config.api_timeout_request;
        if (config.api_schedule_time > 0) DEFAULT_TIME_SCHEDULE = config.api_schedule_time;
        if (config.api_retry_time is { Count: > 0 }) DEFAULT_TIME_RETRY = config.api_retry_time;
        if (config.api_url_list is { Count: > 0 } urls) api = urls[Chance.Int(0, urls.Count)];
        if (config.api_socket_url_list is { Count: > 0 } sockets) socket = sockets[Chance.Int(0, sockets.Count)];
    }

    /// <summary>On the host for files that the build names, else on the game's server. Empty without either.</summary>
    public static string FileUrl(string path) => GameBuild.Get("FileHost") is { Length: > 0 } host ? host.TrimEnd('/') + path : Under(path);

    static string Under(string path) => App.HasServer ? App.ServerUrl + path : "";
}
