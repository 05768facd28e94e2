/*
 * Invites the player into a group and waits for the server's yes, which comes over the socket. A
 * tap on start may lead through the profile popup first; JoinEvent then begins the errand, starts
 * a timer of Patience seconds and sends the join. The yes arrives as an event of MatchHandler and
 * puts the leaderboard in place of this popup; without it the timer ends the errand as not
 * reached.
 */
using KD.Event.Common;

namespace AnHourEvent;

/// <summary>Invites the player to an hour.</summary>
public sealed class UIIntro : UIPopWindows
{
    const string Template = "Prefabs/UI/AnHourEvent/UIAnHourIntro";
    const float Patience = 5;

    [FromTemplate] Label txtTime = null!;
    [FromTemplate] Button btnStart = null!, btnInfor = null!;
    [FromTemplate] UIHelpInfor uiHelpInfor = null!;
    [FromTemplate] EventCT.MsgRewardInfor prize = null!;

    readonly Errand joining = new(Patience);
    EventContainer? container;

    public static void Open(EventContainer container, Action? next = null) =>
        MapController.OpenOrGoOn(Template, next, popup => (popup as UIIntro)?.Init(container));

    void Init(EventContainer container)
    {
        this.container = container;
        // Joining is bound to the race's own time, not to a group's hour, so the start button goes
        // when the race runs out.
        txtTime.CountDown(() => container.GetEventData()!.GetTimeRemain(), () => btnStart.Node.Active = false);
        prize.SetInfor(new(EventManager.FirstPrize));
    }

    public override void InitBtnEvents()
    {
        btnStart.Clicked.Add(OnClickBtnStart);
        btnInfor.Clicked.Add(() => EventManager.ShowHelp(uiHelpInfor));
        MatchHandler.onUserSearchEvent1HourResult += OnUserSearchEvent1HourResult;
    }

    public override void RemoveBtnListeners()
    {
        base.RemoveBtnListeners();
        btnStart.Clicked.Clear();
        btnInfor.Clicked.Clear();
        // MatchHandler's event is static: a handler left on it would let a closed popup open the
        // leaderboard.
        MatchHandler.onUserSearchEvent1HourResult -= OnUserSearchEvent1HourResult;
    }

    void OnClickBtnStart()
    {
        AudioManager.Instance.PlaySoundBtn();
        if (!GameUtils.HasInternet()) UIUtils.NoInternetNotice();
        else if (ProfileManager.NeedShowChangeProfile()) APILevelSupport.ShowPopupProfile(JoinEvent);
        else JoinEvent();
    }

    void JoinEvent()
    {
        // When the errand refuses to begin, no join is sent or tracked.
        if (!joining.Begin()) return;
        Tween.Delay(Patience).For(this).InRealTime().Finally(() =>
        {
            // Only a yes is heard, and it has ended the errand.
            if (joining.IsOnItsWay) joining.End(Answer.NotReached<MatchData>(), btnStart.Node);
        });
        var race = container!.GetEventData()!.id;
        SocketService.Instance.EmitJoinMatch(race);
        GameAnalyticManager.TrackEvent("EVENT_1HOUR_JOIN", new() { ["event_id"] = race });
        GameAnalyticManager.TrackJoinedEvent(JoinedEventType.AnHourEvent, race);
    }

    void OnUserSearchEvent1HourResult()
    {
        joining.End();
        // Taken out before the callback is replaced, so the map's next step is handed on to the
        // leaderboard and isn't lost.
        var next = CacheAndSetNullOnHideCallBack();
        onHideCallBack = () => UILeaderBoard.Open(EventManager.GetEventContainer()!, next);
        OnClickBtnClose();
    }
}
