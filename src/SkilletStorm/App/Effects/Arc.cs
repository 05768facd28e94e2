using System.Collections;

namespace SkilletStorm;

/// <summary>The shorter part of a circle between two points.</summary>
readonly struct Arc
{
    readonly Vector2 centre;
    readonly float radius, from, travel;

    public Arc(Vector2 start, Vector2 end, float radius)
    {
        var way = end - start;
        var distance = way.Length();
        if (distance > 2 * Math.Abs(radius)) radius = distance / 2;
        this.radius = Math.Abs(radius);
        var side = distance == 0 ? Vector2.Zero : new Vector2(way.Y, -way.X) / distance;
        centre = (start + end) / 2 + side * (Math.Sign(radius) * MathF.Sqrt(Math.Max(radius * radius - distance * distance / 4, 0)));
        from = AngleOf(start - centre);
        var turn = AngleOf(end - centre) - from + 5 * MathF.PI;
        travel = turn - MathF.Floor(turn / MathF.Tau) * MathF.Tau - MathF.PI;
    }

    public Vector2 At(float progress)
    {
        var (sin, cos) = MathF.SinCos(from + progress * travel);
        return centre + radius * new Vector2(cos, sin);
    }

    /// <summary>Moves a node from end to end. The step says by which part of the way each frame goes on.</summary>
    /// <param name="counter">What stands at the end, if anything does.</param>
    public static IEnumerator Follow(Node mover, Vector2 start, Vector2 end, float radius, Func<float> step, Action? callback, Destination? counter = null)
    {
        var arc = new Arc(start, end, radius);
        try
        {
            for (float progress = 0; progress < 1 && mover.IsAlive(); progress += step())
            {
                mover.WorldPosition = new(arc.At(progress) + progress * Moved(), 0);
                yield return null;
            }
            if (mover.IsAlive()) mover.WorldPosition = new(end + Moved(), 0);
        }
        finally { callback?.Invoke(); }

        Vector2 Moved() => counter is { } there ? there.Now.Flat() - end : Vector2.Zero;
    }

    static float AngleOf(Vector2 way) => MathF.Atan2(way.Y, way.X);
}
