namespace SkilletStorm;

public sealed partial class GameConfigManager
{
    /// <summary>Every table in the order of loading. The first five set up the map, the bundles, the sounds and the lollipops.</summary>
    public static IReadOnlyList<TableFile> Files { get; } =
    [
        TableFile.Of<TableMap>((config, table) => config.tableMap = table),
        TableFile.Of<TableBundleGamePlay>((config, table) => config.tableBundleGameplay = table),
        TableFile.Of<TableAudio>((config, table) => config.tableAudio = table),
        TableFile.Of<TableBundleUI>((config, table) => config.tableBundleUI = table),
        TableFile.Of<TableLollipop>((config, table) => config.tableLollipop = table),
        TableFile.Of<TableStore>((config, table) => config.tableStore = table),
        TableFile.Of<TableDailyBonus>((config, table) => config.tableDailyBonus = table),
        TableFile.Of<TableHappiness>((config, table) => config.tableHappiness = table),
        TableFile.Of<TableStarterPack>((config, table) => config.tableStarterPack = table),
        TableFile.Of<TableBooster>((config, table) => config.tableBooster = table),
        TableFile.Of<TableBundle>((config, table) => config.tableBundle = table),
        TableFile.Of<TableStoreCommon>((config, table) => config.tableStoreCommon = table),
        TableFile.Of<TableIAP>((config, table) => config.tableIAP = table),
        TableFile.Of<TableSocialAvatar>((config, table) => config.tableSocialAvatar = table),
        TableFile.Of<TableAchievement>((config, table) => config.tableAchievement = table),
        TableFile.Of<TableTutorialMap>((config, table) => config.tableTutorialMap = table),
        TableFile.Of<TableUserAvatar>((config, table) => config.tableUserAvatar = table),
        TableFile.Of<TableSocial>((config, table) => config.tableSocial = table),
        TableFile.Of<TableGlobal>((config, table) => config.tableGlobal = table),
        TableFile.Of<TableTrophy>((config, table) => config.tableTrophy = table),
        TableFile.Of<TableLuckyBox>((config, table) => config.tableLucky = table),
        TableFile.Of<TableWhatNew>((config, table) => config.tableWhatNew = table),
        TableFile.Of<TableLanguage>((config, table) => config.tableLanguage = table),
        TableFile.Of<TableCoinPack>((config, table) => config.tableCoinPack = table),
        TableFile.Of<TableSocialSticker>((config, table) => config.tableSocialSticker = table),
        TableFile.Of<TableRecommendBoost>((config, table) => config.tableRecommendBoost = table),
        TableFile.Of<TableSpecialOffer>((config, table) => config.tableSpecialOffer = table),
        TableFile.Of<TableDailyQuest>((config, table) => config.tableDailyQuest = table),
        TableFile.Of<TableStarterPackSuper>((config, table) => config.tableStarterPackSuper = table),
        TableFile.Of<TableStarterPackMega>((config, table) => config.tableStarterPackMega = table),
        TableFile.Of<TableStarterPackGiant>((config, table) => config.tableStarterPackGiant = table),
        TableFile.Of<TablePiggyBank>((config, table) => config.tablePiggyBank = table),
        TableFile.Of<TableStarterPackFailure>((config, table) => config.tableStarterPackFailure = table),
        TableFile.Of<TableFailurePack>((config, table) => config.tableFailurePack = table),
        TableFile.Of<TableStarterPackAB>((config, table) => config.tableStarterPackAB = table),
        TableFile.Of<TableMiniGame>((config, table) => config.talbeMiniGame = table),
        TableFile.Of<TableSpecialEvent>((config, table) => config.tableSpecialEvent = table),
        TableFile.Of<TableEventCollection>((config, table) => config.tableCollectEvent = table),
        TableFile.Of<TableStarterPackV2>((config, table) => config.tableStarterPackV2 = table),
        TableFile.Of<TableStarGift>((config, table) => config.tableStarGift = table),
        TableFile.Of<TableFakeIAP>((config, table) => config.tableFakeIAP = table),
        TableFile.Of<TableGemSpecialOffer>((config, table) => config.tableGemSpecialOffer = table),
        TableFile.Of<TableFlavorPack>((config, table) => config.tableFlavorPack = table),
        TableFile.Of<TableSpecialOfferV2>((config, table) => config.tableSpecialOfferV2 = table),
        TableFile.Of<TableDynamicOffer>((config, table) => config.tableDynamicOffer = table),
        TableFile.Of<TableTsmEvent>((config, table) => config.tableTsmEvent = table),
        TableFile.Of<TableCombo>((config, table) => config.tableCombo = table),
        TableFile.Of<TableGemSlider>((config, table) => config.tableGemSlider = table),
        TableFile.Of<TableHolidayEvent>((config, table) => config.tableHolidayEvent = table),
        TableFile.Of<TableAdjustEvent>((config, table) => config.tableAdjustEvent = table),
        TableFile.Of<TableDailyTask>((config, table) => config.tableDailyTask = table),
        TableFile.Of<TableSpinWheel>((config, table) => config.tableSpinWheel = table),
        TableFile.Of<TableIngredientMap>((config, table) => config.tableIngredientMap = table),
    ];

    public TableMap tableMap = new();
    public TableBundleGamePlay tableBundleGameplay = new();
    public TableAudio tableAudio = new();
    public TableBundleUI tableBundleUI = new();
    public TableLollipop tableLollipop = new();
    public TableStore tableStore = new();
    public TableDailyBonus tableDailyBonus = new();
    public TableHappiness tableHappiness = new();
    public TableStarterPack tableStarterPack = new();
    public TableBooster tableBooster = new();
    public TableBundle tableBundle = new();
    public TableStoreCommon tableStoreCommon = new();
    public TableIAP tableIAP = new();
    public TableSocialAvatar tableSocialAvatar = new();
    public TableAchievement tableAchievement = new();
    public TableTutorialMap tableTutorialMap = new();
    public TableUserAvatar tableUserAvatar = new();
    public TableSocial tableSocial = new();
    public TableGlobal tableGlobal = new();
    public TableTrophy tableTrophy = new();
    public TableLuckyBox tableLucky = new();
    public TableWhatNew tableWhatNew = new();
    public TableLanguage tableLanguage = new();
    public TableCoinPack tableCoinPack = new();
    public TableSocialSticker tableSocialSticker = new();
    public TableRecommendBoost tableRecommendBoost = new();
    public TableSpecialOffer tableSpecialOffer = new();
    public TableDailyQuest tableDailyQuest = new();
    public TableStarterPackSuper tableStarterPackSuper = new();
    public TableStarterPackMega tableStarterPackMega = new();
    public TableStarterPackGiant tableStarterPackGiant = new();
    public TablePiggyBank tablePiggyBank = new();
    public TableStarterPackFailure tableStarterPackFailure = new();
    public TableFailurePack tableFailurePack = new();
    public TableStarterPackAB tableStarterPackAB = new();
    public TableMiniGame talbeMiniGame = new();
    public TableSpecialEvent tableSpecialEvent = new();
    public TableEventCollection tableCollectEvent = new();
    public TableStarterPackV2 tableStarterPackV2 = new();
    public TableStarGift tableStarGift = new();
    public TableFakeIAP tableFakeIAP = new();
    public TableGemSpecialOffer tableGemSpecialOffer = new();
    public TableFlavorPack tableFlavorPack = new();
    public TableSpecialOfferV2 tableSpecialOfferV2 = new();
    public TableDynamicOffer tableDynamicOffer = new();
    public TableTsmEvent tableTsmEvent = new();
    public TableCombo tableCombo = new();
    public TableGemSlider tableGemSlider = new();
    public TableHolidayEvent tableHolidayEvent = new();
    public TableAdjustEvent tableAdjustEvent = new();
    public TableDailyTask tableDailyTask = new();
    public TableSpinWheel tableSpinWheel = new();
    public TableIngredientMap tableIngredientMap = new();

    /// <summary>The restaurants' upgrades and decorations, each read when it is first asked for.</summary>
    public readonly TableUpgrade tableUpgrade = new();
    public readonly TableDecorate tableDecorate = new();

    /// <summary>What remote configuration says about ads.</summary>
    public readonly TableAds adsConfig = new();
}

/// <summary>A table's file: its name, what it holds, and how the configuration reads it.</summary>
public sealed class TableFile
{
    readonly Action<GameConfigManager, bool> load;

    TableFile(string name, Type fileType, Action<GameConfigManager, bool> load) => (Name, FileType, this.load) = (name, fileType, load);

    public string Name { get; }

    public Type FileType { get; }

    internal static TableFile Of<TTable>(Action<GameConfigManager, TTable> keep) where TTable : class, ITable, ITable<TTable>, new() =>
        new(TTable.TABLE_NAME, TTable.FileType, (config, inBuild) => keep(config, (inBuild ? TTable.LoadInBuildCfg() : TTable.LoadCfg()) ?? new TTable()));

    /// <summary>A failure ends this table alone: it keeps what it had.</summary>
    internal void Load(GameConfigManager config, bool inBuild)
    {
        try
        {
            load(config, inBuild);
        }
        catch (Exception exception)
        {
            StageLog.Error($"{Name} cannot be used: {exception.Message}");
            GameConfigManager.MarkDirty = true;
        }
    }
}
