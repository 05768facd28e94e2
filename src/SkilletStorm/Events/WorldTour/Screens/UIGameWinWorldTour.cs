namespace SkilletStorm;

/// <summary>A won level of the tour: its star, and its coins, which go into the restaurant's purse.</summary>
public sealed class UIGameWinWorldTour : EventWinScreen
{
    [FromTemplate] CoinPurse coinBar = null!;
    [FromTemplate] WorldTourTiers tiers = null!;

    int idRes;

    protected override void Book()
    {
        idRes = WorldTourManager.currentRest;
        GameAnalyticManager.SetLastLevelWinWorldTour(idRes, WorldTourManager.currentTier, WorldTourManager.worldTourLvl);
        var values = LevelReport.Tour();
        foreach (var (name, value) in LevelReport.CoinSources()) values[name] = value;
        GameAnalyticManager.TrackEventWithBB("WorldTour_LevelWin", values);
        coinBar.Show(GameUtils.GetDataRest(idRes).Coins);
        DataManager.GetInstance().AddRestaurantCoins(idRes, coins,
            new() { ["change_type"] = nameof(EVENT_NAME.GAME_WIN_WORLD_TOUR), ["location"] = "GAMEPLAY" });
    }

    protected override void ShowLevel()
    {
        txtLevel.SetTextI18n("Event/world_tour_level_format", WorldTourManager.LevelName);
        tiers.ShowWon(WorldTourManager.currentTier);
    }

    protected override void OnCounted() => coinBar.Collect(coins, GameUtils.GetDataRest(idRes).Coins, coinRoot.WorldPosition, () => { });
}
