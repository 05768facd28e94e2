namespace SkilletStorm;

/// <summary>Times the loading of scenes. The start-up timing tells enough, so nothing is measured here.</summary>
public static class GamePerformanceManager
{
    public static int TrackLoadingSceneByName(string name) => 0;

    public static void StopTrackLoadingScene(int handle)
    {
    }
}
