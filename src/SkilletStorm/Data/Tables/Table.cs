using Cores;

namespace SkilletStorm;

/// <summary>A configuration table: the name of its file, which is also its id at the file service, and the ways to read it.</summary>
public interface ITable
{
    static abstract string TABLE_NAME { get; }
}

public interface ITable<out TTable>
{
    /// <summary>What the file holds.</summary>
    static abstract Type FileType { get; }
    static abstract TTable? LoadCfg();
    static abstract TTable? LoadInBuildCfg();
}

/// <summary>
/// A configuration table whose file holds something else than the table itself: a list, a map or one record.
/// The table keeps it, and some tables hand it on to the service that works with it.
/// </summary>
public abstract class Table<TTable, TFile> : ITable<TTable> where TTable : Table<TTable, TFile>, ITable, new()
{
    public static Type FileType => typeof(TFile);

    /// <summary>Reads the table: the downloaded file when there is a newer one, else the file in the build.</summary>
    public static TTable? LoadCfg() => From(ServiceContainer.Instance.FileService.LoadJsonFile<TFile>(TTable.TABLE_NAME));

    /// <summary>Reads the table from the build alone.</summary>
    public static TTable? LoadInBuildCfg() => From(ServiceContainer.Instance.FileService.LoadJsonFileInBuild<TFile>(TTable.TABLE_NAME));

    /// <summary>Keeps what the file held, or null when there was nothing to read.</summary>
    protected virtual void Take(TFile? file)
    {
    }

    static TTable? From(TFile? file)
    {
        if (typeof(TFile) == typeof(TTable)) return (TTable?)(object?)file;
        var table = new TTable();
        table.Take(file);
        return table;
    }
}

/// <summary>A configuration table that is its file: the members have the names of the fields, and a missing one keeps its default.</summary>
public abstract class Table<TTable> : Table<TTable, TTable> where TTable : Table<TTable>, ITable, new();
