/*
 * Holds the settings of the shop offers: starter packs, special and dynamic offers, gem slider,
 * piggy banks, failure packs and the lucky box. A table is read with the LoadCfg or LoadInBuildCfg
 * it inherits, which look up the file by its TABLE_NAME. Where the table is its own file, the
 * fields are filled straight from it and the loader returns null when there is nothing to read.
 * Where the file is a list or a single record, the loader creates the table and passes the content
 * to Take, so the table exists even when its content is null. Field names double as the file's
 * keys, so renaming one cuts it off from its value.
 */
namespace SkilletStorm;

/// <summary>The beginner packs and what all starter packs share.</summary>
public sealed class TableStarterPack : Table<TableStarterPack>, ITable
{
    public static string TABLE_NAME => "table_starter_pack.json";

    public int mapId;
    public STARTERPACK_TYPE type;
    public int count_down = 86400;
    public int count_down_mega = 43200;
    public int count_down_super = 43200;
    public int count_down_ultimate = 43200;
    public int super_pack_discount = 50;
    public int mega_pack_discount = 65;
    public int ultimate_pack_discount = 70;
    /// <summary>
    /// Holds the beginner packs alone; the super, mega and ultimate lists come from tables of their
    /// own, while countdowns and discounts named after them stand above.
    /// </summary>
    public List<StarterPackItemCfg> listCfg = [];

    public int ab_test_logic { get; set; }
}

/// <summary>The other variant of the beginner pack.</summary>
public sealed class TableStarterPackAB : Table<TableStarterPackAB>, ITable
{
    public static string TABLE_NAME => "table_starter_pack_ab.json";

    public int count_down = 86400;
    public int[] showLogic = [];
    /// <summary>
    /// Same row type as TableStarterPack.listCfg but under another key, so code that switches
    /// between the variants has to pick the field as well as the table.
    /// </summary>
    public List<StarterPackItemCfg> data = [];
}

/// <summary>A file that is a list of starter packs.</summary>
public abstract class StarterPackTable<TTable> : Table<TTable, List<StarterPackItemCfg>> where TTable : StarterPackTable<TTable>, ITable, new()
{
    /// <summary>
    /// Null until Take has run, and still null when the file could not be read; check this field,
    /// because the loaded table itself is not null.
    /// </summary>
    public List<StarterPackItemCfg>? configs;

    /// <summary>
    /// Without this override the base method would drop the list. A subclass must name itself as
    /// TTable: the loader takes TABLE_NAME from that argument and creates that type, so naming a
    /// sibling would compile and load the sibling's file.
    /// </summary>
    protected override void Take(List<StarterPackItemCfg>? file) => configs = file;
}

/// <summary>Packs offered after lost levels.</summary>
public sealed class TableStarterPackFailure : StarterPackTable<TableStarterPackFailure>, ITable
{
    public static string TABLE_NAME => "table_starter_pack_failure.json";
}

public sealed class TableStarterPackSuper : StarterPackTable<TableStarterPackSuper>, ITable
{
    public static string TABLE_NAME => "table_starter_pack_super.json";
}

public sealed class TableStarterPackMega : StarterPackTable<TableStarterPackMega>, ITable
{
    public static string TABLE_NAME => "table_starter_pack_mega.json";
}

/// <summary>
/// The class says Giant, but its file, like count_down_ultimate and ultimate_pack_discount in
/// TableStarterPack, says ultimate.
/// </summary>
public sealed class TableStarterPackGiant : StarterPackTable<TableStarterPackGiant>, ITable
{
    public static string TABLE_NAME => "table_starter_pack_ultimate.json";
}

/// <summary>The second starter pack.</summary>
public sealed class TableStarterPackV2 : Table<TableStarterPackV2, StarterPackV2Data>, ITable
{
    public static string TABLE_NAME => "table_starterpack_v2.json";

    public StarterPackV2Data? data;

    protected override void Take(StarterPackV2Data? file) => data = file;
}

public sealed class StarterPackV2Data
{
    public string? title;
    /// <summary>
    /// Null when the file has no such entry. An entry that gives only RestID 3 means restaurant 3,
    /// level 1, class 1, because LevelConfigure starts each number at 1.
    /// </summary>
    public LevelConfigure? unlock_at;
    public int discount;
    /// <summary>
    /// Starts empty, so a file without rewards gives a list that can be looped over, whereas the
    /// texts here stay null and the numbers 0.
    /// </summary>
    public List<GameRewardItem> rewards = [];
    public List<int> upgrade_rest = []; // restaurants whose upgrades come with the pack
    public int count_down;
    public string? product_id;
    public float price;
}

/// <summary>The offer for players who come back day after day.</summary>
public sealed class TableSpecialOffer : Table<TableSpecialOffer>, ITable
{
    public static string TABLE_NAME => "table_special_offer.json";

    public int id;
    public string? name;
    public LevelConfigure? unlock_at;
    public int discount;
    public int show_inapp_count;
    /// <summary>
    /// Leaving the field out of the file gives 2, not 0, so the offer goes off only when 0 is
    /// written out.
    /// </summary>
    public int show_day_count_in_row = 2; // 0 turns the offer off
    public int show_miss_out_interval = 3;
    public int show_popup_after_quiting = 7200;
    public int time_push_notify;
    public string? text_push_notify;
    public List<GameRewardItem> rewards = [];
    public int count_down;
    public string? product_id;
    public float price;
}

/// <summary>
/// Has a switch of its own, is_enable, which stays on unless the file says false, and four separate
/// gates, each null when the file leaves it out.
/// </summary>
public sealed class TableSpecialOfferV2 : Table<TableSpecialOfferV2>, ITable
{
    public static string TABLE_NAME => "table_special_offer_v2.json";

    public bool is_enable = true;
    public LevelConfigure? unlock_at;
    public LevelConfigure? unlock_btn_at;
    public LevelConfigure? auto_popup_2nd_time;
    public LevelConfigure? auto_popup_3rd_time;
    public int discount;
    public int auto_popup_interval;
    public List<GameRewardItem> rewards = [];
    public int bonus_quantity = 100;
    public int count_down;
    public int cool_down;
    public string? product_id;
    public string? product_id_orginal;
    public float price;
}

/// <summary>Offers that follow from how a player plays and buys.</summary>
public sealed class TableDynamicOffer : Table<TableDynamicOffer>, ITable
{
    public static string TABLE_NAME => "table_dynamic_offer.json";

    /// <summary>
    /// Each of these four records is null when the file lacks it, so one group of players can have
    /// an offer while another has none.
    /// </summary>
    public DynamicOfferData? non_purchaser_data;
    public DynamicOfferData? non_purchaser_data_ios;
    public DynamicOfferData? stress_bus_pack_purchaser;
    public DynamicOfferData? stress_bus_pack_non_purchaser;
}

public sealed class DynamicOfferData
{
    public string? title;
    /// <summary>
    /// Starts at 0, unlike the enable of TableGemSpecialOffer, which starts at 1: a record that
    /// omits it reads 0 here and 1 there.
    /// </summary>
    public int enable;
    public int max_gem;
    public int min_gem;
    public int max_gem1;
    public int min_gem1;
    public int cool_down;
    public int active_day_without_purchasing;
    public LevelConfigure? unlock_at;
    public int discount;
    public int auto_popup_attempts;
    /// <summary>
    /// The key is singular here, while the other offers use rewards; a record copied from one of
    /// them would leave this list empty.
    /// </summary>
    public List<GameRewardItem> reward = [];
    public int count_down;
    public string? product_id;
    public string? product_id_orginal;
    public float price;
    public Dictionary<string, int> max_gem_dict = [];
}

/// <summary>The milestones of the gem slider.</summary>
public sealed class TableGemSlider : Table<TableGemSlider>, ITable
{
    public static string TABLE_NAME => "table_gem_slider.json";

    /// <summary>
    /// Both lists start empty, so a group that the file leaves out has no milestones rather than a
    /// null array.
    /// </summary>
    public GemSliderData[] non_purchaser_data = [];
    public GemSliderData[] purchaser_data = [];
}

public sealed class GemSliderData
{
    public int number;
    public int discount;
    public float price;
    public bool is_show;
    public string? product_id;
    public bool hide;
}

/// <summary>A pack for gems, offered to a player with many gems who lost.</summary>
public sealed class TableGemSpecialOffer : Table<TableGemSpecialOffer>, ITable
{
    public static string TABLE_NAME => "table_gem_special_offer.json";

    public int enable = 1;
    public int id;
    public LevelConfigure? unlock_at;
    public int discount;
    public int min_gem = 200;
    public int min_lose_count = 1;
    public List<GameRewardItem> rewards = [];
    public int cool_down_show = 172800;
    public int cool_down_purchase = 604800;
    /// <summary>
    /// A whole number with no product id beside it, since this pack is paid for in gems.
    /// </summary>
    public int price;
}

/// <summary>The piggy banks. <see cref="TableStoreCommon.piggyBankPackId"/> names the one in use.</summary>
public sealed class TablePiggyBank : Table<TablePiggyBank, List<PiggyBankData>>, ITable
{
    public static string TABLE_NAME => "table_piggy_bank.json";

    /// <summary>
    /// The empty list lasts only until loading: Take overwrites it, with null if there was nothing
    /// to read.
    /// </summary>
    public List<PiggyBankData>? configs = [];

    protected override void Take(List<PiggyBankData>? file) => configs = file;
}

public sealed class PiggyBankData
{
    /// <summary>
    /// The value that TableStoreCommon.piggyBankPackId refers to; with its default of 10, the file
    /// needs a row whose id is 10.
    /// </summary>
    public int id;
    public int type;
    public string? name;
    /// <summary>
    /// The spelling of this and the next two fields is that of the file's keys; correcting it here
    /// alone would leave them at 0.
    /// </summary>
    public int unlockAmmount; // gems from which it can be opened
    public int maxAmmount;
    public int addAmmount;
    public int countDown;
    public int countDownMode; // 1: the bank aims at its maximum
    public int reactiveInterval;
    public int nextPackId;
    public int discount;
    public string? productId;
    public string? product_id_orginal;
    public float price;
    public LevelConfigure? unlockAt;
}

public sealed class TableFlavorPack : Table<TableFlavorPack, FlavorPackData>, ITable
{
    public static string TABLE_NAME => "table_flavor_pack.json";

    public FlavorPackData? data;

    /// <summary>
    /// Keeps a single record, not a list; data is null after a load that found nothing.
    /// </summary>
    protected override void Take(FlavorPackData? file) => data = file;
}

public sealed class TableHolidayEvent : Table<TableHolidayEvent, HolidayOfferData>, ITable
{
    public static string TABLE_NAME => "table_holiday_event.json";

    public HolidayOfferData? data;

    protected override void Take(HolidayOfferData? file) => data = file;
}

/// <summary>Booster packs, each against certain ways of losing.</summary>
public sealed class TableFailurePack : Table<TableFailurePack, List<StarterPackFailModel>>, ITable
{
    public static string TABLE_NAME => "table_failure_pack.json";

    /// <summary>
    /// Not to be confused with TableStarterPackFailure, which reads another file with rows of
    /// another type. As with the piggy banks, loading can turn the empty list into null.
    /// </summary>
    public List<StarterPackFailModel>? configs = [];

    protected override void Take(List<StarterPackFailModel>? file) => configs = file;
}

/// <summary>The box of the win screen.</summary>
public sealed class TableLuckyBox : Table<TableLuckyBox>, ITable
{
    public static string TABLE_NAME => "table_lucky_box.json";

    public int enableAllReward;
    /// <summary>
    /// Both reward sets have no default, so either can be null on its own when the file gives only
    /// the other.
    /// </summary>
    public GameRewards? rewards;
    public GameRewards? rewardsAb;
}
