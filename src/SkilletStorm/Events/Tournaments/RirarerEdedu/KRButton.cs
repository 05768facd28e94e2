/*
 * Draws one tournament's button on the map and decides what a click opens. KRButtonController
 * activates the node and then calls Setup, which stores the event, draws the look and starts the
 * countdown. While enabled, the button listens for joins and for newly loaded ranks, so the badge
 * follows the player's place without another Setup. A click leads to the unlock message, the
 * offline notice, the leaderboard or the invitation, in that order of checks.
 */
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
    Tween? waiting;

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
    }

    public void Setup(EventBase running)
    {
        evtBase = running;
        UpdateLook();
        txtTime.CountDownOnMap(running.currentEventData.GetTimeRemain, OnOver);
    }

    /// <summary>It fidgets while a score is on its way to it.</summary>
    public void OnAnimIdle()
    {
        // The former loop ends first, or two tweens would turn the same icon.
        waiting.Kill();
        waiting = Tween.Value(0.2f, -7, 7, angle => icon.Node.LocalAngle = angle).Eased(Ease.InOutQuad).Loop(-1, true).For(this);
    }

    public void ResumeAnimBtn()
    {
        waiting.Kill();
        // A killed swing leaves the icon at any angle between -7 and 7, so it is set upright here.
        icon.Node.LocalAngle = 0;
    }

    void UpdateLook()
    {
        var isOpen = EventManager.IsUnLock();
        EventGate.ShowLock(icon, imgLock, !isOpen);
        // The event can still be null here, because a join may be announced between enabling and
        // Setup.
        redDot.Active = isOpen && evtBase != null && EventManager.IsShowRedDotBtn(evtBase.eventId);
        if (isOpen) rank.ChangeState(eventType, evtBase?.myEventRankData);
        else rank.GreyOutBadge();
        if (isOpen && evtBase?.IsJoinEvent() == true) evtBase.GetLeaderBoardMe(null, true);
    }

    void OnRankMeLoaded(int eventID)
    {
        // The announcement goes to the buttons of other tournaments too, so the id picks out the
        // one it concerns.
        if (evtBase?.eventId == eventID && evtBase.IsAvailable()) rank.ChangeState(eventType, evtBase.myEventRankData);
    }

    /// <summary>
    /// The refresh is not tied to this component, unlike the idle swing, so it still comes 2
    /// seconds later in real time.
    /// </summary>
    void OnOver()
    {
        // The button goes, and with it all that runs on it.
        Tween.Delay(RewardAfter, EventManager.Refresh).InRealTime();
        Node.Active = false;
    }

    void OnClickButton()
    {
        if (evtBase == null) return;
        AudioManager.Instance.PlaySoundBtn();
        // The lock is checked before the connection, so a locked tournament explains itself even
        // offline.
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
