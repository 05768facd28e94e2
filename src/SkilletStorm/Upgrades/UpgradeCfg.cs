using System.Text.Json.Serialization;

namespace SkilletStorm;

public enum UpgradeTab
{
    Invalid = -1,
    Ingredient = 0,
    Machine = 1,
}

/// <summary>The upgrades of one restaurant: a row for every level of every item.</summary>
public sealed class UpgradeCfg
{
    public int isEventRest; // 1: the level being played decides, not what the player bought
    public int exchangeRate = 10;
    public int paddingTop = 20;
    public int priceBarSize = 123;
    public string previousMulti = "";
    public UpgradeData[] datas = [];

    /// <summary>Comes from a file of its own.</summary>
    [JsonIgnore]
    public ItemLevelUpgradeCheat[]? upgradeCheatConfigs;

    public bool IsNullOrEmtyDatas() => datas is not { Length: > 0 };

    /// <summary>The levels of a kitchen item; without any rows 3.</summary>
    public static int UpgradeNumber(UpgradeData[]? rows, string configName) => rows?.Count(row => row.configName == configName) ?? 3;
}

/// <summary>One level of one upgradable kitchen item.</summary>
public sealed class UpgradeData
{
    public int id;
    public string name = "";
    public string configName = ""; // the kitchen item that this row belongs to
    public int level;
    public int burnTime;
    public int capacity;
    public int cookTime;
    public int costCoin;
    public int costGem;
    public int waittingTime; // seconds of delivery; 0 takes effect at once
    public int foodPrice;
    public int[]? targetIds; // items that follow to the same level
    public string image = "";
    public int recommend;
    public int unlockAt;
    public int row;
    public int col;
    public int hide;
    public UpgradeTab tab;
    public float iconWidth;
    public float iconHeight;
    public float iconPosX;
    public float iconPosY;

    [JsonIgnore]
    public string? name_prefix;

    [JsonIgnore]
    public (int Coins, int Gems) Price => (costCoin, costGem);

    public UpgradeData CloneObject() => (UpgradeData)MemberwiseClone();
}

/// <summary>The number of upgrades that a player is expected to have at a level.</summary>
public sealed class ItemLevelUpgradeCheat
{
    public int idMap = 1;
    public int idlevel = 1;
    public int tier = 1;
    public int upgrade;
}
