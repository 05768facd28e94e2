using System.Security.Cryptography;
using System.Text;
using Stage;

namespace SkilletStorm.Server;

/// <summary>One thing that the server remembers, as JSON.</summary>
/// <param name="owner">A player's id, or 0 for what belongs to all.</param>
sealed class Row(int owner, string name)
{
    public int Owner => owner;
    public string Name => name;
    /// <summary>What the file has, until somebody needs it.</summary>
    public string? Text { get; set; }
    /// <summary>Null takes the row out of the file.</summary>
    public object? Value { get; set; }
    /// <summary>Of the JSON that needs no writing.</summary>
    public Guid Sum { get; set; }
}

/// <summary>
/// The server's memory on disk, a row for each record. Routes change records as they like, so whatever a request had in hand is looked at
/// afterwards, and written if it differs. Without a folder nothing is kept.
/// </summary>
sealed class Store(string? folder) : IDisposable
{
    // A second server on the same file would not see what this one knows.
    readonly Database? database = folder == null ? null : new(Path.Combine(folder, "server.db"),
        "PRAGMA locking_mode = EXCLUSIVE; CREATE TABLE IF NOT EXISTS records (owner INTEGER, name TEXT, json TEXT, PRIMARY KEY (owner, name)); BEGIN EXCLUSIVE; COMMIT");
    readonly HashSet<Row> touched = [];
    readonly List<(Row Row, Guid Sum, string? Json)> changed = [];
    readonly MemoryStream written = new();

    /// <summary>The last commit failed; its rows go with the next one.</summary>
    public bool IsBehind { get; private set; }

    /// <returns>Where a damaged file was put, whose rows then count for nothing.</returns>
    public string? Read(Action<Row> take)
    {
        var aside = database?.Read("SELECT owner, name, json FROM records ORDER BY owner, name", row =>
            take(new(row.GetInt32(0), row.GetString(1)) { Text = row.GetString(2) }));
        database?.Run("PRAGMA user_version = 1"); // a file that cannot be made or written shows now, not at the first login
        return aside;
    }

    /// <summary>Gives a row the value that it stands for, as it is in the file or as a new one begins.</summary>
    public T Open<T>(Row row) where T : class, new()
    {
        var text = row.Text;
        row.Text = null;
        var value = (text == null ? null : Json.Read<T>(text)) ?? new T();
        row.Value = value;
        if (database != null) row.Sum = SumOf(value);
        return value;
    }

    public void Touch(Row row)
    {
        if (database != null) touched.Add(row);
    }

    /// <summary>All that changed is on disk, in one transaction, when this says true.</summary>
    public bool Commit()
    {
        if (touched.Count == 0) return true;
        changed.Clear();
        var isWhole = true;
        foreach (var row in touched) isWhole &= Compare(row);
        try
        {
            if (changed.Count > 0) Write(database!);
        }
        catch (Exception e) // whatever it is, the game runs in this process
        {
            if (!IsBehind) Console.Error.WriteLine($"The server cannot write to {folder}: {e.Message}");
            database!.Close();
            IsBehind = true;
            return false;
        }
        foreach (var (row, sum, _) in changed) row.Sum = sum;
        touched.Clear();
        IsBehind = false;
        return isWhole;
    }

    /// <returns>False for a record that cannot be written. It must not hold up the others.</returns>
    bool Compare(Row row)
    {
        try
        {
            if (row.Value == null) changed.Add((row, default, null));
            else if (SumOf(row.Value) is var sum && sum != row.Sum) changed.Add((row, sum, Encoding.UTF8.GetString(Written)));
            return true;
        }
        catch (Exception e)
        {
            Console.Error.WriteLine($"{row.Name} of {row.Owner} cannot be written: {e.Message}");
            return false;
        }
    }

    void Write(Database file)
    {
        using var transaction = file.Begin();
        foreach (var (row, _, json) in changed)
        {
            using var command = file.Command(json == null ? "DELETE FROM records WHERE owner = $owner AND name = $name"
                : "INSERT OR REPLACE INTO records VALUES ($owner, $name, $json)");
            command.Parameters.AddWithValue("$owner", row.Owner);
            command.Parameters.AddWithValue("$name", row.Name);
            if (json != null) command.Parameters.AddWithValue("$json", json);
            command.ExecuteNonQuery();
        }
        transaction.Commit();
    }

    ReadOnlySpan<byte> Written => written.GetBuffer().AsSpan(0, (int)written.Length);

    /// <summary>Makes no garbage: the teams are looked at every second, in the process that draws the game.</summary>
    Guid SumOf(object value)
    {
        written.SetLength(0);
        Json.Write(written, value);
        Span<byte> sum = stackalloc byte[SHA256.HashSizeInBytes];
        SHA256.HashData(Written, sum);
        return new(sum[..16]);
    }

    public void Dispose() => database?.Close();
}
