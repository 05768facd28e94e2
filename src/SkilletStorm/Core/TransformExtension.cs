/*
 * Adds small helpers to nodes, graphics, numbers and lists. The setters for position, size and
 * scale read the whole vector, replace one component and assign the result back, so each call is
 * one read and one write of the property. Random helpers draw from Chance, except a seeded
 * Shuffle, which uses a generator of its own.
 */
namespace SkilletStorm;

/// <summary>Sets one component and keeps the others.</summary>
public static class TransformExtension
{
    public static void SetSizeWidth(this Node transform, float x) => transform.ExtraSize = transform.ExtraSize with { X = x };
    public static void SetSizeHeight(this Node transform, float y) => transform.ExtraSize = transform.ExtraSize with { Y = y };
    public static void SetAnchorPosX(this Node transform, float x) => transform.AnchorOffset = transform.AnchorOffset with { X = x };
    public static void SetAnchorPosY(this Node transform, float y) => transform.AnchorOffset = transform.AnchorOffset with { Y = y };

    public static void SetX(this Node transform, float value) => transform.WorldPosition = transform.WorldPosition with { X = value };
    public static void SetY(this Node transform, float value) => transform.WorldPosition = transform.WorldPosition with { Y = value };
    public static void SetZ(this Node transform, float value) => transform.WorldPosition = transform.WorldPosition with { Z = value };
    /// <summary>
    /// The node keeps its own Z, since the target brings none.
    /// </summary>
    public static void SetPosition2D(this Node transform, Vector2 target) =>
        transform.WorldPosition = new(target, transform.WorldPosition.Z);

    public static void SetLocalX(this Node transform, float value) => transform.LocalPosition = transform.LocalPosition with { X = value };
    public static void SetLocalY(this Node transform, float value) => transform.LocalPosition = transform.LocalPosition with { Y = value };
    public static void SetLocalZ(this Node transform, float value) => transform.LocalPosition = transform.LocalPosition with { Z = value };
    public static void MoveLocalX(this Node transform, float delta) => transform.MoveLocalXYZ(delta, 0, 0);
    public static void MoveLocalY(this Node transform, float delta) => transform.MoveLocalXYZ(0, delta, 0);
    public static void MoveLocalZ(this Node transform, float delta) => transform.MoveLocalXYZ(0, 0, delta);
    /// <summary>
    /// Adds to the present local position, so repeated calls add up, unlike those of the setters
    /// above.
    /// </summary>
    public static void MoveLocalXYZ(this Node transform, float deltaX, float deltaY, float deltaZ) =>
        transform.LocalPosition += new Vector3(deltaX, deltaY, deltaZ);

    public static void SetLocalScaleX(this Node transform, float value) => transform.LocalScale = transform.LocalScale with { X = value };
    public static void SetLocalScaleY(this Node transform, float value) => transform.LocalScale = transform.LocalScale with { Y = value };
    public static void SetLocalScaleZ(this Node transform, float value) => transform.LocalScale = transform.LocalScale with { Z = value };
    public static void SetColorAlpha(this Graphic graphic, float a) => graphic.Alpha = a;

    /// <summary>Turns its upper side towards the target.</summary>
    public static void LookAt2D(this Node transform, Vector3 target, float angle = 0)
    {
        var way = target - transform.WorldPosition;
        // Atan2 measures from the x axis, so 90 is taken off to aim the upper side: a target
        // straight above gives 90 - 90 = 0, one to the right 0 - 90 = -90. The angle argument
        // turns it further, in degrees, and the Z distance plays no part.
        transform.WorldAngle = float.RadiansToDegrees(MathF.Atan2(way.Y, way.X)) + angle - 90;
    }

    public static void LookAt2D(this Node transform, Node target, float angle = 0) => transform.LookAt2D(target.WorldPosition, angle);

    /// <summary>
    /// A count of zero or less runs nothing.
    /// </summary>
    public static void Times(this int count, Action action)
    {
        for (var i = 0; i < count; i++) action();
    }

    /// <summary>Somewhere around the number, at most so far away.</summary>
    public static float Delta(this float number, float delta) => number + (Chance.Float() * 2 - 1) * delta;
    /// <summary>
    /// The percent is a fraction of the number: 200 with 0.1 varies by up to 20, so between 180 and
    /// 220.
    /// </summary>
    public static float DeltaPercent(this float number, float percent) => number.Delta(number * percent);

    /// <summary>With a seed the order is always the same.</summary>
    public static void Shuffle<T>(this IList<T> list, int? seed = null)
    {
        var own = seed is { } start ? new Random(start) : null;
        // Each round swaps a random entry of the first n into place n - 1, which later rounds
        // leave alone. Three entries take two rounds, and a list of none or one is left as it is.
        for (var n = list.Count; n > 1; n--)
        {
            // The pick may be n - 1 itself, so an entry can stay where it is; without that, some
            // orders could never come up.
            var k = own?.Next(n) ?? Chance.Int(0, n);
            (list[k], list[n - 1]) = (list[n - 1], list[k]);
        }
    }
}
