namespace SkilletStorm;

/// <summary>
/// The dark behind popups, lessons and gifts. Only a picture of it leaves, so that nobody has to wait for the eye. What comes meanwhile comes
/// as fast as that goes: no light flashes between two dark screens.
/// </summary>
public static class Veil
{
    public const float LeavesIn = 0.16f;

    static double goneAt;

    static Veil() => StageHost.Stopped += () => goneAt = 0;

    /// <summary>The caller takes away the thing itself.</summary>
    public static Afterimage Leave(Node node)
    {
        var picture = Afterimage.Of(node);
        picture.Vanish(LeavesIn);
        goneAt = Clock.Real + LeavesIn;
        return picture;
    }

    public static void Hide(Node node)
    {
        if (node.ActiveInScene) Leave(node);
        node.Active = false;
    }

    /// <param name="seconds">Over a light screen.</param>
    public static Tween Come(Graphic veil, float alpha, float seconds = 0.5f)
    {
        float from = 0, comesIn = 0;
        return Tween.Value(seconds, 0, seconds, spent =>
        {
            // Only now is it known whether another one went in this frame.
            if (comesIn == 0) (from, comesIn) = (veil.Alpha, Clock.Real < goneAt ? LeavesIn : seconds);
            var way = Math.Min(1, spent / comesIn);
            if (comesIn == seconds) way *= 2 - way; // quick at first; beside another one evenly, as both together are always as dark
            veil.Alpha = from + (alpha - from) * way;
        }).Eased(Ease.Linear).InRealTime().For(veil);
    }
}
