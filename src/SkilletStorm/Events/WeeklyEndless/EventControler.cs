namespace SkilletStorm;

/// <summary>The week's endless event on the map.</summary>
public sealed class EventControler : Component
{
    /// <summary>The restaurant of the event's level being played.</summary>
    public static int currentRestPlay;

    [FromTemplate] Label txtTime = null!;
    [FromTemplate] Image icon = null!;
    [FromTemplate] Node redDot = null!, imgLock = null!;

    Routine? refresh;

    static EventControler() => StageHost.Stopped += () => currentRestPlay = 0;

    static bool IsOver => APIEventManager.GetTimeRemainingEvent(out _) < 1;

    protected override void OnCreated() => Node.Get<Button>()!.Clicked.Add(OnClickButtonEvent);

    protected override void OnEnabled() => refresh = this.InvokeRepeatingSafe(ShowTime, 1, 1);

    protected override void OnDisabled() => refresh.Stop();

    /// <summary>It shows until the player has seen the final places.</summary>
    public void SetUIEvent()
    {
        var isOpen = APIEventManager.IsUnlocked();
        Node.Active = APIEventManager.eventModel is { Nights.Count: > 0 } running && !APIEventManager.IsShowEndEvent(running.id);
        if (!Node.Active) return;
        imgLock.Active = !isOpen;
        icon.Alpha = isOpen ? 1 : 0.6f;
        redDot.Active = isOpen && !APIEventManager.HasTut();
        txtTime.ShowTimeOnMap(APIEventManager.GetTimeRemainingEvent(out _));
    }

    void ShowTime()
    {
        if (txtTime.ShowTimeOnMap(APIEventManager.GetTimeRemainingEvent(out _))) return;
        refresh.Stop();
        // The server makes up the final places.
        APIEventManager.GetEventData();
    }

    void OnClickButtonEvent()
    {
        AudioManager.Instance.PlaySoundBtn();
        if (!APIEventManager.IsUnlocked())
            UIUtils.ShowMsgUnlockEvent(GameConfigManager.Instance.tableGlobal.unlockEvent, "Event/night_week", box => box?.imgIcon.Sprite = icon.Sprite);
        else if (!GameUtils.HasInternet()) UIUtils.NoInternetNotice();
        else if (IsOver) ShowLeaderEndEvent();
        else UIEvent.Open();
    }

    /// <summary>Shows the final places, the player's best one first.</summary>
    public void ShowLeaderEndEvent(Action? onHide = null)
    {
        var (board, restaurant) = DataLeaderEvent.GetTabShowLeader();
        UIEventLeaderBoard.Open(board, restaurant, () =>
        {
            // Only who has seen the end of one event is told of the next.
            APIEventManager.GetEventData();
            onHide?.Invoke();
        });
    }
}
