namespace Gameplay;

/// <summary>What all files of a restaurant begin with.</summary>
[Serializable]
public abstract class GameplayFileBase
{
    public string dbVersion = "";
}
