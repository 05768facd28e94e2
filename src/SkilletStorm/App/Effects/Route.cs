namespace QX.Tools;

/// <summary>A curve through the scene. Its first four children are start, two handles and end.</summary>
public sealed class Route : Component
{
    public List<Node> controlPoints = [];

    /// <summary>Moves start and end; the handles stay. A target of zero leaves the end where it is.</summary>
    public void Init(Vector2 originPos, Vector2 targetPos)
    {
        if (controlPoints.Count == 0) return;
        controlPoints[0].WorldPosition = new(originPos, 0);
        if (!targetPos.IsNear(Vector2.Zero)) controlPoints[3].WorldPosition = new(targetPos, 0);
    }
}
