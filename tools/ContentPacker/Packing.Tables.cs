/*
 * Reads each table strictly against the type that GameConfigManager.Files gives for its name, and
 * reports tables that are missing or unknown. It runs as one piece through Make, so unchanged
 * tables are not checked again.
 */
using ContentPacker.Restaurants;
using SkilletStorm;

namespace ContentPacker;

// Each table against its record: the game itself would pass over a key that it does not know.
sealed partial class Packing
{
    void CheckTables()
    {
        var files = Files("tables");
        if (files.Length == 0) return;
        Make(".tables", files, target =>
        {
            foreach (var table in GameConfigManager.Files)
                if (!File.Exists(Full("tables/" + table.Name))) faults.Add("tables/" + table.Name, 1, "the table is missing");
            foreach (var file in files)
            {
                if (GameConfigManager.Files.FirstOrDefault(t => "tables/" + t.Name == file) is not { } table) { faults.Add(file, 1,
                    "no table of the game has this name"); continue; }
                // Caught for each table, so that a fault in one does not hide those in the next.
                try { Parts.ReadStrictly(Full(file), file, table.FileType); }
                catch (ContentException e) { faults.Add(e, file); }
            }
            // The empty file is only a mark: Make skips a piece only if its target exists.
            File.WriteAllText(target, "");
        }, typeof(GameConfigManager).Module.ModuleVersionId.ToString());
    }
}
