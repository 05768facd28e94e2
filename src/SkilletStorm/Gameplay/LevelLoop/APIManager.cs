using Hearthkit;

namespace Gameplay;

/// <summary>Through this a level reaches the rest of the game.</summary>
public sealed partial class APIManager : SingletonTiny<APIManager>
{
    public UpgradeData[]? GetUpgradeDatas() =>
        GameConfigManager.IsInstanced ? GameConfigManager.Instance.tableUpgrade.GetAllUpgradeDataByResId(GameplayManager.CurrentRestaurant) : null;

    public int GetUpgradeIndex(string upgradeName) =>
        DataManager.GetInstance().GetUpgradeDataByConfigName(GameplayManager.CurrentRestaurant, upgradeName) - 1;

    public int GetMaxUpgradeIndex(string upgradeName)
    {
        var rows = GetUpgradeDatas() ?? throw new InvalidOperationException("GetMaxUpgradeIndex: allUpgrades is null");
        return Math.Max(0, rows.Count(row => row.configName == upgradeName) - 1);
    }

    public bool IsReplay(int rest, int lv, int stage) => APILevelSupport.IsLevelReplay();

    /// <summary>Whether the player has seen a tutorial. -1: of any restaurant, level or stage.</summary>
    public bool IsFinishedTutorial(TutorialEvent trigger = TutorialEvent.None, int rest = -1, int level = -1, int stage = -1) => true;

    /// <param name="setPreviousLevels">Also those of the levels before.</param>
    public void SetFinishedTutorial(TutorialEvent trigger, int rest, int level, int stage, bool setPreviousLevels) { }

    /// <summary>The icons that the HUD shares with the map.</summary>
    public Atlas? LoadMapCommonAtlas()
    {
        Atlas? common = null;
        ResourceManager.LoadCommonAtlas(atlas => common = atlas);
        return common;
    }

    /// <summary>Which kinds of customer have a woman's voice and which a man's.</summary>
    public void SetupSounds(string[]? fels, string[]? mals) { }

    public void PlaySound(TypeAudio type, bool force = false) { }

    /// <summary>With a play time: as the sound of cooking, which ends with it.</summary>
    public void PlaySound(string? type, string? itemName, float playTime, float delay) { }

    /// <summary>Null: the usual tap.</summary>
    public void PlaySound_TapFood(string? code, float delay = 0) { }
}
