namespace SkilletStorm;

/// <summary>The names under which the currency category keeps its values.</summary>
public static class DataKey
{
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
