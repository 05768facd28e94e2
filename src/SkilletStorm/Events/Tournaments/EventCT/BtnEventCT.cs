/*
 * Turns one button of the map into the way into one tournament. Setup ties it to an id and starts
 * the countdown; after that a tap and the controller both go through Open. Open passes the lock,
 * the connection and the first-time introduction, then the player's standing is asked for and
 * Enter picks the screen. The callback next travels along the whole way, so that whoever opened
 * the tournament can go on afterwards.
 */
namespace EventCT;

/// <summary>A tournament on the map. It leads to what comes next in it: the goal, the gift for reaching it, or the board.</summary>
public sealed class BtnEventCT : Component
{
    [FromTemplate] Label txtTime = null!;
    [FromTemplate] Image icon = null!;
    [FromTemplate] Node imgLock = null!, redDot = null!;

    public int event_id { get; private set; } = -1;

    /// <summary>A second tap meanwhile would open it a second time.</summary>
    bool isAsking;

    protected override void OnCreated() => Node.Get<Button>()!.Clicked.Add(OnClickBtnEvent);

    public void Setup(int tournament)
    {
        event_id = tournament;
        var isOpen = APIManager.IsUnlockEventCT();
        EventGate.ShowLock(icon, imgLock, !isOpen);
        redDot.Active = isOpen && !APIManager.HasKeyShowEventIntro(event_id);
        // The time is looked up by id at each call, so a tournament that has left the list counts
        // as 0 seconds.
        txtTime.CountDownOnMap(() => APIManager.GetTimeRemainingEvent(tournament), () => this.AskAfterEnd(() => APIManager.GetRewardEndEvent()));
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
            CanJoinEventLeader(next);
            return;
        }
        // Marked as seen before the popup opens, so a later Setup leaves the red dot off and the
        // next tap goes straight on.
        APIManager.SetKeyShowIntro(event_id);
        APIManager.firstTimeLogin = false;
        MapController.OpenOrGoOn(UIIntro.Template, () => CanJoinEventLeader(next), popup => (popup as UIIntro)?.Setup(event_id));
    }

    void CanJoinEventLeader(Action? next)
    {
        // An answer is still on its way and will open the screen; this caller is sent on at once.
        if (isAsking)
        {
            next?.Invoke();
            return;
        }
        isAsking = true;
        APIManager.GetUserInforByEventId(event_id, player =>
        {
            isAsking = false;
            MapController.Instance?.WhenFree(() => Enter(player, next));
        });
    }

    void Enter(ModelSetGetUserRest? player, Action? next)
    {
        // The list is looked up again because it may have changed while the answer was awaited.
        if (player == null || APIManager.GetEventModelByEventId(event_id) is not { } running)
            UIUtils.UnexpectErrorNotice(onHideCallBack: next);
        else if (player.unlocked == 1) UILeaderBoard.Open(player, next);
        else UIQuest.Open(running, player, next);
    }
}
