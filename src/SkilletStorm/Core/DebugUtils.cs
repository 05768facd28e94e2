namespace SkilletStorm;

/// <summary>Marks noteworthy places. Writes nothing, so that neither data nor secrets reach a log.</summary>
public static class DebugUtils
{
    public static void Log(object? message) { }
    public static void LogError(object? message) { }
    public static void LogErrorFormat(string message, params object?[] args) { }
    public static void LogException(Exception exception) { }
    public static void LogErrorGreen(object? message) { }
    public static void LogErrorTester(object? message) { }
}
