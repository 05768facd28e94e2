/*
 * Builds tweens that move, turn, scale, resize and fade. Most hand the tween two functions: one
 * notes the present value as the start, the other writes the value for a given t. Because the
 * first runs only when the tween calls it, a tween made early for a sequence can start from where
 * the step before it ended. Way serves the positions and sizes, Fade the single numbers.
 */
namespace Stage;

/// <summary>Tweens of what is most often moved. Each is For the object that it is called on.</summary>
public static class Moves
{
    /// <summary>In world units.</summary>
    public static Tween MoveWorld(this Node n, float seconds, float? x = null, float? y = null) =>
        Way(n, seconds, x, y, static n => n.WorldPosition, static (n, v) => n.WorldPosition = v);

    public static Tween MoveWorld(this Node n, float seconds, Destination to)
    {
        var from = Vector3.Zero;
        // Asks for the destination at each step, so a target that moves is still met at the end. Z
        // stays as it was at the start.
        return new Tween(seconds, () => from = n.WorldPosition, t =>
            n.WorldPosition = (t == 1 ? to.Now : Vector3.Lerp(from, to.Now, t)) with { Z = from.Z }).For(n);
    }

    public static Tween MoveLocal(this Node n, float seconds, float? x = null, float? y = null) =>
        Way(n, seconds, x, y, static n => n.LocalPosition, static (n, v) => n.LocalPosition = v);
    /// <summary>
    /// Two-part values pass through Way as vectors with Z 0, which is dropped again on writing.
    /// </summary>
    public static Tween MoveAnchored(this Node n, float seconds, float? x = null, float? y = null) =>
        Way(n, seconds, x, y, static n => new(n.AnchorOffset, 0), static (n, v) => n.AnchorOffset = v.Flat());
    public static Tween Resize(this Node n, float seconds, float? x = null, float? y = null) =>
        Way(n, seconds, x, y, static n => new(n.ExtraSize, 0), static (n, v) => n.ExtraSize = v.Flat());
    /// <summary>
    /// Z is read when the tween is made, not when it starts.
    /// </summary>
    public static Tween ScaleTo(this Node n, float seconds, float to) => n.ScaleTo(seconds, new Vector3(to, to, n.LocalScale.Z));

    public static Tween ScaleTo(this Node n, float seconds, Vector3 to)
    {
        var from = Vector3.One;
        // At 1 the target is written as given, since interpolating could miss it by a rounding
        // error.
        return new Tween(seconds, () => from = n.LocalScale, t => n.LocalScale = t == 1 ? to : Vector3.Lerp(from, to, t)).For(n);
    }

    /// <summary>The shorter way round.</summary>
    public static Tween TurnTo(this Node n, float seconds, float angle)
    {
        float from = 0, way = 0;
        // The remainder lies between -180 and 180. From 350 to 10 the difference of -340 becomes
        // 20, so the last value written is 370, not 10.
        return new Tween(seconds, () => { from = n.LocalAngle; way = MathF.IEEERemainder(angle - from, 360); }, t => n.LocalAngle = from + way * t).For(n);
    }

    /// <summary>
    /// Takes the angle as it is, so 720 makes two full turns and a negative one turns back.
    /// </summary>
    public static Tween TurnBy(this Node n, float seconds, float angle)
    {
        float from = 0;
        return new Tween(seconds, () => from = n.LocalAngle, t => n.LocalAngle = from + angle * t).For(n);
    }

    /// <summary>Along a curve of world positions, at even speed.</summary>
    public static Tween Follow(this Node n, float seconds, Curve path) => new Tween(seconds, null, t => n.WorldPosition = path.At(t)).For(n);

    /// <param name="to">Stands at the end of the curve, which bends after it.</param>
    public static Tween Follow(this Node n, float seconds, Curve path, Destination to) =>
        new Tween(seconds, null, t => n.WorldPosition = path.At(t) + t * (to.Now - path.At(1))).For(n);

    public static Tween FadeTo(this Graphic g, float seconds, float alpha) => Fade(g, seconds, alpha, static g => g.Alpha, static (g, a) => g.Alpha = a);
    public static Tween FadeTo(this Group g, float seconds, float alpha) => Fade(g, seconds, alpha, static g => g.Alpha, static (g, a) => g.Alpha = a);
    public static Tween FadeTo(this Speaker s, float seconds, float volume) => Fade(s, seconds, volume, static s => s.Volume, static (s, a) => s.Volume = a);

    /// <summary>
    /// One body for types that are read and written through the given functions; the target also
    /// becomes the tween's owner.
    /// </summary>
    static Tween Fade<T>(T target, float seconds, float to, Func<T, float> read, Action<T, float> write) where T : class
    {
        float from = 0;
        return new Tween(seconds, () => from = read(target), t => write(target, t == 1 ? to : from + (to - from) * t)).For(target);
    }

    /// <summary>
    /// Reads the value anew at each step and replaces only the axes asked for. So one tween can
    /// move x while another moves y. From 2 to 10, t 0.25 gives 4.
    /// </summary>
    static Tween Way(Node n, float seconds, float? x, float? y, Func<Node, Vector3> read, Action<Node, Vector3> write)
    {
        var from = Vector3.Zero;
        return new Tween(seconds, () => from = read(n), t =>
        {
            // An axis that is not asked for keeps whatever others do with it.
            var at = read(n);
            if (x is { } toX) at.X = t == 1 ? toX : from.X + (toX - from.X) * t;
            if (y is { } toY) at.Y = t == 1 ? toY : from.Y + (toY - from.Y) * t;
            write(n, at);
        }).For(n);
    }
}
