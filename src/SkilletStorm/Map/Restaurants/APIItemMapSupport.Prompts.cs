using Gameplay;

namespace SkilletStorm;

// When the map asks for a rating, reminds of upgrades or offers the starter pack.
public static partial class APIItemMapSupport
{
    /// <summary>The reminder that <see cref="CheckShowPopupUpgrade"/> found.</summary>
    public static int countShowUpgrade;

    static DataManagerBase Tutorial => DataManager.GetDataModel().tutorial;

    public static bool CanShowRatePopup2() => GameUtils.IsFeatureUnlocked(GameConfigManager.Instance.tableGlobal.lvl_rate) && CanShowRatePopup();

    public static bool CanShowRatePopup3() => CanShowRatePopup2();

    /// <summary>After so many won levels since the last time, until the player has answered often enough in this version.</summary>
    public static bool CanShowRatePopup()
    {
        if (!IsShowTutRate()) return false;
        if (Tutorial.GetString("rate_ver") != App.Version)
        {
            Tutorial.SetString("rate_ver", App.Version);
            Tutorial.SetInt("rate_click_c", 0);
            Tutorial.SetInt("time_show_rate", 1);
            Tutorial.SetInt("count_show_rate", 0);
        }
        var table = GameConfigManager.Instance.tableGlobal;
        if (Tutorial.GetInt("rate_click_c") >= table.max_rate_click_in_version || table.countLvRate.Count == 0) return false;
        var times = Math.Min(Tutorial.GetInt("time_show_rate"), table.countLvRate.Count - 1);
        return Tutorial.GetInt("count_show_rate") >= table.countLvRate[times];
    }

    public static bool IsShowTutRate() => Tutorial.GetInt("tut_rate") == 1;

    public static bool IsRate() => Tutorial.GetInt("is_rate") == 1 && Tutorial.GetString("rate_ver") == App.Version;

    /// <summary>Called for each level won.</summary>
    public static void CountLevelRate() => Tutorial.SetInt("count_show_rate", Tutorial.GetInt("count_show_rate") + 1);

    /// <summary>Whether the level reached last has a reminder that was not shown yet.</summary>
    public static bool CheckShowPopupUpgrade()
    {
        countShowUpgrade = 0;
        int restaurant = GameplayManager.CurrentRestaurant, level = DataManager.GetInstance().GetRestaurantLevels(restaurant);
        var stage = DataManager.GetInstance().GetLevelStage(restaurant, level);
        var reminders = GameConfigManager.Instance.tableGlobal.showUpgradePopup;
        for (var index = 0; index < reminders.Count; index++)
        {
            var at = reminders[index];
            if (at.RestID != restaurant || at.NumLevel != level || at.Class != stage || Tutorial.GetInt(KeyOfReminder(index)) != 0) continue;
            if (GameUtils.IsFullUpgrade(restaurant)) return false;
            countShowUpgrade = index;
            return true;
        }
        return false;
    }

    public static void CountShowUpgradePopup() => Tutorial.SetInt(KeyOfReminder(countShowUpgrade), 1);

    static string KeyOfReminder(int index) => "upg_count_" + DataUtils.Key(index);

    public static bool CheckShowStarterPack() => Tutorial.GetInt("tut_sttpack") != 1
        && GameConfigManager.Instance.tableGlobal.showStarterPack is { } at && at.RestID == GameplayManager.CurrentRestaurant
        && at.NumLevel == DataManager.GetInstance().GetRestaurantLevels(at.RestID);

    /// <summary>A tutorial is not needed once the player has seen another one.</summary>
    public static bool IsIgnoredKeyTut(int rest_id, int level, int tier) =>
        GameConfigManager.Instance.tableGlobal.listIgnoredTut?.Find(ignored => ignored.rest_id == rest_id && ignored.level == level && ignored.tier == tier)
            is { ignored_key: { Length: > 0 } key } && Tutorial.GetInt(key) == 1;
}
