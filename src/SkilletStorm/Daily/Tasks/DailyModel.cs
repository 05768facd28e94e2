/*
 * Describes the rows from which DailyTaskSupport draws at most one goal per LevelType a day;
 * idDaily links each to its saved score.
 */
namespace SkilletStorm;

public enum LevelType
{
    Easy = 1,
    Normal = 2,
    Hard = 3,
}

/// <summary>A daily task.</summary>
public sealed class DailyModel
{
    public LevelType levelType = LevelType.Easy;
    public int idDaily;
    public int id_rest = 1;
    public string? content;
    public string? icon;
    public int goal;
    public int unlockLevel;
    public List<int> excludeItem = [];
    public List<GameRewards> rewards = [];
}
