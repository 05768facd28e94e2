using System.Globalization;

namespace SkilletStorm;

// Where the packs keep their records.
public static partial class StarterPackManager
{
    const string FirstShow = "sftime", End = "sttime", Taken = "buyst", Played = "lvlp", Won = "level_winc", Place = "last_bought_pack",
        FallenBack = "current_fallback", AnyFallBack = "fallback", Lost = "lvlfail", ShownCount = "sstfc";

    /// <summary>How the names of some records began in older saves.</summary>
    static readonly (string Now, string Before)[] renamed =
    [
        (FirstShow, "show_first_time"), (End, "st_timer_res"), (Taken, "buy_st_res"), (Played, "level_played"), (Lost, "level_fail_res"),
        (ShownCount, "show_st_failure_count"),
    ];

    static DataManagerBase Data => DataManager.GetDataModel().starterPack;

    /// <summary>The other variant of the beginner pack keeps its own records.</summary>
    public static string GetSaveKeySuffix() => IsABTesting() ? "_ab" : "";

    // Beginner packs were there first, so the names of their records have no type.
    static string KeyOf(string record, int restaurant, STARTERPACK_TYPE pack) => pack != STARTERPACK_TYPE.BEGINNER_PACK
        ? KeyOf(record, restaurant, (int)pack)
        : record + DataUtils.Key(restaurant) + (record == FirstShow ? "" : GetSaveKeySuffix());

    static string KeyOf(string record, int restaurant, int number) => string.Create(CultureInfo.InvariantCulture, $"{record}{restaurant}_{number}");

    static string? OlderName(string key)
    {
        foreach (var (now, before) in renamed)
            if (key.StartsWith(now, StringComparison.Ordinal)) return before + key[now.Length..];
        return null;
    }

    static int ReadOr(string key, int value) => Data.HasKey(key) ? Data.GetInt(key) : value;

    static int GetInt(string key) => OlderName(key) is { } older ? GetNewKeyValueInt(older, key) : Data.GetInt(key);

    static string GetString(string key) => OlderName(key) is { } older ? GetNewKeyValueString(older, key) : Data.GetString(key);

    /// <summary>Under its older name too, from where it would come back.</summary>
    static void DeleteKey(string key)
    {
        Data.Delete(key);
        if (OlderName(key) is { } older && Data.HasKey(older)) Data.Delete(older);
    }

    /// <summary>A value that is found under the older name moves to the new one.</summary>
    public static int GetNewKeyValueInt(string oldKey, string newKey)
    {
        if (Data.GetInt(newKey) == 0 && Data.GetInt(oldKey) is not 0 and var value)
        {
            Data.SetInt(newKey, value);
            Data.Delete(oldKey);
        }
        return Data.GetInt(newKey);
    }

    public static string GetNewKeyValueString(string oldKey, string newKey)
    {
        if (Data.GetString(newKey) == "" && Data.GetString(oldKey) is not "" and var value)
        {
            Data.SetString(newKey, value);
            Data.Delete(oldKey);
        }
        return Data.GetString(newKey);
    }
}
