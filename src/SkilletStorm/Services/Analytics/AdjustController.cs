namespace SkilletStorm;

/// <summary>The service that knows which advertisement brought a player. It hears of a few milestones, and of income from ads.</summary>
public static class AdjustController
{
    /// <summary>An analytics event that also goes to the attribution service, under the service's own token.</summary>
    public sealed class AdjustEventCustom
    {
        public string? event_token;
        public string? event_name;
        public bool is_unique;
        public Dictionary<string, string>? parameters;
    }

    public static string appToken => GameBuild.Get("AttributionApp");

    public static void TrackEvent(string token) => Services.Attribution.Event(token);

    public static void TrackTeamJoinEvent() => TrackEvent(GameBuild.Get("AttributionTeamJoin"));

    public static void TrackD0_D2Event()
    {
        if (Counts(nameof(TrackD0_D2Event))) TrackEvent(GameBuild.Get("AttributionDay0To2"));
    }

    public static void TrackD3_D7Event()
    {
        if (Counts(nameof(TrackD3_D7Event))) TrackEvent(GameBuild.Get("AttributionDay3To7"));
    }

    public static void TrackAdsEvent(string placement, double revenue, string network, string adUnit)
    {
        if (Counts($"{placement} {revenue} {network} {adUnit} GameManager.IsTester {GameManager.IsTester}"))
            Services.Attribution.Revenue(new(GameBuild.Get("AttributionAdSource"), revenue, "USD", 1, network, adUnit, placement));
    }

    /// <summary>Passes an event on, once for each row of the table that one of its texts fits.</summary>
    public static void TrackWithFireBase(string eventName, Dictionary<string, object?> values)
    {
        foreach (var row in GameConfigManager.Instance.tableAdjustEvent?.adjustEvents ?? [])
        {
            if (row.event_name != eventName) continue;
            if (row.parameters is not { Count: > 0 } || values.Count == 0)
            {
                Log($"TrackWithFireBase {eventName} adjustCustom or originalDict parameters empty !!! ");
                return;
            }
            if (row.parameters.Any(wanted => values.GetValueOrDefault(wanted.Key) is string text && text == wanted.Value)) TrackEvent(row.event_token ?? "");
        }
    }

    public static void CheckInvitedByRefCode(string refCode) => InviteManager.SetInvitedByRefCode(refCode);

    public static void Log(string text) => StageLog.Info("[AdjustController] " + text);

    /// <summary>Testers are no audience.</summary>
    static bool Counts(string what)
    {
        if (GameManager.IsTester) Log(what + " return!!!");
        return !GameManager.IsTester;
    }
}
