using System.Reflection;

namespace ContentPacker;

/// <summary>Opens everything as the game will, so that a fault shows in the build and not to a player.</summary>
sealed partial class Packing
{
    const string Checked = ".checked";

    void Check()
    {
        // The modules know the classes that templates name.
        var game = Assembly.Load("SkilletStorm");
        var also = string.Concat(record.OrderBy(r => r.Key, StringComparer.Ordinal).Select(r => r.Key + r.Value)) + game.ManifestModule.ModuleVersionId
            + typeof(Node).Module.ModuleVersionId;
        Make(Checked, [], target =>
        {
            AssetShelf.Report = e => faults.Add(e is ContentException at ? new ContentException(SourceOf(at.File), at.Line, at.Fault) : e, "");
            StageLog.Written += line => { if (line.Level == LogLevel.Error) faults.Add("", 1, line.Text); };
            TemplateReader.ChecksAll = true;
            CheckTexts();
            Content.Open(new StageSetup { Painter = null!, Sound = null!, DataFolder = "", BuildFolder = output, Game = [game] });
            foreach (var file in Files("screens").Where(f => f.EndsWith(AssetShelf.Template) && !f.StartsWith("screens/bundles/")))
                Content.Get<Node>(file["screens/".Length..^AssetShelf.Template.Length]);
            foreach (var path in Directory.GetFiles(Path.Combine(output, Content.BundleFolder)))
                if (Bundle.Open(path) is { } bundle) bundle.GetAll<Node>();
            CheckMap();
            File.WriteAllLines(Path.Combine(output, TemplateClasses.ListFile), TemplateClasses.List(game));
            File.WriteAllText(target, "");
        }, also);
    }

    /// <summary>
    /// Of two rows with one term the game would show the last, and changes to the first would seem to do nothing. In place of a missing translation it
    /// shows another language, and of a text with a bare comma only what stands before it.
    /// </summary>
    void CheckTexts()
    {
        const string table = "tables/table_language.json";
        var languages = File.Exists(Full(table)) ? Read(table)["datas"]?.List.ConvertAll(language => language["name"]?.Text ?? "") ?? [] : [];
        foreach (var file in Files("texts"))
        {
            Dictionary<string, int> first = [];
            var rows = Texts.Rows(File.ReadAllText(Full(file)));
            foreach (var (line, cells) in rows.Skip(1))
            {
                if (cells[0] == "") continue;
                if (!first.TryAdd(cells[0], line)) faults.Add(file, line, $"the term \"{cells[0]}\" is in line {first[cells[0]]} already");
                if (cells.Count > rows[0].Cells.Count)
                    faults.Add(file, line, $"the term \"{cells[0]}\" has more texts than there are languages: one with a comma needs quotes");
                foreach (var language in languages)
                    if (string.IsNullOrEmpty(cells.ElementAtOrDefault(rows[0].Cells.IndexOf(language))))
                        faults.Add(file, line, $"the term \"{cells[0]}\" has no text in {language}");
            }
        }
    }

    /// <summary>From a file of the output to the one that a person wrote.</summary>
    string SourceOf(string file)
    {
        if (File.Exists(Full(file))) return file;
        if (File.Exists(Full("screens/" + file))) return "screens/" + file;
        if (!file.StartsWith(Content.BundleFolder + "/")) return file;
        var (bundle, name) = (file.Split('/')[1], Path.GetFileName(file));
        return Files("screens/bundles/" + bundle).Concat(Files("art/" + bundle)).FirstOrDefault(f => Path.GetFileName(f) == name) ?? file;
    }
}
