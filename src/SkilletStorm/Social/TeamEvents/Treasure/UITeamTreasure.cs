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
    [FromTemplate] Label txtProcess = null!, txtContent = null!, txtTime = null!, txtState = null!;
    [FromTemplate] Button btnPlay = null!, btnInfor = null!;
    [FromTemplate] RankingList ranking = null!;
    [FromTemplate] MsgRewardInfor msgReward = null!;
    [FromTemplate] UIHelpInfor uiHelpInfor = null!;

    /// <summary>Catches all taps while a reward comes.</summary>

    /// <summary>The player is back on the map.</summary>
    public static event Action? OnClosed;

    static UITeamTreasure() => StageHost.Stopped += () => OnClosed = null;

    static TeamTreasureContainer Treasure => TeamTreasureManager.ActiveEvent;

    public static void ResetLastScoreCached() => lastScoreCached = -1;

    /// <summary>What is known is shown at once; after a level of the player's own it is asked for first.</summary>
    public static void Open(Action? next)
    {
        if (TeamTreasureManager.LastFetchDataSuccess && Treasure.GetTimeRemain() > 0) Show();
        else
        {
            var loading = new Errand(Patience);
            if (!loading.Begin()) next?.Invoke();
            else TeamTreasureManager.Refresh(isLoaded =>
            {
                loading.End();
                if (!GameUtils.InSceneMap()) return;
                if (isLoaded) Show();
                else UIUtils.UnexpectErrorNotice(onHideCallBack: next);
            });
        }

        void Show() => MapController.OpenOrGoOn(Template, () =>
        {
            next?.Invoke();
            OnClosed?.Invoke();
        }, popup => (popup as UITeamTreasure)?.Initialize());
    }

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
    }

    void Initialize()
    {
        var quest = Treasure.CachedCurrentActiveEvent!;
        imgTarget.Sprite = ranking.Icon = GuildQuestManager.GetIcon(quest.Type);
        txtContent.SetTextI18n(GuildQuestManager.GetGoal(quest.Type));
        this.InvokeRepeatingSafe(ShowTime, 0, 1);
        ShowTime();
        ranking.Show(CreateListRankingData(Treasure));
        UpdateProcessBar();
    }

    void ShowTime()
    {
        var isRunning = txtTime.ShowTime(Treasure.GetTimeRemain());
        btnPlay.Node.Active = isRunning && Treasure.isPlayable && !Treasure.IsCompleteAllMileStone();
    }

    /// <summary>The members, and below them those who have not begun or came too late.</summary>
    public static List<ItemRanking> CreateListRankingData(TeamTreasureContainer treasure)
    {
        List<ItemRanking> rows = [];
        foreach (var group in treasure.CachedListRankingData.GroupBy(member => member.score > 0 ? 0 : member.playable == 1 ? 1 : 2).OrderBy(group => group.Key))
        {
            if (group.Key > 0) rows.Add(new() { isFirst = true, title = group.Key == 1 ? "Event/team_treasure_not_yet" : "Event/team_treasure_too_late" });
            foreach (var member in group)
            {
                var paid = member.score > 0 ? treasure.MemberRewards.Find(reward => reward.Holds(member.rank)) : null;
                rows.Add(new()
                {
                    rank = member.score > 0 ? member.rank : 0, score = member.score, userId = member.user_id, reward_gift_list = paid?.reward, gift = paid?.Picture,
                });
            }
        }
        return rows;
    }

    /// <summary>It grows from what the player saw last.</summary>
    void UpdateProcessBar()
    {
        var (from, to) = (lastScoreCached, Treasure.Score);
        lastScoreCached = to;
        if (from >= 0 && from < to)
        {
            ShowScore(from);
            ShowMileStones(from);
            UIUtils.CountNumberAnimInt(from, to, Fills, ShowScore, End).For(this);
        }
        else
        {
            ShowScore(to);
            End();
        }

        void End()
        {
            ShowMileStones(to);
            CheckAutoClaimRewardTopMember();
            UpdateState();
        }
    }

    void ShowScore(int score)
    {
        var goal = Treasure.HighestGoal;
        score = Math.Min(score, goal);
        imgProcess.FillAmount = (float)score / goal;
        txtProcess.Text = $"{DataUtils.Key(score)}/{DataUtils.Key(goal)}";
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
            var state = score < milestone.goal ? UINewTeamQuestProgress.ProcessItemState.NotCompleted
                : Treasure.FindRewardEventById(milestone.id) is { is_claimed: false } ? UINewTeamQuestProgress.ProcessItemState.Reached
                : UINewTeamQuestProgress.ProcessItemState.Claimed;
            processItems[i].Init(milestone, state, Treasure.isPlayable);
            processItems[i].Node.AnchorOffset = processItems[i].Node.AnchorOffset with { X = start + (end - start) * milestone.goal / Treasure.HighestGoal };
        }
    }

    /// <summary>What the player can hope for, or why there is nothing left for him.</summary>
    void UpdateState()
    {
        var mine = Treasure.CachedMyRankingData?.score ?? 0;
        if (Treasure.GetUnClaimMileStone() != null) txtState.SetTextI18n("Event/team_treasure_open_it");
        else if (Treasure.IsFinishOrTimeOut()) txtState.SetTextI18n("Event/team_treasure_text3");
        else if (Treasure.IsCompleteAllMileStone()) txtState.SetTextI18n(mine > 0 ? "Event/team_treasure_text5" : "Event/team_treasure_text2");
        else if (mine == 0 && Treasure.Score >= Treasure.MileStones[0].goal) txtState.SetTextI18n("Event/team_treasure_text1");
        else if (Treasure.MileStones.Find(milestone => milestone.goal > Treasure.Score) is { } next)
            txtState.SetTextI18n("Event/team_treasure_goal_text", new Dictionary<string, string> { ["GOAL"] = DataUtils.Key(next.goal - Treasure.Score) });
        if (Treasure.IsFinishOrTimeOut()) processItems.ForEach(item => item.HideGoal());
    }

    void OnClickBtnPlay()
    {
        var next = CacheAndSetNullOnHideCallBack();
        OnHide();
        if (UISelectLevel.Instance.IsAlive()) UISelectLevel.Instance.OnClickBtnNextLevel(next);
    }

    void OnClickBtnInfor()
    {
        AudioManager.Instance.PlaySoundBtn();
        uiHelpInfor.SetUpText1(GuildQuestManager.GetGoal(Treasure.CachedCurrentActiveEvent!.Type));
        uiHelpInfor.SetUpText2("Event/team_treasure_help2");
        uiHelpInfor.SetUpText3("Event/team_treasure_help3");
        uiHelpInfor.SetUpSprite(imgTarget.Sprite, Treasure.MileStones[^1].Picture);
        uiHelpInfor.SetupSprite3(Content.Get<Sprite>("rirarerEdedu/medal1"));
        uiHelpInfor.Show();
    }

    public override void OnClickBtnOutSide() => OnClickBtnClose();
}
