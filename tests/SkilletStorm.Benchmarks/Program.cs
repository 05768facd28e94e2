using SkilletStorm.Benchmarks;

// Prints one line a measurement: name and value. Names on the command line choose some of them.
var measurements = new (string Name, Func<double> Measure)[]
{
    ("first-frame", FirstFrame.Measure),
    ("busy-scene", BusyScene.MeasureTime),
    ("steady-allocation", BusyScene.MeasureAllocation),
};
if (args is [FirstFrame.Child, var kind])
{
    FirstFrame.Open(kind);
    return;
}
foreach (var (name, measure) in measurements)
    if (args.Length == 0 || args.Contains(name)) Console.WriteLine(FormattableString.Invariant($"{name} {measure():0.##}"));
