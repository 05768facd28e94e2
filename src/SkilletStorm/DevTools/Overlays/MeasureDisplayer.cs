namespace SkilletStorm;

/// <summary>Collects notes about slow loading and hangs. The testers' panel shows them.</summary>
public sealed class MeasureDisplayer : SingletonPersistent<MeasureDisplayer>
{
    public readonly List<string> logs = [];

    public void Add(string log) => logs.Add(log);
}
