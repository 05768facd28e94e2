namespace Stage;

/// <summary>One slot for each outside service. Every callback comes exactly once, in a later frame, also on failure.</summary>
public static class Services
{
    public static IAds Ads { get; set; } = null!;
    public static IAnalytics Analytics { get; set; } = null!;
    public static ICrashReports CrashReports { get; set; } = null!;
    public static IRemoteConfig RemoteConfig { get; set; } = null!;
    public static IPush Push { get; set; } = null!;
    public static INotifications Notifications { get; set; } = null!;
    public static ISignIn SignIn { get; set; } = null!;
    public static IConsent Consent { get; set; } = null!;
    public static ISupportChat SupportChat { get; set; } = null!;
    public static ISharing Sharing { get; set; } = null!;
}

public enum AdKind { Rewarded, Interstitial, Banner }
public enum AdEnd { NotShown, Closed, Rewarded }
public interface IAds
{
    bool IsReady(AdKind kind);
    void Load(AdKind kind, Action<bool> answer);
    void Show(AdKind kind, string place, Action<AdEnd> answer);
}

public interface IAnalytics
{
    void Event(string name, IReadOnlyDictionary<string, object?>? values = null);
    void Property(string name, string value);
    void User(string id);
}

public interface ICrashReports { void Report(Exception exception); }

public interface IRemoteConfig
{
    void Fetch(Action<bool> answer);
    string Get(string key);
}

public sealed record PushId(string Id, string Token);
public interface IPush
{
    void Start(Action<PushId> answer);
    void Tag(string key, string value);
}

/// <summary>A notification that the player opened to come here.</summary>
public sealed record NotificationLaunch(string Title, string Text, string Data);
public interface INotifications
{
    void Ask(Action<bool> answer);
    void Send(DateTime at, string title, string text, string data);
    void CancelAll();
    NotificationLaunch? Launch { get; }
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

public enum ConsentStatus { NotRequired, Required, Given, Refused }
public interface IConsent { void Check(Action<ConsentStatus> answer); }

public interface ISupportChat
{
    void Open(string page, Action closed);
    int Unread { get; }
}

public interface ISharing { void Share(string title, string text, string? file, Action<bool> answer); }
