namespace SkilletStorm;

// Shop, offers and ads.
public sealed partial class TableGlobal
{
    // Shop and offers
    public int enableCoinPack; // 1 enables the coin packs
    public int enable_special_offer = 1; // 1 enables the special offer
    public int enable_starterpack_v2; // 1 enables the second starter pack
    public int beginner_pack_show_count = 5; // limit that the starter-pack logic compares with the beginner pack's show counter
    public int sale_starterpack_beginner = 40; // discount in per cent shown on the beginner pack
    public int sale_starterpack_beginner_new = 77; // discount in per cent shown on the beginner pack in its new form
    public int enable_new_reward_logic; // 1 lets the store use its new pack rewards (for players the store marks); read by the store, the map and the top bar
    public int force_new_iap_reward; // 1 makes the store use the new pack rewards for everyone
    public string? time_end_change_reward; // date-time text in the exact date format that the store reads as the end of its reward change
    public List<GameRewardItem> watch_ad_reward = []; // rewards of watching an ad from the watch-ad button and the store's ad item
    public List<GameRewardItem> watch_ad_shop_reward = []; // rewards of the shop's watch-ad offer
    public int enable_watch_ads_shop = 1; // 1 shows the watch-ad offer in the store
    public int enable_no_ads_pack = 1; // 1 enables the no-ads pack popup
    public int rewardGemInShop = 1; // gems of the store's free-gem item (and its notification)
    public int unicorn_popup_show = 1; // 1 enables the unicorn pack popup
    public int unicorn_popup_show_interval = 2630000; // seconds between showings of the unicorn pack popup
    public float unicorn_price = 32; // price shown for the unicorn pack
    public int gem_slider_count_down = 172800; // seconds of the gem slider's countdown
    public List<int> starterPackPushNoti = [86400, 43200, 3600]; // seconds before a starter pack's end at which reminders are scheduled
    public List<int> starterPackV2PushNoti = [3600]; // the same for the second starter pack
    public int watched_ads_count_for_interstitial_cooldown = 5; // count of watched ads that the no-ads logic uses for the interstitial cooldown

    // Ads
    public int watch_ad_max_count1 = 10; // rewarded ads per day until restaurant restid_changeValue_limitAd is unlocked
    public int watch_ad_max_count2 = 20; // rewarded ads per day after that
    public int watch_ads_upgrade_limit1 = 20; // ad speed-ups of upgrades per day until that restaurant is unlocked
    public int watch_ads_upgrade_limit2 = 30; // ad speed-ups of upgrades per day after that
    public int restid_changeValue_limitAd = 34; // the restaurant whose unlocking switches to the second limits
    public int watch_ad_no_timer = 1; // ads that may be watched in a row before the waiting time starts
    public int watch_ad_interval = 360; // waiting time in seconds between ads after that
    public int watch_ad_time_reset = 86400; // seconds of the ad counting period
    public int disable_watch_ads_iap_count = -1; // -1: never; otherwise rewarded ads stop once the player's purchase count reaches this value
    public int limit_watch_ads_game_win = -1; // -1: no limit; otherwise the win-screen ad is offered only while the level's coins are below this value
    public int enable_inter_ads = 1; // 1 enables interstitial ads
    public List<string> list_tier_1_countries = []; // country codes treated as tier-1
    public Dictionary<string, LevelConfigure> list_inter_show_place = []; // per interstitial place, the gate from which it shows (tier-1 countries)
    public Dictionary<string, LevelConfigure> list_inter_show_place_not_tier1 = []; // the same for other countries
    public int default_inter_show_place; // 1 shows interstitials at places missing from those maps
    public Dictionary<int, AdsBreakCount> ad_break_counts_by_level = []; // ad-break thresholds by level (tier-1 countries; also read by the no-ads logic)
    // The same for other countries.
    public Dictionary<int, AdsBreakCount> ad_break_counts_by_level_not_tier1 = new() { [1] = new() { mapId = 1, level = 1, threshold = 3 } };
    public int levelShowNewRestNoAds = 5;
    public int enable_warning_watch_ads = 1; // 1 enables the rewarded-ad warning of the ads controller
    public int enable_inter_tracking = 1; // 1 sends analytics around interstitials
    public int enable_inter_tracking_group_event;
    public int enable_preload_reward_video = 1; // 1 preloads rewarded videos
    public int enable_offer_wall_ads = 1; // 1 enables the ad offer wall
    public int tracking_level_attempts = 20; // lifetime level attempts at which the analytics event "lifetime_attempts_" followed by this number is sent
    public string iron_source_android_app = ""; // keys of the ad and offer services belong to the deployment: its own table brings them
    public string iron_source_ios_app = "";
    public string[] iron_source_android_instance = []; // ad-mediation instance ids, Android
    public string[] iron_source_ios_instance = []; // the same for iOS
    public string tapjoy_android_sdk_key = "";
    public string tapjoy_ios_sdk_key = "";
    public string max_sdk_key = "";
    public string max_sdk_android_interstitial_key = "";
    public string max_sdk_android_reward_video_key = "";
    public string max_sdk_ios_interstitial_key = "";
    public string max_sdk_ios_reward_video_key = "";
    public string? default_key_reward_video_android; // default ad unit per kind and platform
    public string? default_key_interstitial_android;
    public string? default_key_reward_video_ios;
    public string? default_key_interstitial_ios;
    public Dictionary<string, string> key_reward_video_android = []; // ad units per kind and platform, keyed by text
    public Dictionary<string, string> key_interstitial_android = [];
    public Dictionary<string, string> key_reward_video_ios = [];
    public Dictionary<string, string> key_interstitial_ios = [];
}
