/*
 * Shows the standings of a tournament on two tabs, with the goal, the time left and a play button.
 * Open chooses the first tab by the player's record; a tab click passes through ShowTab, which
 * repaints, and then loads that board if it is not loaded yet. UpdateUI finds the event and gives
 * it to Show, which starts the countdown, while ShowState redraws what depends on tab and time. As
 * long as isShowAnim is set, clicks and closing are refused, except for tab calls with forceClick.
 */
using KD.Event.Common;

namespace EventCT;

/// <summary>The places in a tournament: those of the player's group, and the champions.</summary>
public sealed partial class UILeaderBoard : UIPopWindows
{
    public const string Template = "Prefabs/UI/Event/UILeaderEventCT";
    const string KnowsChampions = "ct_champion";

    [FromTemplate] RankingList scrollLeader = null!, scrollLeaderChampion = null!;
    [FromTemplate] Button btnPlay = null!, btnLeaderNormal = null!, btnLeaderChampion = null!, btnHelp = null!;
    [FromTemplate] Label txtGoal = null!, txtTimeRemain = null!;
    [FromTemplate] Image iconTarget = null!;
    [FromTemplate] Node tabs = null!, btnPlayFinish = null!;
    [FromTemplate] UIHelpInfor helpInfor = null!;
    [FromTemplate] Sprite sprTapActive = null!, sprTabDeActive = null!, sprTabGrey = null!;

    /// <summary>
    /// Starts as an empty event, not null, because ShowTab may call ShowState before UpdateUI has
    /// found the real one.
    /// </summary>
    ModelEvent currentEvent = new();
    /// <summary>
    /// The two isLoaded flags are set when a request starts, so a second click in the meantime
    /// sends nothing; a failed load clears its flag.
    /// </summary>
    bool isLoadedLeader, isLoadedChampion, isInTabChampion;

    /// <summary>A reward is on its way: nothing else can be done.</summary>
    [NonSerialized] public bool isShowAnim;

    static int Tournament => APIManager.currentEventId;

    public static void Open(ModelSetGetUserRest player, Action? onHide) => MapController.OpenOrGoOn(Template, onHide, popup =>
    {
        if (popup is not UILeaderBoard board) return;
        if (player.is_champions == 1) board.OnClickBtnChampion(-1, false);
        else board.OnClickBtnLeader(-1, false);
    });

    public override void InitBtnEvents()
    {
        btnPlay.Clicked.Add(OnClickBtnPlay);
        btnLeaderNormal.Clicked.Add(() => OnClickBtnLeader(-1, false));
        btnLeaderChampion.Clicked.Add(() => OnClickBtnChampion(-1, false));
        btnHelp.Clicked.Add(OnClickBtnHelp);
    }

    public override void RemoveBtnListeners()
    {
        base.RemoveBtnListeners();
        // The tab handlers are lambdas that nobody keeps a reference to, so the lists are emptied
        // instead of removing handlers one by one.
        foreach (var button in (ReadOnlySpan<Button>)[btnPlay, btnLeaderNormal, btnLeaderChampion, btnHelp]) button.Clicked.Clear();
    }

    public override void UpdateUI()
    {
        var running = APIManager.GetEventModelByEventId(Tournament);
        // An event that is no longer known locally is asked from the server. If that fails, the
        // empty event stays and no countdown starts.
        if (running != null) Show(running);
        else APIManager.GetEventInfor(Tournament, answer =>
        {
            if (answer.Has(out var ended) && ended != null && this.IsAlive()) Show(ended);
        });
    }

    void Show(ModelEvent shown)
    {
        currentEvent = shown;
        iconTarget.Sprite = scrollLeader.Icon = scrollLeaderChampion.Icon = APIManager.GetIcon(shown.count_by);
        iconTarget.Node.Active = true;
        txtTimeRemain.CountDown(shown.GetTimeRemain, ShowState);
        // Paints at once; the countdown above only has ShowState as its callback.
        ShowState();
    }

    /// <summary>Champions have their own board. Whoever is none may look at it, and has nothing to play for there.</summary>
    void ShowState()
    {
        var isRunning = currentEvent.GetTimeRemain() > 0;
        // The group tab always counts as the player's own. A non-champion on the champions' tab of
        // a running tournament sees neither button; once time is up, only btnPlayFinish shows, on
        // either tab.
        var isMine = !isInTabChampion || APIManager.IsInChampion(Tournament);
        (btnPlay.Node.Active, btnPlayFinish.Active) = (isRunning && isMine, !isRunning);
        tabs.Active = APIManager.eventModel != null;
        if (!isMine) txtGoal.SetTextI18n("Event/ev_ct_champions_3");
        else if (currentEvent.count_by == EventCountType.None) txtGoal.Text = ""; // the server has yet to tell of a cup that is over
        else txtGoal.SetTextI18n("Event/ev_ct_goal_" + currentEvent.count_by,
            new Dictionary<string, string> { ["REST_NAME"] = APIItemMapSupport.GetNameRestI18(APIManager.GetRestPlayByEventId(Tournament)) });
    }

    void ShowTab(bool isChampion)
    {
        isInTabChampion = isChampion;
        (scrollLeader.Node.Active, scrollLeaderChampion.Node.Active) = (!isChampion, isChampion);
        // A champion cannot go back to the group board. This is set before the sprites, since the
        // next line reads it to choose the grey one.
        btnLeaderNormal.Interactable = !APIManager.IsInChampion(Tournament);
        btnLeaderNormal.Node.Get<Image>()!.Sprite = !btnLeaderNormal.Interactable ? sprTabGrey : isChampion ? sprTabDeActive : sprTapActive;
        btnLeaderChampion.Node.Get<Image>()!.Sprite = isChampion ? sprTapActive : sprTabDeActive;
        AudioManager.Instance.PlaySoundBtn();
        // Comes last because ShowState reads isInTabChampion, set at the top.
        ShowState();
    }

    /// <param name="event_id">The tournament is over, and the player gets what his place pays. -1 while it runs.</param>
    /// <param name="forceClick">Also while a reward is on its way.</param>
    public void OnClickBtnLeader(int event_id, bool forceClick)
    {
        // forceClick lifts only the lock of a running reward; a champion is turned away in either
        // case.
        if (isShowAnim && !forceClick || APIManager.IsInChampion(Tournament)) return;
        ShowTab(false);
        // Checked after ShowTab, so switching back to a loaded board still changes the tab but
        // sends no request.
        if (isLoadedLeader) return;
        isLoadedLeader = true;
        LoadGroup(event_id);
    }

    /// <inheritdoc cref="OnClickBtnLeader"/>
    public void OnClickBtnChampion(int event_id, bool forceClick)
    {
        if (isShowAnim && !forceClick) return;
        ShowTab(true);
        var tutorial = DataManager.GetDataModel().tutorial;
        // The help opens by itself once, for a non-champion who looks in while the tournament
        // runs. With an event id the player is here for his reward, and it stays away.
        if (event_id == -1 && !APIManager.IsInChampion(Tournament) && tutorial.GetInt(KnowsChampions) == 0)
        {
            tutorial.SetInt(KnowsChampions, 1);
            APIManager.ShowChampionHelp(helpInfor);
        }
        if (isLoadedChampion) return;
        isLoadedChampion = true;
        LoadChampions(event_id);
    }

    void OnClickBtnHelp()
    {
        if (isShowAnim) return;
        AudioManager.Instance.PlaySoundBtn();
        if (isInTabChampion && !APIManager.IsInChampion(Tournament)) APIManager.ShowChampionHelp(helpInfor);
        else APIManager.ShowHelp(helpInfor, currentEvent.count_by, APIManager.GetRestPlayByEventId(Tournament));
    }

    void OnClickBtnPlay()
    {
        if (isShowAnim) return;
        // Has to be set before closing. It takes the place of whatever callback was waiting, so
        // the level starts instead.
        onHideCallBack = () => EventLevels.Play(APIManager.GetRestPlayByEventId(Tournament));
        OnClickBtnClose();
    }

    public override void OnClickBtnClose()
    {
        // The buttons and a click outside both close through here, so this one check covers them.
        if (!isShowAnim) base.OnClickBtnClose();
    }

    public override void OnClickBtnOutSide() => OnClickBtnClose();
}
