namespace QX.Tools;

/// <summary>One change of scale during a flight.</summary>
public sealed record ScaleSetup(float Value, float Duration, float Delay, Ease EaseType);

/// <summary>
/// One flight: where it starts and ends in the world (zero: where the route ends), the two changes of scale that begin with it
/// (a second one to 0 leads back to the first size), and what is flown.
/// </summary>
public sealed class RouteSetup(Vector2 origin, Vector2 target, ScaleSetup? scaleOrigin, ScaleSetup? scaleTarget, REWARD_TYPE typeTarget)
{
    public Vector2 Origin { get; set; } = origin;
    public Vector2 Target { get; set; } = target;
    /// <summary>What stands there, if anything does.</summary>
    public Destination? Counter { get; init; }
    public ScaleSetup? ScaleOrigin { get; set; } = scaleOrigin;
    public ScaleSetup? ScaleTarget { get; set; } = scaleTarget;
    public REWARD_TYPE TypeTarget { get; set; } = typeTarget;
}
