namespace SkilletStorm;

/// <summary>Where the server is and how long an answer may take.</summary>
public static partial class APIConstants
{
    /// <summary>Seconds for one attempt.</summary>
    public static int DEFAULT_TIME_OUT { get; private set; } = 20;

    /// <summary>Empty without a server.</summary>
    public static string API_URL_CONFIG { get; private set; } = "";

    static APIConstants() => StageHost.Stopped += () => (DEFAULT_TIME_OUT, API_URL_CONFIG) = (20, "");

    /// <summary>Takes over what the server config file says.</summary>
    public static void InitAPIServerCfg()
    {
        if (FirebaseController.Instance.apiServerCfg is not { } config) return;
        if (!string.IsNullOrEmpty(config.api_url)) API_URL_CONFIG = config.api_url;
        if (config.api_timeout_request > 0) DEFAULT_TIME_OUT = config.api_timeout_request;
    }
}
