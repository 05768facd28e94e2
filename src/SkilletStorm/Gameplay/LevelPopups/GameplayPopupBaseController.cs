namespace SkilletStorm;

/// <summary>The base of every popup that opens over a running level.</summary>
public abstract partial class GameplayPopupBaseController : UIPopWindows
{
    static GameplayPopupBaseController() => StageHost.Stopped += () => Instance = null;

    /// <summary>The one in front.</summary>
    public static GameplayPopupBaseController? Instance { get; protected set; }

    /// <summary>Closes without opening what waits.</summary>
    public virtual void OnCloseImmediately(Action? onHideDone) => OnHide(() =>
    {
        Instance = null;
        onHideDone?.Invoke();
    });
}
