namespace Hearthkit;

/// <summary>The developer variables that were saved, each until a living variable of its name takes its place.</summary>
public static class VariablesMan
{
    static List<ReferenceVariable>? fileVariables;

    static VariablesMan() => StageHost.Stopped += () => fileVariables = null;

    /// <summary>Gives the variable its saved value. The saved entry, if there was one.</summary>
    public static ReferenceVariable? GetData(ReferenceVariable variable)
    {
        fileVariables ??= Load();
        var saved = fileVariables.Find(v => v.GetKey() == variable.GetKey());
        if (saved != null)
        {
            variable.Set(saved.GetFloat_Force());
            fileVariables.Remove(saved);
        }
        fileVariables.Add(variable);
        return saved;
    }

    static List<ReferenceVariable> Load()
    {
        var text = Utilities.ReadAllTextSafe(Utilities.GetRuntimeDataFolderPath(true) + "Variables.txt")
            ?? Utilities.ReadAllText_Resources(Utilities.GetRuntimeDataFolderPath_Resources(true) + "Variables");
        var saved = text == null ? null : Utilities.SafeJsonDeserializeObject<List<ReferenceVariable>>(text);
        return saved?.FindAll(v => !string.IsNullOrEmpty(v.GetKey())) ?? [];
    }
}
