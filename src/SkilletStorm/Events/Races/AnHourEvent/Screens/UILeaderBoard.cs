/*
 * Builds the board from the match data of one EventContainer and settles the hour when it ends.
 * Open hands the container to Init, and from then on Reload redraws rows, panel and countdown from
 * it, at the start and on news from MatchHandler. Open with isOver and OnEventFinished both lead
 * to the claim, which a flag limits to one per board. Closing gives out hearts still waiting in
 * UIRewardForJoining and may clear the finished match, so the leaving buttons go through GoOnWith,
 * which opens the next screen only after that.
 */
using KD.Event.Common;
using RirarerEdedu;

namespace AnHourEvent;

/// <summary>The places in the player's group: while it fills, during the hour, and after it with what the place pays.</summary>
public sealed class UILeaderBoard : UIPopWindows
{
    const string Template = "Prefabs/UI/AnHourEvent/UIAnHourLeaderBoard";

    [FromTemplate] RankingList scrollView = null!;
    [FromTemplate] UIRewardForJoining uiRewardForJoining = null!;
    [FromTemplate] UIHelpInfor uiHelpInfor = null!;
    [FromTemplate] Label txtTime = null!;
    [FromTemplate] Button btnPlay = null!, btnContinue = null!, btnInfor = null!;
    [FromTemplate] Node matchMakingObj = null!, matchMakingFinishedObj = null!, matchFinishedObj = null!;

    EventContainer eventContainer = new(null, null);
    List<EventRankData> listRankData = [];
    /// <summary>
    /// Nothing here sets either flag back to false, so a board offers the hearts once and sends its
    /// claim once.
    /// </summary>
    bool isShowingGiftBox, checkFinishOnClose;

    /// <summary>
    /// Needs match data in the container. Shows, by contrast, copes with its absence.
    /// </summary>
    bool IsOver => eventContainer.GetMatchData()!.GetMatchState() == MatchState.Finished;

    /// <param name="isOver">The hour is over: the player gets what his place pays.</param>
    public static void Open(EventContainer container, Action? next = null, bool isOver = false) => MapController.OpenOrGoOn(Template, next, popup =>
    {
        if (popup is not UILeaderBoard board) return;
        board.Init(container);
        // Comes after Init, because the claim reads the container and the list that Init has
        // filled.
        if (isOver) board.CheckRewardEventEvent();
    });

    public override void InitBtnEvents()
    {
        btnPlay.Clicked.Add(OnClickBtnPlay);
        btnContinue.Clicked.Add(OnClickBtnContinue);
        btnInfor.Clicked.Add(() => EventManager.ShowHelp(uiHelpInfor));
        MatchHandler.onUserSearchEvent1HourResult += Reload;
        MatchHandler.onNewPlayerFound += Reload;
        MatchHandler.onAddScore += Reload;
        MatchHandler.onGetUserJoinResult += Reload;
        MatchHandler.onEventFinished += OnEventFinished;
    }

    public override void RemoveBtnListeners()
    {
        // MatchHandler's events are static and would keep a closed board alive and reloading, so
        // each handler added in InitBtnEvents has to be taken off here. The buttons are cleared
        // whole because the help button's lambda cannot be removed by name.
        base.RemoveBtnListeners();
        foreach (var button in (ReadOnlySpan<Button>)[btnPlay, btnContinue, btnInfor]) button.Clicked.Clear();
        MatchHandler.onUserSearchEvent1HourResult -= Reload;
        MatchHandler.onNewPlayerFound -= Reload;
        MatchHandler.onAddScore -= Reload;
        MatchHandler.onGetUserJoinResult -= Reload;
        MatchHandler.onEventFinished -= OnEventFinished;
    }

    void Init(EventContainer container)
    {
        eventContainer = container;
        scrollView.Icon = Content.Get<Sprite>("commonAtlas/collectible");
        scrollView.Medals = 1;
        Reload();
    }

    /// <summary>Whether it is the same group. A board may also be that of an earlier hour.</summary>
    public bool Shows(EventContainer race) => race.GetMatchData()?.group_id == eventContainer.GetMatchData()?.group_id;

    void Reload()
    {
        // After a break of the line the news of the group go to another container.
        if (!IsOver && EventManager.GetEventContainer() is { } current && Shows(current)) eventContainer = current;
        var match = eventContainer.GetMatchData()!;
        listRankData = EventManager.CreateListRankData(match.GetListMembers(), EventManager.rewardConfigs);
        // ToList makes the rows once. With a lazy query the zero rank set below would go to
        // objects that the list never shows. Sorting comes first, so the order survives the zeros.
        var rows = listRankData.OrderBy(place => place.rank).Select(place => place.ToItem()).ToList();
        if (match.GetMatchState() == MatchState.Join) rows.ForEach(row => row.rank = 0); // nobody has a place before the start
        scrollView.Show(rows);
        OnEnterState(match.GetMatchState());
        txtTime.CountDown(eventContainer.GetTimeRemainEventOrMatch);
        CheckRewardInfiniteHeart();
    }

    void OnEnterState(MatchState state)
    {
        // None leaves the panels as they are. In other states at most one of the three is on.
        if (state == MatchState.None) return;
        matchMakingObj.Active = state == MatchState.Join;
        matchMakingFinishedObj.Active = state == MatchState.Ready;
        matchFinishedObj.Active = state == MatchState.Finished;
    }

    void CheckRewardInfiniteHeart()
    {
        // Null, zero or negative seconds mean no gift. If the top bar is not there yet the flag
        // stays false, and the next Reload tries again.
        if (isShowingGiftBox || !UITopbarManager.Instance.IsAlive() || eventContainer.GetInfiniteHeartRewardDuration() is not (> 0 and var seconds)) return;
        isShowingGiftBox = true;
        // The container's key is set by the callback when the hearts are taken, not when they are
        // shown.
        uiRewardForJoining.Show(seconds, eventContainer.SetKeyAddInfiniteHeart);
    }

    // The end of the hour.

    void OnEventFinished()
    {
        // Reload comes first because it may swap the container that IsOver and the claim read.
        Reload();
        if (IsOver) CheckRewardEventEvent();
    }

    void CheckRewardEventEvent()
    {
        if (checkFinishOnClose) return;
        checkFinishOnClose = true;
        var match = eventContainer.GetMatchData()!;
        var claim = EventManager.SetClaimRewardEvent(eventContainer.GetEventData()!.id, match.group_id, match.Mine);
        claim.From = scrollView.MyPlace;
        claim.Send();
    }

    public override void OnClickBtnClose()
    {
        // Pays hearts whose button was not pressed. It does nothing if they are already taken.
        uiRewardForJoining.Take();
        if (checkFinishOnClose && eventContainer.GetMatchData()!.CanPlayNewMatch())
        {
            eventContainer.ResetDefaultMatchData();
            EventManager.RaiseOnUpdateBtnMap();
        }
        base.OnClickBtnClose();
    }

    public override void OnClickBtnOutSide() => OnClickBtnClose();

    /// <summary>Closes, and something else takes over whoever waits for the end of this screen.</summary>
    void GoOnWith(Action<Action?> open)
    {
        // The waiting callback is taken off before closing, so that it is handed to the next
        // screen instead of running as this one hides.
        var next = CacheAndSetNullOnHideCallBack();
        onHideCallBack = () => open(next);
        OnClickBtnClose();
    }

    void OnClickBtnPlay() => GoOnWith(next =>
    {
        if (UISelectLevel.Instance.IsAlive()) UISelectLevel.Instance.OnClickBtnNextLevel(next);
        else next?.Invoke();
    });

    /// <summary>Invites to another hour, if there is one.</summary>
    void OnClickBtnContinue()
    {
        if (!GameUtils.HasInternet()) UIUtils.NoInternetNotice();
        else GoOnWith(next =>
        {
            // Asked only after the board has closed, since closing may have reset the match data.
            if (EventManager.GetEventContainer() is { } race && race.HasEvent() && !race.IsJoin()) UIIntro.Open(race, next);
            else next?.Invoke();
        });
    }
}
