namespace SkilletStorm;

/// <summary>The service that knows which advertisement brought a player. It hears of what its table names.</summary>
public partial class AdjustController
{
    /// <summary>An analytics event that also goes to the attribution service, under the service's own token.</summary>
    public sealed class AdjustEventCustom
    {
        public string? event_token;
        public string? event_name;
        public bool is_unique;
        public Dictionary<string, string>? parameters;
    }

    /// <summary>Passes an event on, once for each row of the table that one of its texts fits.</summary>
    public static void TrackWithFireBase(string eventName, Dictionary<string, object?> values)
    {
        foreach (var row in GameConfigManager.Instance.tableAdjustEvent?.adjustEvents ?? [])
            if (row.event_name == eventName && (row.parameters ?? []).Any(wanted => values.GetValueOrDefault(wanted.Key) as string == wanted.Value))
                Services.Analytics.Event("Attribution", new Dictionary<string, object?> { ["event_token"] = row.event_token });
    }
}
