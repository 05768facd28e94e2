namespace SkilletStorm;

/// <summary>Collects notes about slow loading and hangs. The testers' panel shows them.</summary>
public sealed class MeasureDisplayer : SingletonPersistent<MeasureDisplayer>
{
    public readonly List<string> logs = [];
    readonly List<double> times = [];

    public void Add(string log)
    {
        logs.Add(log);
        times.Add(Clock.Real);
    }

    /// <summary>Each with the second in which it came.</summary>
    public override string ToString() => string.Join('\n', logs.Zip(times, (log, time) => $"{time:0.0}  {log}"));
}
