namespace EventRace1vs1;

/// <summary>Looks for an opponent.</summary>
public sealed partial class UIEventRace1vs1Searching : UIPopWindows
{
    /// <summary>A step of the map's chain of popups.</summary>
    public static Action CanAutoPopupFoundOpponent(Action? next) => () => next?.Invoke();
}
