using System.Diagnostics;

namespace Hearthkit;

public static partial class Utilities
{
    static double _TimeTick;

    // Lines of the log: the message and the items, joined by bars. An object among them is what the line is about.

    public static void Log(object? msg, params object?[] items) => LogBlue(msg, items);
    public static void LogBlue(object? msg, params object?[] items) => LogColored("blue", msg, items);
    public static void LogGreen(object? msg, params object?[] items) => LogColored("green", msg, items);
    public static void LogOrange(object? msg, params object?[] items) => LogColored("orange", msg, items);
    public static void LogPurple(object? msg, params object?[] items) => LogColored("purple", msg, items);
    public static void LogPink(object? msg, params object?[] items) => LogColored("FUCHSIA", msg, items);
    public static void LogWarning(object? msg, params object?[] items) => StageLog.Warning(Line(msg, items), About(msg, items));
    public static void LogError(object? msg, params object?[] items) => StageLog.Error(Line(msg, items), About(msg, items));
    public static void WarningDone(string? title) => StageLog.Info($"<color=green><b>Done {title}!</b></color>");
    public static void LogRootNameGo(Node? go) => StageLog.Info(RootNameGo(go, true));

    /// <summary>The first item says whether to log at all.</summary>
    public static void LogCondidion(object? msg, params object?[] items) => LogColoredIf("blue", msg, items);
    public static void LogConditionPurple(object? msg, params object?[] items) => LogColoredIf("purple", msg, items);

    static void LogColoredIf(string color, object? msg, object?[] items)
    {
        if (items.Length == 0) LogColored(color, msg, items);
        else if ((bool)items[0]!) LogColored(color, $"{msg} | {CreateLogContent(items[1..])}", About(msg, items[1..]));
    }

    static void LogColored(string color, object? msg, object?[] items) => LogColored(color, Line(msg, items), About(msg, items));
    static void LogColored(string color, string line, StageObject? about) => StageLog.Info($"<color={color}>{line}</color>", about);
    static string Line(object? msg, object?[] items) => CreateLogContent(items) is { } more ? $"{msg} | {more}" : $"{msg}";
    static StageObject? About(object? msg, object?[] items) =>
        items.Length == 0 ? msg as StageObject : items.OfType<StageObject>().FirstOrDefault();

    public static string? CreateLogContent(params object?[]? items) => Join(" | ", items);
    public static string? CreateLogContent_Lines(params object?[]? items) => Join("\n", items);

    /// <summary>Null when an item cannot be told: a log must not break what it watches.</summary>
    static string? Join(string separator, object?[]? items)
    {
        try { return items.IsNullOrEmpty() ? null : string.Join(separator, items!); }
        catch (Exception) { return null; }
    }

    /// <summary>The way from an object up to its root: "egg &lt; pan &lt; kitchen &lt; ", with places among siblings if asked for.</summary>
    public static string? RootNameGo(Node? go, bool includeIndex)
    {
        if (!go.IsAlive()) return null;
        var path = "";
        for (var node = go; node != null; node = node.Parent) path += includeIndex ? $"{node.Name} ({node.Index}) < " : $"{node.Name} < ";
        return path;
    }

    public static string LogGameobject(Node? go) => !go.IsAlive() ? "null"
        : $"name: {go.Name}, scale: {go.LocalScale}, rotation: {go.WorldAngle}, local pos: {go.LocalPosition}, "
        + $"world pos: {go.WorldPosition}, active: {go.Active}, active in hier: {go.ActiveInScene}, "
        + $"lossy scale: {go.WorldScale}, root path: {RootNameGo(go, true)}";

    /// <summary>Who called: "Kitchen.Cook, Level.Start, ". The caller is number 2; a count below 1 means all.</summary>
    public static string BreakStackTrace(int start, int count)
    {
        var frames = new StackTrace().GetFrames().Skip(Math.Max(start, 2) - 1);
        if (count >= 1) frames = frames.Take(count);
        return string.Concat(frames.Select(f => f.GetMethod()).Select(m => $"{m?.DeclaringType?.Name}.{m?.Name}, "));
    }

    /// <summary>Megabytes.</summary>
    public static double TotalReservedMemory => Math.Round(Environment.WorkingSet / 1048576.0, 1);
    public static double TotalAllocatedMemory => Math.Round(GC.GetTotalMemory(false) / 1048576.0, 1);

    /// <summary>A stopwatch for a quick look: starts, or gives the seconds since.</summary>
    public static float TimeTick(bool isStart)
    {
        if (isStart) _TimeTick = Clock.Real;
        return (float)(Clock.Real - _TimeTick);
    }

    /// <summary>What survives scene changes.</summary>
    public static List<Node> GetDontDestroyOnLoadObjects() => [.. Scenes.Roots.Where(root => root.IsKept)];
}
