namespace SkilletStorm;

/// <summary>Hearts and the list of products.</summary>
public sealed class TableStore : Table<TableStore>, ITable
{
    public static string TABLE_NAME => "table_store.json";

    public HeartCfg? heartCfg;
    public List<IAPPack> iapPackCfg = []; // nothing reads it
}

/// <summary>How hearts refill and when the daily hour of infinite hearts begins.</summary>
public sealed class HeartCfg
{
    public int hStart; // time of day at which the infinite hearts begin
    public int mStart;
    public int sStart;
    public int durationInfinity; // seconds
    public int durationRestore; // seconds for one heart
    public int limitInfinity;
    public int heartVideo = 1;
    public int heartBuyGem = 1;

    // Nothing reads these.
    public int costX1;
    public int costX1New;
}

public sealed class IAPPack
{
    public string? id;
    public int type;
    public float price;
    public float price_ios;
    public bool lazy_init;
}

/// <summary>Prices and switches that the offers of the store share.</summary>
public sealed class TableStoreCommon : Table<TableStoreCommon>, ITable
{
    public static string TABLE_NAME => "table_store_common.json";

    public int piggyBankPackId = 10; // id of the current piggy-bank pack
    public int piggyBankPackOldId = 7; // id of the former piggy-bank pack
    public int gemPackPushNoti3; // seconds ahead of the end of the piggy bank's time
    public int rotationalSales; // per cent off the booster on sale
    public int rotationalTime; // seconds until it is another one's turn
    public GameRewards? dailyGiftRewards; // the store's daily gift
    public int countForceAdShowNoad = 1; // ads seen before it opens
    public int countForceAdShowNoadAfter = 3;
    public string? noads_pack1;
    public string? noads_pack5;
    public int noads_sale = 85; // per cent, only for the tag
    public GameRewards? noadRewards; // rewards of the no-ads pack
    public List<GameRewardItem> no_ads_rewards = []; // rewards of the second no-ads popup
    public string no_ads_pack_key = "com.skillet.storm.restaurant.games.no_ads_pack";
    public int no_ads_pack_discount = 50; // per cent, only for the tag
    public string? buyHeartPack; // product id of the heart pack
    public int priceGemHeart = 10; // for each missing heart
    public int timeInfinitiBuyHeart = 3600; // seconds
    public int dailyLimitBuyHeart = 1; // heart packs per day
    public int timespaceBuyHeart; // seconds between two of them
    public string? dailyBonus_pack;
    public string? dailyBonus_pack2;
    public int salseOffDailyBonusPack = 80; // their shown discounts in per cent
    public int salseOffDailyBonusPack2 = 40;
    public GameRewards? rewards_dailybonus_pack2; // rewards of the second daily-bonus pack
    public int numGemRewardPack2 = 1000; // gems of the second daily-bonus pack
    public int numDailyBonusDayReward = 30; // days of the daily-bonus pack
    public int numDailyBonusRewardPerDay = 20; // its gems per day
    public List<IAPSmallConfig> iapSmallConfig = []; // the small packs of the store
    public string offer_booster_pack = "com.skillet.storm.restaurant.games.offer_booster_pack"; // product ids of the recommended-booster offer
    public string offer_delivery_pack1 = "com.skillet.storm.restaurant.games.offer_delivery_pack1"; // product ids of the six delivery passes
    public string offer_delivery_pack2 = "com.skillet.storm.restaurant.games.offer_delivery_pack2";
    public string offer_delivery_pack3 = "com.skillet.storm.restaurant.games.offer_delivery_pack3";
    public string offer_delivery_pack4 = "com.skillet.storm.restaurant.games.offer_delivery_pack4";
    public string offer_delivery_pack5 = "com.skillet.storm.restaurant.games.offer_delivery_pack5";
    public string offer_delivery_pack6 = "com.skillet.storm.restaurant.games.offer_delivery_pack6";
    public int sc_deal_gem_price = 300; // gem price shown by the secret deal
    public int sc_deal_gem_max = 50;
    public int sc_discount = 65; // per cent, only for the tag
    public int sc_cool_down = 172800; // seconds between secret deals
    public int sc_last_purchase_day_count = 14; // days without a purchase
    public LevelConfigure? sc_deal_unlock_at; // the secret deal's gate
    public List<GameRewardItem> sc_deal_rewards = [];
    public int sc_deal_count_down = 300; // seconds of its countdown

    // Nothing reads these.
    public int piggyBankVersion;
    public int enablePiggyBankTest;
    public int gemPackPushNoti1;
    public int gemPackPushNoti2;
    public int gemPackMaxAmount;
    public int gemPackUnlockAmount;
    public int gemPackAddAmount;
    public int gemPackMaxAmountNew;
    public int gemPackUnlockAmountNew;
    public int gemPackAddAmountNew;
    public int gemPackDiscount;
    public int gemPackCountDown;
    public int gemPackCountDownMode = 1;
    public string? gemPackProductId;
    public float gemPackPrice;
    public LevelConfigure? gemPackUnlock;
    public LevelConfigure? gemPackUnlock2;
    public int infinityIAP;
    public int infinityStarterPack;
    public int enableUINoAds;
    public int countGameWinToShowNoAds = 10;
    public int countGameWinToShowNoAdsAfter = 5;
    public float noads_pack1_price = 1.99f;
    public float noads_pack5_price = 1.99f;
    public float no_ads_pack_price = 0.99f;
    public float buyheart_price = 0.99f;
    public string? dailyBonus_packSale;
    public string? dailyBonus_pack2Sale;
    public float dailyBonus_pack_price = 5.99f;
    public float dailyBonus_pack_price2 = 29.99f;
    public string offer_upgrade_pack1 = "offer_upgrade_pack1";
    public string offer_upgrade_pack2 = "offer_upgrade_pack2";
    public float offer_upgrade_price1 = 1.99f;
    public float offer_upgrade_price2 = 2.99f;
    public string offer_booster_pack_2 = "com.skillet.storm.restaurant.games.offer_booster_pack_2";
    public float offer_booster_price = 0.99f;
    public float offer_booster_price_2 = 1.99f;
    public float offer_delivery_price1 = 0.99f;
    public float offer_delivery_price2 = 4.99f;
    public float offer_delivery_price3 = 14.99f;
    public float offer_delivery_price4 = 1.99f;
    public float offer_delivery_price5 = 9.99f;
    public float offer_delivery_price6 = 29.99f;
    public float sc_money_spent = 5;
}

/// <summary>Coin packs, one for each restaurant, offered in a range of levels.</summary>
public sealed class TableCoinPack : Table<TableCoinPack>, ITable
{
    public static string TABLE_NAME => "table_coin_pack.json";

    public int coinPackCountDown = 3600;
    public int coinPackMinLevel = 1;
    public int coinPackMaxLevel = 20;
    public List<CoinPackCfg> coinPackCfg = [];
}

public sealed class CoinPackCfg
{
    public int resId;
    public string? resIcon;
    public string? dishIcon;
    public string? coinIcon;
    public float dishPosX;
    public float dishPosY;
    public string? productId;
    public float price;
    public GameRewards? rewards;
}

/// <summary>The gem packs of the store.</summary>
public sealed class TableIAP : Table<TableIAP>, ITable
{
    public static string TABLE_NAME => "table_iap.json";

    public List<IAPItemCfg> datas = [];
}

/// <summary>The boosters: one row for each kind.</summary>
public sealed class TableBooster : Table<TableBooster>, ITable
{
    public static string TABLE_NAME => "table_booster.json";

    public List<BoosterItemCfg> datas = [];

    /// <summary>The row of a booster. A running sale changes its price, not the row.</summary>
    public BoosterItemCfg? GetBoosterItemCfg(BOOST_TYPE type, bool enableSales = false) => datas.Find(item => item.type == (int)type);
}

/// <summary>The bundles of the store.</summary>
public sealed class TableBundle : Table<TableBundle>, ITable
{
    public static string TABLE_NAME => "table_bundle.json";

    public List<BundleItemCfg> datas = [];
}

/// <summary>The question after a pack was taken, and the made-up buyers beside a pack.</summary>
public sealed class TableFakeIAP : Table<TableFakeIAP>, ITable
{
    public static string TABLE_NAME => "table_fake_iap.json";

    public int enableFakeMsg = 1;
    public int fakeMode; // nothing reads it
    public int enableFeedBackPopup = 1;
    public int fakeMessageMin = 2;
    public int fakeMessageMax = 6;
    public int fakeMessageReplayMin = 2;
    public int fakeMessageReplayMax = 4;
    public string[] feedBackComboBox = [];
    public string[] fakeUserNames = [];
    public string[] fakeMessages = [];
    public int fakeInitCount = 1000;
}
