/*
 * Moves a reward tile across the screen and reports its arrival. The PlayFlyToTopBar methods and
 * PlayFlyToNodelivery meet in FlyOff, which hands their routes to the tile's RouteFly, hides the
 * tile on landing and sends a trail of sparks along. PlayFlyToItemReward uses RouteFly without the
 * wait, while PlayFlyToTopBarNormal and PlayFlyAnimation move the node straight to a point and
 * need no route.
 */
using QX.Tools;

namespace SkilletStorm;

// Ways on which a tile flies to where its reward belongs.
public sealed partial class RewardItem
{
    const float TakeOff = 0.2f;

    [FromTemplate] float delayFly = 1;
    [FromTemplate] EffectFlyReward? effectFlyReward;

    /// <summary>Played before a flight that asks for it.</summary>
    [NonSerialized] public ScaleSetup scaleOrigin = new(1.15f, 0.12f, 0, Ease.OutQuad);

    public RouteFly? MyRouteFly => Node.Get<RouteFly>();

    public void PlayFlyToTopBar(List<Route> routes, RouteSetup routeSetup, Action? onCompleted, float speed, bool isScale, EffectFlyReward? effectFly)
    {
        // An effect given here also serves later flights; null keeps the present one.
        effectFlyReward = effectFly ?? effectFlyReward;
        FlyOff(routes, routeSetup, onCompleted, speed, isScale);
    }

    public void PlayFlyToTopBar(RouteSetup routeSetup, Action? onCompleted, bool isScale) =>
        FlyOff([RouteController.Instance.CreateRouteTopBar()], routeSetup, onCompleted, -1, isScale);

    public void PlayFlyToNodelivery(RouteSetup routeSetup, Action? onCompleted, bool isScale) =>
        FlyOff([RouteController.Instance.CreateRouteNoDelivery()], routeSetup, onCompleted, -1, isScale);

    /// <summary>To another tile, at once. It stays there.</summary>
    public void PlayFlyToItemReward(RouteSetup routeSetup, Action? onCompleted)
    {
        Node.Active = true;
        // Nothing hides the tile on landing, unlike in FlyOff. Without a RouteFly on the node no
        // flight starts, and onCompleted is not called.
        MyRouteFly?.StartFly([RouteController.Instance.CreateRouteRewardItem()], routeSetup, -1, null, onCompleted, true);
    }

    void FlyOff(List<Route> routes, RouteSetup routeSetup, Action? onCompleted, float speed, bool isScale)
    {
        Node.Active = true;
        if (isScale) Node.ScaleTo(scaleOrigin.Duration, scaleOrigin.Value).Eased(scaleOrigin.EaseType);
        // With the values set here, 0.12 + 1 = 1.12 seconds; the time for growing counts even when
        // isScale is false. The tile leaves at 1.12 + 0.2 = 1.32, and the trail, made at 1.12 with
        // a delay of 0.2, leaves at the same moment.
        var wait = scaleOrigin.Duration + delayFly;
        MyRouteFly?.StartFly(routes, routeSetup, speed, null, () =>
        {
            Node.Active = false;
            onCompleted?.Invoke();
        }, true, wait + TakeOff);
        Tween.Delay(wait, () => CreateEffectFlyReward(routeSetup, TakeOff)).For(this).InRealTime();
    }

    /// <summary>Sparks on the same way, just under the icon.</summary>
    void CreateEffectFlyReward(RouteSetup routeSetup, float delay)
    {
        // No sparks without an effect, nor while a DailyBonusController is alive.
        if (effectFlyReward == null || DailyBonusController.Instance.IsAlive()) return;
        var copy = effectFlyReward.Node.Copy(Node.Parent);
        copy.WorldPosition = Node.WorldPosition;
        copy.Active = true;
        var trail = copy.Get<EffectFlyReward>()!;
        // A path of its own, as whoever lands first takes his away.
        var setup = new RouteSetup(routeSetup.Origin, routeSetup.Target, null, null, REWARD_TYPE.NONE) { Counter = routeSetup.Counter };
        trail.Init([RouteController.Instance.CreateRouteTopBar()], setup, MyRouteFly?.SpeedModifier ?? -1, null, delay);
        // A tile without a canvas of its own leaves the trail's layer alone.
        if (Node.Get<Canvas>() is { } canvas) trail.SetupLayer(canvas.Layer, canvas.SortsItself, canvas.Order - 1);
    }

    /// <summary>
    /// The three pulses take 0.3 seconds and end at scale 1; then come the delay and the straight
    /// flight.
    /// </summary>
    public void PlayFlyToTopBarNormal(Vector3 endPos, float timeDuration, Action? onHideCallBack, float delay, bool playRotate) =>
        new Sequence()
            .Then(Node.ScaleTo(0.1f, 1.2f)).Then(Node.ScaleTo(0.1f, 0.9f)).Then(Node.ScaleTo(0.1f, 1)).Wait(delay)
            .Then(Node.MoveWorld(timeDuration, endPos.X, endPos.Y).Eased(Ease.Linear))
            .For(Node).Finally(() =>
            {
                if (playRotate) SetActiveLightRotation();
                onHideCallBack?.Invoke();
            });

    /// <param name="playBoxAnim">The box opens first, and the tile comes when its rewards do.</param>
    public void PlayFlyAnimation(Vector3 targetPos, float delay, float duration, Action? onComplete, GameRewardController? controller, bool playBoxAnim)
    {
        Tween.Delay(delay).For(this).InRealTime().Finally(() =>
        {
            // ShowItemReward gets Move as its callback; without a live controller the tile moves
            // at once.
            if (playBoxAnim && this.IsAlive() && controller.IsAlive()) controller.ShowItemReward(Move, null);
            else Move();
        });

        void Move()
        {
            Node.Active = true;
            Node.MoveWorld(duration, targetPos.X, targetPos.Y).Finally(() => onComplete?.Invoke());
        }
    }
}
