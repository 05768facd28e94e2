namespace EventChampion;

/// <summary>Tells the champions' button what is new.</summary>
public static class EventChampionListener
{
    /// <summary>The tournament, or who may take part, is another one.</summary>
    public static event Action? onUpdateBtn;

    /// <summary>The player's place in that tournament is known anew.</summary>
    public static event Action<int>? onRankMeLoaded;

    static EventChampionListener() => StageHost.Stopped += () => (onUpdateBtn, onRankMeLoaded) = (null, null);

    public static void RaiseOnUpdateBtn() => onUpdateBtn?.Invoke();

    public static void RaiseOnRankMeLoaded(int eventID) => onRankMeLoaded?.Invoke(eventID);
}
