/*
 * Lets a restaurant change the player's coins and report where it happened. The balance itself
 * lives in the shared DataCurrency, so a change made through one restaurant shows in the others;
 * only "res_id" in the analytics tells them apart. Adding and spending meet in ChangeCoins.
 */
namespace SkilletStorm;

public sealed partial class DataRestaurant
{
    /// <summary>
    /// Looked up at each use rather than kept, so it follows the data model that is current.
    /// </summary>
    static DataCurrency Purse => DataManager.GetDataModel().currency;

    public int Coins { get => Purse.Coins; set => Purse.SetCoin(value); }

    public void SetCoin(int value, Dictionary<string, object?>? analyticDatas = null, bool raiseEvents = false)
    {
        var before = Coins;
        Coins = value;
        if (raiseEvents) DataManagerEvent.RaiseCurrencyEvents(DATA_CURRENCY.COINS, value);
        if (analyticDatas is not { Count: > 0 }) return;
        DataCurrency.DescribeChange(analyticDatas, value - before, before, Coins);
        analyticDatas["level"] = GameAnalyticManager.GetPlayedLevelFormat();
        analyticDatas["res_id"] = Id;
        GameAnalyticManager.TrackEventWithBB("CoinForceset", analyticDatas);
    }

    public void AddCoin(int delta, Dictionary<string, object?>? analyticDatas = null, bool raiseEvents = false) =>
        ChangeCoins(delta, delta, analyticDatas, raiseEvents);

    /// <summary>Spends coins. Whoever spends asks first whether there are enough.</summary>
    public void CostCoin(int delta, Dictionary<string, object?>? analyticDatas = null, bool raiseEvents = false) =>
        ChangeCoins(-delta, delta, analyticDatas, raiseEvents);

    void ChangeCoins(int change, int told, Dictionary<string, object?>? analyticDatas, bool raiseEvents)
    {
        var before = Coins;
        // CostCoin(30) with 100 coins arrives as change -30 and told 30, and leaves 70. The purse
        // must be written before the event, so that listeners read the new balance.
        Coins = DataCurrency.Sum(before, change);
        if (raiseEvents) DataManagerEvent.RaiseCurrencyEvents(DATA_CURRENCY.COINS, told);
        if (analyticDatas is not { Count: > 0 } || change == 0) return;
        DataCurrency.DescribeChange(analyticDatas, change, before, Coins);
        DataCurrency.DescribePlay(analyticDatas);
        analyticDatas["res_id"] = Id;
        GameAnalyticManager.TrackEventWithBB("CoinChange", analyticDatas);
    }
}
