namespace SkilletStorm;

/// <summary>One booster at a time costs less, until another takes its turn.</summary>
public static partial class BoosterSalesManager
{
    const string Id = "booster_sales_id", Until = "booster_sales_time";
    const int None = -1, Draws = 50;

    static DataManagerBase Store => DataManager.GetDataModel().store;
    static TableStoreCommon Common => GameConfigManager.Instance.tableStoreCommon;

    /// <summary>A new sale can begin.</summary>
    public static bool IsAvailable() => IsPassTimes() && GameConfigManager.Instance.tableBooster.datas.Exists(CanBeOnSale);

    public static bool IsPassTimes() => !Store.IsWaiting(Until, Common.rotationalTime);

    public static List<BOOST_TYPE> GetBoostersAvailable() =>
        GameConfigManager.Instance.tableBooster.datas.FindAll(CanBeOnSale).ConvertAll(row => (BOOST_TYPE)row.type);

    static bool CanBeOnSale(BoosterItemCfg row) => row is { is_comming_soon: not 1, hide: not 1 } && GameUtils.IsBoostUnlocked((BOOST_TYPE)row.type);

    /// <summary>The booster on sale, or -1.</summary>
    public static int GetSaleBooster() => Store.HasKey(Id) ? Store.GetInt(Id) : None;

    /// <summary>A sale that is over makes room for the next.</summary>
    public static void DrawIfDue()
    {
        if (!IsAvailable()) return;
        Store.SetInt(Id, FindRandomBoosters());
        Store.SetTime(Until, Clock.Local.AddSeconds(Common.rotationalTime));
    }

    /// <summary>Another than the last one, if there is another.</summary>
    static int FindRandomBoosters()
    {
        var boosters = GetBoostersAvailable();
        if (boosters.Count == 1) return (int)boosters[0];
        var last = GetSaleBooster();
        for (var draw = 0; draw < Draws; draw++)
            if (boosters[Chance.Int(0, boosters.Count)] is var booster && (int)booster != last) return (int)booster;
        return None;
    }

    public static int GetSalePrice(BoosterItemCfg booster) => booster.PackPrice * (100 - Common.rotationalSales) / 100;
}
