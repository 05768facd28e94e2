namespace SkilletStorm;

/// <summary>Starts the game.</summary>
public sealed partial class GameStartPoint : Component
{
    /// <summary>Reads the configuration and brings up what depends on it.</summary>
    public static void ReadDataConfigure() => GameConfigManager.Instance.Init();
}
