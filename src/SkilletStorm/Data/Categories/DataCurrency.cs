/*
 * Stores the player's balances and purchase counters, and reports their changes to analytics.
 * Property setters apply the limits and write the value; some also pass it on as a player
 * property. The methods on top of them add saturating sums, events for the displays and analytics
 * events. Gem changes by an amount meet in ChangeGems, while SetGem overwrites the balance on its
 * own path. Sum, DescribeChange and DescribePlay are shared with the boosters and with the coin
 * operations of the restaurants.
 */
using System.Globalization;
using static SkilletStorm.DataKey;

namespace SkilletStorm;

/// <summary>
/// The player's purse: coins, gems, hearts, boosters, and the counts that travel with them. No balance is ever below 0.
/// The dictionaries that the operations take describe a change for the analytics; without one nothing is sent.
/// </summary>
public sealed partial class DataCurrency : DataManagerBase
{
    /// <summary>
    /// What a player has while no heart count is stored. It isn't a ceiling: the setter only stops
    /// at 0, so adding 3 to 5 stores 8.
    /// </summary>
    const int FullHearts = 5;

    public override string StorageKeyPrefix => "cr";

    public int Gems
    {
        get => GetInt(CurrencyKey.PlayerGem);
        set => SetBalance(CurrencyKey.PlayerGem, "Gem", value);
    }

    /// <summary>One purse for all restaurants.</summary>
    public int Coins
    {
        get => GetInt(CurrencyKey.PlayerCoin);
        set => SetBalance(CurrencyKey.PlayerCoin, "Coin", value);
    }

    public int Heart
    {
        get => GetInt(CurrencyKey.Heart, FullHearts);
        set => SetInt(CurrencyKey.Heart, Math.Max(value, 0));
    }

    /// <summary>Never more than the restaurants have given: store a level's stage before its star.</summary>
    public int TotalStars
    {
        get => GetInt(CurrencyKey.TotalStars);
        set
        {
            // If the restaurants have given 10 stars, setting 12 stores 10. The limited number,
            // not the requested one, also goes to the analytics.
            var stars = Math.Min(value, GameUtils.CalculateMaxStarForAllRestaurant());
            SetInt(CurrencyKey.TotalStars, stars);
            GameAnalyticManager.SetPlayerValue("TOTAL_STAR", DataUtils.Key(stars));
        }
    }

    public float TotalMoneySpent
    {
        get => GetFloat(CurrencyKey.TotalMoneySpent);
        set
        {
            SetFloat(CurrencyKey.TotalMoneySpent, value);
            GameAnalyticManager.SetPlayerValue("TOTAL_MONEY_SPENT", FloatUtils.GetExactFormat(value));
        }
    }

    public int BuyInAppCount
    {
        get => GetInt(CurrencyKey.TotalBuyInApp, 0);
        set
        {
            SetInt(CurrencyKey.TotalBuyInApp, value);
            GameAnalyticManager.SetPlayerValue("COUNT_IAP", DataUtils.Key(value));
        }
    }

    public int WatchAdsCount
    {
        get => GetInt(CurrencyKey.TotalWatchAds, 0);
        set
        {
            SetInt(CurrencyKey.TotalWatchAds, value);
            FirebaseController.Instance.SetUserProperty("COUNT_ADS", DataUtils.Key(value));
        }
    }

    public int DisableInterstitialAds { get => GetInt(CurrencyKey.DisableInterstitial, 0); set => SetInt(CurrencyKey.DisableInterstitial, value); }
    public int NameChangedTimes { get => GetInt("name_changed_times"); set => SetInt("name_changed_times", value); }
    public int NameChangedTimes2 { get => GetInt("name_changed_times2"); set => SetInt("name_changed_times2", value); }
    public string UserPrediction { get => GetString("user_prediction"); set => SetString("user_prediction", value); }
    public string LastBuyProductId { get => GetString("last_buy_product"); set => SetString("last_buy_product", value); }
    public string LasTimeBuy { get => GetString("lst_buy"); set => SetString("lst_buy", value); }

    /// <summary>The newest unlocked restaurant. What is stored follows, for the server to read.</summary>
    public int NewestRestId => Mirror("n_restid", DataManager.GetInstance().GetNewestResId());

    /// <summary>The levels reached there.</summary>
    public int NewestLevel => Mirror("n_lvl", DataManager.GetInstance().GetRestaurantLevels(NewestRestId));

    public void SetCoin(int coin) => Coins = coin;

    /// <summary>
    /// Near the limit the sum stays at 2147483647. Plain int addition would wrap to a negative
    /// number, and the setter would then store 0.
    /// </summary>
    public void AddCoin(int coin) => Coins = Sum(Coins, coin);

    public void SetHeart(int numheart) => Heart = numheart;

    public void AddHeart(int numheart) => Heart = Sum(Heart, numheart);

    public void SetGem(int gem, Dictionary<string, object?>? analyticDatas = null)
    {
        var before = Gems;
        Gems = gem;
        // Raised on each call, whereas AddGem and CostGem raise it only when updateImmediately is
        // set.
        DataManagerEvent.RaiseCurrencyEvents(DATA_CURRENCY.GEMS, gem);
        if (analyticDatas is not { Count: > 0 }) return;
        DescribeChange(analyticDatas, gem - before, before, Gems);
        analyticDatas["level"] = GameAnalyticManager.GetPlayedLevelFormat();
        GameAnalyticManager.TrackEventWithBB("WhiskForceset", analyticDatas);
    }

    public void AddGem(int gem, Dictionary<string, object?>? analyticDatas = null, bool updateImmediately = false) =>
        ChangeGems(gem, gem, analyticDatas, updateImmediately);

    /// <summary>
    /// Takes the price as a positive number. CostGem(30) with 100 gems changes the balance by -30
    /// to 70, while the display event and the daily quest are told 30. Whether there are enough
    /// gems isn't checked here; the balance just stops at 0.
    /// </summary>
    public void CostGem(int gem, Dictionary<string, object?>? analyticDatas = null, bool updateImmediately = false)
    {
        ChangeGems(-gem, gem, analyticDatas, updateImmediately);
        DailyQuestManager.TrackSpendGem(gem);
    }

    /// <summary>Stops at the largest number, so that a huge gift does not empty the purse.</summary>
    internal static int Sum(int balance, int change) => int.CreateSaturating((long)balance + change);

    /// <summary>What every event about a currency tells.</summary>
    internal static void DescribeChange(Dictionary<string, object?> values, int change, int before, int after)
    {
        // Writes into the caller's dictionary and replaces entries of the same name, so a caller's
        // own values need other keys.
        values["last_lvl"] = GameAnalyticManager.GetTrackLastLvlFormat();
        values["current_lvl"] = GameAnalyticManager.GetCurrentLvlFormat();
        values["value_change"] = change;
        values["value_before"] = before;
        values["value_after"] = after;
        values["step"] = GameAnalyticManager.GetListPopupParams();
    }

    /// <summary>
    /// Adds the level and the game being played. The methods that force a value don't call this;
    /// they set "level" from GetPlayedLevelFormat instead.
    /// </summary>
    internal static void DescribePlay(Dictionary<string, object?> values)
    {
        values["level"] = GameAnalyticManager.GetLevelParamFormat();
        values["level_db"] = GameAnalyticManager.GetLevelDB();
        values["gp_id"] = GameAnalyticManager.gamePlayIdMD5Hash;
    }

    /// <summary>
    /// The signed change goes to the balance and the analytics, and told is the amount as the
    /// caller gave it, for the display event.
    /// </summary>
    void ChangeGems(int change, int told, Dictionary<string, object?>? analyticDatas, bool updateImmediately)
    {
        var before = Gems;
        Gems = Sum(before, change);
        if (updateImmediately) DataManagerEvent.RaiseCurrencyEvents(DATA_CURRENCY.GEMS, told);
        // A change of 0 sends no analytics, though the display event above may still have been
        // raised.
        if (analyticDatas is not { Count: > 0 } || change == 0) return;
        DescribeChange(analyticDatas, change, before, Gems);
        DescribePlay(analyticDatas);
        GameAnalyticManager.TrackEventWithBB("WhiskChange", analyticDatas);
    }

    /// <summary>
    /// A negative value is stored as 0 and isn't sent as a player property.
    /// </summary>
    void SetBalance(string key, string name, int value)
    {
        SetInt(key, Math.Max(value, 0));
        if (value >= 0) GameAnalyticManager.SetPlayerValue(name, value.ToString(CultureInfo.InvariantCulture));
    }

    /// <summary>
    /// Answers the value just worked out, not the stored one. Comparing first means that reading
    /// the property writes only when the value has changed.
    /// </summary>
    int Mirror(string key, int value)
    {
        if (GetInt(key) != value) SetInt(key, value);
        return value;
    }
}
