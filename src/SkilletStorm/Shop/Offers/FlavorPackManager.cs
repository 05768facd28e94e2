namespace SkilletStorm;

/// <summary>A pack for players who never took one. It is not on sale yet.</summary>
public static partial class FlavorPackManager
{
    /// <summary>A step of the map's chain of popups.</summary>
    public static Action CanAutoPopup(Action? next) => () => next?.Invoke();

    public static bool CanShowBtn(out int timeRemain)
    {
        timeRemain = 0;
        return false;
    }
}
