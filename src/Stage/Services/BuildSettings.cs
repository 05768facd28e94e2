using System.Reflection;

namespace Stage;

/// <summary>Values that are fixed when the game is built (Directory.Build.props). Never show, log or send them.</summary>
public static class BuildSettings
{
    /// <summary>What is published for players has none.</summary>
    public static bool HasDeveloperTools => Get("DeveloperTools") == "true";

    /// <summary>One of the stage's own.</summary>
    public static string Get(string name) => Get(name, typeof(BuildSettings).Assembly);

    /// <param name="of">The assembly whose project lists the value.</param>
    public static string Get(string name, Assembly of) =>
        of.GetCustomAttributes<AssemblyMetadataAttribute>().First(a => a.Key == name).Value ?? "";
}
