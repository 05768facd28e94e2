namespace SkilletStorm;

public interface ILogger
{
    void Debug(Type source, string format, params object?[] args);
    void Warning(Type source, string format, params object?[] args);
    void Error(Type source, string format, params object?[] args);
    void Test(Type source, string format, params object?[] args);
}

/// <summary>The log of the features. Nobody reads it until another implementation takes its place.</summary>
public static class Logger
{
    public static ILogger Instance => field ??= new LoggerImpl();
}

/// <summary>Writes nothing but what the scripted players do.</summary>
sealed class LoggerImpl : ILogger
{
    public void Debug(Type source, string format, params object?[] args) { }
    public void Warning(Type source, string format, params object?[] args) { }
    public void Error(Type source, string format, params object?[] args) { }
    public void Test(Type source, string format, params object?[] args)
    {
        if (App.IsDeveloper) StageLog.Info($"{source.Name}: {(args.Length == 0 ? format : string.Format(null, format, args))}");
    }
}
