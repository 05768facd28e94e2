namespace SkilletStorm;

/// <summary>A pack for gems after lost levels. It is not on sale yet.</summary>
public static partial class GemSpecialOfferManager
{
    /// <summary>Levels lost in a row.</summary>
    public static int countLevelLose;

    static GemSpecialOfferManager() => StageHost.Stopped += () => countLevelLose = 0;

    /// <summary>A step of the map's chain of popups.</summary>
    public static Action CanAutoPopup(Action? next) => () => next?.Invoke();
}
