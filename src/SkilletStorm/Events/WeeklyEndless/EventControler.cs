namespace SkilletStorm;

/// <summary>The week's endless event on the map.</summary>
public sealed class EventControler : Component
{
    /// <summary>The last second counts as over here, while the server is still in the old week.</summary>
    const float AskAfter = 2;

    /// <summary>The restaurant of the event's level being played.</summary>
    public static int currentRestPlay;

    [FromTemplate] Label txtTime = null!;
    [FromTemplate] Image icon = null!;
    [FromTemplate] Node redDot = null!, imgLock = null!;

    readonly Errand loading = new();

    /// <summary>The event at whose end the server was asked again.</summary>
    int? askedAtEndOf;

    static EventControler() => StageHost.Stopped += () => currentRestPlay = 0;

    static bool IsOver => APIEventManager.GetTimeRemainingEvent(out _) < 1;

    /// <summary>Whoever has been in the event once stays in.</summary>
    public static bool IsShowEventBtn() => APIEventManager.IsUnlocked() || APIEventManager.HasTut();

    protected override void OnCreated() => Node.Get<Button>()!.Clicked.Add(OnClickButtonEvent);

    /// <summary>It shows until the player has seen the final places.</summary>
    public void SetUIEvent()
    {
        var isOpen = IsShowEventBtn();
        Node.Active = APIEventManager.eventModel is { list_res.Count: > 0 } running && !APIEventManager.IsShowEndEvent(running.id);
        if (!Node.Active) return;
        imgLock.Active = !isOpen;
        icon.Alpha = isOpen ? 1 : 0.6f;
        redDot.Active = isOpen && !APIEventManager.HasTut();
        txtTime.CountDownOnMap(() => APIEventManager.GetTimeRemainingEvent(out _), OnOver);
    }

    void OnOver()
    {
        if (askedAtEndOf == APIEventManager.eventModel?.id) return;
        askedAtEndOf = APIEventManager.eventModel?.id;
        Schedule(LeaveWeek, AskAfter);
    }

    /// <summary>The final places stay for as long as the player looks at them.</summary>
    void LeaveWeek()
    {
        if (loading.IsOnItsWay || PopupManager.Instance.IsActivePopup<UIEventLeaderBoard>()) Schedule(LeaveWeek, AskAfter);
        else AskForNextWeek();
    }

    void OnClickButtonEvent()
    {
        AudioManager.Instance.PlaySoundBtn();
        if (!IsShowEventBtn())
            UIUtils.ShowMsgUnlockEvent(GameConfigManager.Instance.tableGlobal.unlockEvent, "Event/night_week", box => box?.imgIcon.Sprite = icon.Sprite);
        else if (!GameUtils.HasInternet()) UIUtils.NoInternetNotice();
        else if (!IsOver) UIEvent.Open();
        else UIEventLeaderBoard.Load(0, loading, first =>
        {
            if (this.IsAlive()) UIEventLeaderBoard.Open(board => board.ShowTabDefault(), AskForNextWeek, first);
        });
    }

    /// <summary>Shows the final places, the player's best one first.</summary>
    public void ShowLeaderEndEvent(Action? onHide = null) =>
        UIEventLeaderBoard.Open(board => board.ShowTabWithIndex(DataLeaderEvent.GetTabShowLeader()), AskForNextWeek + onHide);

    /// <summary>Who has seen the end of one event is told of the next.</summary>
    static void AskForNextWeek() => APIEventManager.GetEventData();

    /// <summary>Reminds whoever has a place to lose of the end.</summary>
    public static void CheckPushNoti()
    {
        if (!IsShowEventBtn() || !APIEventManager.dicScoreMe.Values.Any(mine => mine.total_score > 0)) return;
        DeviceNotification.RemindOfEnd(APIEventManager.GetTimeRemainingEvent(out _), GameConfigManager.Instance.tableGlobal.eventVxkPushNoti,
            I18nExtension.GetTextI18n("Event/event_vxk_push_noti"), LocalNotificationEnum.Event_VXK);
    }
}
