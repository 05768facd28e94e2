using System.Diagnostics.CodeAnalysis;

namespace SkilletStorm;

/// <summary>Times the steps of the start by their names.</summary>
public sealed class TimeMeasure
{
    static TimeMeasure? instance;
    readonly Watch _globalWatch = new();
    readonly Dictionary<string, Watch> _watches = [];
    double prevTime;

    static TimeMeasure() => StageHost.Stopped += () => instance = null;
    TimeMeasure() => _globalWatch.Start();

    public static TimeMeasure Instance => instance ??= new();

    public void Initialize() => Log(LogWithSinceTime("Initialize"));

    public void Start(string key)
    {
        if (_watches.ContainsKey(key)) { Log(key + " is exist"); return; }
        _watches[key] = new();
        _watches[key].Start();
        Log($"{key} (START) at {Milliseconds(_globalWatch)} TimeSinceStartup={TimeSinceStartup()}");
    }

    /// <summary>The milliseconds since its start; 0 for a name that does not run.</summary>
    public long End(string key, string extend = "")
    {
        if (!_watches.Remove(key, out var watch)) return 0;
        Log($"{key} (END) duration=({Milliseconds(watch)} ms) {extend} at {Milliseconds(_globalWatch)} TimeSinceStartup={TimeSinceStartup()}");
        return Milliseconds(watch);
    }

    public string LogWithSinceTime(string msg) => $"{msg} at {Milliseconds(_globalWatch)}ms TimeSinceStartup={TimeSinceStartup()}";

    /// <summary>Seconds since the start, and since the line before.</summary>
    public string TimeSinceStartup()
    {
        var (now, since) = (Clock.Real, Clock.Real - prevTime);
        prevTime = now;
        return $"({now:0.00}s) - ({since:0.00}s)";
    }

    static long Milliseconds(Watch watch) => (long)(watch.Seconds * 1000);

    /// <summary>Writes nothing. Whoever measures the start lets the lines out here.</summary>
    [SuppressMessage("Performance", "CA1822")]
    public void Log(string msg) { }
}
