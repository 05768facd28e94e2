using System.Diagnostics;

namespace SkilletStorm.Tests;

/// <summary>Runs an explicit test in a process of its own, and kills it in the middle of its work.</summary>
static class KilledProcess
{
    /// <param name="ready">What the test writes when its work has begun.</param>
    public static void Run<T>(string test, (string Name, string Value) variable, string ready, int afterMilliseconds)
    {
        var start = new ProcessStartInfo(Environment.ProcessPath!) { RedirectStandardOutput = true, Environment = { [variable.Name] = variable.Value } };
        if (Path.GetFileNameWithoutExtension(Environment.ProcessPath) == "dotnet") start.ArgumentList.Add(typeof(T).Assembly.Location);
        foreach (var word in (string[])["-explicit", "only", "-method", $"{typeof(T).FullName}.{test}"]) start.ArgumentList.Add(word);
        using var process = Process.Start(start)!;
        while (process.StandardOutput.ReadLine() is { } line && !line.Contains(ready)) { }
        Thread.Sleep(afterMilliseconds);
        process.Kill(true);
        process.WaitForExit();
    }
}
