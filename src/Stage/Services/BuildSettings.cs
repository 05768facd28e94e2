using System.Reflection;

namespace Stage;

/// <summary>Values that are fixed when the game is built (Directory.Build.props). Never show, log or send them.</summary>
public static class BuildSettings
{
    public static string Get(string name) =>
        typeof(BuildSettings).Assembly.GetCustomAttributes<AssemblyMetadataAttribute>().First(a => a.Key == name).Value ?? "";
}
