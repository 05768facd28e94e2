namespace SkilletStorm;

/// <summary>The map scene: what happens there by itself.</summary>
public sealed partial class MapController : Singleton<MapController>
{
    public bool isPlayAnimUnlockRest;

    /// <summary>Runs the map's own popups from the start.</summary>
    public void CanAutoPopLists()
    {
    }

    /// <summary>Opens the next popup that is due, in the map scene.</summary>
    public void CanAutoPopMapWhenAllPopupsClosed()
    {
    }
}
