namespace SkilletStorm;

public static class Bezier
{
    /// <summary>A point of the curve that leaves the start towards the control point and comes from there to the end.</summary>
    public static Vector3 Bezier2(Vector3 start, Vector3 control, Vector3 end, float t)
    {
        var left = 1 - t;
        return left * left * start + 2 * t * left * control + t * t * end;
    }

    /// <summary>The same with two control points: the first four children of a route.</summary>
    public static Vector3 Bezier3(Node route, float t)
    {
        return Vector3.Lerp(Bezier2(At(0), At(1), At(2), t), Bezier2(At(1), At(2), At(3), t), t);

        Vector3 At(int child) => route.Child(child).WorldPosition;
    }
}
