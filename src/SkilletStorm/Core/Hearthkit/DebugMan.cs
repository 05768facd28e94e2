namespace GlobalHearthkits;

/// <summary>Switches for more logs. Without one in the scene all of them are off.</summary>
public sealed class DebugMan : SingletonPersistent<DebugMan>
{
    [FromTemplate] bool log_General, log_FirebaseStorage, log_NetMan;

    public static bool Log_NetMan => IsInstanced && Instance.log_NetMan;
    public static bool Log_FirebaseStorage => IsInstanced && (Instance.log_General || Instance.log_FirebaseStorage);
}
