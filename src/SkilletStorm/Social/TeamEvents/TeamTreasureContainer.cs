namespace SkilletStorm;

/// <summary>The treasure that a team fills now.</summary>
public sealed partial class TeamTreasureContainer
{
    public static event Action? OnComplete, OnMileStoneComplete;

    static TeamTreasureContainer() => StageHost.Stopped += () => OnComplete = OnMileStoneComplete = null;

    /// <summary>As the server describes it.</summary>
    public object? CachedCurrentActiveEvent => null;

    public bool CanShowMapBtn() => false;

    public static void RaiseOnComplete() => OnComplete?.Invoke();

    public static void RaiseOnMileStoneComplete() => OnMileStoneComplete?.Invoke();
}
