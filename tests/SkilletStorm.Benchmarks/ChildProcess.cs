using System.Diagnostics;

namespace SkilletStorm.Benchmarks;

/// <summary>This program once more, for what needs a process of its own.</summary>
static class ChildProcess
{
    /// <returns>The last line that it wrote.</returns>
    public static string Run(params string[] args)
    {
        using var process = Process.Start(new ProcessStartInfo("dotnet", [typeof(ChildProcess).Assembly.Location, .. args]) { RedirectStandardOutput = true })!;
        var answer = process.StandardOutput.ReadToEnd();
        process.WaitForExit();
        return answer.Split('\n', StringSplitOptions.RemoveEmptyEntries)[^1];
    }
}
