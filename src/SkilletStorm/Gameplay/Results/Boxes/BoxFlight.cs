/*
 * Starts a reward box on its path: it takes the first scale from the shared route setup, writes
 * the scale to grow to into it, and hands the setup to the box's RouteFly. The landing place must
 * be in that setup before Start is called.
 */
using QX.Tools;

namespace SkilletStorm;

/// <summary>How every reward box comes: along a path, growing, to the place that the shared setup names.</summary>
static class BoxFlight
{
    const float SmallAtFirst = 0.3f;

    public static void Start(Component box, IReadOnlyList<Route> routes, float scale, float seconds, float speedModifier, Action? onStart, Action onArrived)
    {
        var setup = RouteController.Instance.RouteGameRewardSetup ??= new(Vector2.Zero, Vector2.Zero, null, null, REWARD_TYPE.NONE);
        var first = setup.ScaleOrigin?.Value ?? SmallAtFirst;
        box.Node.LocalScale = new(first, first, 1);
        setup.ScaleTarget = new(scale, seconds, 0, Ease.Linear);
        if (box.Node.Get<RouteFly>() is not { } fly)
        {
            // onArrived is not called then, so the box stays closed.
            StageLog.Error("A reward box without a RouteFly does not fly", box);
            return;
        }
        fly.StartFly([.. routes], setup, speedModifier, onStart, onArrived);
    }
}
