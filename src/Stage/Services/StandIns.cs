/*
 * Lets callers use ads, remote config, push, notifications, sign-in, consent, support chat and
 * sharing through the same interfaces when nothing real stands behind them. Outcomes go through
 * StageHost.Later rather than straight back, so a caller must be ready for its answer after its
 * own method has returned. Ads, push and sign-in answer with an empty result, while config,
 * notifications and sharing report success. The classes do not use one another; BuiltInConfig
 * keeps its parsed texts and KeptNotifications its list.
 */
namespace Stage;

// What answers where the machine has no such service. Every answer comes in a later frame, as from a real one.

sealed class NoAds : IAds
{
    public bool IsReady(AdKind kind) => false;
    public void Load(AdKind kind, Action<bool> answer) => StageHost.Later(() => answer(false));
    public void Show(AdKind kind, string place, Action<AdEnd> answer) => StageHost.Later(() => answer(AdEnd.NotShown));
}

/// <summary>Answers from the file that came with the game.</summary>
sealed class BuiltInConfig : IRemoteConfig
{
    Dictionary<string, string>? texts;
    public void Fetch(Action<bool> answer) => StageHost.Later(() => answer(true));
    /// <summary>
    /// The first call parses the content "remote" and keeps the result, so Get works without a
    /// Fetch before it. Without that content an empty dictionary is kept, and a missing key gives
    /// "" rather than null.
    /// </summary>
    public string Get(string key) =>
        (texts ??= Content.Get<string>("remote") is { } text ? Json.Read<Dictionary<string, string>>(text)! : []).GetValueOrDefault(key, "");
}

sealed class NoPush : IPush
{
    public void Start(Action<PushId> answer) => StageHost.Later(() => answer(new PushId("", "")));
    public void Tag(string key, string value) { }
}

sealed class KeptNotifications : INotifications
{
    /// <summary>
    /// Send only adds here, and nothing in this class acts on At: an entry stays after its time has
    /// passed.
    /// </summary>
    public List<(DateTime At, string Title, string Text, string Data)> Waiting { get; } = [];
    public void Ask(Action<bool> answer) => StageHost.Later(() => answer(true));
    public void Send(DateTime at, string title, string text, string data) => Waiting.Add((at, title, text, data));
    public void CancelAll() => Waiting.Clear();
    public NotificationLaunch? Launch => null;
}

sealed class NoSignIn : ISignIn
{
    public void SignIn(SignInKind kind, Action<SignInEnd> answer) => StageHost.Later(() => answer(new SignInEnd(null, null, null)));
    public void SignOut(SignInKind kind) { }
    public void Query(SignInKind kind, string method, string path, Action<string?> answer) => StageHost.Later(() => answer(null));
}

sealed class NoConsentNeeded : IConsent
{
    public void Check(Action<ConsentStatus> answer) => StageHost.Later(() => answer(ConsentStatus.NotRequired));
}

sealed class NoSupportChat : ISupportChat
{
    public bool IsAvailable => false;
    public void Open(string page, Action closed)
    {
        App.Toast("The support chat is not available here.");
        // The caller still hears that the chat was closed, so whatever it does on closing runs
        // here too.
        StageHost.Later(closed);
    }
    public void Start(Action<int> unread) { }
    public void Tell(SupportUser user) { }
}

sealed class ClipboardSharing : ISharing
{
    public void Share(string title, string text, string? file, Action<bool> answer, string? app = null)
    {
        App.Clipboard = text;
        // Without a file, or where Machine is null, this is false and the toast speaks of the
        // copied text only.
        var isKept = file != null && StageHost.Setup.Machine?.KeepPicture(file) == true;
        App.Toast(isKept ? Texts.Get("Share/PICTURE") ?? "The picture is in your pictures folder, and the text has been copied."
            : Texts.Get("Share/COPIED") ?? "Copied. Paste it where you want to share it.");
        StageHost.Later(() => answer(true));
    }
}
