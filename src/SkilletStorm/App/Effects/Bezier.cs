namespace SkilletStorm;

public static class Bezier
{
    /// <summary>A point of the curve that leaves the start towards the control point and comes from there to the end.</summary>
    public static Vector3 Bezier2(Vector3 start, Vector3 control, Vector3 end, float t)
    {
        var left = 1 - t;
        return left * left * start + 2 * t * left * control + t * t * end;
    }
}
