/*
 * Samples a chain of cubic Bézier curves into one list of points. CreateCurve takes four control
 * points at a time and appends to the list, so DeletePath has to come first when a new path should
 * replace the old one.
 */
namespace SkilletStorm;

/// <summary>Points along cubic curves, of which each begins where the one before it ends.</summary>
/// <param name="pointCount">For the whole path.</param>
public sealed class BezierPath(int pointCount = 100)
{
    public List<Vector3> pathPoints { get; } = [];
    public int segments { get; private set; }

    public void CreateCurve(IReadOnlyList<Vector3> controlPoints)
    {
        // Neighbouring curves share a point: 7 control points make 2 curves, starting at 0 and 3.
        segments = controlPoints.Count / 3;
        for (var start = 0; start < controlPoints.Count - 3; start += 3)
        {
            if (start == 0) pathPoints.Add(controlPoints[0]);
            // Whole division: 100 points over 3 curves give 33 each.
            var steps = pointCount / segments;
            for (var step = 0; step < steps; step++)
                pathPoints.Add(BezierPathCalculation(controlPoints[start], controlPoints[start + 1], controlPoints[start + 2], controlPoints[start + 3],
                    (float)step / steps));
        }
    }

    public static Vector3 BezierPathCalculation(Vector3 p0, Vector3 p1, Vector3 p2, Vector3 p3, float t)
    {
        var u = 1 - t;
        return u * u * u * p0 + 3 * u * u * t * p1 + 3 * u * t * t * p2 + t * t * t * p3;
    }

    public void DeletePath() => pathPoints.Clear();
}
