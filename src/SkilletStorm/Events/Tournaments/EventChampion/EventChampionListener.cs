namespace EventChampion;

/// <summary>Tells the champions' button what is new.</summary>
public static class EventChampionListener
{
    /// <summary>Who may take part has changed.</summary>
    public static event Action? onUpdateBtn;

    /// <summary>The server has told which tournament runs.</summary>
    public static event Action? onDataLoaded;

    /// <summary>The player's place in that tournament is known anew.</summary>
    public static event Action<int>? onRankMeLoaded;

    static EventChampionListener() => StageHost.Stopped += () => (onUpdateBtn, onDataLoaded, onRankMeLoaded) = (null, null, null);

    public static void RaiseOnUpdateBtn() => onUpdateBtn?.Invoke();

    public static void RaiseOnDataLoaded() => onDataLoaded?.Invoke();

    public static void RaiseOnRankMeLoaded(int eventID) => onRankMeLoaded?.Invoke(eventID);
}
