namespace SkilletStorm;

/// <summary>
/// A category of the player's progress: integers, decimal numbers and texts by key. Each of the three maps is one JSON text
/// in the settings, read when it is first needed and written whole after every change. Every change also goes into a journal,
/// so that the save on the server follows.
/// </summary>
public class DataManagerBase
{
    Dictionary<string, int>? ints;
    Dictionary<string, float>? floats;
    Dictionary<string, string?>? strings;

    public DataManagerBase()
    {
    }

    public DataManagerBase(string prefix) => SetPrefix(prefix);

    /// <summary>Under which prefix the maps are kept. Most categories fix it.</summary>
    public virtual string StorageKeyPrefix => m_StorageKeyPrefix;

    public string IntStorageKey => StorageKeyPrefix + "_i";
    public string FloatStorageKey => StorageKeyPrefix + "_f";
    public string StringStorageKey => StorageKeyPrefix + "_s";

    /// <summary>The prefix that was given, also where the maps lie under another.</summary>
    protected string m_StorageKeyPrefix { get; private set; } = "";

    Dictionary<string, int> Ints => ints ??= LoadIntValues(null);
    Dictionary<string, float> Floats => floats ??= LoadFloatValues(null);
    Dictionary<string, string?> Strings => strings ??= LoadStringValues(null);

    public virtual void SetPrefix(string prefix) => m_StorageKeyPrefix = prefix;

    public string GetPrefix() => m_StorageKeyPrefix;

    public string GetIntStorageKey() => IntStorageKey;

    public string GetFloatStorageKey() => FloatStorageKey;

    public string GetStringStorageKey() => StringStorageKey;

    /// <summary>A missing value becomes the default, which is stored.</summary>
    public int GetInt(string key, int defaultValue)
    {
        if (Ints.TryGetValue(key, out var value)) return value;
        SetInt(key, defaultValue);
        return defaultValue;
    }

    /// <summary>The value, or 0; stores nothing.</summary>
    public int GetInt(string key) => Ints.GetValueOrDefault(key);

    public float GetFloat(string key, float defaultValue)
    {
        if (Floats.TryGetValue(key, out var value)) return value;
        SetFloat(key, defaultValue);
        return defaultValue;
    }

    public float GetFloat(string key) => Floats.GetValueOrDefault(key);

    public string GetString(string key, string defaultValue)
    {
        if (Strings.TryGetValue(key, out var value)) return value ?? "";
        SetString(key, defaultValue);
        return defaultValue;
    }

    public string GetString(string key) => Strings.GetValueOrDefault(key) ?? "";

    public bool HasKey(string key) => Strings.ContainsKey(key) || Floats.ContainsKey(key) || Ints.ContainsKey(key);

    /// <summary>The integers themselves; nothing when they have not been read yet.</summary>
    public Dictionary<string, int>? GetIntDicts() => ints;

    public void SetInt(string key, int value)
    {
        Ints[key] = value;
        SaveIntValues();
        AddChangedKey(IntStorageKey, key, value);
    }

    public void SetFloat(string key, float value)
    {
        Floats[key] = value;
        SaveFloatValues();
        AddChangedKey(FloatStorageKey, key, value);
    }

    public void SetString(string key, string? value)
    {
        Strings[key] = value;
        SaveStringValues();
        AddChangedKey(StringStorageKey, key, value);
    }

    public void Delete(string key)
    {
        if (Ints.Remove(key))
        {
            SaveIntValues();
            AddDeletedKey(IntStorageKey, key);
        }
        if (Floats.Remove(key))
        {
            SaveFloatValues();
            AddDeletedKey(FloatStorageKey, key);
        }
        if (Strings.Remove(key))
        {
            SaveStringValues();
            AddDeletedKey(StringStorageKey, key);
        }
    }

    /// <summary>Empties the category here; the journal hears nothing of it.</summary>
    public virtual void DeleteAll()
    {
        ClearIntValues();
        ClearStringValues();
        ClearFloatValues();
    }

    public void ClearIntValues()
    {
        Settings.Set(IntStorageKey, "");
        ints = null;
    }

    public void ClearFloatValues()
    {
        Settings.Set(FloatStorageKey, "");
        floats = null;
    }

    public void ClearStringValues()
    {
        Settings.Set(StringStorageKey, "");
        strings = null;
    }

    /// <summary>Replaces the maps by the given texts. Without a text the map is read again from the settings.</summary>
    public virtual void LoadAllDatas(string? intDatas = null, string? floatDatas = null, string? stringDatas = null)
    {
        ints = LoadIntValues(intDatas);
        floats = LoadFloatValues(floatDatas);
        strings = LoadStringValues(stringDatas);
    }

    public Dictionary<string, int> LoadIntValues(string? text) => Load<int>(IntStorageKey, text);

    public Dictionary<string, float> LoadFloatValues(string? text) => Load<float>(FloatStorageKey, text);

    public Dictionary<string, string?> LoadStringValues(string? text) => Load<string?>(StringStorageKey, text);

    public void SaveIntValues() => DataUtils.Save(IntStorageKey, Ints);

    public void SaveFloatValues() => DataUtils.Save(FloatStorageKey, Floats);

    public void SaveStringValues() => DataUtils.Save(StringStorageKey, Strings);

    public string IntValuesToJson() => DataUtils.ToJson(Ints);

    public string FloatValuesToJson() => DataUtils.ToJson(Floats);

    public virtual string StringValuesToJson() => DataUtils.ToJson(Strings);

    /// <summary>Which journal hears of the changes.</summary>
    protected virtual void AddChangedKey(string category, string key, object? value) => DataSyncUtils.AddChangedKey(category, key, value);

    protected virtual void AddDeletedKey(string category, string key) => DataSyncUtils.AddDeletedKey(category, key);

    static Dictionary<string, T> Load<T>(string storageKey, string? text) => DataUtils.Load<Dictionary<string, T>>(storageKey, text);
}
