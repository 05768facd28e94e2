using System.Text;

namespace Hearthkit;

/// <summary>Keeps the errors of this run for the developers' panel.</summary>
public static class LogMan
{
    // Reports should not carry on for ever, and the first errors tell more than the last.
    const int LongestText = 1_000_000;

    /// <summary>Known noise, which is left out. Where an exception came from does not matter.</summary>
    static readonly string[] danhSachLoaiTru =
        ["atlasRequested wasn't listened", "APIExtensions", "Event", "AssetBundleLoader", "Schedule", "otification"];

    static readonly StringBuilder builder = new();
    static int count;

    static LogMan() => StageHost.Stopped += () =>
    {
        IsActive = false;
        StateContentCmd = null;
        builder.Clear();
        count = 0;
    };

    public static bool IsActive
    {
        get;
        set
        {
            if (field == value) return;
            field = value;
            if (value) StageLog.Written += Keep;
            else StageLog.Written -= Keep;
        }
    }

    /// <summary>Adds a word on how things stand to each entry.</summary>
    public static Func<string>? StateContentCmd { get; set; }

    /// <summary>Null while nothing went wrong.</summary>
    public static string? Text => count == 0 ? null : builder.ToString();

    static void Keep(LogLine line)
    {
        if (line.Level != LogLevel.Error || Array.Exists(danhSachLoaiTru, (line.Exception?.Message ?? line.Text).Contains)) return;
        count++;
        if (builder.Length > LongestText) return;
        var trace = line.Exception == null ? -1 : line.Text.IndexOf("\n   at ", StringComparison.Ordinal);
        builder.Append($"[{(line.Exception == null ? "Error" : "Exception")}]{StateContentCmd?.Invoke()} #{count} {Clock.Local} ")
            .Append(Gameplay.BroiloUtilities.IsInGameplay ? "(GP)" : "(Map)").Append('\n')
            .Append(trace < 0 ? line.Text : line.Text[..trace]).Append("\n\n").Append('-', 22).Append("\n\n");
    }
}
