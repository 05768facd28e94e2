using System.Runtime.InteropServices;

namespace Stage;

/// <summary>What the computer is set to, also for a program without a window.</summary>
public static class SystemLocale
{
    /// <summary>As "pt-BR" or "pt_BR.UTF-8"; empty where the computer names none.</summary>
    public static string Name
    {
        get
        {
            if (OperatingSystem.IsWindows())
            {
                var name = new char[85];
                var length = GetUserDefaultLocaleName(name, name.Length);
                return new string(name, 0, Math.Max(0, length - 1));
            }
            foreach (var variable in (string[])["LC_ALL", "LC_MESSAGES", "LANG"])
                if (Environment.GetEnvironmentVariable(variable) is { Length: > 1 } locale) return locale;
            return "";
        }
    }

    [DllImport("kernel32", CharSet = CharSet.Unicode)] static extern int GetUserDefaultLocaleName([Out] char[] name, int size);
}
