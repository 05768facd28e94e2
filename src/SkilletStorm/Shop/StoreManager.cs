namespace SkilletStorm;

/// <summary>The store's recurring reward and what its button tells of it. There is none yet.</summary>
public static partial class StoreManager
{
    /// <summary>The countdown changed.</summary>
    public static event Action? onNewRewardEvent;

    static StoreManager() => StageHost.Stopped += () => onNewRewardEvent = null;

    public static bool canShowCountDown => false;

    public static string timeCountDownString => "";

    public static void RaiseOnNewRewardEvent() => onNewRewardEvent?.Invoke();
}
