namespace SkilletStorm;

/// <summary>Marks noteworthy places. Writes nothing, so that neither data nor secrets reach a log.</summary>
public static class DebugUtils
{
    public static void Log(object? message) { }
    public static void LogError(object? message) { }
    public static void LogException(Exception exception) { }
}
