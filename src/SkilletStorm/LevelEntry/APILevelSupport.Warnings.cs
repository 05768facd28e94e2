namespace SkilletStorm;

public static partial class APILevelSupport
{
    /// <summary>Some levels are lost without another chance.</summary>
    public static bool DontShowEndOfBoosterLevel(int restaurant, int level, int tier) =>
        GameConfigManager.Instance.tableGlobal.levels_dont_show_nmt_nmc.Exists(at => at.RestID == restaurant && at.NumLevel == level && at.Class == tier);
}
