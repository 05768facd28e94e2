namespace SkilletStorm;

/// <summary>The teams with the most stars, of the world or of a country. It stands on the list.</summary>
public sealed class TopTeamList : Component
{
    const float Patience = 3;

    readonly Errand loading = new(Patience, hidesMap: false);
    Pager<TeamData>? shown;

    ListView List => Node.Get<ListView>()!;

    /// <summary>Without it more teams come as soon as the last one is in sight.</summary>
    PullForMore? Pull => Node.Get<PullForMore>();

    /// <param name="onFirstPage">It has come, or has not.</param>
    public void Show(Pager<TeamData> teams, Action? onFirstPage = null)
    {
        shown = teams;
        List.Setup(teams.Rows.Count, ShowRow);
        ShowRows();
        if (teams.Pages > 0 || !GameUtils.HasInternet()) return;
        loading.Begin();
        teams.LoadNext(_ =>
        {
            loading.End();
            if (!this.IsAlive() || shown != teams) return;
            ShowRows();
            onFirstPage?.Invoke();
        });
    }

    void ShowRows()
    {
        List.SetCount(shown!.Rows.Count);
        Pull?.Offer(shown, ShowRows);
    }

    Node? ShowRow(int index)
    {
        var teams = shown!;
        if (Pull == null && index == teams.Rows.Count - 1 && GameUtils.HasInternet()) teams.LoadNext(page =>
        {
            if (this.IsAlive() && shown == teams && page.IsAnswered) ShowRows();
        });
        var row = List.NewRow("team_item");
        var team = teams.Rows[index];
        row.Get<TeamItemController>()!.Init(team, index, () => TeamDetailController.Open(team, row));
        return row;
    }
}
