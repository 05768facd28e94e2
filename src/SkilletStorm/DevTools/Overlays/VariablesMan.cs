using System.Globalization;

namespace Hearthkit;

/// <summary>The developer variables that were saved, each until a living variable of its name takes its place, and the rows to change them.</summary>
public static class VariablesMan
{
    static List<ReferenceVariable>? fileVariables;

    /// <summary>Holds "variables", whose children are rows of a "Text" and an "InputField".</summary>
    public static Node? canvas;

    static VariablesMan() => StageHost.Stopped += () => (fileVariables, canvas) = (null, null);

    static string FilePath => Utilities.GetRuntimeDataFolderPath(true) + "Variables.txt";

    static List<ReferenceVariable> Variables => fileVariables ??= Load();

    /// <summary>Gives the variable its saved value. The saved entry, if there was one.</summary>
    public static ReferenceVariable? GetData(ReferenceVariable variable)
    {
        var saved = Variables.Find(v => v.GetKey() == variable.GetKey());
        if (saved != null)
        {
            variable.Set(saved.GetFloat_Force());
            Variables.Remove(saved);
        }
        Variables.Add(variable);
        return saved;
    }

    /// <summary>One row for each variable, as far as there are rows.</summary>
    public static void Show()
    {
        if (canvas?.Find("variables") is not { } rows) return;
        for (var i = 0; i < rows.ChildCount; i++)
        {
            var row = rows.Child(i);
            row.Active = i < Variables.Count;
            if (!row.Active) continue;
            row.Find("Text")!.Get<Label>()!.Text = Variables[i].GetKey();
            row.Find("InputField")!.Get<TextInput>()!.Text = Variables[i].GetFloat_Force().ToString(CultureInfo.InvariantCulture);
        }
        canvas.Active = true;
    }

    /// <summary>Takes what was typed, and keeps it in the file and on the clipboard. What is no number changes nothing.</summary>
    public static void SaveFromCanvas()
    {
        if (canvas?.Find("variables") is not { } rows) return;
        foreach (var row in rows.Children)
            if (row.Active && Variables.Find(v => v.GetKey() == row.Find("Text")!.Get<Label>()!.Text) is { } variable)
                variable.Set_Force(Utilities.Parse(row.Find("InputField")!.Get<TextInput>()!.Text, variable.GetFloat_Force()));
        if (Variables.Count > 0)
        {
            var json = JsonHelper.WriteIndented(Variables);
            Utilities.WriteAllText(FilePath, json, true);
            Utilities.Clipboard = json;
        }
        canvas.Active = false;
    }

    static List<ReferenceVariable> Load()
    {
        var text = Utilities.ReadAllTextSafe(FilePath)
            ?? Utilities.ReadAllText_Resources(Utilities.GetRuntimeDataFolderPath_Resources(true) + "Variables");
        var saved = text == null ? null : Utilities.SafeJsonDeserializeObject<List<ReferenceVariable>>(text);
        return saved?.FindAll(v => !string.IsNullOrEmpty(v.GetKey())) ?? [];
    }
}
