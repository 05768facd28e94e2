namespace Hearthkit;

/// <summary>
/// Puts values of a developer in place of the game's own: those of the file "cheatdata" in the data folder, a JSON list such as
/// [{ "tag": "LEVEL_TIME", "value": { "floatValue": 300 } }]. They hold only while the developers' tools are open.
/// </summary>
public sealed class CheatManager : SingletonPersistent<CheatManager>
{
    const string CHEAT_TEXT = "dev", CHEAT_FILE_NAME = "cheatdata";

    public sealed class CheatValue
    {
        public bool active = true;
        public float floatValue;
        public string stringValue = "";
    }

    public sealed class Cheat
    {
        public CHEAT_TAG tag;
        public CheatValue? value;
    }

    static readonly Dictionary<CHEAT_TAG, CheatValue> data = [];
    static bool activated;

    Label? label;

    static CheatManager() => StageHost.Stopped += () =>
    {
        data.Clear();
        activated = false;
    };

    protected override void OnCreated()
    {
        base.OnCreated();
        if (Instance == this) Load();
    }

    /// <summary>Whoever plays with other values is reminded of it.</summary>
    protected override void OnFrame()
    {
        if (!activated || label != null) return;
        label = Utilities.CreateSimpleBackgroundBox(Node, CHEAT_TEXT, new(Screen.Width - 60, 4, 56, 30), new(0, 0, 0, 0.6f));
        label.Text = CHEAT_TEXT;
    }

    // What the game asks

    public static bool IsActive(CHEAT_TAG tag) => App.IsDeveloper && data.GetValueOrDefault(tag) is { active: true };

    public static float GetValue(CHEAT_TAG tag, float defaultValue) => IsActive(tag) ? data[tag].floatValue : defaultValue;

    public static int GetValue(CHEAT_TAG tag, int defaultValue) => IsActive(tag) ? (int)data[tag].floatValue : defaultValue;

    public static string GetValue(CHEAT_TAG tag, string defaultValue) => IsActive(tag) ? data[tag].stringValue : defaultValue;

    // What tools change

    public static void SetValue(CHEAT_TAG tag, bool active)
    {
        Entry(tag).active = active;
        activated |= active;
    }

    public static void ActiveAndSetValue(CHEAT_TAG tag, int value)
    {
        SetValue(tag, true);
        Entry(tag).floatValue = value;
    }

    /// <summary>Changes the value in place of the game's own, or else that one.</summary>
    public static void SetValue(CHEAT_TAG tag, ref int target, int value)
    {
        if (IsActive(tag)) data[tag].floatValue = value;
        else target = value;
    }

    public static void SetValueAppend(CHEAT_TAG tag, ref int target, int value)
    {
        if (IsActive(tag)) data[tag].floatValue += value;
        else target += value;
    }

    public static void SetValue(CHEAT_TAG tag, int value, Action onNotActive)
    {
        if (IsActive(tag)) data[tag].floatValue = value;
        else onNotActive();
    }

    public static void SetValueAppend(CHEAT_TAG tag, int value, Action onNotActive)
    {
        if (IsActive(tag)) data[tag].floatValue += value;
        else onNotActive();
    }

    static CheatValue Entry(CHEAT_TAG tag) => data.TryGetValue(tag, out var entry) ? entry : data[tag] = new() { active = false };

    // The file

    public static string GetFolderPath(bool withSeparator) => Utilities.GetProjectPath(withSeparator);

    public static string Filepath => GetFolderPath(true) + CHEAT_FILE_NAME;

    /// <summary>Only for the devices of developers.</summary>
    public static string? ReadCheatFile() => Utilities.IsDebugDevice ? Utilities.ReadAllTextSafe(Filepath) : null;

    public static void Load()
    {
        if (ReadCheatFile() is not { } text) return;
        foreach (var entry in Utilities.SafeJsonDeserializeObject<Cheat[]>(text) ?? [])
            if (entry is { value: { } value }) data[entry.tag] = value;
        activated |= data.Count > 0;
    }
}
