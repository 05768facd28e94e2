using Gameplay;

namespace SkilletStorm;

/// <summary>A hard level carries a golden box for who wins it at the first try. Here is kept which first tries are used up.</summary>
public static class GoldenBoxManager
{
    const int HardTier = 3;

    static bool IsEnabled => GameConfigManager.Instance.tableGlobal.enable_golden_box == 1;

    static DataManagerBase Marks(int restaurant) => GameUtils.GetDataRest(restaurant).dataLevelStage;

    static string Key(int level) => "ft_" + DataUtils.Key(level);

    /// <summary>The box can still be won.</summary>
    public static bool IsFirstTime(int level, int restId, int tier) =>
        tier >= HardTier && IsEnabled && !APILevelSupport.IsLevelReplay() && Marks(restId).GetInt(Key(level)) == 0;

    public static bool HasKeyFirstTime(int level, int restId) => !IsEnabled || Marks(restId).GetInt(Key(level)) == 1;

    /// <summary>The try at the level being played counts.</summary>
    public static void CheckSetKeyFirstTime()
    {
        if (IsFirstTime(GameplayManager.CurrentLevel, GameplayManager.CurrentRestaurant, GameplayManager.CurrentClass))
            Marks(GameplayManager.CurrentRestaurant).SetInt(Key(GameplayManager.CurrentLevel), 1);
    }
}
