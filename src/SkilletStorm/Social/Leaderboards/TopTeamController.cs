namespace SkilletStorm;

/// <summary>The page with the best teams of the world and of the player's country. More come when the end of the list is in sight.</summary>
public sealed class TopTeamController : SocialTabController
{
    const float Patience = 3;
    const string Search = "Prefabs/UI/Map/social/UITeamSearch";

    [FromTemplate] ListView scrollRect = null!;
    [FromTemplate] UILeaderBoardButton btnGlobal = null!, btnCountry = null!;
    [FromTemplate] Button btnSearch = null!;
    [FromTemplate] Label txtCountry = null!;

    readonly Errand loading = new(Patience, hidesMap: false);
    Pager<TeamData> world = World(), country = Country();
    bool isCountry;

    Pager<TeamData> Shown => isCountry ? country : world;

    static Pager<TeamData> World() => new((pages, onLoaded) => Social.API.GetTopTeamGlobalData(pages + 1, onLoaded), team => team.id);

    static Pager<TeamData> Country() => new((pages, onLoaded) => Social.API.GetTopTeamCountryData(DataLoginUtils.PlayerCountry, pages + 1, onLoaded), team => team.id);

    protected override void OnCreated()
    {
        scrollRect.Setup(0, ShowRow);
        btnGlobal.Tapped = () => Open(false);
        btnCountry.Tapped = () => Open(true);
        btnSearch.Clicked.Add(() =>
        {
            AudioManager.Instance.PlaySoundBtn();
            PopupManager.Instance.OpenPopupWindows(Search);
        });
    }

    public override void Init(object? data)
    {
        txtCountry.SetTextI18n(DataLoginUtils.PlayerCountry);
        Open(false);
    }

    public override void TryReConnectToInit() => Open(isCountry);

    /// <summary>The player's own team stands out, and it is another one now.</summary>
    public override void ResetData() => (world, country) = (World(), Country());

    void Open(bool isCountry)
    {
        this.isCountry = isCountry;
        btnGlobal.SetActive(!isCountry);
        btnCountry.SetActive(isCountry);
        scrollRect.SetCount(Shown.Rows.Count, true);
        scrollRect.Redraw();
        ShowNotice(!GameUtils.HasInternet(), Shown.Pages > 0);
        if (Shown.Pages == 0 && GameUtils.HasInternet()) LoadNextPage(Shown);
    }

    void LoadNextPage(Pager<TeamData> teams)
    {
        if (teams.IsLoading || !GameUtils.HasInternet()) return;
        var isCovered = teams.Pages == 0 && loading.Begin();
        teams.LoadNext(page =>
        {
            if (isCovered) loading.End();
            if (!this.IsAlive() || teams != Shown) return;
            ShowNotice(teams.Pages == 0, teams.Pages > 0);
            if (page.IsAnswered) scrollRect.SetCount(teams.Rows.Count);
        });
    }

    Node? ShowRow(int index)
    {
        var teams = Shown;
        if (index >= teams.Rows.Count) return null;
        if (index == teams.Rows.Count - 1) LoadNextPage(teams);
        var row = scrollRect.NewRow("team_item");
        var team = teams.Rows[index];
        row.Get<TeamItemController>()!.Init(team, index, () => TeamDetailController.Open(team, row));
        return row;
    }
}
