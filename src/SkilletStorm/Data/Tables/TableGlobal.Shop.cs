namespace SkilletStorm;

// Shop, offers and ads.
public sealed partial class TableGlobal
{
    // Shop and offers
    public int enableCoinPack; // 1 enables the coin packs
    public int enable_special_offer = 1; // 1 enables the special offer
    public int enable_starterpack_v2; // 1 enables the second starter pack
    public int beginner_pack_show_count = 5; // levels played until a pack opens by itself again
    public int sale_starterpack_beginner = 40; // per cent, only for the tag
    public int sale_starterpack_beginner_new = 77;
    public int enable_new_reward_logic; // 1: chosen players get rewards_new of a pack
    public int force_new_iap_reward; // 1: all players do
    public string? time_end_change_reward; // yyyy/MM/dd HH:mm:ss
    public List<GameRewardItem> watch_ad_reward = []; // for a video from the map or a store card
    public List<GameRewardItem> watch_ad_shop_reward = []; // for the video that the store offers by itself
    public int enable_watch_ads_shop = 1;
    public int enable_no_ads_pack = 1; // 1 enables the no-ads pack popup
    public int rewardGemInShop = 1; // the free gems
    public int unicorn_popup_show = 1; // 1 enables the unicorn pack popup
    public int unicorn_popup_show_interval = 2630000; // seconds
    public int gem_slider_count_down = 172800; // seconds of the gem slider's countdown
    public List<int> starterPackPushNoti = [86400, 43200, 3600]; // seconds ahead of its end
    public List<int> starterPackV2PushNoti = [3600]; // the same for the second starter pack
    public int watched_ads_count_for_interstitial_cooldown = 5; // so many videos buy a rest from ads between levels

    // Ads
    public int watch_ad_max_count1 = 10; // videos a day, early in the game
    public int watch_ad_max_count2 = 20; // rewarded ads per day after that
    public int watch_ads_upgrade_limit1 = 20; // deliveries sped up a day, early
    public int watch_ads_upgrade_limit2 = 30; // and later
    public int restid_changeValue_limitAd = 34; // "later" begins when this one opens
    public int watch_ad_no_timer = 1; // videos without a wait
    public int watch_ad_interval = 360; // seconds between the following ones
    public int disable_watch_ads_iap_count = -1; // purchases after which no videos are offered; -1 for never
    public int limit_watch_ads_game_win = -1; // double-coin videos a day after a win; -1 for no limit
    public int enable_inter_ads = 1; // 1 enables interstitial ads
    public List<string> list_tier_1_countries = []; // country codes treated as tier-1
    public Dictionary<string, LevelConfigure> list_inter_show_place = []; // where ads begin at each place, in tier 1 countries
    public Dictionary<string, LevelConfigure> list_inter_show_place_not_tier1 = []; // the same for other countries
    public int default_inter_show_place; // 1: a place that is not listed has ads too
    public Dictionary<int, AdsBreakCount> ad_break_counts_by_level = []; // levels between two ads, by progress, in tier 1 countries
    // The same for other countries.
    public Dictionary<int, AdsBreakCount> ad_break_counts_by_level_not_tier1 = new() { [1] = new() { mapId = 1, level = 1, threshold = 3 } };
    public int enable_warning_watch_ads = 1;
    public int enable_inter_tracking = 1; // 1 sends analytics around interstitials
    public int enable_inter_tracking_group_event;
    public int enable_offer_wall_ads = 1; // 1 enables the ad offer wall
    public int tracking_level_attempts = 20; // the attempt that analytics hears of as a milestone

    // Nothing reads these. The keys belong to services for ads, which a deployment would have to bring.
    public float unicorn_price = 32;
    public int watch_ad_time_reset = 86400;
    public int levelShowNewRestNoAds = 5;
    public int enable_preload_reward_video = 1;
    public string iron_source_android_app = "";
    public string iron_source_ios_app = "";
    public string[] iron_source_android_instance = [];
    public string[] iron_source_ios_instance = [];
    public string tapjoy_android_sdk_key = "";
    public string tapjoy_ios_sdk_key = "";
    public string max_sdk_key = "";
    public string max_sdk_android_interstitial_key = "";
    public string max_sdk_android_reward_video_key = "";
    public string max_sdk_ios_interstitial_key = "";
    public string max_sdk_ios_reward_video_key = "";
    public string? default_key_reward_video_android;
    public string? default_key_interstitial_android;
    public string? default_key_reward_video_ios;
    public string? default_key_interstitial_ios;
    public Dictionary<string, string> key_reward_video_android = [];
    public Dictionary<string, string> key_interstitial_android = [];
    public Dictionary<string, string> key_reward_video_ios = [];
    public Dictionary<string, string> key_interstitial_ios = [];
}
