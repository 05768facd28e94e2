/*
 * Moves its node one step of EffectManager.StepOnParabola each frame and calls back near the
 * target. Init sets the start, the target and the node's place, from which the first step goes on.
 */
namespace SkilletStorm;

/// <summary>Steers its node along a parabola and turns it to face its way.</summary>
public sealed class ArcMovement : Component
{
    public Action? onFinishCallBack;
    public Vector3 startPos, targetPos;
    public float arcHeight = 1, speed = 10;

    public void Init(Vector3 start, Vector3 target, Action? callback)
    {
        Node.WorldPosition = start;
        (startPos, targetPos, onFinishCallBack) = (start, target, callback);
    }

    protected override void OnFrame()
    {
        Vector3 before = Node.WorldPosition, next = EffectManager.StepOnParabola(before, startPos, targetPos, speed, arcHeight);
        // Without movement the angle stays, as a zero way would turn it to 0. A way of (1, 1)
        // gives 45 degrees.
        if (next != before) Node.WorldAngle = LookAt2D(next - before);
        Node.WorldPosition = next;
        // Depth is left out because the steps keep the node's own Z.
        if (new Vector2(next.X, next.Y).IsNear(new(targetPos.X, targetPos.Y))) Arrived();
    }

    void Arrived() => onFinishCallBack?.Invoke();

    /// <summary>The angle at which something faces forwards.</summary>
    public static float LookAt2D(Vector2 forward) => float.RadiansToDegrees(MathF.Atan2(forward.Y, forward.X));

    static float LookAt2D(Vector3 forward) => LookAt2D(new Vector2(forward.X, forward.Y));
}
