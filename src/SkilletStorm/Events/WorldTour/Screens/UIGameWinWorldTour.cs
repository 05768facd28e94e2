/*
 * Adds what is special to the tour to the win screen of its base class. Book reports the win and
 * credits the coins, ShowLevel names the level and its tier, and OnCounting lets each share of the
 * coins fly. The flight is for show only, since the purse was credited in Book.
 */
namespace SkilletStorm;

/// <summary>A won level of the tour: its star, and its coins, which fly into the restaurant's purse.</summary>
public sealed class UIGameWinWorldTour : EventWinScreen
{
    [FromTemplate] OneItemReward flyCoinEarn = null!, flyCoinTip = null!, flyCoinCombo = null!;
    [FromTemplate] WorldTourTiers tiers = null!;

    /// <summary>
    /// Set in Book and read in OnShow, so Book has to run first.
    /// </summary>
    int idRes;

    protected override void Book()
    {
        idRes = WorldTourManager.currentRest;
        GameAnalyticManager.SetLastLevelWinWorldTour(idRes, WorldTourManager.currentTier, WorldTourManager.worldTourLvl);
        var values = LevelReport.Tour();
        // Written by index, so a source with a name already in the report replaces that value,
        // where Add would throw.
        foreach (var (name, value) in LevelReport.CoinSources()) values[name] = value;
        GameAnalyticManager.TrackEventWithBB("WorldTour_LevelWin", values);
        DataManager.GetInstance().AddRestaurantCoins(idRes, coins,
            new() { ["change_type"] = nameof(EVENT_NAME.GAME_WIN_WORLD_TOUR), ["location"] = "GAMEPLAY" });
    }

    protected override void ShowLevel()
    {
        txtLevel.SetTextI18n("Event/world_tour_level_format", WorldTourManager.LevelName);
        tiers.ShowWon(WorldTourManager.currentTier);
    }

    public override void OnShow()
    {
        base.OnShow();
        WonCoins.ShowPurse(idRes, coins);
    }

    /// <summary>
    /// Every source other than btnEarn and btnTip is taken for the combo.
    /// </summary>
    protected override void OnCounting(Node source, int part) =>
        WonCoins.Fly(source == btnEarn ? flyCoinEarn : source == btnTip ? flyCoinTip : flyCoinCombo, source, part);

    protected override void OnDestroyed()
    {
        base.OnDestroyed();
        // The window can also go when there is no top bar, so this is asked before Instance is
        // used.
        if (UITopbarManager.IsInstanced) UITopbarManager.Instance.UpdateTopBarState();
    }
}
