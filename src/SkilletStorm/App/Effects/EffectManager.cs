using System.Collections;

namespace SkilletStorm;

/// <summary>Flies things over the screen. Positions are those of the world.</summary>
public sealed class EffectManager : SingletonPersistent<EffectManager>
{
    /// <summary>Along a parabola, so many world units a second sideways.</summary>
    /// <param name="doCong">How far the middle of the way rises above the straight line.</param>
    public void Fly(Node mover, Vector3 start, Vector3 end, float speed, float doCong, Action? callback = null, bool disableAtEnd = false) =>
        Run(MoveObjectParabolNew(mover, start, end, speed, doCong, callback, disableAtEnd));

    public IEnumerator MoveObjectParabolNew(Node mover, Vector3 start, Vector3 end, float speed, float doCong, Action? callback = null,
        bool disableAtEnd = false)
    {
        var at = start;
        mover.WorldPosition = start;
        // Between equal heights there is no flight.
        try
        {
            while (at.X != end.X && start.Y != end.Y && mover.IsAlive())
            {
                yield return Wait.FixedStep;
                at = StepOnParabola(at, start, end, speed, doCong);
                if (mover.IsAlive()) Place(mover, at);
            }
        }
        finally
        {
            callback?.Invoke();
            if (disableAtEnd && mover.IsAlive()) mover.Active = false;
        }
    }

    public IEnumerator MoveObjectParabolNew2(Node mover, Vector3 start, Vector3 end, float speed, float doCong, Action? callback = null,
        bool disableAtEnd = false) =>
        MoveObjectParabolNew(mover, start, end, speed, doCong, callback, disableAtEnd);

    /// <summary>The next place on the way. Straight up or down there is no parabola: it goes straight.</summary>
    internal static Vector3 StepOnParabola(Vector3 at, Vector3 start, Vector3 end, float speed, float height)
    {
        float way = end.X - start.X, step = speed * Clock.Delta;
        if (way == 0) return at with { Y = Towards(at.Y, end.Y, step) };
        var x = Towards(at.X, end.X, step);
        var line = float.Lerp(start.Y, end.Y, Math.Clamp((x - start.X) / way, 0, 1));
        var arc = height * (x - start.X) * (x - end.X) / (-0.25f * way * way);
        return new(x, line + arc, at.Z);
    }

    static float Towards(float from, float to, float by) => Math.Abs(to - from) <= by ? to : from + Math.Sign(to - from) * by;

    /// <summary>Keeps it in the plane of its canvas.</summary>
    internal static void Place(Node mover, Vector3 at)
    {
        mover.WorldPosition = at with { Z = 0 };
        mover.SetLocalZ(0);
    }

    /// <summary>
    /// Along a part of a circle: for a positive radius to the left of the straight way, for a negative one to its right. A radius that is
    /// too small gives half a circle.
    /// </summary>
    public void FollowArc(Node mover, Vector2 start, Vector2 end, float radius, float duration, Action? callback = null, Destination? counter = null) =>
        Run(IEFollowArc(mover, start, end, radius, duration, callback, counter));

    public IEnumerator IEFollowArc(Node mover, Vector2 start, Vector2 end, float radius, float duration, Action? callback = null,
        Destination? counter = null) => Arc.Follow(mover, start, end, radius, () => Clock.Delta / duration, callback, counter);

    /// <summary>Where a reward lands on the top bar.</summary>
    public Destination GetFlyEndPos(REWARD_TYPE type)
    {
        if (type == REWARD_TYPE.NODELIVERY && UIUpgrade.Instance.IsAlive() && UIUpgrade.Instance.objTimerNoDelivery is { } pass) return pass;
        var bar = TopbarMap.Instance;
        if (!bar.IsAlive()) return Vector3.Zero;
        var icon = type switch
        {
            REWARD_TYPE.COIN => bar.iconCoin,
            REWARD_TYPE.GEM => bar.iconGem,
            REWARD_TYPE.HEART or REWARD_TYPE.HEART_ONE or REWARD_TYPE.WORLD_TOUR_HEART or REWARD_TYPE.WORLD_TOUR_UNLIMIT_HEART => bar.imgHeart,
            _ => bar.imgAllBoosts,
        };
        return icon?.Node ?? bar.Node;
    }
}
