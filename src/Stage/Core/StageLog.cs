/*
 * Turns each message into a LogLine and hands it to the subscribers of Written; without any, it is
 * dropped.
 */
namespace Stage;

public enum LogLevel { Info, Warning, Error }
public sealed record LogLine(LogLevel Level, string Text, Exception? Exception);

/// <summary>The log. An error fails a test.</summary>
public static class StageLog
{
    public static event Action<LogLine>? Written;
    public static void Info(object? text, StageObject? about = null) => Write(LogLevel.Info, text, about);
    public static void Warning(object? text, StageObject? about = null) => Write(LogLevel.Warning, text, about);
    public static void Error(object? text, StageObject? about = null) => Write(LogLevel.Error, text, about);

    /// <summary>An exception ends that call alone and is logged.</summary>
    public static void Guard(Action call, StageObject? about = null)
    {
        try { call(); }
        catch (Exception e) { Error(e, about); }
    }

    static void Write(LogLevel level, object? text, StageObject? about)
    {
        // A node gives "A/B: ", a component on it "A/B (TypeName): ".
        var place = about switch { Node n => n.Path + ": ", Component c => $"{c.Node?.Path} ({c.GetType().Name}): ", null => "", _ => about.Name + ": " };
        // An exception passed as the text appears twice: written out in Text and as the object in
        // Exception.
        Written?.Invoke(new LogLine(level, place + text, text as Exception));
    }
}
