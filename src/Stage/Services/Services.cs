namespace Stage;

/// <summary>One slot for each outside service. Every callback comes exactly once, in a later frame, also on failure.</summary>
public static class Services
{
    public static IAds Ads { get; set; } = new NoAds();
    /// <summary>False where nobody provides ads, so that none will ever be ready.</summary>
    public static bool HasAds => Ads is not NoAds;
    public static IAnalytics Analytics { get; set; } = new LoggedAnalytics();
    public static IGameAnalytics GameAnalytics { get; set; } = new LoggedGameAnalytics();
    public static IAttribution Attribution { get; set; } = new LoggedAttribution();
    public static IAppEvents AppEvents { get; set; } = new LoggedAppEvents();
    public static ICrashReports CrashReports { get; set; } = new LoggedCrashes();
    public static IRemoteConfig RemoteConfig { get; set; } = new BuiltInConfig();
    public static IPush Push { get; set; } = new NoPush();
    public static INotifications Notifications { get; set; } = new KeptNotifications();
    public static ISignIn SignIn { get; set; } = new NoSignIn();
    /// <summary>False where no outside account can be used, so that nobody is asked for one.</summary>
    public static bool HasSignIn => SignIn is not NoSignIn;
    public static IConsent Consent { get; set; } = new NoConsentNeeded();
    public static ISupportChat SupportChat { get; set; } = new NoSupportChat();
    public static ISharing Sharing { get; set; } = new ClipboardSharing();

    static Services() => StageHost.Stopped += static () =>
    {
        (Analytics, GameAnalytics, Attribution) = (new LoggedAnalytics(), new LoggedGameAnalytics(), new LoggedAttribution());
        (AppEvents, CrashReports, Consent) = (new LoggedAppEvents(), new LoggedCrashes(), new NoConsentNeeded());
        (Ads, RemoteConfig, Push, Notifications) = (new NoAds(), new BuiltInConfig(), new NoPush(), new KeptNotifications());
        (SignIn, SupportChat, Sharing) = (new NoSignIn(), new NoSupportChat(), new ClipboardSharing());
    };
}

public enum AdKind { Rewarded, Interstitial, Banner }
public enum AdEnd { NotShown, Closed, Rewarded }
/// <summary>What an ad has earned, in dollars, and who paid.</summary>
public sealed record AdIncome(AdKind Kind, double Dollars, string Network, string Source, string Unit);
public interface IAds
{
    bool IsReady(AdKind kind);
    void Load(AdKind kind, Action<bool> answer);
    void Show(AdKind kind, string place, Action<AdEnd> answer);

    // Not every service has these.

    event Action<AdIncome>? Earned { add { } remove { } }
    /// <summary>The player has earned something with an offer outside the game.</summary>
    event Action<int>? Credited { add { } remove { } }
    /// <summary>Why the last ad was not shown.</summary>
    string LastError => "";
    void SetUser(string id) { }
    void SetConsent(bool isGiven) { }
    /// <summary>Groups that the player belongs to, by the service's own numbers.</summary>
    void SetSegments(IReadOnlyDictionary<int, int> segments) { }
}

public interface IRemoteConfig
{
    void Fetch(Action<bool> answer);
    string Get(string key);
}

public sealed record PushId(string Id, string Token);
/// <summary>What the server sent and the player opened.</summary>
public sealed record PushMessage(string Id, IReadOnlyDictionary<string, string> Data);
public interface IPush
{
    void Start(Action<PushId> answer);
    void Tag(string key, string value);
    event Action<PushMessage> Opened { add { } remove { } }
}

/// <summary>A notification that the player opened to come here.</summary>
public sealed record NotificationLaunch(string Title, string Text, string Data);
public interface INotifications
{
    void Ask(Action<bool> answer);
    void Send(DateTime at, string title, string text, string data);
    void CancelAll();
    NotificationLaunch? Launch { get; }
    /// <summary>The player opened one while the game ran.</summary>
    event Action<NotificationLaunch> Opened { add { } remove { } }
}

public enum SignInKind { Facebook, Apple }
/// <summary>All null where the sign-in did not happen.</summary>
public sealed record SignInEnd(string? Id, string? Name, string? Token);
public interface ISignIn
{
    void SignIn(SignInKind kind, Action<SignInEnd> answer);
    void SignOut(SignInKind kind);
    void Query(SignInKind kind, string method, string path, Action<string?> answer);
}

public enum ConsentStatus { Unknown, NotRequired, Required, Obtained }
public interface IConsent { void Check(Action<ConsentStatus> answer); }

/// <param name="Facts">What helps to help, as JSON.</param>
public sealed record SupportUser(string Id, string Name, string Tag, string Facts);
public interface ISupportChat
{
    /// <summary>Somebody answers.</summary>
    bool IsAvailable => true;
    /// <summary>Hears how many answers are unread, whenever the number changes.</summary>
    void Start(Action<int> unread);
    /// <summary>Who will ask.</summary>
    void Tell(SupportUser user);
    /// <summary>Where answers go while the game is closed.</summary>
    void SetPushToken(string token, int platform) { }
    void Open(string page, Action closed);
}

public interface ISharing
{
    /// <param name="app">The package id of the app that it goes to; without one the player chooses.</param>
    void Share(string title, string text, string? file, Action<bool> answer, string? app = null);

    bool IsInstalled(string app) => false;
}
