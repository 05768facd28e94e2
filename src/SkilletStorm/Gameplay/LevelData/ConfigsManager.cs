using GlobalHearthkits;
using Hearthkit;

namespace Gameplay;

/// <summary>Answers from the settings of all restaurants and from those of each.</summary>
public sealed partial class ConfigsManager : SingletonTiny<ConfigsManager>
{
    readonly Dictionary<int, GameplayConfig> gameplayConfigs = [];

    public Configs Main { get; private set; } = new();

    public GameplayConfig GetRestConfig(int rest = -1)
    {
        if (rest < 1) rest = GameplayManager.CurrentRestaurant;
        return gameplayConfigs.GetValueOrDefault(rest) ?? throw new InvalidDataException($"(Impossible!) Cant load rest configs of rest: {rest}");
    }

    public SpecificScreenScaleData? SpecificScreenScaleDataFromWholeConfig
    {
        get
        {
            foreach (var data in Main._DefaultSpecificScreenScaleData ?? [])
                if (data.smallerThanRadio > Utilities.ScreenRatio(true)) return data;
            return null;
        }
    }

    public string GetUpgradeNameFromItemName(string itemName)
    {
        foreach (var names in GetRestConfig().nameConventions ?? [])
            if (names.itemName == itemName) return names.upgradeName;
        return itemName;
    }

    public string GetItemNameFromUpgradeName(string upgradeName)
    {
        foreach (var names in GetRestConfig().nameConventions ?? [])
            if (names.upgradeName == upgradeName) return names.itemName;
        return upgradeName;
    }

    public AutoCookingConfig? GetAutoCookingConfig(string servedFoodName)
    {
        foreach (var dish in GetRestConfig().serveItemIngredients)
            if (dish.serveItemName == servedFoodName) return dish.autoCookingConfig;
        throw new InvalidDataException($"GetAutoCookingConfig {servedFoodName}");
    }

    public void UpdateLevelsSpineTimescale(HierachyItem item, SpineController animation, string itemName)
    {
        foreach (var speeds in GetRestConfig().spineTimeScaleItems ?? [])
            if (speeds.itemName == itemName) speeds.UpdateLevels(null, item, animation);
    }

    /// <summary>Items without an entry never burn.</summary>
    public bool UpdateLevelsSpineTimescale_Endless(DataRowEndless[] rows, HierachyItem? item, SpineController? animation)
    {
        if (item == null) return false;
        var items = GetRestConfig().spineTimeScaleItems_Endless ?? throw ExceptionMan.GetException("UpdateLevelsSpineTimescale_Endless is null");
        foreach (var speeds in items)
        {
            if (speeds.itemName != item.Name) continue;
            speeds.UpdateLevels(rows, item, animation);
            break;
        }
        return true;
    }

    public Color GetFoodTimerBGColor(FOOD_TIMER_TYPE type, Color defaultColor)
    {
        if (Main._FoodTimerType.Get((int)type) is not { } look) return defaultColor;
        var color = look.background.Value();
        return type == FOOD_TIMER_TYPE.BOOST_TIME ? color with { A = 0 } : color;
    }

    /// <summary>For tests and tools, which have no files.</summary>
    internal void Set(Configs main, int rest, GameplayConfig config) => (Main, gameplayConfigs[rest]) = (main, config);
}
