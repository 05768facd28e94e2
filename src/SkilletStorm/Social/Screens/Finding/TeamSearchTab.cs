namespace SkilletStorm;

/// <summary>The page that begins with the search. The teams that suit the player are a tap away.</summary>
public sealed class TeamSearchTab : JoinTeamController
{
    [FromTemplate] Button btnShow = null!;

    public override void Init(object? data)
    {
        GameAnalyticManager.TrackEventWithBB("TeamSearchTab");
        search.Clear();
        search.Focus();
        BeginSearch();
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        search.Cleared.Add(BeginSearch);
        btnShow.Clicked.Add(() =>
        {
            AudioManager.Instance.PlaySoundBtn();
            btnShow.Node.Active = false;
            ShowTeams();
        });
    }

    /// <summary>Whoever takes back what he typed goes on seeing what he saw.</summary>
    protected override void OnSearch(bool hasResults)
    {
        if (!hasResults) return;
        BeginSearch();
        btnShow.Node.Active = false;
    }

    void BeginSearch()
    {
        ShowScrollView(isSearch: true);
        ShowNotice(!GameUtils.HasInternet(), true);
        btnShow.Node.Active = true;
    }
}
