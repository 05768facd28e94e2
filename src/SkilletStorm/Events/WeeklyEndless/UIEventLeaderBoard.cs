/*
 * Shows one ranked board at a time, chosen by a PosSelected that pairs a way to compare with a
 * restaurant slot. A tab tap changes one half of the current position and goes through
 * ShowTabWithIndex, which keeps a DataPageEvent for each visited position, so a board with loaded
 * pages is shown again without a request. Open leaves the choice of the first board to its
 * callback and can seed that store with a board that Load fetched before. Answers come later, so
 * their callbacks first check that the window, and for rows also the board, is still the current
 * one.
 */
namespace SkilletStorm;

/// <summary>The places in the weekly event: a board for each restaurant and each way to compare.</summary>
public sealed class UIEventLeaderBoard : UIPopWindows
{
    const string Template = "Prefabs/UI/Event/UIEventLeaderboard";

    static readonly string[] TabPositions = ["TP", "TQ", "TR"];

    [FromTemplate] RankingList ranking = null!;
    [FromTemplate] UIInviteJoinTeam uiInviteJoinTeam = null!;
    [FromTemplate] Button btnReward = null!, btnJoinTeam = null!, btnMe = null!;
    [FromTemplate] List<UILeaderBoardButton> listBtnType = [];
    [FromTemplate] Node btnRest = null!, noScoreRoot = null!, objNeedJoin = null!;
    [FromTemplate] Label txtRank = null!, txtScore = null!;

    /// <summary>
    /// Filled by UpdateUI in the order of list_res, so an index here is the indexRow of a position.
    /// </summary>
    readonly List<UILeaderBoardButton> listBtnRes = [];
    readonly Dictionary<PosSelected, DataPageEvent> dicPosSelected = [];
    /// <summary>
    /// Guards the reward request alone; loading rows does not go through it.
    /// </summary>
    readonly Errand loading = new();
    DataPageEvent board = new(default);

    /// <summary>The player's own line, or that of his team.</summary>
    DataItemEvent? Mine => DataLeaderEvent.GetRankMe(board.Pos.indexColum, board.Restaurant);

    /// <summary>Fetches the best nights of a slot, so that the screen does not open empty. The player is told of a failure.</summary>
    public static void Load(int slot, Errand errand, Action<DataPageEvent> onLoaded)
    {
        if (!errand.Begin()) return;
        DataPageEvent first = new(new(WeeklyBoard.Best, slot));
        first.Places.LoadNext(answer =>
        {
            errand.End();
            // The errand has ended by now, so dropping an answer that finds the player in a
            // kitchen does not block the next Load.
            if (!GameUtils.IsAwayFromKitchens) return;
            if (answer.IsAnswered) onLoaded(first);
            else TellFailure();
        });
    }

    static void TellFailure()
    {
        if (GameUtils.HasInternet()) UIUtils.UnexpectErrorNotice();
        else UIUtils.NoInternetNotice();
    }

    /// <param name="showTab">Chooses the first board.</param>
    /// <param name="loaded">A board that is there already.</param>
    public static void Open(Action<UIEventLeaderBoard> showTab, Action? onHide = null, DataPageEvent? loaded = null) => MapController.OpenOrGoOn(Template, onHide, popup =>
    {
        if (popup is not UIEventLeaderBoard screen) return;
        // Has to come before showTab: if that picks the same position, ShowTabWithIndex finds
        // these pages and shows the rows at once.
        if (loaded != null) screen.dicPosSelected[loaded.Pos] = loaded;
        showTab(screen);
    });

    public override void InitBtnEvents()
    {
        // The index of a tab is cast to WeeklyBoard and also picks from TabPositions, so the
        // template's order of tabs has to match both.
        foreach (var (kind, tab) in listBtnType.Index())
            tab.Tapped = () =>
            {
                GameAnalyticManager.TrackPosition(TabPositions[kind]);
                // The position is read when the tap comes, so the restaurant chosen by then is
                // kept.
                ShowTabWithIndex(board.Pos with { indexColum = (WeeklyBoard)kind });
            };
        btnReward.Clicked.Add(OnClickButtonReward);
        btnMe.Clicked.Add(() => ranking.ShowReward(btnMe.Node, board.ToItem(Mine ?? new())));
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
        foreach (var button in (ReadOnlySpan<Button>)[btnReward, btnMe, btnJoinTeam]) button.Clicked.Clear();
    }

    public override void UpdateUI()
    {
        base.UpdateUI();
        ranking.Icon = Content.Get<Sprite>("commonAtlas/coin");
        // Without an event the list is empty and no restaurant tab is made. The slot finds the tab
        // just added because listBtnRes is empty when the loop starts.
        foreach (var (slot, restaurant) in (APIEventManager.eventModel?.list_res ?? []).Index())
        {
            var tab = btnRest.Copy(btnRest.Parent);
            tab.Active = true;
            tab.Get<ButtonLeader>()!.Init(restaurant);
            listBtnRes.Add(tab.Get<UILeaderBoardButton>()!);
            listBtnRes[slot].Tapped = () => ShowTab(slot);
        }
    }

    public void ShowTabDefault() => ShowTabWithIndex(board.Pos with { indexColum = WeeklyBoard.Best });

    public void ShowTab(int restIndex) => ShowTabWithIndex(board.Pos with { indexRow = restIndex });

    public void ShowTabWithIndex(PosSelected pos)
    {
        uiInviteJoinTeam.Hide();
        foreach (var (kind, tab) in listBtnType.Index()) tab.SetActive(kind == (int)pos.indexColum);
        foreach (var (slot, tab) in listBtnRes.Index()) tab.SetActive(slot == pos.indexRow);
        // A position visited before gives back the same object with its pages. The local keeps the
        // board of this call, while the field moves on with the next tap.
        var asked = board = dicPosSelected[pos] = dicPosSelected.GetValueOrDefault(pos) ?? new(pos);
        ShowMe();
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
            // If another tab was tapped during the wait, this answer must neither draw its rows
            // there nor take away the loading sign of the newer request.
            if (!this.IsAlive() || board != asked) return;
            ranking.ShowLoading(false);
            ShowMe();
            if (first.IsAnswered) ShowRows();
            else TellFailure();
        });
    }

    /// <summary>Whoever is in no team can find one here.</summary>
    void ShowMe()
    {
        var mine = board.ToItem(Mine ?? new());
        objNeedJoin.Active = Mine == null;
        // A rank counts only together with a score: rank 5 with 120 points shows "#5", rank 5 with
        // 0 points shows "?". A player without a line gets an empty item and so "?" too.
        txtRank.Text = mine is { rank: > 0, score: > 0 } ? "#" + mine.rank.ToShown() : "?";
        txtScore.Text = mine.score.ToShown();
        btnMe.Node.Active = mine.HasReward;
        btnMe.Node.Get<Image>()!.Sprite = mine.gift;
    }

    void ShowRows()
    {
        // Captured for the row factory, so that a row made after a change of tab still comes from
        // the board whose places are listed.
        var shown = board;
        ranking.Show(shown.Places, _ => shown.CreateListItemRanking());
        ranking.GoToStart();
        noScoreRoot.Active = ranking.Rows.Count == 0;
    }

    void OnClickButtonReward()
    {
        if (!loading.Press()) return;
        // Taken before the request, because the tabs still work during the wait and the popup has
        // to describe the board that was asked for. No line, or a score of 0, gives rank 0.
        var (kind, restaurant, myRank) = (board.Pos.indexColum, board.Restaurant, Mine is { score: > 0 } mine ? mine.rank : 0);
        APIEventManager.GetRewardEvent(kind, restaurant, answer =>
        {
            loading.End();
            if (!this.IsAlive()) return;
            // Or turns a failed answer into an empty list, so a failure and a board without
            // rewards both end in the notice.
            if (answer.Or([]) is { Count: > 0 } rewards) UIRewardEvent.Open(rewards, kind, restaurant, myRank);
            else TellFailure();
        });
    }
}
