namespace Stage;

/// <summary>Sign-in tokens, in an enciphered file of their own.</summary>
public static class Secrets
{
    public static string? Get(string key) => throw new NotImplementedException();
    public static void Set(string key, string? value) => throw new NotImplementedException();
}
