namespace Stage;

/// <summary>The folders of the game.</summary>
public static class Files
{
    /// <summary>The folder whose files are kept.</summary>
    public static string Data => Path.GetFullPath(StageHost.Setup.DataFolder);
    /// <summary>The read-only folder of the build.</summary>
    public static string Build => Path.GetFullPath(StageHost.Setup.BuildFolder);

    /// <summary>Where a program keeps what belongs to the user of this machine. Whoever writes there makes it, and hears if that cannot be done.</summary>
    public static string OfUser(string program) => Path.Combine(
        Environment.GetFolderPath(Environment.SpecialFolder.LocalApplicationData, Environment.SpecialFolderOption.DoNotVerify), program);

    /// <summary>The full path, or null for one that would leave the folder.</summary>
    public static string? Inside(string folder, string relative)
    {
        // Paths in tables and archives may come from any system.
        relative = relative.Replace('\\', '/').TrimStart('/');
        if (relative.Contains('\0')) return null;
        var root = Path.TrimEndingDirectorySeparator(Path.GetFullPath(folder));
        var full = Path.GetFullPath(Path.Combine(root, relative));
        return Path.TrimEndingDirectorySeparator(full) == root
            || full.StartsWith(Path.EndsInDirectorySeparator(root) ? root : root + Path.DirectorySeparatorChar, StringComparison.Ordinal)
            ? full : null;
    }
}
