using System.Collections;

namespace QX.Tools;

/// <summary>
/// Flies its node along a route, as rewards fly to the counter that receives them, and makes that counter bump. A node that is hidden or
/// destroyed on its way never arrives, so nothing of value may wait for it.
/// </summary>
public class RouteFly : Component
{
    [FromTemplate] float speedModifier = 1.5f;
    List<Route> routes = [];
    RouteSetup routeSetup = null!;
    Action? onStart, onCompleted;
    bool isDestroyOnCompleted;

    /// <summary>A flight takes 1 / SpeedModifier seconds.</summary>
    public float SpeedModifier { get => speedModifier; set => speedModifier = value; }

    /// <summary>A speed of 0 or less and missing callbacks keep those of the flight before. The delay is in real time.</summary>
    public virtual void StartFly(List<Route> routes, RouteSetup routeSetup, float speedModifier = -1, Action? onStart = null,
        Action? onCompleted = null, bool isDestroyOnCompleted = false, float delay = 0)
    {
        this.routes = routes;
        this.routeSetup = routeSetup;
        if (speedModifier > 0) this.speedModifier = speedModifier;
        this.onStart = onStart ?? this.onStart;
        this.onCompleted = onCompleted ?? this.onCompleted;
        this.isDestroyOnCompleted = isDestroyOnCompleted;
        Run(GoByTheRoute(delay));
    }

    protected virtual IEnumerator GoByTheRoute(float delay)
    {
        try
        {
            if (delay > 0) yield return Wait.RealSeconds(delay);
            InitStart();
            if (routes.Count == 0) yield break;

            Vector2 p0 = At(0), p1 = At(1), p2 = At(2), p3 = At(3);
            Place(p0);
            yield return null;
            for (var t = 0f; t < 1; t += Clock.Delta * speedModifier)
            {
                var u = 1 - t;
                Place(u * u * u * p0 + 3 * u * u * t * p1 + 3 * u * t * t * p2 + t * t * t * (p3 + Moved()));
                yield return null;
            }
            Place(p3 + Moved());
            OnCompleted();
        }
        finally { RemoveRoutes(); }

        // The counter hangs on an edge of the screen, which may have moved since.
        Vector2 Moved() => routeSetup.Counter is { } counter ? counter.Now.Flat() - routeSetup.Target : Vector2.Zero;
        Vector2 At(int child) => routes[0].Node.Child(child).WorldPosition.Flat();
        void Place(Vector2 at) => Node.WorldPosition = new(at, 0);
    }

    protected virtual void InitStart()
    {
        var scale = Node.LocalScale.X;
        if (routeSetup.ScaleOrigin is { } first) Node.ScaleTo(first.Duration, first.Value).Eased(first.EaseType);
        if (routeSetup.ScaleTarget is { } second)
            Node.ScaleTo(second.Duration, second.Value == 0 ? scale : second.Value).Eased(second.EaseType);
        if (routes.Count > 0) routes[0].Init(routeSetup.Origin, routeSetup.Target);
        onStart?.Invoke();
    }

    protected virtual void OnCompleted()
    {
        onCompleted?.Invoke();
        if (TopbarMap.Instance.IsAlive())
        {
            switch (routeSetup.TypeTarget)
            {
                case REWARD_TYPE.COIN: TopbarMap.Instance.ScaleIconCoin(); break;
                case REWARD_TYPE.GEM: TopbarMap.Instance.ScaleIconGem(); break;
                case REWARD_TYPE.NONE: break;
                default: TopbarMap.Instance.ScaleAllBooster(); break;
            }
        }
    }

    /// <summary>Also those of a flight that was cut short: they lie where no change of scene would take them along.</summary>
    void RemoveRoutes()
    {
        if (!isDestroyOnCompleted) return;
        foreach (var route in routes) route.Node.Destroy();
        routes = [];
    }
}
