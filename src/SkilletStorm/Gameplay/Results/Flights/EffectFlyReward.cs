/*
 * Hands the path to the RouteFly on the same node and waits for its landing call. OnLanded then
 * reports to the caller, stops the sparks and destroys the node after timeToLive seconds.
 */
using QX.Tools;

namespace SkilletStorm;

/// <summary>Sparks that follow a reward along its path and go out shortly after it has landed.</summary>
public sealed class EffectFlyReward : Component
{
    [FromTemplate] float timeToLive = 1;
    [FromTemplate] List<Particles> lstParicle = [];

    Action? onCompleted;

    public void Init(List<Route> routes, RouteSetup routeSetup, float speedModifier, Action? onCompleted, float delay)
    {
        this.onCompleted = onCompleted;
        // Without a RouteFly nothing starts, and onCompleted is not called from here.
        Node.Get<RouteFly>()?.StartFly(routes, routeSetup, speedModifier, null, OnLanded, true, delay);
    }

    void OnLanded()
    {
        onCompleted?.Invoke();
        foreach (var sparks in lstParicle) sparks.Stop();
        Schedule(OnDestroyThis, timeToLive);
    }

    public void OnDestroyThis() => Node.Destroy();

    public void SetupLayer(string? sortingLayerName, bool overrideSorting, int sortingOrder)
    {
        if (Node.Get<Canvas>() is not { } canvas || lstParicle.Count == 0) return;
        (canvas.Layer, canvas.Order, canvas.SortsItself) = (sortingLayerName, sortingOrder, overrideSorting);
        // Sparks need a layer name, so a null one falls back to the popups' layer, while the
        // canvas takes the null as it is.
        foreach (var sparks in lstParicle) sparks.Sort(sortingLayerName ?? PopupManager.UI_LAYER, sortingOrder);
    }
}
