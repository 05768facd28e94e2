/*
 * Turns the course of an API request into analytics events. Success and failure first check their
 * status or code against a list; then Send, which they share with the other events, checks the
 * switch, the path and the event name. The configuration is read anew at each call, and nothing is
 * kept here in between.
 */
namespace SkilletStorm;

/// <summary>Tells the analytics how requests go, as far as the remote configuration asks for it.</summary>
static class APITracking
{
    public static void Start(string path) => Send("API_CALL_START", path, []);

    public static void Success(string path, APIResultBase result, float seconds, int sent, int received)
    {
        if (Wants(FirebaseController.apiServerTracking?.tracking_api_success_filter_status, result.status))
            Send("API_CALL_SUCCESS", path, Values(result.status, seconds, sent, received, result.msg));
    }

    public static void Failure(string path, int code, string error, float seconds, int sent)
    {
        // The code only decides whether the event goes out: with a list of just 500, a 404 is
        // dropped, while a 500 is sent with "1" as its status.
        if (Wants(FirebaseController.apiServerTracking?.tracking_api_error_codes, code))
            Send("API_CALL_FAIL", path, Values("1", seconds, sent, 0, error));
    }

    /// <summary>The answer came and could not be used.</summary>
    public static void Exception(string path, float seconds, int sent) => Send("API_CALL_EXCEPTION", path, Values("1", seconds, sent, 0, ""));

    static Dictionary<string, object?> Values(object status, float seconds, int sent, int received, string message) => new()
    {
        ["status"] = status, ["time_request"] = seconds, ["data_send"] = sent, ["data_received"] = received, ["msg"] = message, ["error"] = message,
    };

    static void Send(string name, string path, Dictionary<string, object?> values)
    {
        // A missing configuration fails the pattern just as a switch of 0 does, so nothing is
        // sent.
        if (FirebaseController.apiServerTracking is not { enable_tracking_api: not 0 } config || !Wants(config.tracking_api_urls, path)
            || !Wants(config.tracking_api_events, name)) return;
        values["api_path"] = path;
        values["detail"] = DataLoginUtils.PlayerCountryCode;
        GameAnalyticManager.TrackEvent(name, values);
    }

    /// <summary>An empty list takes everything.</summary>
    static bool Wants<T>(List<T>? list, T value) => list is not { Count: > 0 } || list.Contains(value);
}
