using System.Collections;

namespace Hearthkit;

/// <summary>Runs routines for plain objects, and tells once of each change between being played and being in the background.</summary>
public sealed class MonoManager : SingletonPersistentStatic<MonoManager>
{
    public static event Action? DoOnDestroy;
    /// <summary>True when the application was paused or lost the focus.</summary>
    public static event Action<bool>? DoOnPause;
    bool isPausing;

    /// <summary>The player looks at another window.</summary>
    public static bool IsInBackground => IsInstanced && Instance.isPausing;

    static MonoManager() => StageHost.Stopped += () => (DoOnDestroy, DoOnPause) = (null, null);

    public static Routine RunCoroutine(IEnumerator enumerator)
    {
        CheckInit();
        return Instance.Run(enumerator);
    }

    protected override void OnPaused(bool paused)
    {
        if (paused == isPausing) return;
        isPausing = paused;
        DoOnPause?.Invoke(paused);
    }

    protected override void OnFocus(bool focused) => OnPaused(!focused);
    protected override void OnDestroyed() => DoOnDestroy?.Invoke();
}
