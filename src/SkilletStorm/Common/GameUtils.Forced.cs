/*
 * Overwrites a player's progress with given values and brings the dependent records into line.
 * SaveForceData is the way in: it sets the rewards, then each restaurant by SaveForceResData, then
 * the tutorials, and sums the stars last. In ResData, values such as -1 mean that a field is left
 * alone. AddForceResData is a separate path that adds stars and keys instead of setting them.
 */
using Gameplay;

namespace SkilletStorm;

// Support can set a player's progress by a mail.
public static partial class GameUtils
{
    const int TutorialsDone = 20;

    public static void SaveForceData(List<GameRewardItem>? rewards, List<ResData>? restaurants, Dictionary<string, object?>? analyticDatas)
    {
        // Rewards go first, so a coin amount in a restaurant's own data replaces one set by a
        // reward for the same restaurant.
        SaveForceGameRewards(new GameRewards(rewards), null, true, analyticDatas);
        if (restaurants is not { Count: > 0 }) return;
        foreach (var restaurant in restaurants)
        {
            SaveForceResData(restaurant);
            // An unlocked restaurant implies that the gift for the one before it was taken, so
            // that is marked as claimed. An id of -1 means there is no previous one.
            if (restaurant.unlock_state == 1 && APIItemMapSupport.GetIdPreviousRest(restaurant.id) is var previous and not -1)
                APIItemMapSupport.SetKeyClaimGiftUnlockRest(previous);
        }
        // An unlocked restaurant from id 2 on counts as having passed the early lessons, whatever
        // the level of the first. Otherwise the level sent for restaurant 1 decides.
        if (restaurants.Exists(restaurant => restaurant is { id: >= 2, unlock_state: 1 })) FinishMapLessons(TutorialsDone);
        else if (restaurants.Find(restaurant => restaurant.id == 1) is { } first) FinishMapLessons(first.level);
        // Has to follow the loop, as it sums the stars the loop has just written.
        CalculateTotalStars();
    }

    static void FinishMapLessons(int level)
    {
        SaveMapTutorial(level);
        SaveAdsTutorial(level);
    }

    public static void SaveForceResData(ResData? datas)
    {
        if (datas == null || datas.unlock_state == -1) return;
        var restaurant = GetDataRest(datas.id);
        if (datas.unlock_state == 0)
        {
            // Locking wipes the restaurant and resets its achievements and packs, which are kept
            // by their own managers. The other fields of the data are then ignored.
            restaurant.DeleteAll();
            restaurant.UnlockState = 0;
            AchievementManager.ForceSetAchievementStar(datas.id);
            StarterPackManager.ResetStarterPack(datas.id);
            CoinPackManager.Reset(datas.id);
            return;
        }
        // Zero is a valid amount for keys and coins, so only negative values are skipped. An
        // upgrade level has to be above 0 to count.
        if (datas.key >= 0) restaurant.TotalKeys = datas.key;
        if (datas.coin >= 0) restaurant.SetCoin(datas.coin, null, true);
        if (datas.upgrade_lvl > 0) ForceUpgrades(restaurant, datas);
        if (datas.total_stars != -1)
        {
            restaurant.Stars = datas.total_stars;
            AchievementManager.ForceSetAchievementStar(datas.id);
        }
        if (datas.level >= 0 && datas.lvl_stage >= 0) ForceLevels(restaurant, datas);
    }

    static void ForceUpgrades(DataRestaurant restaurant, ResData datas)
    {
        // The table has a row per level, so rows are grouped to write one record per upgrade. The
        // level is capped at the highest in the table: 5 asked with 3 available gives 3.
        foreach (var item in (GameConfigManager.Instance.tableUpgrade.GetAllUpgradeDataByResId(datas.id) ?? []).GroupBy(row => row.id))
            restaurant.dataUpgrade.SetData(new ModelUpgradeData(item.Key, Math.Min(item.Max(row => row.level), datas.upgrade_lvl), 0) { timedv = "",
                claimdv = 1, forcedv = 1, eff = 1, effgp = 1 });
    }

    static void ForceLevels(DataRestaurant restaurant, ResData datas)
    {
        // The old level count is kept in "before", since the steps below still need it after the
        // tiers change.
        var (level, tier, before) = (datas.level, datas.lvl_stage, restaurant.Levels);
        if (level < GameConfigManager.Instance.tableCoinPack.coinPackMinLevel) CoinPackManager.Reset(datas.id);
        // From 10 to 15, levels 11 to 15 get the tier and earlier ones keep theirs. From 10 down
        // to 6, levels 7 to 10 are cleared to 0. At an equal count, all levels from 1 on get the
        // tier.
        if (level == before) SetTiers(restaurant, 1, level, tier);
        else if (level > before) SetTiers(restaurant, before + 1, level, tier);
        else SetTiers(restaurant, level + 1, before, 0);
        if (before < level) SaveGamePlayTutorial(datas.id, level, tier);
        (restaurant.Levels, restaurant.UnlockState) = (level, 1);

        var stars = 0;
        // Adds up the stored tiers, so it must come after SetTiers: three levels at tier 2 give 6
        // stars. A positive total_stars takes precedence over this sum.
        for (var i = 1; i <= level; i++) stars += restaurant.dataLevelStage.GetInt(DataUtils.Key(i));
        restaurant.Stars = datas.total_stars > 0 ? datas.total_stars : stars;
        // Replay progress is set only in the last restaurant, beyond its highest level, and never
        // lowered. With a maximum of 40 and level 42, it becomes 42 and 43.
        if (level <= APIItemMapSupport.GetMaxLevelRestaurant(datas.id) || restaurant.LastLevelReplay >= level
            || !APIItemMapSupport.IsLastRest(datas.id)) return;
        (restaurant.LastLevelReplay, restaurant.ReplayLevels) = (level, level + 1);
    }

    static void SetTiers(DataRestaurant restaurant, int from, int to, int tier)
    {
        // Levels count from 1, so a start of 0 is raised to 1.
        for (var level = Math.Max(from, 1); level <= to; level++) restaurant.dataLevelStage.SetInt(DataUtils.Key(level), tier);
    }

    /// <summary>What comes with a gift for one restaurant.</summary>
    public static void AddForceResData(GameRewardItem? datas)
    {
        if (datas == null) return;
        var restaurant = GetDataRest(datas.resId);
        var currency = DataManager.GetDataModel().currency;
        if (datas.star > 0)
        {
            restaurant.Stars += datas.star;
            currency.TotalStars += datas.star;
        }
        if (datas.key >= 1)
        {
            restaurant.TotalKeys += datas.key;
            currency.TotalStars += datas.key;
        }
        // The data is already changed by now; without a living level screen only the redraw is
        // left out.
        if (!UISelectLevel.Instance.IsAlive()) return;
        UISelectLevel.Instance.ResetLevel();
        UISelectLevel.Instance.CheckShowAnimGiftBox(false, null, null);
    }

    public static void CalculateTotalStars()
    {
        var currency = DataManager.GetDataModel().currency;
        // Rebuilt from zero, so repeated calls do not add up. Locked restaurants are left out.
        currency.TotalStars = 0;
        foreach (var id in APIItemMapSupport.ListIdMap)
            if (GetDataRest(id).UnlockState != 0) currency.TotalStars += GetDataRest(id).Stars;
    }

    public static void SaveMapTutorial(int level) => TutorialMapManager.Instance?.ForceSaveTutorial(level, 1);

    public static void SaveAdsTutorial(int level)
    {
        if (GameConfigManager.Instance.adsConfig.LevelToReachAdsButton < level) APIManager.Instance.SetFinishedTutorial(TutorialEvent.ShowAdsButton);
    }

    public static void SaveGamePlayTutorial(int resId, int level, int lvlStage) =>
        APIManager.Instance.SetFinishedTutorial(TutorialEvent.None, resId, level, lvlStage, true);

    /// <summary>Reads the whole progress again.</summary>
    public static void ReloadGameData()
    {
        // Loading has to come first, so that the step after it works on the data just read.
        DataManager.GetDataModel().LoadAllDatas();
        InitAfterForceData();
    }

    public static void InitAfterForceData() => AssetBundleGamePlay.SetKeyUnlockRes1();
}
