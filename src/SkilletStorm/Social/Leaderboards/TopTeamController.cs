namespace SkilletStorm;

/// <summary>The page with the best teams of the world and of the player's country.</summary>
public sealed class TopTeamController : SocialTabController
{
    [FromTemplate] RegionTabs regions = null!;
    [FromTemplate] TopTeamList scrollRect = null!;

    Pager<TeamData> world = World(), country = Country();

    static Pager<TeamData> World() => Teams(page => new APITeamTopGlobal(page));

    static Pager<TeamData> Country() => Teams(page => new APITeamTopCountry(DataLoginUtils.PlayerCountry, page));

    /// <summary>Only further pages have a number.</summary>
    static Pager<TeamData> Teams(Func<int?, APIBase> request) => new((pages, onLoaded) => Social.API.GetTeams(request(pages > 0 ? pages : null), onLoaded), team => team.id);

    public override void Init(object? data) => regions.Choose(true);

    public override void TryReConnectToInit() => Open(regions.IsGlobal);

    /// <summary>The player's own team stands out, and it is another one now.</summary>
    public override void ResetData() => (world, country) = (World(), Country());

    protected override void OnCreated() => regions.Chosen = Open;

    void Open(bool isGlobal)
    {
        var teams = isGlobal ? world : country;
        ShowNotice(!GameUtils.HasInternet(), teams.Pages > 0);
        scrollRect.Show(teams, () => ShowNotice(teams.Pages == 0, teams.Pages > 0));
    }
}
