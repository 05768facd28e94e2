namespace RirarerEdedu;

/// <summary>Tells screens what became of the tournaments.</summary>
public static class KREventListener
{
    public static event Action? onEventDataLoaded, onEventJoin;

    /// <summary>The player's place in that tournament is known anew.</summary>
    public static event Action<int>? onRankMeLoaded;

    static KREventListener() => StageHost.Stopped += () => (onEventDataLoaded, onEventJoin, onRankMeLoaded) = (null, null, null);

    public static void RaiseOnEventDataLoaded() => onEventDataLoaded?.Invoke();

    public static void RaiseOnEventJoin() => onEventJoin?.Invoke();

    public static void RaiseOnRankMeLoaded(int eventID) => onRankMeLoaded?.Invoke(eventID);
}
