namespace SkilletStorm;

/// <summary>
/// The tuning values of the whole game. What the file leaves out keeps the value written here,
/// so an old or partial file still gives a complete table.
/// </summary>
public sealed partial class TableGlobal : Table<TableGlobal>, ITable
{
    public static string TABLE_NAME => "table_global.json";
}

/// <summary>Skips the tutorial of one level once another tutorial is done.</summary>
public sealed class TutorialIgnoredData
{
    public int rest_id;
    public int tier;
    public int level;
    public string? ignored_key;
}

/// <summary>How long a combo stays open in some restaurants.</summary>
public sealed class ComboTimeConfig
{
    public int is_default;
    public float combo_time;
    public float combo_boost_time;
    public List<int> rest_ids = [];
}
