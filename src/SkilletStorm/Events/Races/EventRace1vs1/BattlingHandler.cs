namespace EventRace1vs1;

/// <summary>The race while it runs.</summary>
public static partial class BattlingHandler
{
    /// <summary>The step that shows the race again after any popup.</summary>
    public static Action CheckAutoShowPopupBattlingAfterCloseAnyPopup(Action? next) => () => next?.Invoke();
}
