using Social.Guild;

namespace SkilletStorm;

/// <summary>Points for a treasure that the server has not taken yet. They outlast the game.</summary>
public sealed class TeamTreasureScoreService
{
    readonly string saveKey;
    readonly Dictionary<string, GuildQuestSendScoreModel> entries = [];

    public TeamTreasureScoreService(string saveKey)
    {
        this.saveKey = saveKey;
        try
        {
            foreach (var (key, kept) in Json.Read<Dictionary<string, List<GuildQuestSendScoreModel>>>(Settings.GetText(saveKey, "{}")) ?? [])
                if (kept is [var score, ..]) entries[key] = score;
        }
        catch (System.Text.Json.JsonException e)
        {
            StageLog.Error(e);
        }
    }

    public IReadOnlyDictionary<string, GuildQuestSendScoreModel> Entries => entries;

    public void Add(GuildQuestSendScoreModel score)
    {
        entries[Guid.NewGuid().ToString("N")] = score;
        Save();
    }

    public void Remove(IEnumerable<string> keys)
    {
        foreach (var key in keys) entries.Remove(key);
        Save();
    }

    void Save() => Settings.Set(saveKey, Json.Write(entries.ToDictionary(entry => entry.Key, entry => new[] { entry.Value })));
}
