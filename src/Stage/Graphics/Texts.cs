using System.Text;

namespace Stage;

/// <summary>The translations of the game's texts: one CSV file for each group of terms, with a column for each language.</summary>
public static class Texts
{
    /// <summary>The key under which the chosen language is remembered.</summary>
    public const string Setting = "Language";
    const string Folder = "texts", First = "English";
    static readonly Dictionary<string, string[]> terms = [];
    static readonly List<string> languages = [];
    static string? language;
    static bool isRead;

    /// <summary>Rises whenever labels have to look their terms up again.</summary>
    internal static int Version { get; private set; }

    /// <summary>Remembered; that of the machine until it is set. A language without translations changes nothing.</summary>
    public static string Language
    {
        get
        {
            if (language != null) return language;
            var remembered = Settings.GetText(Setting);
            return language = Languages.Contains(remembered) ? remembered : Languages.Contains(App.SystemLanguage) ? App.SystemLanguage : First;
        }
        set
        {
            if (value == Language || !Languages.Contains(value)) return;
            language = value;
            Settings.Set(Setting, value);
            Version++;
        }
    }

    public static IReadOnlyList<string> Languages { get { Read(); return languages; } }
    public static bool Has(string term)
    {
        Read();
        return terms.ContainsKey(term);
    }

    /// <summary>Null for an unknown term. The group can be left out.</summary>
    public static string? Get(string term)
    {
        Read();
        if (!terms.TryGetValue(term, out var row)) return null;
        var column = languages.IndexOf(Language);
        return column >= 0 && column < row.Length && row[column] != "" ? row[column] : row.FirstOrDefault(t => t != "");
    }

    internal static bool IsTranslation(string text) => terms.Values.Any(row => row.Contains(text));

    internal static void Read()
    {
        if (isRead) return;
        isRead = true;
        foreach (var file in Content.Names(Folder)) Add(file[(file.LastIndexOf('/') + 1)..], Content.Get<string>(file) ?? "");
    }

    internal static void Add(string group, string csv)
    {
        var rows = Rows(csv);
        if (rows.Count == 0) return;
        var columns = rows[0].Cells.Skip(1).ToArray();
        foreach (var name in columns)
            if (name != "" && !languages.Contains(name)) languages.Add(name);
        foreach (var (_, cells) in rows.Skip(1))
        {
            if (cells[0] == "") continue;
            var row = new string[languages.Count];
            Array.Fill(row, "");
            for (var i = 0; i < columns.Length && i + 1 < cells.Count; i++)
                if (columns[i] != "") row[languages.IndexOf(columns[i])] = cells[i + 1];
            terms[group + "/" + cells[0]] = row;
            terms.TryAdd(cells[0], row);
        }
    }

    /// <summary>Cells may be quoted; a quoted one keeps commas and line breaks, and a doubled quote is one.</summary>
    internal static List<(int Line, List<string> Cells)> Rows(string csv)
    {
        List<(int, List<string>)> rows = [];
        List<string> row = [];
        var cell = new StringBuilder();
        var (isQuoted, line, rowLine) = (false, 1, 1);
        for (var i = 0; i < csv.Length; i++)
        {
            var c = csv[i];
            if (c == '\n') line++;
            if (isQuoted)
            {
                if (c != '"') cell.Append(c);
                else if (i + 1 < csv.Length && csv[i + 1] == '"') { cell.Append('"'); i++; }
                else isQuoted = false;
            }
            else if (c == '"') isQuoted = true;
            else if (c == ',') EndCell();
            else if (c == '\n') EndRow();
            else if (c is not ('\r' or '\uFEFF')) cell.Append(c);
        }
        EndRow();
        return rows;

        void EndCell() { row.Add(cell.ToString()); cell.Clear(); }
        void EndRow()
        {
            EndCell();
            if (row.Count > 1 || row[0] != "") rows.Add((rowLine, row));
            (row, rowLine) = ([], line);
        }
    }

    internal static void Reset()
    {
        terms.Clear();
        languages.Clear();
        language = null;
        isRead = false;
        Version++;
    }
}
