namespace Stage;

/// <summary>The application and the machine that it runs on.</summary>
public static class App
{
    public static string Version => throw new NotImplementedException();
    /// <summary>Empty, so that the game makes its own.</summary>
    public static string DeviceId => "";
    public static string DeviceName => throw new NotImplementedException();
    public static string SystemName => throw new NotImplementedException();
    public static string SystemLanguage => throw new NotImplementedException();
    public static int MemoryMb => throw new NotImplementedException();
    public static bool IsOnline => throw new NotImplementedException();
    public static event Action<bool>? OnlineChanged;
    public static string LaunchLink => throw new NotImplementedException();
    public static event Action<string>? LinkOpened;
    /// <summary>Opens absolute http, https and mailto addresses and nothing else.</summary>
    public static bool OpenLink(string url) => throw new NotImplementedException();
    public static string Clipboard { get => throw new NotImplementedException(); set => throw new NotImplementedException(); }
    public static bool KeepAwake { get; set; }
    public static bool IsQuitting => throw new NotImplementedException();
    public static void Quit() => throw new NotImplementedException();
    public static void Toast(string text) => throw new NotImplementedException();
    /// <summary>A box above every canvas, in every scene.</summary>
    public static void Alert(string title, string text, string yes, string? no, Action<bool> answer) => throw new NotImplementedException();
    internal static void Start(StageSetup setup) { }
    internal static void End() { }
    static void Use() { OnlineChanged?.Invoke(true); LinkOpened?.Invoke(""); }
}
