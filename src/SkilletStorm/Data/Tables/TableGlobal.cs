using System.Collections;
using System.Text.Json.Serialization;

namespace SkilletStorm;

/// <summary>
/// The tuning values of the whole game. What the file leaves out keeps the value written here,
/// so an old or partial file still gives a complete table.
/// </summary>
public sealed partial class TableGlobal : Table<TableGlobal>, ITable, IJsonOnDeserialized
{
    public static string TABLE_NAME => "table_global.json";

    /// <summary>A list or map that the file sets to null is an empty one, so that no reader has to ask.</summary>
    void IJsonOnDeserialized.OnDeserialized()
    {
        var defaults = new TableGlobal();
        foreach (var field in typeof(TableGlobal).GetFields())
            if (field.GetValue(this) == null && field.GetValue(defaults) is ICollection)
                field.SetValue(this, field.FieldType.IsArray ? Array.CreateInstanceFromArrayType(field.FieldType, 0) : Activator.CreateInstance(field.FieldType));
    }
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
