namespace SkilletStorm;

// Map, upgrades, the level itself and the way into it.
public sealed partial class TableGlobal
{
    // Map and progression
    // Levels to wait before asking for a rating the first time, the second time and so on. Empty: it never asks.
    public List<int> countLvRate = [];
    public int max_rate_click_in_version = 1; // so many answers end the asking
    public int reward_tut_lollipop = 2; // quantity collected in the lollipop tutorial
    public GameRewards? reward_tut_fail; // a reward given by the map tutorial
    public GameRewards? reward_tut_rate; // the reward for rating the game
    public int enableSpinWheel; // 1 enables the spin wheel
    public int starterpackFailAb; // variant switch of the failure starter pack; 1 selects the variant
    public int total_win_show_upgrade2; // wins in a restaurant before upgrades are suggested
    public int enable_show_upgrade_win = 1; // 1 enables the upgrade offer after wins
    public int enable_show_upgrade_lose = 1; // 1 enables the upgrade offer after losses
    public int enable_show_upgrade_rest_order = 4; // from the nth island on they no longer are
    public int disable_achievement = 1; // 1 hides achievements from the map
    public int ab_test_desgin_star_gift; // 1: the map has the layout UICanvasMapAB
    public int enable_update_reward = 1; // 1 enables the update-reward step
    public int enable_snow_fx = 1;
    public int enable_server_error_popup; // 1 enables the server-error popup
    public int levelUnlockPreview = 8; // levels won
    public List<int> lstRest = [1, 3, 13, 34, 10, 2, 18, 6, 7, 28, 21, 32]; // restaurants that "coming soon" names

    // Upgrades and delivery
    public int deliverCostTimeSecs = 60;
    public int deliverCostRate = 1;
    public int deliverMinTime = 60; // seconds; a shorter rest costs the flat deliverCostMinTime
    public int deliverCostMinTime = 5;
    public int deliverCost15s = 10; // gems for each quarter of an hour begun, despite its name
    // Seconds. A video takes upgrade_reduce_ratio off a delivery that still needs longer than this;
    // one with less is finished at once.
    public int upgrade_reduce_time_finish = 900;
    public float upgrade_reduce_ratio = 0.5f;
    public int total_win_show_upgrade = 4; // wins before the automatic upgrade recommendation
    public int total_lose_show_upgrade = 2; // losses before the automatic upgrade recommendation
    public int auto_recommend_upgrade; // 1: a hand shows what to buy
    public bool disableLimitAdsUpgrade = true; // true: videos speed deliveries up without limit
    public int upgrade_exchange_rate_default = 50; // coins that one gem stands in for
    public Dictionary<int, int> upgrade_exchange_rate_configs = []; // by restaurant, where it differs
    public int timeNoDelivery = 7200; // seconds in which upgrades arrive at once
    public int numDeliveryCount = 5; // after so many deliveries that were waited for, a pass is offered
    public int timeDeliveryOfferNumDay = 1; // days that the short pass lasts
    public int timeDeliveryOfferNumWeek = 1; // weeks of the week pass
    public int timeDeliveryOfferNumMonth = 1; // months of the month pass

    // Play
    // Extra pay for each dish under the money maker, rounded up and never below 0.
    public int gameplayMoneyMakerCoinBonusPercent = 25;
    public int[] gemsToContinueWhenNMT = []; // for more time: first, second... purchase in a level; then the last again
    public int[] gemsToContinueWhenNMC = []; // likewise for more guests
    public int[] gemsToContinueWhenNSC = []; // likewise for a second chance
    public int gemTutorialNMT = 75; // nothing reads these three
    public int gemTutorialNMC = 75;
    public int gemTutorialNSC = 100;
    public float delayWhenOverTimeMode = 2; // seconds
    public float delayAfterPressCloseNSCPopupAndLoseGame = 2; // seconds
    public float delayAutoServeBoost = 0.5f; // seconds
    public float delayAutoServeBoost_Bubble = 0.5f; // seconds
    public float timeComboGamePlay = 3; // the global combo window in seconds
    public float boostTimeComboGamePlay = 4.5f; // seconds that a combo stays open with its booster
    public List<ComboTimeConfig> combo_time_config = []; // per-restaurant combo windows
    public int enable_time_combo_per_rest; // 1 enables combo_time_config
    public List<ComboTimeConfig> combo_time_config_vxk = []; // for Long Nights
    public int enable_time_combo_per_rest_vxk = 1; // 1 enables combo_time_config_vxk
    public string[] comboAvailableGameplayModes = []; // level modes in which combos count
    public List<string> listDrink = []; // quests and events count these apart from dishes
    public List<string> listDrinkTurkish = []; // restaurant 15 has its own
    public int numbonus = 100; // only for the tag on the upgrade offer
    public int numbonus_OfferBoost = 250; // only for the tag on the booster offer
    public int restIdUnlockOfferBoost = 13; // boosters are offered from this restaurant on
    public int numberGemOffer1 = 80; // who has as many gems gets no offer after a loss
    public int numberGemOffer2 = 120;
    public int enable_upgrade_recommend_bubble = 1; // 1: a lost level suggests an upgrade
    public List<int> lstMultiRatioAdGameWin = []; // per cent of the wanted coins that a win brought: the upper end of each step of the meter
    public List<int> lstMultiAdGameWin = []; // what a video multiplies the coins by at each step

    // Level entry, boosters and hearts
    public string[] recommend_boost_text = []; // terms
    public int recommend_boost_hand_min_level = 10; // a hand shows the booster from this level on
    public int recommend_boost_lose_count = 2; // losses in one level
    public int enable_golden_box; // 1: third tiers hide a golden box
    public int countLevelNotUseBoost = 2; // levels without a booster until the player is reminded
    public int islimitbuyheart; // 1 limits the heart packs
    public int world_tour_new_live_system = 1; // 1: tour levels cost the tour's hearts
    public int world_tour_max_live = 5; // world-tour hearts at most
    public int world_tour_live_refill_interval = 3600; // seconds per world-tour heart refill
    public int world_tour_live_refill_cost = 250; // price of a world-tour heart refill
    public int world_tour_max_watch_ads_per_day = 2; // world-tour heart ads per day
    public int world_tour_reward_live_ads = 1; // world-tour hearts per ad
    public int world_tour_live_refill_buy_reward = 5; // world-tour hearts per refill bought
}
