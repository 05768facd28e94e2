/*
 * Runs the chosen measurements in the order of the table and prints the result of each. If the
 * arguments begin with one of the Child names, it opens what that class asks for and returns
 * without measuring. The table holds functions, so a measurement that is not chosen costs nothing.
 */
using SkilletStorm.Benchmarks;

// Prints one line a measurement: name and value. Names on the command line choose some of them.
var measurements = new (string Name, Func<double> Measure)[]
{
    ("first-frame", FirstFrame.Measure),
    ("memory", FirstVisit.MeasureMemory),
    ("map-hitch", FirstVisit.MeasureHitch),
    ("busy-scene", () => DrawnScene.Measure(DrawnScene.Busy).Ratio),
    ("steady-allocation", () => DrawnScene.Measure(DrawnScene.Busy).Allocation),
    ("map", () => DrawnScene.Measure("map/2").Ratio),
    ("level", () => DrawnScene.Measure("level/1").Ratio),
    ("level-longest", () => DrawnScene.Measure("level/1").Longest),
    ("restaurant-again", GameCode.MeasureReturn),
    ("data-loading", GameData.MeasureLoading),
    ("category-write", GameData.MeasureWriting),
    ("kitchen-1", () => GameCode.MeasureTime(1)),
    ("kitchen-2", () => GameCode.MeasureTime(2)),
    ("kitchen-allocation", () => GameCode.MeasureAllocation(new FullKitchen(1))),
    ("map-allocation", () => GameCode.MeasureAllocation(new QuietMap())),
};
switch (args)
{
    // The patterns also fix the number of arguments: this one needs exactly two, the next exactly
    // one.
    case [FirstFrame.Child, var kind]: FirstFrame.Open(kind); return;
    case [FirstVisit.Child]: FirstVisit.Open(); return;
    case [DrawnScene.Child, var scene]: DrawnScene.Open(scene); return;
}
// A name that is not in the table is passed over silently. The invariant format keeps the decimal
// point in every culture: 1.239 is printed as 1.24.
foreach (var (name, measure) in measurements)
    if (args.Length == 0 || args.Contains(name)) Console.WriteLine(FormattableString.Invariant($"{name} {measure():0.##}"));
