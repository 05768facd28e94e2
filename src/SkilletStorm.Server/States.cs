/*
 * Holds one owner's rows: Get opens a row's value on first use and touches it each time, so that
 * the next commit notices what the caller changes in it afterwards.
 */
namespace SkilletStorm.Server;

/// <summary>One record of each type, kept by the type's name.</summary>
sealed class States(Store store, int owner)
{
    readonly Dictionary<string, Row> rows = [];

    public T Get<T>() where T : class, new()
    {
        var name = typeof(T).FullName!;
        if (!rows.TryGetValue(name, out var row)) rows[name] = row = new(owner, name);
        var state = (T?)row.Value ?? store.Open<T>(row);
        store.Touch(row);
        return state;
    }

    public void Add(Row row) => rows[row.Name] = row;

    public void DeleteAll()
    {
        foreach (var row in rows.Values)
        {
            // A touched row without a value is deleted by the next commit.
            row.Value = null;
            store.Touch(row);
        }
        rows.Clear();
    }
}
