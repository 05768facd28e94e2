namespace Gameplay;

/// <summary>The levels of a restaurant.</summary>
[Serializable]
public sealed class DataFile : GameplayFileBase
{
    public LevelData[] levels = [];
    public LevelData[]? levels_replay; // for levels played again, where the map asks for them
    public LevelData[]? levels_special; // those of the special event, for which the whole kitchen is there
}

/// <summary>A level: a row for each of its tiers.</summary>
[Serializable]
public sealed class LevelData { public DataRow[] classes = []; }

[Serializable]
public sealed class DataRow
{
    public MenuDataRow menu = new();
    public GameplayDataRow gameplay = new();
}

/// <summary>Names the version of a restaurant's tables.</summary>
[Serializable]
public sealed class DataFileVersion : GameplayFileBase;
