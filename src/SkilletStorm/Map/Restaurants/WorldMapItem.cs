/*
 * Fills a map slot with the picture of its restaurant. Init refreshes a picture that already fits,
 * or destroys the old one and has LoadPrefabMap fetch another. The loader's callback copies the
 * template, sets its state and only then reports completion. InitPlaySpineFx needs that picture to
 * be there.
 */
namespace SkilletStorm;

/// <summary>A slot of the map's pages. It holds the place of one restaurant.</summary>
public sealed class WorldMapItem : Component
{
    [NonSerialized] public int currentRestaurant;
    [NonSerialized] public Node? mapPrefab;

    public void Init(int currentRestaurant, bool forceInit)
    {
        if (this.currentRestaurant == currentRestaurant && mapPrefab.IsAlive() && !forceInit)
        {
            mapPrefab.Get<WorldMapPrefabItem>()?.ShowState(currentRestaurant);
            return;
        }
        this.currentRestaurant = currentRestaurant;
        mapPrefab.Destroy();
        mapPrefab = null;
        LoadPrefabMap(null, forceInit, -1);
    }

    /// <summary>Without a picture the slot shows the open sea.</summary>
    public void LoadPrefabMap(Action? onCompleted, bool isLoadAfterDownload, int indexDownload)
    {
        if (!AssetBundleLoader.IsInstanced)
        {
            GameAnalyticManager.TrackEvent("zExceptionWorldMapItemAssetBundleLoaderInstanceNull");
            return;
        }
        // Kept apart from the field, so the callback shows the state of the restaurant that was
        // asked for even if Init has changed the slot meanwhile.
        var restaurant = currentRestaurant;
        AssetBundleLoader.Instance.LoadBundleBgMap(restaurant, isLoadAfterDownload, template =>
        {
            mapPrefab = template.Copy(Node);
            UIUtils.Reset(mapPrefab);
            mapPrefab.LocalPosition = new(0, Screen.HeartHeight / 2, 0);
            mapPrefab.Get<WorldMapPrefabItem>()?.HideAnim();
            mapPrefab.Active = true;
            mapPrefab.Get<WorldMapPrefabItem>()?.ShowState(restaurant);
            onCompleted?.Invoke();
        });
        APIItemMapSupport.AddMapLoaded(restaurant);
    }

    /// <summary>
    /// On false onFinish is not called, so the caller has to go on by itself.
    /// </summary>
    public bool InitPlaySpineFx(Action? onFinish) => mapPrefab.IsAlive() && mapPrefab.Get<WorldMapPrefabItem>()?.InitAndLoadSpineFx(onFinish) == true;
}
