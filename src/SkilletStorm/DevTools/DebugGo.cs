namespace Gameplay;

/// <summary>Starts a level directly. It is in no scene that players see.</summary>
public sealed partial class DebugGo : SingletonPersistent<DebugGo>
{
    public int levelCheat = 10;

    /// <summary>Tells of sprites that an atlas lacks.</summary>
    public bool logLoadSprite;
}
