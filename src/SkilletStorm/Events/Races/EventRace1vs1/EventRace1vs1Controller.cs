namespace EventRace1vs1;

/// <summary>Shows the race's button on the map while a race runs in which the player can still win something.</summary>
public sealed class EventRace1vs1Controller : Component
{
    public Button button = null!;

    public UIButtonRace1vs1? ButtonRace => button.IsAlive() ? button.Node.Get<UIButtonRace1vs1>() : null;

    protected override void OnFirstFrame()
    {
        SetupUI();
        EventRace1vs1Listener.onUpdateBtn += SetupUI;
        EventRace1vs1Listener.onDataLoaded += SetupUI;
        // The next race may have begun meanwhile, or the player has come far enough to hear of one.
        if (DataLoginUtils.UserIdOfSave != 0 && !EventManager.GetRaceEvent().IsTimeValidate()) EventManager.FetchEvent();
    }

    protected override void OnDestroyed()
    {
        EventRace1vs1Listener.onUpdateBtn -= SetupUI;
        EventRace1vs1Listener.onDataLoaded -= SetupUI;
    }

    void SetupUI()
    {
        if (ButtonRace is not { } race) return;
        race.Node.Active = EventManager.GetRaceEvent().IsTimeValidate();
        if (!race.Node.Active) return;
        race.Init(greyout: !EventManager.IsLevelUnlocked());
        CheckHideWhenExceededWonTimes();
    }

    /// <summary>Whoever may win no more has nothing to do here, once he has all his rewards.</summary>
    public void CheckHideWhenExceededWonTimes()
    {
        if (EventManager.ListRewardEventNotClaimedIDs is { Count: > 0 }) return;
        if (EventManager.IsExceedWonTimes) ButtonRace?.Node.Active = false;
        else if (!EventManager.IsBotMode) SocketService.Instance.EmitGetUserJoin(EventManager.GetRaceEvent().eventID, EventManager.GroupID);
    }
}
