namespace SkilletStorm;

/// <summary>A treasure that a team fills with its levels. None is open.</summary>
public static partial class TeamTreasureManager
{
    /// <summary>The treasure changed, and its button with it.</summary>
    public static event Action? OnUpdateEvent;

    static TeamTreasureManager() => StageHost.Stopped += () => OnUpdateEvent = null;

    public static TeamTreasureContainer? ActiveEvent => null;

    public static bool IsActiveEvent() => false;

    public static void RaiseOnUpdateEvent() => OnUpdateEvent?.Invoke();

    // Listening to changes of the team.
    public static void SubscribeAllEvents()
    {
    }

    public static void UnSubscribeAllEvents()
    {
    }

    public static void TryGetNewEventIfGetTeamDataSuccess()
    {
    }

    public static void LoadRefreshDataIfNecessary()
    {
    }

    // Steps of the map's chain of popups.
    public static Action CanAutoPopupIntro(Action? next) => () => next?.Invoke();

    public static Action CanAutoPlayAnimCollect(Action? next) => () => next?.Invoke();
}
