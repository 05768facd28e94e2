/*
 * Shows teams that suit the player and swaps them for search results when the search has some.
 * Init clears the search and calls ShowTeams, which loads the offers once and then reuses
 * teamDatas until ResetData drops it. Load and Show form the round trip to the server, and the
 * list asks OnGetItemByIndex for its rows. A derived page can change how it starts and what a
 * search does.
 */
namespace SkilletStorm;

/// <summary>The page for players without a team: teams that suit them, and a search by name.</summary>
public class JoinTeamController : SocialTabController
{
    const float Patience = 3;

    [FromTemplate] ListView scrollRect = null!;
    [FromTemplate] Node uiLeaderboard = null!, uiTeamSearch = null!;

    /// <summary>Nothing before they were loaded.</summary>
    List<TeamData>? teamDatas;

    [FromTemplate] protected TeamSearch search = null!;

    readonly Errand loading = new(Patience);

    public override string PositionCode => "TL";

    public override void Init(object? data)
    {
        GameAnalyticManager.TrackEventWithBB("TeamJoinTab");
        search.Clear();
        ShowTeams();
    }

    /// <summary>Teams that were loaded before stay; there is nothing newer to see so soon.</summary>
    protected void ShowTeams()
    {
        ShowScrollView(isSearch: false);
        if (teamDatas == null && GameUtils.HasInternet()) Load();
        else
        {
            ShowNotice(!GameUtils.HasInternet(), teamDatas != null);
            if (teamDatas != null) scrollRect.GoTo(0);
        }
    }

    /// <summary>
    /// Loads even when teams are known, unlike ShowTeams.
    /// </summary>
    public override void TryReConnectToInit() => Load();

    /// <summary>Other teams suit after a change.</summary>
    public override void ResetData() => teamDatas = null;

    protected void ShowScrollView(bool isSearch) => (uiLeaderboard.Active, uiTeamSearch.Active) = (!isSearch, isSearch);

    protected override void OnCreated()
    {
        scrollRect.Setup(0, OnGetItemByIndex);
        search.Changed.Add(OnSearch);
    }

    /// <summary>
    /// False comes when the text is emptied, and brings the offers back.
    /// </summary>
    protected virtual void OnSearch(bool hasResults) => ShowScrollView(hasResults);

    void Load()
    {
        if (loading.Begin()) Social.API.GetTeams(new APITeamOfferJoin(), Show);
    }

    void Show(Answer<List<TeamData>> answer)
    {
        // Ended before the check for life, so that the errand is closed even if the page is gone.
        loading.End();
        if (!this.IsAlive()) return;
        // A failed answer leaves the earlier teams in place; only the notice tells of it.
        if (answer.Has(out var teams)) teamDatas = teams;
        ShowNotice(!answer.IsAnswered, teamDatas != null);
        if (teamDatas == null) return;
        scrollRect.SetCount(teamDatas.Count, true);
        scrollRect.Redraw();
    }

    Node? OnGetItemByIndex(int index)
    {
        // The list may ask for a row after ResetData took the teams away.
        if (teamDatas == null || index < 0 || index >= teamDatas.Count) return null;
        var row = scrollRect.NewRow("team_item");
        var team = teamDatas[index];
        row.Get<TeamItemController>()!.Init(team, index, () => TeamDetailController.Open(team, row));
        return row;
    }
}
