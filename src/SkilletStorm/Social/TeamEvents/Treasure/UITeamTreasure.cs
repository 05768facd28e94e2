/*
 * Shows the active treasure of TeamTreasureManager with its bar, milestones, ranking and
 * countdown. Open shows cached data and asks for news behind it, or loads first and shows the
 * popup only on success; Initialize then needs the quest to be loaded. UpdateProcessBar counts up
 * from the score last seen, which is static and so outlives the popup. Only when the count has
 * ended are the milestones set to the final score, the member reward checked and the state line
 * written.
 */
using EventCT;
using KD.Event.Common;
using Social.Guild;

namespace SkilletStorm;

/// <summary>The treasure of the team: how full it is, what it has brought, and who filled it.</summary>
public sealed partial class UITeamTreasure : UIPopWindows
{
    const string Template = "Prefabs/UI/Map/TeamTreasure/UITeamTreasure";
    const float Patience = 5, Fills = 1;

    /// <summary>What the player has seen last, so that the bar can grow from it.</summary>
    static int lastScoreCached = -1;

    [FromTemplate] List<UINewTeamQuestProgress> processItems = [];
    [FromTemplate] Node startProcess = null!, endProcess = null!;
    [FromTemplate] Image imgProcess = null!, imgTarget = null!;
    [FromTemplate] Label txtProcess = null!, txtContent = null!, txtTime = null!, txtState = null!, txtTeam = null!;
    [FromTemplate] Sprite spriteProcessGreyOut = null!;
    [FromTemplate] Button btnPlay = null!, btnInfor = null!;
    [FromTemplate] RankingList ranking = null!;
    [FromTemplate] MsgRewardInfor msgReward = null!;
    [FromTemplate] UIHelpInfor uiHelpInfor = null!;

    /// <summary>The player is back on the map.</summary>
    public static event Action? OnClosed;

    /// <summary>
    /// The event is static, so its subscribers would otherwise outlive the stage that has stopped.
    /// </summary>
    static UITeamTreasure() => StageHost.Stopped += () => OnClosed = null;

    static TeamTreasureContainer Treasure => TeamTreasureManager.ActiveEvent;

    /// <summary>
    /// With -1 no score has been seen, and the next popup draws the bar at the current score
    /// without counting up.
    /// </summary>
    public static void ResetLastScoreCached() => lastScoreCached = -1;

    /// <summary>What is known is shown at once, and asked for anew meanwhile; after a level of the player's own it is asked for first.</summary>
    public static void Open(Action? next)
    {
        var loading = new Errand(Patience);
        if (TeamTreasureManager.LastFetchDataSuccess && Treasure.GetTimeRemain() > 0)
        {
            Show(next);
            TeamTreasureManager.OnUpdateScoreFinished(null);
        }
        else if (!loading.Begin()) next?.Invoke();
        else TeamTreasureManager.OnUpdateScoreFinished(isLoaded =>
        {
            loading.End();
            // The answer may come while the map is busy, so the popup or the notice waits its
            // turn. Both carry next along, so the caller goes on after either.
            MapController.Instance?.WhenFree(() =>
            {
                if (isLoaded) Show(next);
                else UIUtils.UnexpectErrorNotice(onHideCallBack: next);
            });
        });
    }

    internal static void Show(Action? next) => MapController.OpenOrGoOn(Template, () =>
    {
        // The caller's step runs before OnClosed, because the manager answers that event by
        // resolving its state and may put a new treasure in place.
        next?.Invoke();
        OnClosed?.Invoke();
    }, popup => (popup as UITeamTreasure)?.Initialize());

    public override void InitBtnEvents()
    {
        btnPlay.Clicked.Add(OnClickBtnPlay);
        btnInfor.Clicked.Add(OnClickBtnInfor);
    }

    public override void RemoveBtnListeners()
    {
        base.RemoveBtnListeners();
        btnPlay.Clicked.Clear();
        btnInfor.Clicked.Clear();
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        foreach (var item in processItems) item.SetActions(ShowReward, Claim);
        // The event is static and would keep calling a destroyed popup, so OnDestroyed has to take
        // the handler off again.
        EventManager.onTeamDataEvent += OnTeamData;
    }

    protected override void OnDestroyed()
    {
        EventManager.onTeamDataEvent -= OnTeamData;
        base.OnDestroyed();
    }

    /// <summary>Who was sent away has no treasure here any more.</summary>
    void OnTeamData(TeamData? before, TeamData? now)
    {
        // A missing team counts like one the player hasn't joined.
        if (now is not { IsJoined: true }) OnClickBtnClose();
    }

    void Initialize()
    {
        var quest = Treasure.CachedCurrentActiveEvent!;
        imgTarget.Sprite = ranking.Icon = GuildQuestManager.GetIcon(GuildQuestType.Star_Won); // whatever is counted fills it with stars
        txtContent.SetTextI18n(GuildQuestManager.GetGoal(quest.Type));
        txtTeam.Text = SocialManager.GetMyTeamData2().name;
        // Playing is offered only while points can still count: the quest runs, the team is
        // playable and a milestone is open. The countdown below hides the button when time runs
        // out with the popup open.
        btnPlay.Node.Active = !quest.IsFinished && Treasure.isPlayable && !Treasure.IsCompleteAllMileStone();
        txtTime.CountDown(() => GuildQuestManager.GetTimeLeft(quest), () => btnPlay.Node.Active = false);
        if (!Treasure.isPlayable) (imgProcess.Sprite, imgTarget.Alpha) = (spriteProcessGreyOut, 0.6f);
        ranking.Show(Treasure.CreateListRankingData());
        UpdateProcessBar();
    }

    /// <summary>It grows from what the player saw last.</summary>
    void UpdateProcessBar()
    {
        var (from, to) = (lastScoreCached, Treasure.Score);
        // Stored before the count starts, so a popup closed halfway does not repeat the same
        // growth next time.
        lastScoreCached = to;
        // From 120 to 200 the bar counts up; from -1, or from an equal or higher score, it goes
        // straight to the new one.
        if (from >= 0 && from < to)
        {
            ShowScore(from);
            // Milestones stand as they did at the old score while the bar grows. Those it passes
            // change only in End.
            ShowMileStones(from);
            UIUtils.CountNumberAnimInt(from, to, Fills, ShowScore, null).For(this).Finally(End);
        }
        else
        {
            ShowScore(to);
            End();
        }

        void End()
        {
            if (!this.IsAlive()) return;
            ShowMileStones(to);
            // This comes before UpdateState because it may mark the treasure complete or prepare
            // the member claim, and the state line should be written after that.
            CheckAutoClaimRewardTopMember();
            UpdateState();
        }
    }

    void ShowScore(int score)
    {
        // The score is capped at the highest goal: 1300 of 1000 shows as 1000/1000 with a full
        // bar. The cast below keeps the division from being cut to whole numbers.
        var goal = Treasure.HighestGoal;
        score = Math.Min(score, goal);
        imgProcess.FillAmount = (float)score / goal;
        txtProcess.Text = $"{score.ToShown()}/{goal.ToShown()}";
    }

    void ShowMileStones(int score)
    {
        var (start, end) = (startProcess.AnchorOffset.X, endProcess.AnchorOffset.X);
        for (var i = 0; i < processItems.Count; i++)
        {
            var isUsed = i < Treasure.MileStones.Count;
            processItems[i].Node.Active = isUsed;
            if (!isUsed) continue;
            var milestone = Treasure.MileStones[i];
            // A reached milestone is open only if an unclaimed reward event is known for it. One
            // without any event is drawn as Claimed too.
            var state = score < milestone.goal ? UINewTeamQuestProgress.ProcessItemState.NotCompleted
                : Treasure.FindRewardEventById(milestone.id) is { is_claimed: false } ? UINewTeamQuestProgress.ProcessItemState.Reached
                : UINewTeamQuestProgress.ProcessItemState.Claimed;
            processItems[i].Init(milestone, state, Treasure.isPlayable);
            // Places the item by its share of the highest goal: between -200 and 200, a goal of
            // 250 out of 1000 lands at -100. Only X changes, so the height from the template
            // stays.
            processItems[i].Node.AnchorOffset = processItems[i].Node.AnchorOffset with { X = start + (end - start) * milestone.goal / Treasure.HighestGoal };
        }
    }

    /// <summary>What the player can hope for, or why there is nothing left for him.</summary>
    void UpdateState()
    {
        // A player without a ranking entry counts as having a score of 0. The cases below go by
        // priority: an unclaimed gift comes before the end of the treasure, and that before all
        // milestones being complete.
        var mine = Treasure.CachedMyRankingData?.score ?? 0;
        if (Treasure.GetUnClaimMileStone() != null) txtState.SetTextI18n("Event/team_treasure_open_it");
        else if (Treasure.IsFinishOrTimeOut()) txtState.SetTextI18n("Event/team_treasure_text3");
        else if (Treasure.IsCompleteAllMileStone()) txtState.SetTextI18n(mine > 0 ? "Event/team_treasure_text5" : "Event/team_treasure_text2");
        else txtState.SetTextI18n(mine > 0 ? "Event/team_treasure_help2" : "Event/team_treasure_text1");
        // Once it is over and nothing is left to claim, goals that were missed lose their mark.
        if (Treasure.IsFinishOrTimeOut() && Treasure.GetUnClaimMileStone() == null) processItems.ForEach(item => item.HideGoal());
    }

    void OnClickBtnPlay()
    {
        // The closing callback is taken out before hiding and handed to the level selection, which
        // carries it on.
        var next = CacheAndSetNullOnHideCallBack();
        OnHide();
        if (UISelectLevel.Instance.IsAlive()) UISelectLevel.Instance.OnClickBtnNextLevel(next);
    }

    void OnClickBtnInfor()
    {
        AudioManager.Instance.PlaySoundBtn();
        // Taking the last milestone needs at least one. The manager sets the active quest only
        // after it has found the milestones not empty.
        uiHelpInfor.Show([GuildQuestManager.GetGoal(Treasure.CachedCurrentActiveEvent!.Type), "Event/team_treasure_help2", "Event/team_treasure_help3"],
            [GuildQuestManager.GetIcon(Treasure.CachedCurrentActiveEvent.Type), Treasure.MileStones[^1].Picture, Content.Get<Sprite>("rirarerEdedu/medal1")]);
    }

    public override void OnClickBtnOutSide() => OnClickBtnClose();
}
