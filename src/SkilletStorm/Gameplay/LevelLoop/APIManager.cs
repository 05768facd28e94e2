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

    public void PlaySound(TypeAudio type, bool force = false) { }

    /// <summary>With a play time: as the sound of cooking, which ends with it.</summary>
    public void PlaySound(string? type, string? itemName, float playTime, float delay) { }

    /// <summary>Null: the usual tap.</summary>
    public void PlaySound_TapFood(string? code, float delay = 0) { }
}
