namespace RirarerEdedu;

/// <summary>A tournament on the map: the time left, and the player's place.</summary>
public sealed class KRButton : Component
{
    const float RewardAfter = 2;

    [FromTemplate] public EVENT_TYPE eventType;
    [FromTemplate] Node redDot = null!, imgLock = null!;
    [FromTemplate] Label txtTime = null!;
    [FromTemplate] Image icon = null!;
    [FromTemplate] UIKRRankIcon rank = null!;

    EventBase? evtBase;
    Routine? countTime;

    public Button Button => Node.Get<Button>()!;

    protected override void OnCreated() => Button.Clicked.Add(OnClickButton);

    protected override void OnEnabled()
    {
        KREventListener.onEventJoin += UpdateLook;
        KREventListener.onRankMeLoaded += OnRankMeLoaded;
    }

    protected override void OnDisabled()
    {
        KREventListener.onEventJoin -= UpdateLook;
        KREventListener.onRankMeLoaded -= OnRankMeLoaded;
        countTime.Stop();
    }

    public void Setup(EventBase running)
    {
        evtBase = running;
        countTime.Stop();
        countTime = this.InvokeRepeatingSafe(OnCountTime, 0, 1);
        OnCountTime();
        UpdateLook();
    }

    void UpdateLook()
    {
        var isOpen = EventManager.IsUnLock();
        imgLock.Active = !isOpen;
        icon.Alpha = isOpen ? 1 : 0.6f;
        redDot.Active = isOpen && evtBase != null && EventManager.IsShowRedDotBtn(evtBase.eventId);
        rank.Show(null);
        if (isOpen && evtBase?.IsJoinEvent() == true) evtBase.GetLeaderBoardMe(null, true);
    }

    void OnRankMeLoaded(int eventID)
    {
        if (evtBase?.eventId == eventID && evtBase.IsAvailable()) rank.Show(evtBase.myEventRankData);
    }

    void OnCountTime()
    {
        if (evtBase == null || txtTime.ShowTimeOnMap(evtBase.currentEventData.GetTimeRemain())) return;
        countTime.Stop();
        // The button goes, and with it all that runs on it.
        Tween.Delay(RewardAfter, ShowReward).InRealTime();
        Node.Active = false;
    }

    static void ShowReward() => EventManager.GetRewardEvent(() =>
    {
        EventManager.SetupDataIfNothingRuns();
        if (GameUtils.InSceneMap() && PopupManager.Instance.IsNoActivePopup()) EventManager.CanAutoPopupRewardEvents(null)();
    });

    void OnClickButton()
    {
        if (evtBase == null) return;
        AudioManager.Instance.PlaySoundBtn();
        if (!EventManager.IsUnLock())
            UIUtils.ShowMsgUnlockEvent(GameConfigManager.Instance.tableGlobal.rirarer_ededu_unlock, EventManager.GetTitle(eventType),
                box => box?.imgIcon.Sprite = icon.Sprite);
        else if (!GameUtils.HasInternet()) UIUtils.NoInternetNotice();
        else
        {
            EventManager.SetShowRedDot(evtBase.eventId);
            redDot.Active = false;
            if (evtBase.IsJoinEvent()) UIKRLeaderBoard.Open(evtBase);
            else UIKRQuest.Open(evtBase.currentEventData);
        }
    }
}
