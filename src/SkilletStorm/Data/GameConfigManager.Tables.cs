/*
 * Declares the configuration's tables and finds the way to read them by reflection. Files takes
 * the public fields that hold an ITable, in order of declaration, and TableFile.Of turns each into
 * an entry with a file name, a type and a load action. GameConfigManager.Load then runs through
 * the entries, and each sets its own field. A new table is therefore picked up from its public
 * field here, and its place among the others decides when it is read.
 */
using System.Reflection;

namespace SkilletStorm;

public sealed partial class GameConfigManager
{
    /// <summary>Every table below that has a file of its own.</summary>
    public static IReadOnlyList<TableFile> Files { get; } =
    [
        .. typeof(GameConfigManager).GetFields().Where(table => table.FieldType.IsAssignableTo(typeof(ITable)))
            .OrderBy(table => table.MetadataToken).Select(TableFile.Of),
    ];

    // They are read in this order. The first five set up the map, the bundles, the sounds and the lollipops.

    public TableMap tableMap = new();
    /// <summary>
    /// A load may put another object into such a field, so a reference kept elsewhere can go stale.
    /// </summary>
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
    /// <summary>
    /// Files goes by the field's type and its TABLE_NAME, so the spelling of the field has no part
    /// in finding the file.
    /// </summary>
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
    /// <summary>
    /// The table's type is closed in here, so Load can treat all entries alike. True reads the
    /// build's file.
    /// </summary>
    readonly Action<GameConfigManager, bool> load;

    TableFile(string name, Type fileType, Action<GameConfigManager, bool> load) => (Name, FileType, this.load) = (name, fileType, load);

    /// <summary>
    /// Reload takes the first entry with this name, and PrepareReading looks for a file of this
    /// name in the build's tables folder, so two tables need different names.
    /// </summary>
    public string Name { get; }

    public Type FileType { get; }

    /// <param name="field">Where the configuration keeps it.</param>
    internal static TableFile Of(FieldInfo field) =>
        (TableFile)typeof(TableFile).GetMethod(nameof(Make), BindingFlags.Static | BindingFlags.NonPublic)!.MakeGenericMethod(field.FieldType).Invoke(null, [field])!;

    /// <summary>
    /// Called by reflection from Of, so a wrong change to its parameters or constraints shows up
    /// when Files is first used, not when compiling. A load that returns null leaves a table with
    /// its initial values, not a null field.
    /// </summary>
    static TableFile Make<TTable>(FieldInfo field) where TTable : class, ITable, ITable<TTable>, new() =>
        new(TTable.TABLE_NAME, TTable.FileType, (config, inBuild) => field.SetValue(config, (inBuild ? TTable.LoadInBuildCfg() : TTable.LoadCfg()) ?? new TTable()));

    /// <summary>A failure ends this table alone: it keeps what it had.</summary>
    internal void Load(GameConfigManager config, bool inBuild)
    {
        try
        {
            // The field is set as the last step, so an exception while reading leaves the earlier
            // table in place.
            load(config, inBuild);
        }
        catch (Exception exception)
        {
            StageLog.Error($"{Name} cannot be used: {exception.Message}");
            // Init sees this after its pass over the files and reads every table from the build.
            // The mark outlasts the call, so a later Init goes to the build at once.
            GameConfigManager.MarkDirty = true;
        }
    }
}
