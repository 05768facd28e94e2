namespace Stage;

/// <summary>Small values that are kept between starts. All are in memory; the changes of one frame are written as one transaction.</summary>
public static class Settings
{
    public static int GetInt(string key, int fallback = 0) => throw new NotImplementedException();
    public static float GetFloat(string key, float fallback = 0) => throw new NotImplementedException();
    public static string GetText(string key, string fallback = "") => throw new NotImplementedException();
    public static void Set(string key, int value) => throw new NotImplementedException();
    public static void Set(string key, float value) => throw new NotImplementedException();
    public static void Set(string key, string value) => throw new NotImplementedException();
    public static bool Has(string key) => throw new NotImplementedException();
    public static void Delete(string key) => throw new NotImplementedException();
    public static void DeleteAll() => throw new NotImplementedException();
    internal static void Open(string folder) { }
    internal static void EndFrame() { }
    internal static void Close() { }
    /// <summary>Returns when everything is on disk.</summary>
    public static void Flush() => throw new NotImplementedException();
}

/// <summary>Sign-in tokens, in an enciphered file of their own.</summary>
public static class Secrets
{
    public static string? Get(string key) => throw new NotImplementedException();
    public static void Set(string key, string? value) => throw new NotImplementedException();
}

public static class Files
{
    /// <summary>The folder whose files are kept.</summary>
    public static string Data => throw new NotImplementedException();
    /// <summary>The read-only folder of the build.</summary>
    public static string Build => throw new NotImplementedException();
    /// <summary>The full path, or null for one that would leave the folder.</summary>
    public static string? Inside(string folder, string relative) => throw new NotImplementedException();
}

public static class Json
{
    public static string Write(object? value) => throw new NotImplementedException();
    public static T? Read<T>(string text) => throw new NotImplementedException();
}
