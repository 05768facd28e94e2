namespace SkilletStorm;

/// <summary>A deal for players who run out of gems. It is not on sale yet.</summary>
public static partial class SecretDealManager
{
    /// <summary>A step of the map's chain of popups.</summary>
    public static Action CanAutoPopup(Action? next) => () => next?.Invoke();

    public static bool CanShowBtn() => false;
}
