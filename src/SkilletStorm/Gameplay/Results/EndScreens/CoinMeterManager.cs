/*
 * Picks the ad's multiplier by how much of the recommended upgrade's price the level's coins make
 * up, using a table of percentage limits.
 */
namespace SkilletStorm;

/// <summary>How generous the win screen's ad is: the further the next upgrade is away, the more.</summary>
public static class CoinMeterManager
{
    const int Usual = 2, NoOffer = 1, Steps = 5;

    public static int GetRatioMulti(int coinWin, int restaurantId, int level)
    {
        var target = GetScoreWinLimit(restaurantId, level);
        if (target == 0) return Usual;
        // With the win, the upgrade can already be paid.
        if (GameUtils.GetDataRest(restaurantId).Coins + coinWin >= target) return NoOffer;
        var table = GameConfigManager.Instance.tableGlobal;
        // 50 coins towards 400 give 12.5; the first limit not below that decides, so the limits
        // must ascend.
        var ratio = coinWin * 100f / target;
        for (var step = 0; step < Steps && step < table.lstMultiRatioAdGameWin.Count && step < table.lstMultiAdGameWin.Count; step++)
            if (ratio <= table.lstMultiRatioAdGameWin[step]) return table.lstMultiAdGameWin[step];
        return Usual;
    }

    static int GetScoreWinLimit(int restaurantId, int level) => UpgradeUtils.GetPriceMaxItemRecomend(restaurantId, level, 1);
}
