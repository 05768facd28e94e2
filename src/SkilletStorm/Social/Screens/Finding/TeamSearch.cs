namespace SkilletStorm;

/// <summary>Finds teams by their name. More of them come when the player reaches the end of the list.</summary>
public sealed class TeamSearch : Component
{
    const float Patience = 3;

    [FromTemplate] TextInput inputNameTeam = null!;
    [FromTemplate] Button btnSearch = null!, btnDisSearch = null!;

    /// <summary>As long as there is nothing to search for.</summary>
    [FromTemplate] Node btnSearchDis = null!;

    [FromTemplate] ListView scrollTeams = null!;

    readonly Errand searching = new(Patience);
    Pager<TeamData>? found;

    /// <summary>True when there are results to look at, false when the text was taken away.</summary>
    public Signal<bool> Changed { get; } = new();

    /// <summary>The cross took the text and the results away.</summary>
    public Signal Cleared { get; } = new();

    public void Clear()
    {
        inputNameTeam.Text = "";
        found = null;
        scrollTeams.SetCount(0);
        ShowButtons();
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
            Cleared.Raise();
        });
        inputNameTeam.Changed.Add(text =>
        {
            if (text == "") Changed.Raise(false);
            ShowButtons();
        });
        ShowButtons();
    }

    /// <summary>The cross is there for the text and for the teams that were found, as long as they are seen.</summary>
    void ShowButtons()
    {
        btnDisSearch.Node.Active = inputNameTeam.Text != "" || found != null && scrollTeams.Node.ActiveInScene;
        btnSearch.Node.Active = !string.IsNullOrWhiteSpace(inputNameTeam.Text);
        btnSearchDis.Active = !btnSearch.Node.Active;
    }

    void OnClickBtnSearch()
    {
        var name = inputNameTeam.Text.Trim();
        if (name == "" || !searching.Press()) return;
        var teams = new Pager<TeamData>((page, onLoaded) => Social.API.GetTeams(new APITeamSearch(name, page), onLoaded), team => team.id);
        teams.LoadNext(first =>
        {
            if (!searching.End(first, btnSearch.Node) || !this.IsAlive()) return;
            if (teams.Rows.Count == 0)
            {
                TipText.Create(btnSearch.Node, TipDirection.Up, "no_teams_found");
                return;
            }
            found = teams;
            Changed.Raise(true);
            scrollTeams.SetCount(teams.Rows.Count, true);
            scrollTeams.Redraw();
            ShowButtons();
        });
    }

    Node? OnGetItemSearchByIndex(int index)
    {
        if (found is not { } teams || index < 0 || index >= teams.Rows.Count) return null;
        if (index == teams.Rows.Count - 1) teams.LoadNext(page =>
        {
            if (this.IsAlive() && found == teams && page.Or([]).Count > 0) scrollTeams.SetCount(teams.Rows.Count);
        });
        var row = scrollTeams.NewRow("team_item_search");
        var team = teams.Rows[index];
        row.Get<TeamItemController>()!.Init(team, index, () => TeamDetailController.Open(team, row));
        return row;
    }
}
