namespace SkilletStorm;

/// <summary>The page with the best teams of the world and of the player's country. More come when the end of the list is in sight.</summary>
public sealed class TopTeamController : SocialTabController
{
    const float Patience = 3;
    const string Search = "Prefabs/UI/Map/social/UITeamSearch";

    /// <summary>In the server's order.</summary>
    sealed class Teams
    {
        public List<TeamData> Found = [];
        public int Pages;
        public bool IsLoading, IsAtEnd;
    }

    [FromTemplate] ListView scrollRect = null!;
    [FromTemplate] UILeaderBoardButton btnGlobal = null!, btnCountry = null!;
    [FromTemplate] Button btnSearch = null!;
    [FromTemplate] Label txtCountry = null!;

    Teams world = new(), country = new();
    bool isCountry;

    Teams Shown => isCountry ? country : world;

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
    public override void ResetData() => (world, country) = (new(), new());

    void Open(bool isCountry)
    {
        this.isCountry = isCountry;
        btnGlobal.SetActive(!isCountry);
        btnCountry.SetActive(isCountry);
        scrollRect.SetCount(Shown.Found.Count, true);
        scrollRect.Redraw();
        ShowNotice(!GameUtils.HasInternet(), Shown.Pages > 0);
        if (Shown.Pages == 0 && GameUtils.HasInternet()) LoadNextPage(Shown);
    }

    void LoadNextPage(Teams teams)
    {
        if (teams.IsLoading || teams.IsAtEnd || !GameUtils.HasInternet()) return;
        teams.IsLoading = true;
        if (teams.Pages == 0) UIUtils.ShowLoadIndicator(Patience, hideCanvas: false);
        if (teams == country) Social.API.GetTopTeamCountryData(DataLoginUtils.PlayerCountry, teams.Pages + 1, Take);
        else Social.API.GetTopTeamGlobalData(teams.Pages + 1, Take);

        void Take(List<TeamData>? found, string error)
        {
            teams.IsLoading = false;
            if (teams.Pages == 0) UIUtils.HideLoadIndicator();
            if (found != null)
            {
                teams.Pages++;
                teams.IsAtEnd = found.Count == 0;
                teams.Found.AddRange(found);
            }
            if (!this.IsAlive() || teams != Shown) return;
            ShowNotice(teams.Pages == 0, teams.Pages > 0);
            scrollRect.SetCount(teams.Found.Count);
        }
    }

    Node? ShowRow(int index)
    {
        var teams = Shown;
        if (index >= teams.Found.Count) return null;
        if (index == teams.Found.Count - 1) LoadNextPage(teams);
        var row = scrollRect.NewRow("team_item");
        var team = teams.Found[index];
        row.Get<TeamItemController>()!.Init(team, index, () => TeamDetailController.Open(team, row));
        return row;
    }
}
