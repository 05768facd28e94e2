namespace SkilletStorm;

/// <summary>Names under which values are kept that more than one part of the game reads.</summary>
public static class DataKey
{
    public const string LatestPlayedRestaurant = "latest_played_restaurant";

    /// <summary>In the currency category.</summary>
    public static class CurrencyKey
    {
        public const string PlayerGem = "pg";
        public const string PlayerCoin = "pc";
        public const string Heart = "ht";
        public const string TotalStars = "total_stars";
        public const string TotalBuyInApp = "total_buy_iap";
        public const string TotalMoneySpent = "total_money_spent";
        public const string DisableInterstitial = "dis_inter";
        public const string TotalWatchAds = "total_watch_ads";
    }
}
