namespace SkilletStorm;

/// <summary>A gate on a restaurant's level path: the keys it asks for and the gift behind it.</summary>
public sealed class LevelStage
{
    public int level;
    public int num_key;
    public GameRewards? reward;
}
