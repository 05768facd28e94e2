namespace EventChampion;

/// <summary>Tells the champions' button to look again.</summary>
public static class EventChampionListener
{
    public static event Action? onUpdateBtn;

    static EventChampionListener() => StageHost.Stopped += () => onUpdateBtn = null;

    public static void RaiseOnUpdateBtn() => onUpdateBtn?.Invoke();
}
