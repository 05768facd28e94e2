namespace SkilletStorm;

/// <summary>
/// The player's progress in one restaurant, with its level stages, upgrades and decorations in stores of their own.
/// Coins are the one purse of the player: the operations here only tell the analytics where they changed.
/// </summary>
public sealed partial class DataRestaurant : DataManagerBase
{
    public const string LAST_LEVEL_CLICK = "last_level_click";

    public int Id;
    public readonly DataUpgrade dataUpgrade = new();
    public readonly DataDecorate dataDecorate = new();

    /// <summary>The stage reached on each level, by the level's number.</summary>
    public readonly DataManagerBase dataLevelStage = new();

    public int TotalKeys { get => GetInt("total_keys", 0); set => SetInt("total_keys", value); }

    /// <summary>Never more than the levels have given: store a level's stage before its star.</summary>
    public int Stars { get => GetInt("stars", 0); set => SetInt("stars", Math.Min(value, GameUtils.CalculateMaxStarForRestaurant(Id))); }

    /// <summary>The highest level won.</summary>
    public int Levels { get => GetInt("lvl", 0); set => SetInt("lvl", value); }
    public int ReplayLevels { get => GetInt("replay_level", 0); set => SetInt("replay_level", value); }
    public int UnlockState { get => GetInt("unlock", 0); set => SetInt("unlock", value); }
    public int levelPlayedCount { get => GetInt("level_played_count", 0); set => SetInt("level_played_count", value); }
    public int LastLevel { get => GetInt("last_lvl", 1); set => SetInt("last_lvl", value); }
    public int LastLevelStage { get => GetInt("last_stg", 0); set => SetInt("last_stg", value); }
    public int LastLevelReplay { get => GetInt("last_lvl_rep", 1); set => SetInt("last_lvl_rep", value); }
    public int LastLevelLose { get => GetInt("last_lvl_ls", 0); set => SetInt("last_lvl_ls", value); }
    public int LastLevelStageLose { get => GetInt("lvl_stg_ls", 0); set => SetInt("lvl_stg_ls", value); }
    public int HighestLevelPlayed { get => GetInt("max_lvl_play", 0); set => SetInt("max_lvl_play", value); }
    public int HighestTierPlayed { get => GetInt("max_tier_play", 0); set => SetInt("max_tier_play", value); }
    public int NeedShowRewardOpen { get => GetInt("rw_open", 0); set => SetInt("rw_open", value); }
    public int ClaimRewardOpen { get => GetInt("rw_open_cl", 0); set => SetInt("rw_open_cl", value); }

    public override void SetPrefix(string prefix)
    {
        base.SetPrefix(prefix);
        dataUpgrade.SetPrefix("upgr_" + prefix);
        dataLevelStage.SetPrefix("lvlstg_" + prefix);
        dataDecorate.SetPrefix("decor_" + prefix);
    }

    /// <summary>Empties the progress. What was bought for the kitchen stays.</summary>
    public override void DeleteAll()
    {
        base.DeleteAll();
        dataLevelStage.DeleteAll();
        dataUpgrade.DeleteAll();
        dataDecorate.DeleteAll();
    }

    /// <summary>Another tier of the same level changes nothing.</summary>
    public void SetHighestLevelPlayed(int level, int tier)
    {
        if (level > HighestLevelPlayed) (HighestLevelPlayed, HighestTierPlayed) = (level, tier);
    }

    public void SetReplayLevels(int levelId) => ReplayLevels = levelId;

    /// <summary>Whether the kitchen has yet to show the effect of an item's upgrade.</summary>
    public bool NeedPlayEffectInGamePlay(string configName) =>
        FirstRow(configName) is { } row && dataUpgrade.GetUpgradeData(row.id).effgp == 0;

    public void SavePlayEffectInGamePlay(string configName)
    {
        if (FirstRow(configName) is not { } row) return;
        var upgrade = dataUpgrade.GetUpgradeData(row.id);
        upgrade.effgp = 1;
        dataUpgrade.SaveUpgradeData(upgrade);
    }

    UpgradeData? FirstRow(string configName) => GameConfigManager.Instance.tableUpgrade.GetUpgradeDataByConfigName(Id, configName, 1);
}
