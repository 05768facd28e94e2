namespace SkilletStorm;

// Where features open. A gate that the file sets to null keeps its feature closed.
public sealed partial class TableGlobal
{
    public LevelConfigure dailyBonusCfg = new(1, 1, 1); // the daily bonus and its map tutorial step
    public LevelConfigure dailyBonusNotificationCfg = new(1, 11, 1); // the daily-bonus reminder notification
    public LevelConfigure upgradeCfg = new(1, 1, 1); // restaurant upgrades and their map button
    public LevelConfigure dailyHappinessCfg = new(1, 1, 1); // happiness tasks
    public LevelConfigure unlockDailyQuest = new(5, 1, 1); // daily quests
    public LevelConfigure socialCfg = new(1, 1, 1); // teams, chat, team events and leaderboards
    public LevelConfigure showStarterPack = new(1, 1, 1); // the one level at which CheckShowStarterPack says yes; nothing asks it
    public LevelConfigure unlockShop = new(1, 1, 1); // the shop
    public LevelConfigure unlockAchi = new(1, 1, 1); // achievements
    public LevelConfigure unlockEvent = new(1, 1, 1); // Long Nights
    public LevelConfigure unlockEventCT = new(3, 1, 1); // the count tournament
    public LevelConfigure unlockEventChampion = new(10, 1, 1); // the champion tournament
    public LevelConfigure unlockEventRace1vs1 = new(3, 0, 1); // the one-versus-one race: open once restaurant 3 is unlocked
    public LevelConfigure unlockEventRoyalPass = new(1, 6, 1); // the season pass
    public LevelConfigure unlockProfile = new(1, 1, 1); // the profile
    public LevelConfigure unlockWatchAd = new(1, 1, 1); // watching ads for rewards
    public LevelConfigure unlockBook = new(1, 3, 1); // the recipe collection event
    public LevelConfigure unlockLeaderBoard = new(1, 1, 1); // the leaderboard on the level goal screen
    public LevelConfigure unlockWorldTour = new(1, 1, 1); // the world tour
    public LevelConfigure levelConnectFb = new(3, 4, 1); // asks the player to sign in
    public LevelConfigure unlockBtnEmailGiftCode = new(3, 0, 1);
    public LevelConfigure lvl_rate = new(1, 1, 1); // the rating prompt on the map
    public LevelConfigure unlock_ads_double = new(1, 1, 1); // twice the coins for a video after a win
    public LevelConfigure unlock_ads_dailybonus = new(1, 1, 1); // the ad on the daily bonus
    public LevelConfigure unlock_navigation = new(1, 1, 1); // level navigation on the level select
    public LevelConfigure levelUnlockNoAds = new(3, 6, 1); // from here on a level's gift is drawn as gems, in tier 1 countries
    public LevelConfigure levelUnlockNoAdsNotTier1 = new(3, 6, 1); // the same for other countries
    public LevelConfigure unlockAdsOfferWall = new(3, 16, 1); // the ad offer wall
    public LevelConfigure unlock_server_error = new(3, 3, 1); // the server-error popup on the map
    // Takes the place of unlock_server_error once the player has an account.
    public LevelConfigure unlock_server_error_user_id = new(1, 1, 1);
    public LevelConfigure welcome_back_unlock = new(3, 16, 1); // the welcome-back gift
    public LevelConfigure update_reward_unlock = new(3, 0, 0); // the reward for updating the application
    public LevelConfigure rirarer_ededu_unlock = new(3, 5, 1); // Rirarer Ededu
    public LevelConfigure an_hour_event_unlock = new(13, 0, 1); // the one-hour race: open once restaurant 13 is unlocked
    public LevelConfigure gem_slider_unlock = new(3, 0, 1); // the gem slider offer

    // Levels at which something special happens
    public List<LevelConfigure> showUpgradePopup = []; // winning one of these opens the upgrades
    // These end without an offer of more time or more guests.
    public List<LevelConfigure> levels_dont_show_nmt_nmc = [new(1, 4, 1), new(1, 5, 1)];
    // Who loses one of these is pointed to the upgrades.
    public List<LevelConfigure> levels_lose_upgrade_reminder = [new(1, 5, 1), new(1, 5, 2), new(1, 5, 3), new(1, 6, 1), new(1, 6, 2), new(1, 6, 3),
        new(1, 7, 1), new(1, 7, 2), new(1, 7, 3)];
    public List<LevelConfigure> levels_lose_upgrade_ingre_reminder = [new(1, 11, 1)]; // and here to an ingredient
    public List<TutorialIgnoredData> listIgnoredTut = []; // tutorial skips (TutorialIgnoredData)

    // Nothing reads this one.
    public LevelConfigure iosTrackingUnLock = new(1, 7, 1);
}
