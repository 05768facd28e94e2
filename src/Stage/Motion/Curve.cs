/*
 * Turns a few given points into a fine chain of straight pieces and finds places on it by
 * distance. Through and Bezier sample their formulas into points, the constructor adds up the
 * distances, and At searches those sums. Nothing changes after construction, so several tweens can
 * follow one curve.
 */
namespace Stage;

/// <summary>A way through the world that is walked at even speed.</summary>
public sealed class Curve
{
    const int StepsPerPiece = 24;
    readonly Vector3[] points;
    readonly float[] lengths;

    Curve(Vector3[] points)
    {
        this.points = points;
        lengths = new float[points.Length];
        // Each entry is the way from the start to that point, so the sums never fall, as the
        // search in At needs. Steps of 3 and 4 give 0, 3, 7.
        for (var i = 1; i < points.Length; i++) lengths[i] = lengths[i - 1] + Vector3.Distance(points[i - 1], points[i]);
    }

    public float Length => lengths[^1];

    /// <summary>A smooth way through all points.</summary>
    public static Curve Through(params IReadOnlyList<Vector3> through)
    {
        if (through.Count == 0) throw new ArgumentException("A curve needs a point");
        var line = new List<Vector3> { through[0] };
        for (var i = 0; i + 1 < through.Count; i++)
        {
            // A piece runs from b to c; a and d only bend it. At the ends, where a neighbour is
            // missing, the end point stands in for it.
            Vector3 a = through[Math.Max(0, i - 1)], b = through[i], c = through[i + 1], d = through[Math.Min(through.Count - 1, i + 2)];
            // Starts at 1 because the point at t 0 is already in the line.
            for (var s = 1; s <= StepsPerPiece; s++)
            {
                float t = s / (float)StepsPerPiece, t2 = t * t, t3 = t2 * t;
                line.Add(0.5f * (2 * b + (c - a) * t + (2 * a - 5 * b + 4 * c - d) * t2 + (3 * b - a - 3 * c + d) * t3));
            }
        }
        return new([.. line]);
    }

    /// <summary>Pieces of four points each, where a piece begins with the last point of the one before; or one piece of three.</summary>
    public static Curve Bezier(params IReadOnlyList<Vector3> points)
    {
        if (points.Count == 3)
        {
            Vector3 a = points[0], m = points[1], b = points[2];
            // The same curve with four points: 0, 3, 0 becomes 0, 2, 2, 0, and both reach 1.5
            // halfway.
            points = [a, a + (m - a) * (2 / 3f), b + (m - b) * (2 / 3f), b];
        }
        if (points.Count < 4 || points.Count % 3 != 1) throw new ArgumentException("A Bezier curve has 3, 4, 7, 10... points");
        var line = new List<Vector3> { points[0] };
        for (var i = 0; i + 3 < points.Count; i += 3)
            for (var s = 1; s <= StepsPerPiece; s++)
            {
                float t = s / (float)StepsPerPiece, u = 1 - t;
                line.Add(u * u * u * points[i] + 3 * u * u * t * points[i + 1] + 3 * u * t * t * points[i + 2] + t * t * t * points[i + 3]);
            }
        return new([.. line]);
    }

    public Vector3 At(float way)
    {
        var wanted = Math.Clamp(way, 0, 1) * Length;
        // Without an exact hit the result is the complement of the first larger entry. With sums
        // 0, 3, 7 and way 0.5, wanted is 3.5 and the entry is 2, so At goes an eighth of the way
        // from point 1 to point 2.
        var i = Array.BinarySearch(lengths, wanted);
        if (i >= 0) return points[i];
        i = ~i;
        if (i >= points.Length) return points[^1];
        var piece = lengths[i] - lengths[i - 1];
        return piece <= 0 ? points[i] : Vector3.Lerp(points[i - 1], points[i], (wanted - lengths[i - 1]) / piece);
    }
}
