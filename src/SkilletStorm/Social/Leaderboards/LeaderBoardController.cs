namespace SkilletStorm;

/// <summary>The page with the teams that do best in the quest, and a search for any other.</summary>
public sealed class LeaderBoardController : SocialTabController
{
    [FromTemplate] RegionTabs regions = null!;
    [FromTemplate] UILeaderBoardTeam uiLeaderboard = null!;
    [FromTemplate] TeamSearch search = null!;
    [FromTemplate] Node uiTeamSearch = null!;

    public override void Init(object? data) => regions.Choose(true);

    protected override void OnCreated()
    {
        search.Changed.Add(ShowScrollView);
        regions.Chosen = isGlobal =>
        {
            search.Clear();
            ShowScrollView(isSearch: false);
            uiLeaderboard.Init(isGlobal);
        };
    }

    void ShowScrollView(bool isSearch) => (uiLeaderboard.Node.Active, uiTeamSearch.Active) = (!isSearch, isSearch);
}
