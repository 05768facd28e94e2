using System.Globalization;
using System.Text.RegularExpressions;

namespace ContentPacker.Restaurants;

/// <summary>
/// A table as people type it: the first line names the columns, two spaces or more part the cells, "-" is nothing and "#" begins
/// a note. The last column may be left out.
/// </summary>
static partial class TextTable
{
    public static IEnumerable<TableRow> Read(string path, string file)
    {
        string[]? columns = null;
        var number = 0;
        foreach (var line in File.ReadLines(path))
        {
            number++;
            var text = line.Split('#')[0].Trim();
            if (text == "") continue;
            var cells = Gap().Split(text);
            if (columns == null) { columns = cells; continue; }
            var row = new TableRow(file, number);
            if (cells.Length > columns.Length) throw row.Fault($"there are {cells.Length} cells for {columns.Length} columns; two spaces part them");
            for (var i = 0; i < cells.Length; i++)
                if (cells[i] != "-") row.Cells[columns[i]] = cells[i];
            yield return row;
        }
    }

    [GeneratedRegex(@"\t+|\s{2,}")]
    private static partial Regex Gap();
}

sealed class TableRow(string file, int line)
{
    public Dictionary<string, string> Cells { get; } = [];
    public ContentException Fault(string text) => new(file, line, text);
    public bool Has(string column) => Cells.ContainsKey(column);
    public string this[string column] => Cells.GetValueOrDefault(column) ?? throw Fault($"\"{column}\" is missing");
    public string Text(string column) => Cells.GetValueOrDefault(column, "");
    public int Number(string column, int without) => Has(column) ? Number(column, this[column]) : without;
    public int Number(string column) => Number(column, this[column]);

    /// <summary>"6-9", or one number for both.</summary>
    public (int Least, int Most) Range(string column)
    {
        var ends = this[column].Split('-');
        return (Number(column, ends[0]), Number(column, ends[^1]));
    }

    /// <summary>"8/6/5": a number for each level. The last one holds for all further levels.</summary>
    public int AtLevel(string column, int level)
    {
        if (!Has(column)) return 0;
        var steps = this[column].Split('/');
        return Number(column, steps[Math.Min(level, steps.Length) - 1]);
    }

    int Number(string column, string text) =>
        int.TryParse(text.Trim(), NumberStyles.Integer, CultureInfo.InvariantCulture, out var number) ? number
            : throw Fault($"\"{text}\" is no number for \"{column}\"");
}
