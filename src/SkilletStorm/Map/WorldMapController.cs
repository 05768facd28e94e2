namespace SkilletStorm;

/// <summary>The pages of the world map, one for each restaurant.</summary>
public sealed partial class WorldMapController : Singleton<WorldMapController>
{
    public static event Action<int>? onMapChangeEvent;

    static WorldMapController() => StageHost.Stopped += () => onMapChangeEvent = null;

    public static void RaiseMapChangeEvent(int mapId) => onMapChangeEvent?.Invoke(mapId);

    public void SrollToPageWorldMap(int mapId, bool forceInit) { }
    public void ScrollNextWorldMap() { }
    public void ScrollPreviousWorldMap() { }
    public bool PlayAnimUnlockRest(int resId, Action? onFinishAnim) => false;
}
