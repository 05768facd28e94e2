namespace SkilletStorm;

/// <summary>An offer for players who never took a pack. It is not on sale yet.</summary>
public static partial class DynamicOfferNonPurchaser
{
    /// <summary>A step of the map's chain of popups.</summary>
    public static Action CanAutoPopup(Action? next) => () => next?.Invoke();

    /// <summary>It opened by itself, so that no ad follows it.</summary>
    public static bool autoPopup { get; private set; }

    public static void ResetAutoPopup() => autoPopup = false;

    public static bool CanShowBtn(out double timeRemain)
    {
        timeRemain = 0;
        return false;
    }

    /// <summary>Levels begun while it runs.</summary>
    public static void IncreaseLevelAttemptCount()
    {
    }
}
