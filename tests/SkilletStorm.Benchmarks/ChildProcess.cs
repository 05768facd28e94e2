/*
 * Runs this same assembly again through dotnet and brings numbers back over standard output. The
 * child ends with Answer, which prints one line, and Run parses the last line that is not empty.
 */
using System.Diagnostics;
using System.Globalization;

namespace SkilletStorm.Benchmarks;

/// <summary>This program once more, for what needs a process of its own.</summary>
static class ChildProcess
{
    public static double PeakMegabytes => Process.GetCurrentProcess().PeakWorkingSet64 / (double)(1 << 20);

    /// <returns>The numbers that it answered. BENCH_VERBOSE shows them.</returns>
    public static double[] Run(params string[] args)
    {
        using var process = Process.Start(new ProcessStartInfo("dotnet", [typeof(ChildProcess).Assembly.Location, .. args]) { RedirectStandardOutput = true })!;
        // Reading to the end comes before WaitForExit: a child that fills the pipe would otherwise
        // wait for its reader forever.
        var answer = process.StandardOutput.ReadToEnd().Split('\n', StringSplitOptions.RemoveEmptyEntries)[^1];
        process.WaitForExit();
        if (Environment.GetEnvironmentVariable("BENCH_VERBOSE") != null) Console.WriteLine($"# {string.Join(' ', args)}: {answer}");
        return [.. answer.Split(' ').Select(number => double.Parse(number, CultureInfo.InvariantCulture))];
    }

    public static void Answer(params double[] numbers) =>
        Console.WriteLine(string.Join(' ', numbers.Select(number => number.ToString("0.###", CultureInfo.InvariantCulture))));

    public static double Median(this IEnumerable<double> values)
    {
        double[] sorted = [.. values.Order()];
        // For an even count this is the upper of the two middle values: 1, 2, 3, 4 gives 3.
        return sorted[sorted.Length / 2];
    }
}
