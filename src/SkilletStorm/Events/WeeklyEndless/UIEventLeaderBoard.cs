using EventCT;

namespace SkilletStorm;

/// <summary>The places in the weekly event: a board for each restaurant and each way to compare.</summary>
public sealed class UIEventLeaderBoard : UIPopWindows
{
    const string Template = "Prefabs/UI/Event/UIEventLeaderboard";

    static readonly string[] TabPositions = ["TP", "TQ", "TR"];

    [FromTemplate] RankingList ranking = null!;
    [FromTemplate] Button btnRest = null!, btnReward = null!, btnJoinTeam = null!;
    [FromTemplate] List<Button> btnType = [];
    [FromTemplate] Node noScoreRoot = null!, objNeedJoin = null!;
    [FromTemplate] Label txtRank = null!, txtScore = null!;
    [FromTemplate] Sprite? sprTabOn, sprTabOff;
    [FromTemplate] List<Sprite> gifts = [];

    readonly Dictionary<int, Button> restaurants = [];
    readonly Dictionary<(WeeklyBoard, int), DataPageEvent> dicPosSelected = [];
    readonly Errand loading = new();
    (WeeklyBoard Board, int Restaurant) pos;
    DataPageEvent board = new(WeeklyBoard.Best, 0);

    public static void Open(WeeklyBoard board, int restaurant, Action? onHide = null) =>
        MapController.OpenOrGoOn(Template, onHide, popup => (popup as UIEventLeaderBoard)?.ShowTabWithIndex(board, restaurant));

    public override void InitBtnEvents()
    {
        for (var i = 0; i < btnType.Count; i++)
        {
            var kind = (WeeklyBoard)i;
            var position = TabPositions[i];
            btnType[i].Clicked.Add(() => OnClickTab(kind, pos.Restaurant));
            btnType[i].Clicked.Add(() => GameAnalyticManager.TrackPosition(position));
        }
        btnReward.Clicked.Add(OnClickButtonReward);
        btnJoinTeam.Clicked.Add(() =>
        {
            AudioManager.Instance.PlaySoundBtn();
            OnClickBtnClose();
            UIUtils.OpenSocial();
        });
    }

    public override void RemoveBtnListeners()
    {
        base.RemoveBtnListeners();
        foreach (var button in (ReadOnlySpan<Button>)[.. btnType, btnReward, btnJoinTeam]) button.Clicked.Clear();
    }

    public override void UpdateUI()
    {
        base.UpdateUI();
        ranking.Icon = Content.Get<Sprite>("commonAtlas/coin");
        foreach (var (restaurant, _) in APIEventManager.eventModel?.Nights ?? [])
        {
            var tab = restaurants[restaurant] = btnRest.Node.Copy(btnRest.Node.Parent).Get<Button>()!;
            tab.Node.Active = true;
            tab.Node.GetBelow<Label>()!.SetTextI18n(APIItemMapSupport.GetTermOfName(restaurant));
            tab.Clicked.Add(() => OnClickTab(pos.Board, restaurant));
        }
    }

    void OnClickTab(WeeklyBoard kind, int restaurant)
    {
        AudioManager.Instance.PlaySoundBtn();
        ShowTabWithIndex(kind, restaurant);
    }

    public void ShowTabWithIndex(WeeklyBoard kind, int restaurant)
    {
        pos = (kind, restaurant);
        for (var i = 0; i < btnType.Count; i++) SetStatusChoose(btnType[i], i == (int)kind);
        foreach (var (id, tab) in restaurants) SetStatusChoose(tab, id == restaurant);
        ShowMe();
        var asked = board = dicPosSelected[pos] = dicPosSelected.GetValueOrDefault(pos) ?? new(kind, restaurant);
        if (asked.Places.Pages > 0)
        {
            ShowRows();
            return;
        }
        noScoreRoot.Active = false;
        ranking.Show([]);
        ranking.ShowLoading(true);
        asked.Places.LoadNext(first =>
        {
            if (!this.IsAlive() || board != asked) return;
            ranking.ShowLoading(false);
            if (first.IsAnswered) ShowRows();
            else UIUtils.UnexpectErrorNotice();
        });
    }

    void SetStatusChoose(Button tab, bool isChosen) => tab.Node.Get<Image>()!.Sprite = isChosen ? sprTabOn : sprTabOff;

    /// <summary>Whoever is in no team can find one here.</summary>
    void ShowMe()
    {
        var mine = DataLeaderEvent.GetRankMe(pos.Board, pos.Restaurant);
        objNeedJoin.Active = mine == null;
        txtRank.Text = mine is { rank: > 0, score: > 0 } ? "#" + DataUtils.Key(mine.rank) : "?";
        txtScore.Text = DataUtils.Key(mine?.score ?? 0);
    }

    void ShowRows()
    {
        noScoreRoot.Active = board.Places.Rows.Count == 0;
        ranking.Show(board.Places, ToItem);
    }

    ItemRanking ToItem(DataItemEvent row)
    {
        var index = board.Rewards.FindIndex(bracket => bracket.Has(row.rank));
        var reward = index < 0 ? null : board.Rewards[index];
        return new()
        {
            rank = row.rank, score = row.score, userId = row.user_id, teamId = row.team_id,
            reward_gift_list = GameRewards.Read(reward?.reward_gift),
            has_all_boost = reward?.has_all_boost ?? 0, gift = index < 0 ? null : gifts[Math.Min(index, gifts.Count - 1)],
        };
    }

    void OnClickButtonReward()
    {
        if (!loading.Press()) return;
        var (kind, restaurant) = pos;
        board.LoadRewards(answer =>
        {
            loading.End();
            if (!this.IsAlive()) return;
            var mine = DataLeaderEvent.GetRankMe(kind, restaurant);
            if (answer.Or([]) is { Count: > 0 } rewards) UIRewardEvent.Open(rewards, kind, restaurant, mine is { score: > 0 } ? mine.rank : 0);
            else UIUtils.UnexpectErrorNotice();
        });
    }
}
