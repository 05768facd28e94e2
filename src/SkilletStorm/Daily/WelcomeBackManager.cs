namespace SkilletStorm;


/// <summary>A gift for players who return after days. It is not given yet.</summary>
public static partial class WelcomeBackManager
{
    /// <summary>A step of the map's chain of popups.</summary>
    public static Action CanAutoPopup(Action? nextStep) => () => nextStep?.Invoke();
}
