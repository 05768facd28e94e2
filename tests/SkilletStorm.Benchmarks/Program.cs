using SkilletStorm.Benchmarks;

// Prints one line a measurement: name and value. Names on the command line choose some of them.
var measurements = new (string Name, Func<double> Measure)[]
{
    ("first-frame", FirstFrame.Measure),
    ("busy-scene", BusyScene.MeasureTime),
    ("steady-allocation", BusyScene.MeasureAllocation),
    ("data-loading", GameData.MeasureLoading),
    ("category-write", GameData.MeasureWriting),
    ("kitchen-1", () => GameCode.MeasureTime(1)),
    ("kitchen-2", () => GameCode.MeasureTime(2)),
    ("kitchen-allocation", () => GameCode.MeasureAllocation(1)),
};
if (args is [FirstFrame.Child, var kind])
{
    FirstFrame.Open(kind);
    return;
}
foreach (var (name, measure) in measurements)
    if (args.Length == 0 || args.Contains(name)) Console.WriteLine(FormattableString.Invariant($"{name} {measure():0.##}"));
