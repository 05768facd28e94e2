namespace SkilletStorm;

/// <summary>Finds teams by their name. More of them come when the player reaches the end of the list.</summary>
public sealed class TeamSearch : Component
{
    const float Patience = 3;

    [FromTemplate] TextInput inputNameTeam = null!;
    [FromTemplate] Button btnSearch = null!, btnDisSearch = null!;
    [FromTemplate] ListView scrollTeams = null!;

    readonly List<TeamData> teamDatasSearch = [];
    string searched = "";
    int teamPages;
    bool isLoading, isAtEnd;

    /// <summary>True when there are results to look at, false when the text was taken away.</summary>
    public Signal<bool> Changed { get; } = new();

    public void Clear()
    {
        inputNameTeam.Text = "";
        teamDatasSearch.Clear();
        scrollTeams.SetCount(0);
    }

    public void Focus() => inputNameTeam.Focus();

    protected override void OnCreated()
    {
        scrollTeams.Setup(0, OnGetItemSearchByIndex);
        btnSearch.Clicked.Add(OnClickBtnSearch);
        inputNameTeam.Submitted.Add(_ => OnClickBtnSearch());
        btnDisSearch.Clicked.Add(() =>
        {
            AudioManager.Instance.PlaySoundBtn();
            Clear();
        });
        inputNameTeam.Changed.Add(text =>
        {
            btnDisSearch.Node.Active = text != "";
            if (text == "") Changed.Raise(false);
        });
        btnDisSearch.Node.Active = false;
    }

    void OnClickBtnSearch()
    {
        var name = inputNameTeam.Text.Trim();
        if (name == "" || isLoading) return;
        AudioManager.Instance.PlaySoundBtn();
        if (!GameUtils.HasInternet())
        {
            UIUtils.NoInternetNotice();
            return;
        }
        UIUtils.ShowLoadIndicator(Patience);
        FetchTeamDatas(name, 0, teams =>
        {
            UIUtils.HideLoadIndicator();
            if (teams is not { Count: > 0 })
            {
                TipText.Create(btnSearch.Node, TipDirection.Up, teams == null ? "Social/UNEXPECTED_ERROR_MSG" : "no_teams_found");
                return;
            }
            (searched, teamPages, isAtEnd) = (name, 0, false);
            teamDatasSearch.Clear();
            teamDatasSearch.AddRange(teams);
            Changed.Raise(true);
            scrollTeams.SetCount(teams.Count, true);
            scrollTeams.Redraw();
        });
    }

    /// <summary>Nothing when the server could not be asked.</summary>
    void FetchTeamDatas(string name, int page, Action<List<TeamData>?> onLoaded)
    {
        isLoading = true;
        APIHandler.SendPost(new APITeamSearch(name, page), answer => End((answer as TeamListResult)?.teamDatas ?? []), (_, _) => End(null));

        void End(List<TeamData>? teams)
        {
            isLoading = false;
            if (this.IsAlive()) onLoaded(teams);
        }
    }

    void LoadNextPage() => FetchTeamDatas(searched, teamPages + 1, teams =>
    {
        isAtEnd = teams is { Count: 0 };
        if (teams is not { Count: > 0 }) return;
        teamPages++;
        teamDatasSearch.AddRange(teams);
        scrollTeams.SetCount(teamDatasSearch.Count);
    });

    Node? OnGetItemSearchByIndex(int index)
    {
        if (index < 0 || index >= teamDatasSearch.Count) return null;
        if (index == teamDatasSearch.Count - 1 && !isLoading && !isAtEnd) LoadNextPage();
        var row = scrollTeams.NewRow("team_item_search");
        var team = teamDatasSearch[index];
        row.Get<TeamItemController>()!.Init(team, -1, () => TeamDetailController.Open(team, row));
        return row;
    }
}
