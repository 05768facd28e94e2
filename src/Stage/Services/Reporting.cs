namespace Stage;

// The services that hear what happens in the game. None of them answers back with anything that the game depends on.

public enum ConsentType { AdStorage, AnalyticsStorage, AdPersonalization, AdUserData }

public interface IAnalytics
{
    /// <param name="answer">The id of this installation; null where the service cannot run.</param>
    void Start(Action<string?> answer);
    /// <param name="values">Each an int, a double or a text.</param>
    void Event(string name, IReadOnlyDictionary<string, object>? values = null);
    void Property(string name, string value);
    void User(string id);
    void SetConsent(IReadOnlyList<(ConsentType Type, bool IsGranted)> consents);
}

public interface ICrashReports
{
    void Report(Exception exception);
    void User(string id);
    /// <summary>Goes with every later report.</summary>
    void Key(string name, string value);
}

public enum Progression { Started, Completed, Failed }

/// <summary>A second analytics service, which knows about levels and takes texts only.</summary>
public interface IGameAnalytics
{
    bool IsReady { get; }
    string UserId { get; }
    void Start();
    void Attribute(string name, string value);
    void Event(string name, IReadOnlyDictionary<string, string>? values = null);
    void Progress(Progression type, string environment, string stage, string? value);
    void Ad(AdKind kind, string network, string unit, string placement, double dollars);
}

public sealed record AdRevenue(string Source, double Revenue, string Currency, int Impressions, string Network, string Unit, string Placement);

/// <summary>Knows which advertisement brought a player, and hears whether it was worth it.</summary>
public interface IAttribution
{
    void Event(string token);
    void Revenue(AdRevenue revenue);
}

/// <summary>The social network's own count of what its players do.</summary>
public interface IAppEvents { void Event(string name, float sum, IReadOnlyDictionary<string, string> values); }
