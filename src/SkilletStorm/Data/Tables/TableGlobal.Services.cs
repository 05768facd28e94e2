namespace SkilletStorm;

// Notifications, profile, links, sync, daily features and events.
public sealed partial class TableGlobal
{
    // Local notifications
    public int enable_local_notification = 1; // 1 enables local notifications
    public int pushNotificationFor2ndSession = 900; // seconds after the first session
    public List<int> eventVxkPushNoti = [3600]; // seconds ahead of the end of Long Nights
    public List<int> eventKRPushNoti = [3600]; // and of a tournament
    public List<int> eventWorldTourPushNoti = [3600]; // the same for the world tour
    public List<int> eventTeamQuestPushNoti = [3600]; // the same for the team quest

    // Social features, profile and inbox
    public string team_quest_salt = "StormKettle"; // the server has the same: it shows that points for a team's quest come from the game
    public int enableChat; // 1 shows the field for writing in the chat
    public int enableChatSticker = 1; // 1 enables stickers in team chat
    public int enableInvite; // 1 enables friend invites
    public string invite_link = "skilletstorm://join?label={0}"; // opens the game with the code of who invites
    public int countMapShowInvite = 5; // visits to the map until it suggests inviting friends
    public int nameMinLength = 3; // shortest player name
    public int nameMaxLength = 30; // longest player name
    public int daysTochangeName = 30; // days between name changes
    public GameRewards? rewardInvite; // reward for a friend invite
    public GameRewards? reward_tut_login; // reward for connecting a social account
    public GameRewards? reward_join_newsletter;
    public GameRewardItem email_gift_code_reward = new() { type = (int)REWARD_TYPE.GEM, quantity = 100 }; // reward of an e-mail gift code
    public int email_gift_code_code_lenght = 10; // length of a gift code
    public int email_gift_code_email_lenght = 255; // longest e-mail address
    public int email_gift_code_interval = 15;
    public int email_gift_code_interval2 = 60;
    public int enable_email_gift_code = 1; // 1 enables the e-mail gift code
    public int block_resend_email_seconds = 600;
    public string event_popup_ab_test_variant = "control_group"; // variant of the server event popups
    public string? link_app_android; // store page of the game
    public string? link_face; // opened from the coming-soon popup
    public string? link_instagram;
    public string? link_email;
    public string? link_policy;

    // Services, sync and start-up
    public string? server_config_file = APIConstants.FileUrl("/files/SkilletStorm/LiveVersion/Common/utc_config.json"); // address of the server config
    public int enable_api_server_url_ab; // 1 lets apiServerUrlAB choose the server address
    public Dictionary<string, string> apiServerUrlAB = []; // server addresses by variant
    public int enable_saved_progress_popup = 1; // 1 confirms the choice between two saves
    public int enable_tracking_sync_data = 1; // 1 sends analytics about the save sync
    public int enable_basic_info_sync = 1; // 1: a short profile goes with the save
    public int enable_quit_game_popup = 1; // 1 shows the quit popup
    public int disable_login_fb; // 1 hides the social login
    public int disable_logout_fb; // 1 hides its logout
    public List<GameRewardItem> listUpdateRewardVersion = []; // rewards for updating the application
    public List<GameRewardItem> listUpdateRewardRemote = []; // rewards after a remote content update
    public string? linkUpdateRewardVersionIcon; // picture of the update reward

    // Daily features and events
    public int enableWinningStreak; // 1 enables the winning streak
    public List<WinningStreakModel> winningStreakData = []; // coin bonus per streak length
    public int enable_welcome_back = 1; // 1 enables the welcome-back gift
    public int welcome_back_days = 8; // days of absence that earn it
    public List<GameRewardItem> welcome_back_reward = [];
    public int eventChampionButtonShowTime = 86400; // seconds
    public string? vvk_event_variant; // variant sent with weekly endless event scores
    public string royal_productKey = "com.skillet.storm.restaurant.games.event_royalpass"; // product id of the season pass

    // Nothing reads these.
    public int eventStartTimePushNoti = 3600;
    public int dailyBonusPushDay = 15;
    public int heart_infinity_push_hour = 17;
    public int heart_infinity_push_min;
    public int heart_infinity_push_sec;
    public int limitTimeUpgradePushNoti = 7200;
    public int limitChatPushNoti = 7200;
    public string keyTutConnectFb = "Social/tut_fb_connect2";
    public string? link_app_ios;
    public string? server_config_file_dev = APIConstants.FileUrl("/files/SkilletStorm/TestVersion/Common/utc_config.json");
    public string? start_version_ab;
    public int enable_api_tracking;
    public string DB_VERSION = "";
    public int enable_login_apple = 1;
    public int enable_dailybonus_missout;
    public float royal_productPrice = 9.99f;
    public int lvl_login = 9;
    public int enable_save_text = 1;
    public int enable_coroutine_iap;
    public int timeshowAnimBoostsGameplay = 15;
    public int enable_inapp_review;
    public int enable_upgrade_deliver_time;
    public GameRewards? reward_unlock_level;
    public GameRewards? reward_unlock_rest;
    public int fakeMessageMin = 2;
    public int fakeMessageMax = 6;
    public int fakeMessageReplayMin = 2;
    public int fakeMessageReplayMax = 6;
    public string[] feedBackComboBox = [];
    public int fakeInitCount = 1000;
    public int upgradeButtonStype;
    public int upgradeButtonSwap;
    public string disable_achievement_version = "";
    public int disable_achievement_check_app_version;
    public int enable_text_cheat_button_level;
    public List<int> enable_replay_rest = [33];
}
