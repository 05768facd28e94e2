namespace EventRace1vs1;

/// <summary>Tells the race's button to look again.</summary>
public static class EventRace1vs1Listener
{
    /// <summary>Another restaurant is open.</summary>
    public static event Action? onUpdateBtn;

    /// <summary>The server has named the race.</summary>
    public static event Action? onDataLoaded;

    static EventRace1vs1Listener() => StageHost.Stopped += () => (onUpdateBtn, onDataLoaded) = (null, null);

    public static void RaiseOnUpdateBtn() => onUpdateBtn?.Invoke();
    public static void RaiseOnDataLoaded() => onDataLoaded?.Invoke();
}
