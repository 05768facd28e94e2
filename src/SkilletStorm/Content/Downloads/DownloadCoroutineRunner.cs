namespace SkilletStorm;

/// <summary>Carries the routines of all downloads, which go on while scenes change.</summary>
public sealed class DownloadCoroutineRunner : SingletonPersistent<DownloadCoroutineRunner>
{
    public static new DownloadCoroutineRunner Instance =>
        IsInstanced ? SingletonPersistent<DownloadCoroutineRunner>.Instance : new Node(nameof(DownloadCoroutineRunner)).Add<DownloadCoroutineRunner>();

    /// <summary>Goes on after so many real seconds.</summary>
    public static void After(float seconds, Action next) => Instance.Schedule(next, seconds);
}
