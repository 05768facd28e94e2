/*
 * Tells whether this device belongs to a developer, and puts the overlays for frame rate and
 * statistics into the scene.
 */
namespace Hearthkit;

public static partial class Utilities
{
    /// <summary>The devices whose owners develop the game.</summary>
    public static readonly string[] DEBUG_DEVICES = GameBuild.Get("DeveloperDevices").Split(',', StringSplitOptions.RemoveEmptyEntries);

    /// <summary>
    /// The device's ID is asked for only where the first test fails.
    /// </summary>
    public static bool IsDebugDevice => App.IsDeveloper || DEBUG_DEVICES.Contains(DataLoginUtils.GetDeviceID());

    public static void CreateFPSShower() => Show<FPSCounter>("FPS Shower");
    public static void CreateStatsShower() => Show<StatsMan>("Stats Shower");

    static void Show<T>(string name) where T : Component, new()
    {
        // Does nothing if one is found already; a new node is made only without "Managers".
        if (Scenes.First<T>() == null) (Scenes.Find("Managers") ?? new Node(name)).Add<T>();
    }
}
