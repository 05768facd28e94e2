using Microsoft.Data.Sqlite;

namespace Stage;

/// <summary>The settings on disk: a table of names and values, whose kinds are those of SQLite. Every write is one transaction.</summary>
sealed class SettingsFile(string path) : IDisposable
{
    const double SecondsBetweenWarnings = 300;

    readonly Database database = new(path, "CREATE TABLE IF NOT EXISTS settings (name TEXT PRIMARY KEY, value) WITHOUT ROWID");
    readonly Lock queue = new(), writing = new();
    Dictionary<string, object?> waiting = [], taken = [];
    bool wipeWaits, isScheduled;
    double nextWarning;

    /// <summary>The last write did not reach the disk.</summary>
    public bool HasFailed { get; private set; }

    /// <summary>A damaged file is set aside, so that nothing overwrites it. One that only cannot be opened now throws: a new game would replace it.</summary>
    public Dictionary<string, object> Read()
    {
        var values = new Dictionary<string, object>();
        try
        {
            if (database.Read("SELECT name, value FROM settings", row => values[row.GetString(0)] = ValueOf(row.GetValue(1))) is not { } aside) return values;
            StageLog.Error($"The settings in {path} are damaged. They are kept as {aside}, and the game starts anew.");
            App.Warn("Trouble/SAVE_DAMAGED", Path.GetFileName(aside));
            return [];
        }
        catch (Exception e) when (Database.IsFault(e))
        {
            database.Close();
            throw new InvalidDataException($"Your progress in {path} cannot be opened, and was left as it is.\n"
                + $"Make room on the disk, close programs that use the file and check that you may write to it, then start again.\n({e.Message})");
        }
    }

    static object ValueOf(object stored) => stored switch
    {
        long whole => (int)whole,
        double number => (float)number,
        string text => text,
        // SQLite has no NaN and keeps it as NULL.
        _ => float.NaN,
    };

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
                HasFailed = false;
            }
            catch (Exception e) when (Database.IsFault(e))
            {
                database.Close();
                PutBack(wipe);
                // On a disk that is nearly full, every other write succeeds.
                if (!HasFailed && Clock.Real >= nextWarning)
                {
                    nextWarning = Clock.Real + SecondsBetweenWarnings;
                    StageHost.Later(() => StageLog.Error($"The settings cannot be written to {path}: {e.Message}"));
                    App.Warn("Trouble/SAVE_FAILS");
                }
                HasFailed = true;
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
        using var transaction = database.Begin();
        if (wipe) database.Run("DELETE FROM settings");
        using var put = database.Command("INSERT OR REPLACE INTO settings VALUES ($name, $value)");
        using var delete = database.Command("DELETE FROM settings WHERE name = $name");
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

    public void Dispose()
    {
        lock (writing) database.Close();
    }
}
