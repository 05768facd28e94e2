using System.Net.NetworkInformation;
using System.Runtime.InteropServices;

namespace Stage;

/// <summary>The application and the machine that it runs on.</summary>
public static class App
{
    static bool? online;
    static bool isWatching;
    static string clipboard = "";

    public static string Version => typeof(App).Assembly.GetName().Version!.ToString(3);
    /// <summary>Empty, so that the game makes its own.</summary>
    public static string DeviceId => "";
    public static string DeviceName => Environment.MachineName;
    public static string SystemName => RuntimeInformation.OSDescription;
    /// <summary>The player's, as "pt-BR" or "pt_BR.UTF-8"; empty where the machine names none.</summary>
    public static string Locale => StageHost.Setup.Machine?.Locale ?? "";
    /// <summary>The name of the player's language, as "English".</summary>
    public static string SystemLanguage => SystemLanguages.Name(Locale);
    /// <summary>The two letters of a language that is given by its English name.</summary>
    public static string LanguageCode(string language) => SystemLanguages.Code(language);
    /// <summary>What the pictures take on the graphics card, as the painter counts it: no card tells its size.</summary>
    public static long GraphicsBytes { get; set; }
    public static int MemoryMb => (int)(GC.GetGCMemoryInfo().TotalAvailableMemoryBytes >> 20);

    /// <summary>The game's server, without a slash at the end; empty without one. One on this machine is reached without a network.</summary>
    public static string ServerUrl { get; set; } = "";
    public static bool HasServer => ServerUrl != "";
    public static bool IsOnline => (online ??= WatchNetwork()) || (Uri.TryCreate(ServerUrl, UriKind.Absolute, out var server) && server.IsLoopback);
    public static event Action<bool>? OnlineChanged;

    /// <summary>The address that the game was started with, or that came before anybody listened; else empty.</summary>
    public static string LaunchLink { get; private set; } = "";
    public static event Action<string>? LinkOpened;

    /// <summary>Opens absolute http, https and mailto addresses and nothing else.</summary>
    public static bool OpenLink(string url)
    {
        if (Uri.TryCreate(url, UriKind.Absolute, out var address) && address.Scheme is "http" or "https" or "mailto")
            return StageHost.Setup.Machine?.OpenLink(address.AbsoluteUri) ?? true;
        StageLog.Warning($"Not a link that can be opened: {url}");
        return false;
    }

    /// <summary>A picture of what the player sees, from a later frame; nothing without a window.</summary>
    /// <param name="alone">Only this branch, on a clear ground.</param>
    public static void TakePicture(Action<Texture?> answer, Node? alone = null)
    {
        if (StageHost.Setup.Machine is { } machine) machine.TakePicture(picture => StageHost.Later(() => answer(picture)), alone);
        else StageHost.Later(() => answer(null));
    }

    public static string Clipboard
    {
        get => StageHost.Setup.Machine?.Clipboard ?? clipboard;
        set
        {
            clipboard = value;
            if (StageHost.Setup.Machine is { } machine) machine.Clipboard = value;
        }
    }

    /// <summary>Whether the screen stays on without input.</summary>
    public static bool KeepAwake
    {
        get;
        set
        {
            field = value;
            if (StageHost.Setup.Machine is { } machine) machine.KeepAwake = value;
        }
    }

    /// <summary>True from the call of Quit on: what ends now makes nothing new.</summary>
    public static bool IsQuitting { get; private set; }

    /// <summary>Ends the program after this frame.</summary>
    public static void Quit()
    {
        IsQuitting = true;
        StageHost.Setup.Machine?.Quit();
    }

    /// <summary>The developers' tools are open. Never in what is published for players.</summary>
    public static bool IsDeveloper { get; internal set; }

    /// <summary>A short notice that goes by itself.</summary>
    public static void Toast(string text) => Notices.Toast(text);

    /// <summary>A box above every canvas, in every scene.</summary>
    public static void Alert(string title, string text, string yes, string? no, Action<bool> answer) => Notices.Alert(title, text, yes, no, answer);

    /// <summary>Tells the player of trouble with the machine, from any thread. The game rests meanwhile, as it does behind another window.</summary>
    /// <param name="term">Of the text, in which the value takes the place of "{0}". That of the title has "_TITLE" after it.</param>
    public static void Warn(string term, string value = "") => StageHost.Later(() =>
    {
        StageHost.Frames.Tell(Hook.Focus, false);
        Alert(Texts.Get(term + "_TITLE") ?? "", (Texts.Get(term) ?? term).Replace("{0}", value), "OK", null, _ => StageHost.Frames.Tell(Hook.Focus, true));
    });

    internal static void Start(StageSetup setup)
    {
        (IsQuitting, online, clipboard, ServerUrl) = (false, setup.Web != null ? true : null, "", (setup.ServerUrl ?? BuildSettings.Get("ServerUrl")).TrimEnd('/'));
        (OnlineChanged, LinkOpened, LaunchLink) = (null, null, setup.LaunchLink);
        IsDeveloper = setup.IsDeveloper && BuildSettings.HasDeveloperTools;
        Secrets.Forget();
    }

    internal static void End() => IsQuitting = true;

    internal static void SetOnline(bool on)
    {
        if (online == on) return;
        online = on;
        OnlineChanged?.Invoke(on);
    }

    internal static void TakeLink(string link)
    {
        if (LinkOpened == null) LaunchLink = link;
        else LinkOpened(link);
    }

    static bool WatchNetwork()
    {
        if (!isWatching) NetworkChange.NetworkAvailabilityChanged += (_, change) => StageHost.Later(() => SetOnline(change.IsAvailable));
        isWatching = true;
        return NetworkInterface.GetIsNetworkAvailable();
    }
}
