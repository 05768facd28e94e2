/*
 * Rewrites the chosen restaurant's saved progress, either to the upgrades expected at a level or
 * back to the beginning. LoadUpgradeCheat lowers everything and then replays the recommended
 * steps; it runs from the add and subtract buttons and whenever ClickSetLevel has prepared an
 * ordinary level. It acts only where a mark in Settings says that the upgrade table was fetched,
 * and ResSetAllUpgrade deletes that mark.
 */
using Gameplay;

namespace SkilletStorm;

// Upgrades to order, and everything back to the start.
public sealed partial class CheatRestaurantManager
{
    const string KeyUpgradeCheat = "KeyUpgradeCheat";

    /// <summary>Upgrades above what the level expects, or below.</summary>
    int numberAd;

    static string MarkOf(int restaurant) => KeyUpgradeCheat + DataUtils.Key(restaurant);

    [FromTemplate] void ClickBtnAddUpgrade() => ChangeUpgrades(1, " add 1 level upgrade ");
    [FromTemplate] void ClickBtnSubUpgrade() => ChangeUpgrades(-1, " sub 1 level upgrade ");

    /// <summary>
    /// The offset adds up over presses, two up and one down giving 1, and is kept even where
    /// LoadUpgradeCheat declines to act.
    /// </summary>
    void ChangeUpgrades(int by, string log)
    {
        numberAd += by;
        txtLog1.Text = log;
        LoadUpgradeCheat();
    }

    /// <summary>Gives the kitchen the upgrades that a player has at the chosen level. Only for who has fetched that table: it changes the progress.</summary>
    void LoadUpgradeCheat()
    {
        if (Settings.GetInt(MarkOf(idResChoose)) == 0 || UpgradeUtils.FindExpected(idResChoose, levelChoose, tierChoose) is not { } expected) return;
        // The steps below only raise, so without this a smaller number would leave earlier
        // upgrades standing.
        LowerUpgrades();
        var upgrades = GameUtils.GetDataRest(idResChoose).dataUpgrade;
        // With 12 expected and an offset of -2 the first 10 steps are taken. A sum of zero or less
        // takes none, and one past the end takes all.
        foreach (var step in UpgradeUtils.RecommendedOrder(idResChoose).Take(expected.upgrade + numberAd))
        {
            upgrades.SaveUpgradeData(new(step.id, step.level, 1) { claimdv = 1, forcedv = 1 });
            UpgradeUtils.TellKitchen(idResChoose, step.configName);
            UpgradeUtils.RaiseFollowers(idResChoose, step);
        }
        txtLog2.Text = $"{expected.upgrade + numberAd} upgrades";
    }

    /// <summary>
    /// Puts each upgrade back to level 1 and tells the restaurant. Rows sharing an id are handled
    /// once, by the first of them. False means that there is no table, and nothing was changed.
    /// </summary>
    static bool LowerUpgrades()
    {
        if (GameConfigManager.Instance.tableUpgrade.GetUpgradeCfg(idResChoose) is not { datas: { Length: > 0 } rows }) return false;
        var upgrades = GameUtils.GetDataRest(idResChoose).dataUpgrade;
        foreach (var row in rows.DistinctBy(row => row.id))
        {
            var record = upgrades.GetUpgradeData(row.id);
            record.lvl = record.claimdv = 1;
            upgrades.SaveUpgradeData(record);
            RestaurantUpgradeManager.Instance.UpgradeItem(idResChoose, row.configName);
        }
        return true;
    }

    [FromTemplate] void ResSetAllUpgrade()
    {
        if (!LowerUpgrades()) return;
        Log("  ", $"Reset All upgrade {nameResChoose} done");
        numberAd = 0;
        // From here on LoadUpgradeCheat leaves this restaurant alone until its table is fetched
        // again.
        Settings.Delete(MarkOf(idResChoose));
    }

    [FromTemplate] void OnClickForceUpgradeItems()
    {
        if (!HasFile("upgrade_config.json"))
        {
            Log("", $"Need Download  {nameResChoose} before download file config");
            ShowNavigation();
            return;
        }
        UpgradeUtils.ForceUpgradeRestId(idResChoose);
        Log($"Force Upgrade {nameResChoose} COMPLETED");
    }

    [FromTemplate] void ClickBtnRestCoin()
    {
        DataManager.GetInstance().SetRestaurantCoins(idResChoose, 0, null, true);
        txtLog1.Text = $"Reset coin {nameResChoose} successful";
    }

    /// <summary>
    /// Gems belong to the player, not to a restaurant, so this empties them whatever is chosen.
    /// </summary>
    [FromTemplate] void ClickBtnRestGem()
    {
        DataManager.GetDataModel().currency.SetGem(0);
        txtLog1.Text = "Reset gem successful";
    }

    /// <summary>
    /// Goes on even if there is no upgrade table, since ResSetAllUpgrade then merely returns.
    /// Coins, keys, level stages, totals and the unlock gifts are wiped either way.
    /// </summary>
    [FromTemplate] void ClickBtnResetRest()
    {
        ResSetAllUpgrade();
        var restaurant = GameUtils.GetDataRest(idResChoose);
        DataManager.GetInstance().SetRestaurantCoins(idResChoose, 0, null, true);
        restaurant.TotalKeys = 0;
        // Levels count from 1, and the last one is included.
        for (var level = 1; level <= APIItemMapSupport.GetMaxLevelRestaurant(idResChoose); level++) restaurant.dataLevelStage.SetInt(DataUtils.Key(level), 0);
        restaurant.Levels = restaurant.Stars = 0;
        idResReSet = idResChoose;
        var gifts = DataManager.GetDataModel().unlockState;
        foreach (var gift in (string[])["0", "1", "2", "3", "end"]) gifts.Delete($"{DataUtils.Key(idResChoose)}_{gift}");
        // The level list is redrawn if it is alive and the wiped restaurant is the current one.
        if (idResChoose == GameplayManager.CurrentRestaurant && UISelectLevel.Instance.IsAlive()) UISelectLevel.Instance.OnMapChange(idResChoose);
        txtLog2.Text = $"Reset Res {idResChoose} successful";
    }
}
