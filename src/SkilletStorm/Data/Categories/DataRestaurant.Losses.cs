/*
 * Remembers the levels that were lost in this restaurant, as a list of level names and as a number
 * per name. Both are read from stored JSON at first use, kept in memory and written back whole
 * after a change. A clicked level is noted first, and if that note is still there when
 * SetLastClickLevelToLoseLevelIfNeeded runs, the level joins the list unless it was won.
 */
namespace SkilletStorm;

// Which levels were lost. A level is named by its number and its tier: "12_1".
public sealed partial class DataRestaurant
{
    const string LostKey = "gl", LossesKey = "gllv";

    List<string>? gameLoseData;
    Dictionary<string, int>? gameLoseDataLv;

    List<string> Lost => gameLoseData ??= Read<List<string>>(LostKey);

    Dictionary<string, int> Losses => gameLoseDataLv ??= Read<Dictionary<string, int>>(LossesKey);

    public void SetLastLevelClick(string levelFormat) => SetString(LAST_LEVEL_CLICK, levelFormat);

    public string GetLastLevelClick() => GetString(LAST_LEVEL_CLICK);

    /// <summary>A level that was started and never settled counts as lost.</summary>
    public void SetLastClickLevelToLoseLevelIfNeeded()
    {
        var level = GetLastLevelClick();
        if (level == "") return;
        AddToGameLoseData(level);
        // Emptying the note keeps a second call from filing the same level again.
        SetLastLevelClick("");
    }

    public void AddToGameLoseData(string levelFormat)
    {
        // "12_1" counts as won once the stage stored for level 12 is at least 1. A name with tier
        // 0 or in another form never does.
        if (Lost.Contains(levelFormat) || IsWon(levelFormat)) return;
        Lost.Add(levelFormat);
        SetString(LostKey, Json.Write(Lost));
    }

    public bool IsContainInGameLoseData(string levelFormat) => Lost.Contains(levelFormat) || Losses.ContainsKey(levelFormat);

    public bool IsContainInGameLoseData(int levelId, int tier) => IsContainInGameLoseData($"{levelId}_{tier}");

    /// <summary>A level that was won keeps its star, however a later game of it goes.</summary>
    bool IsWon(string levelFormat) => levelFormat.Split('_') is [var level, var tier] && int.TryParse(tier, out var stage) && stage > 0
        && dataLevelStage.GetInt(level) >= stage;

    public void SetNumLoseData(string levelFormat, int number)
    {
        if (IsWon(levelFormat)) return;
        Losses[levelFormat] = number;
        SetString(LossesKey, Json.Write(Losses));
    }

    /// <summary>
    /// A level without an entry answers 0.
    /// </summary>
    public int GetNumLoseData(string levelFormat) => Losses.GetValueOrDefault(levelFormat);

    public void ClearGameLoseData()
    {
        // The list in memory and the stored text are emptied together; otherwise the next loss
        // would write the old names back.
        gameLoseData = [];
        SetString(LostKey, "");
    }

    public void ClearGameLoseDataLv()
    {
        gameLoseDataLv = [];
        SetString(LossesKey, "");
    }

    T Read<T>(string key) where T : class, new()
    {
        var text = GetString(key);
        if (text == "") return new T();
        try
        {
            return Json.Read<T>(text) ?? new T();
        }
        catch (Exception exception)
        {
            StageLog.Error($"The lost levels \"{key}\" of restaurant {Id} cannot be read and count as none: {exception.Message}");
            // The unreadable text stays stored until the next change overwrites it.
            return new T();
        }
    }
}
