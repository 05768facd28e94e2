namespace EventRace1vs1;

/// <summary>Tells the race's button to look again.</summary>
public static class EventRace1vs1Listener
{
    public static event Action? onUpdateBtn;

    static EventRace1vs1Listener() => StageHost.Stopped += () => onUpdateBtn = null;

    public static void RaiseOnUpdateBtn() => onUpdateBtn?.Invoke();
}
