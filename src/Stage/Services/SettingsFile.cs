using Microsoft.Data.Sqlite;

namespace Stage;

/// <summary>The settings on disk: a table of names and values, whose kinds are those of SQLite. Every write is one transaction.</summary>
sealed class SettingsFile(string path) : IDisposable
{
    readonly Lock queue = new(), writing = new();
    Dictionary<string, object?> waiting = [], taken = [];
    bool wipeWaits, isScheduled, hasFailed;
    SqliteConnection? connection;

    /// <summary>A file that cannot be read is set aside, so that nothing overwrites it.</summary>
    public Dictionary<string, object> Read()
    {
        var values = new Dictionary<string, object>();
        if (!File.Exists(path)) return values;
        try
        {
            using var command = Connect().CreateCommand();
            command.CommandText = "SELECT name, value FROM settings";
            using var rows = command.ExecuteReader();
            while (rows.Read())
                values[rows.GetString(0)] = rows.GetValue(1) switch
                {
                    long whole => (int)whole,
                    double number => (float)number,
                    string text => text,
                    // SQLite has no NaN and keeps it as NULL.
                    _ => float.NaN,
                };
        }
        catch (Exception e) when (e is SqliteException or InvalidOperationException or IOException)
        {
            values.Clear();
            Disconnect();
            if (e is SqliteException { SqliteErrorCode: 5 or 6 or 8 or 10 or 14 or 23 })
                StageLog.Error($"The settings in {path} cannot be opened now, so nothing will be kept: {e.Message}");
            else
                StageLog.Error($"The settings in {path} are damaged ({e.Message}). They are kept as {SetAside()}, and the game starts anew.");
        }
        return values;
    }

    string SetAside()
    {
        var aside = $"{path}.damaged";
        for (var i = 2; File.Exists(aside); i++) aside = $"{path}.damaged{i}";
        File.Move(path, aside);
        foreach (var tail in (string[])["-wal", "-shm"])
            if (File.Exists(path + tail)) File.Move(path + tail, aside + tail, true);
        return aside;
    }

    /// <summary>Takes over what changed in a frame; what is missing in the values was deleted.</summary>
    public void Add(bool wipe, HashSet<string> changed, Dictionary<string, object> values)
    {
        lock (queue)
        {
            if (wipe) { waiting.Clear(); wipeWaits = true; }
            foreach (var name in changed) waiting[name] = values.GetValueOrDefault(name);
        }
    }

    public void WriteSoon()
    {
        lock (queue)
        {
            if (isScheduled) return;
            isScheduled = true;
        }
        ThreadPool.UnsafeQueueUserWorkItem(static file => file.Write(), this, false);
    }

    /// <summary>Returns when all that was taken over is on disk.</summary>
    public void Write()
    {
        lock (writing)
        {
            bool wipe;
            lock (queue)
            {
                isScheduled = false;
                wipe = wipeWaits;
                if (!wipe && waiting.Count == 0) return;
                (waiting, taken, wipeWaits) = (taken, waiting, false);
            }
            try
            {
                Save(wipe, taken);
                hasFailed = false;
            }
            catch (Exception e) when (e is SqliteException or IOException or UnauthorizedAccessException)
            {
                Disconnect();
                PutBack(wipe);
                if (!hasFailed) StageHost.Later(() => StageLog.Error($"The settings cannot be written to {path}: {e.Message}"));
                hasFailed = true;
            }
            taken.Clear();
        }
    }

    /// <summary>What could not be written goes with the next change, under what has come since.</summary>
    void PutBack(bool wipe)
    {
        lock (queue)
        {
            if (wipeWaits) return;
            wipeWaits = wipe;
            foreach (var (name, value) in taken) waiting.TryAdd(name, value);
        }
    }

    void Save(bool wipe, Dictionary<string, object?> changes)
    {
        using var transaction = Connect().BeginTransaction();
        if (wipe) Run("DELETE FROM settings");
        using var put = Command("INSERT OR REPLACE INTO settings VALUES ($name, $value)");
        using var delete = Command("DELETE FROM settings WHERE name = $name");
        var (name, value, gone) =
            (put.Parameters.Add("$name", SqliteType.Text), put.Parameters.Add(new SqliteParameter("$value", null)), delete.Parameters.Add("$name",
                SqliteType.Text));
        foreach (var (key, now) in changes)
        {
            if (now == null)
            {
                gone.Value = key;
                delete.ExecuteNonQuery();
                continue;
            }
            name.Value = key;
            value.ResetSqliteType();
            value.Value = now is float.NaN ? DBNull.Value : now;
            put.ExecuteNonQuery();
        }
        transaction.Commit();
    }

    SqliteConnection Connect()
    {
        if (connection != null) return connection;
        Directory.CreateDirectory(Path.GetDirectoryName(path)!);
        connection = new SqliteConnection(new SqliteConnectionStringBuilder { DataSource = path, Pooling = false, DefaultTimeout = 2 }.ToString());
        connection.Open();
        Run("PRAGMA journal_mode = WAL; CREATE TABLE IF NOT EXISTS settings (name TEXT PRIMARY KEY, value) WITHOUT ROWID");
        return connection;
    }

    SqliteCommand Command(string text)
    {
        var command = connection!.CreateCommand();
        command.CommandText = text;
        return command;
    }

    void Run(string text)
    {
        using var command = Command(text);
        command.ExecuteNonQuery();
    }

    void Disconnect()
    {
        connection?.Dispose();
        connection = null;
    }

    public void Dispose()
    {
        lock (writing) Disconnect();
    }
}
