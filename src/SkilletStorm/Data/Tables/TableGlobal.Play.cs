namespace SkilletStorm;

// Map, upgrades, the level itself and the way into it.
public sealed partial class TableGlobal
{
    // Map and progression
    // The rating prompt's level-count thresholds, indexed by how often it was shown (the last value repeats); empty: no prompt.
    public List<int> countLvRate = [];
    public int max_rate_click_in_version = 1; // answers to the rating prompt after which it no longer shows
    public int reward_tut_lollipop = 2; // quantity collected in the lollipop tutorial
    public GameRewards? reward_tut_fail; // a reward given by the map tutorial
    public GameRewards? reward_tut_rate; // the reward for rating the game
    public int enableSpinWheel; // 1 enables the spin wheel
    public int starterpackFailAb; // variant switch of the failure starter pack; 1 selects the variant
    public int total_win_show_upgrade2; // wins in the restaurant from which the map offers upgrades after a win
    public int enable_show_upgrade_win = 1; // 1 enables the upgrade offer after wins
    public int enable_show_upgrade_lose = 1; // 1 enables the upgrade offer after losses
    public int enable_show_upgrade_rest_order = 4; // those offers apply to restaurants whose position in the map order (counted from 1) is below this value
    public int disable_achievement = 1; // 1 turns off the achievement step of the map's popup chain and the map's achievement entry
    public int ab_test_desgin_star_gift; // 1 makes the map use its alternative screen template "Prefabs/UI/Map/UICanvasMapAB" instead of "Prefabs/UI/Map/UICanvasMap"
    public int enable_update_reward = 1; // 1 enables the update-reward step
    public int enable_snow_fx = 1; // 1 shows the snow effect on the map
    public int enable_server_error_popup; // 1 enables the server-error popup
    public int levelUnlockPreview = 8; // levels passed from which the preview of coming content shows
    public List<int> lstRest = [1, 3, 13, 34, 10, 2, 18, 6, 7, 28, 21, 32]; // the restaurant ids listed by the coming-soon popup

    // Upgrades and delivery
    public int deliverCostTimeSecs = 60;
    public int deliverCostRate = 1;
    public int deliverMinTime = 60; // remaining seconds up to which finishing a delivery costs deliverCostMinTime gems
    public int deliverCostMinTime = 5;
    public int deliverCost15s = 10; // gems per started 900 seconds of remaining delivery time in the upgrade list
    // After an ad speed-up: a delivery with more remaining seconds than this ends earlier by upgrade_reduce_ratio of the remaining time (rounded up);
    // one with less is finished at once.
    public int upgrade_reduce_time_finish = 900;
    public float upgrade_reduce_ratio = 0.5f;
    public int total_win_show_upgrade = 4; // wins before the automatic upgrade recommendation
    public int total_lose_show_upgrade = 2; // losses before the automatic upgrade recommendation
    public int auto_recommend_upgrade; // 1 makes the upgrade tabs point at a recommended item
    public bool disableLimitAdsUpgrade = true; // true lifts the daily limit of ad speed-ups of upgrades
    public int upgrade_exchange_rate_default = 50; // coins per gem when a coin shortfall is paid in gems
    public Dictionary<int, int> upgrade_exchange_rate_configs = []; // that rate per restaurant id, before the default
    public int timeNoDelivery = 7200; // seconds of no-delivery time granted by the in-level upgrade offer and inbox gifts
    public int numDeliveryCount = 5; // limit of items delivering at the same time, checked by the upgrade screen
    public int timeDeliveryOfferNumDay = 1; // days of the day pass of the delivery offer (granted as days x 86400 seconds)
    public int timeDeliveryOfferNumWeek = 1; // weeks of the week pass
    public int timeDeliveryOfferNumMonth = 1; // months of the month pass

    // Play
    // While the money-maker booster runs a served dish pays its coins plus this share of them (a negative value counts as 0), rounded up.
    public int gameplayMoneyMakerCoinBonusPercent = 25;
    public int[] gemsToContinueWhenNMT = []; // gem price of the n-th no-more-time continue of a level, indexed by n from 0; the last value repeats
    public int[] gemsToContinueWhenNMC = []; // the same for no-more-customers continues
    public int[] gemsToContinueWhenNSC = []; // the same for continues of the third kind (NSC)
    public int gemTutorialNMT = 75; // gem price of the no-more-time continue in its tutorial
    public int gemTutorialNMC = 75; // gem price of the no-more-customers continue in its tutorial
    public int gemTutorialNSC = 100; // gem price of the NSC continue in its tutorial
    public float delayWhenOverTimeMode = 2; // seconds of delay in the level loop when a timed level runs over
    public float delayAfterPressCloseNSCPopupAndLoseGame = 2; // seconds between closing the NSC popup and the loss
    public float delayAutoServeBoost = 0.5f; // seconds of delay of the auto-serve booster
    public float delayAutoServeBoost_Bubble = 0.5f; // seconds of delay of the auto-serve booster's bubble
    public float timeComboGamePlay = 3; // the global combo window in seconds
    public float boostTimeComboGamePlay = 4.5f; // the global combo window in seconds with the combo booster
    public List<ComboTimeConfig> combo_time_config = []; // per-restaurant combo windows
    public int enable_time_combo_per_rest; // 1 enables combo_time_config
    public List<ComboTimeConfig> combo_time_config_vxk = []; // per-restaurant combo windows in the weekly endless event
    public int enable_time_combo_per_rest_vxk = 1; // 1 enables combo_time_config_vxk
    public string[] comboAvailableGameplayModes = []; // level modes in which combos count
    public List<string> listDrink = []; // names of the items that count as drinks
    public List<string> listDrinkTurkish = []; // the same list, used instead of listDrink in restaurant 15
    public int numbonus = 100; // bonus number shown ("NUM" of the text "UIPopup/bonus") by the in-level upgrade offer
    public int numbonus_OfferBoost = 250; // bonus number shown ("NUM" of "UIPopup/boost_offer_bonus_text") by the recommended-booster offer
    public int restIdUnlockOfferBoost = 13; // the recommended-booster offer shows once this restaurant is unlocked
    public int numberGemOffer1 = 80; // gem threshold of the lose screen's offer: it applies while the player has fewer gems
    public int numberGemOffer2 = 120;
    public int enable_upgrade_recommend_bubble = 1; // 1 shows the upgrade bubble on the lose screen
    public List<int> lstMultiRatioAdGameWin = []; // ratios of the coin meter of the win-screen ad
    public List<int> lstMultiAdGameWin = []; // multipliers of the coin meter of the win-screen ad

    // Level entry, boosters and hearts
    public string[] recommend_boost_text = []; // text keys of the pre-play booster recommendation
    public int recommend_boost_hand_min_level = 10; // level from which the booster recommendation points with a hand
    public int recommend_boost_lose_count = 2; // losses of a level before a booster is recommended
    public int enable_golden_box; // 1 enables the golden box of tier-3 levels (not on replays; level goal screen, win screen)
    public int countLevelNotUseBoost = 2; // levels played without boosters (counted in the local settings store under "cnub") after which the booster reminder may show
    public int islimitbuyheart; // above 0 limits buying hearts on the buy-hearts popup
    public int world_tour_new_live_system = 1; // 1 gives the world tour its own hearts
    public int world_tour_max_live = 5; // world-tour hearts at most
    public int world_tour_live_refill_interval = 3600; // seconds per world-tour heart refill
    public int world_tour_live_refill_cost = 250; // price of a world-tour heart refill
    public int world_tour_max_watch_ads_per_day = 2; // world-tour heart ads per day
    public int world_tour_reward_live_ads = 1; // world-tour hearts per ad
    public int world_tour_live_refill_buy_reward = 5; // world-tour hearts per refill bought
}
