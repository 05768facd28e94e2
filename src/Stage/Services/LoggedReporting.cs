/*
 * Implements the reporting interfaces by writing lines to the log; Services fills its slots with
 * these classes at first and again when the host stops. Logged formats the values and derives the
 * ids for them. Analytics and game analytics finish their start through StageHost.Later, after the
 * call has returned. What must be remembered, such as a refusal or the keys of crash reports,
 * lives in the instance and goes when the slot gets a new one.
 */
using System.Security.Cryptography;
using System.Text;

namespace Stage;

// What the reporting services would hear goes to the log, and no further.

static class Logged
{
    /// <summary>
    /// Two entries become "a=1, b=2". The invariant culture keeps 0.5 from turning into 0,5 on some
    /// machines.
    /// </summary>
    public static string Values<T>(IReadOnlyDictionary<string, T>? values) =>
        values == null ? "" : string.Join(", ", values.Select(value => FormattableString.Invariant($"{value.Key}={value.Value}")));

    /// <summary>The same at every start, without being stored.</summary>
    public static string InstallationId(string service) =>
        Convert.ToHexStringLower(SHA256.HashData(Encoding.UTF8.GetBytes(service + StageHost.Setup.DataFolder)), 0, 16);
}

sealed class LoggedAnalytics : IAnalytics
{
    /// <summary>
    /// False until consent is set, so events that come earlier are logged.
    /// </summary>
    bool isRefused;

    /// <summary>
    /// The id is the first 16 bytes of a hash over the service name and the data folder, as 32
    /// hexadecimal digits. Another data folder therefore gives another id.
    /// </summary>
    public void Start(Action<string?> answer) => StageHost.Later(() => answer(Logged.InstallationId("analytics")));
    public void Event(string name, IReadOnlyDictionary<string, object>? values = null) => Keep($"Event {name} {Logged.Values(values)}");
    public void Property(string name, string value) => Keep($"Property {name}={value}");
    public void User(string id) => Keep($"User {id}");

    public void SetConsent(IReadOnlyList<(ConsentType Type, bool IsGranted)> consents)
    {
        // Logged directly and not through Keep, so that the line appears even when the consent is
        // refused.
        StageLog.Info("Consent " + string.Join(", ", consents.Select(consent => $"{consent.Type}={(consent.IsGranted ? "granted" : "denied")}")));
        // Only the latest list counts: one that does not deny AnalyticsStorage lifts an earlier
        // refusal.
        isRefused = consents.Contains((ConsentType.AnalyticsStorage, false));
    }

    void Keep(string line)
    {
        if (!isRefused) StageLog.Info(line);
    }
}

sealed class LoggedCrashes : ICrashReports
{
    /// <summary>
    /// A later value replaces the earlier one of the same name, so a report shows the keys as they
    /// stand at that moment.
    /// </summary>
    readonly Dictionary<string, string> keys = [];
    string user = "";

    public void Report(Exception exception) => StageLog.Info($"Crash report of {user} ({Logged.Values(keys)}): {exception}");
    public void User(string id) => user = id;
    public void Key(string name, string value) => keys[name] = value;
}

sealed class LoggedGameAnalytics : IGameAnalytics
{
    /// <summary>
    /// Still false right after Start; it turns true when the deferred action runs.
    /// </summary>
    public bool IsReady { get; private set; }
    /// <summary>
    /// The service name is part of the hash, so this id differs from the one that analytics gets in
    /// the same folder.
    /// </summary>
    public string UserId => Logged.InstallationId("game analytics");

    public void Start() => StageHost.Later(() => IsReady = true);
    public void Attribute(string name, string value) => StageLog.Info($"Game attribute {name}={value}");
    public void Event(string name, IReadOnlyDictionary<string, string>? values = null) => StageLog.Info($"Game event {name} {Logged.Values(values)}");
    public void Progress(Progression type, string environment, string stage, string? value) => StageLog.Info($"Game progress {type} {environment} {stage} {value}");
    public void Ad(AdKind kind, string network, string unit, string placement, double dollars) => StageLog.Info($"Game ad {kind} {network} {unit} {placement} {dollars}");
}

sealed class LoggedAttribution : IAttribution
{
    public void Event(string token) => StageLog.Info($"Attribution {token}");
    /// <summary>
    /// The record's own ToString lists its members by name.
    /// </summary>
    public void Revenue(AdRevenue revenue) => StageLog.Info($"Attribution {revenue}");
}

sealed class LoggedAppEvents : IAppEvents
{
    public void Event(string name, float sum, IReadOnlyDictionary<string, string> values) => StageLog.Info($"App event {name} {sum} {Logged.Values(values)}");
}
