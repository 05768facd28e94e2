namespace EventCT;

/// <summary>A tournament on the map. It leads to what comes next in it: the goal, the gift for reaching it, or the board.</summary>
public sealed class BtnEventCT : Component
{
    [FromTemplate] Label txtTime = null!;
    [FromTemplate] Image icon = null!;
    [FromTemplate] Node imgLock = null!, redDot = null!;

    Routine? countdown;

    public int event_id { get; private set; } = -1;

    protected override void OnCreated() => Node.Get<Button>()!.Clicked.Add(OnClickBtnEvent);

    public void Setup(int tournament)
    {
        event_id = tournament;
        var isOpen = APIManager.IsUnlockEventCT();
        imgLock.Active = !isOpen;
        icon.Alpha = isOpen ? 1 : 0.6f;
        redDot.Active = isOpen && !APIManager.HasKeyShowEventIntro(event_id);
        countdown.Stop();
        countdown = this.InvokeRepeatingSafe(OnCountTime, 0, 1);
        OnCountTime();
    }

    /// <summary>After the end there may be a reward, which the map shows when the player is free.</summary>
    void OnCountTime()
    {
        if (txtTime.ShowTimeOnMap(APIManager.GetTimeRemainingEvent(event_id))) return;
        countdown.Stop();
        APIManager.GetRewardEndEvent();
    }

    void OnClickBtnEvent()
    {
        AudioManager.Instance.PlaySoundBtn();
        Open(null);
    }

    /// <summary>The first time the tournament is introduced.</summary>
    /// <param name="next">When the player has closed all that opens.</param>
    public void Open(Action? next)
    {
        if (!APIManager.IsUnlockEventCT())
        {
            UIUtils.ShowMsgUnlockEvent(APIManager.Gate, "Event/ev_ct_event_name", box => box?.imgIcon.Sprite = icon.Sprite);
            return;
        }
        if (!GameUtils.HasInternet())
        {
            UIUtils.NoInternetNotice(next);
            return;
        }
        APIManager.currentEventId = event_id;
        redDot.Active = false;
        if (APIManager.HasKeyShowEventIntro(event_id))
        {
            OpenNext(next);
            return;
        }
        APIManager.SetKeyShowIntro(event_id);
        APIManager.firstTimeLogin = false;
        MapController.OpenOrGoOn(UIIntro.Template, () => OpenNext(next), popup => (popup as UIIntro)?.Setup(event_id));
    }

    void OpenNext(Action? next) => APIManager.GetUserInforByEventId(event_id, player =>
    {
        if (player == null || APIManager.GetEventModelByEventId(event_id) is not { } running)
            UIUtils.UnexpectErrorNotice(onHideCallBack: next);
        else if (player.unlocked == 1) UILeaderBoard.Open(player, next);
        else UIQuest.Open(running, player, next);
    });
}
