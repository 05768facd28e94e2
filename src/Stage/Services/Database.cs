using Microsoft.Data.Sqlite;

namespace Stage;

/// <summary>A file of SQLite, opened when it is first used and again after <see cref="Close"/>. For one thread at a time.</summary>
/// <param name="setUp">Makes its tables, if it has none.</param>
public sealed class Database(string path, string setUp)
{
    const int OtherTables = 1, Corrupt = 11, NoDatabase = 26;

    SqliteConnection? connection;

    /// <summary>What a file can do to those who use it.</summary>
    public static bool IsFault(Exception e) => e is SqliteException or IOException or UnauthorizedAccessException;

    /// <summary>Hands over each row of a query. A damaged file is moved out of the way; one that may be sound and cannot be read now throws.</summary>
    /// <returns>Where the damaged file lies now, and then the rows count for nothing; null when all is well.</returns>
    public string? Read(string query, Action<SqliteDataReader> take)
    {
        if (!File.Exists(path)) return null;
        try
        {
            // SQLite would take an emptied file for a new one.
            if (new FileInfo(path).Length == 0) return SetAside();
            using var command = Command(query);
            using var rows = command.ExecuteReader();
            while (rows.Read()) take(rows);
            return null;
        }
        catch (Exception e) when (e is SqliteException { SqliteErrorCode: OtherTables or Corrupt or NoDatabase } or InvalidOperationException
            or System.Text.Json.JsonException)
        {
            return SetAside();
        }
    }

    string SetAside()
    {
        Close();
        var aside = $"{path}.damaged";
        for (var i = 2; File.Exists(aside); i++) aside = $"{path}.damaged{i}";
        File.Move(path, aside);
        foreach (var tail in (string[])["-wal", "-shm"])
            if (File.Exists(path + tail)) File.Move(path + tail, aside + tail, true);
        return aside;
    }

    public SqliteTransaction Begin() => Connect().BeginTransaction();

    public SqliteCommand Command(string text)
    {
        var command = Connect().CreateCommand();
        command.CommandText = text;
        return command;
    }

    public void Run(string text)
    {
        using var command = Command(text);
        command.ExecuteNonQuery();
    }

    SqliteConnection Connect()
    {
        if (connection != null) return connection;
        Directory.CreateDirectory(Path.GetDirectoryName(path)!);
        connection = new SqliteConnection(new SqliteConnectionStringBuilder { DataSource = path, Pooling = false, DefaultTimeout = 2 }.ToString());
        connection.Open();
        Run($"PRAGMA journal_mode = WAL; {setUp}");
        return connection;
    }

    public void Close()
    {
        connection?.Dispose();
        connection = null;
    }
}
