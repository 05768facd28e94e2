/*
 * Bends the even course of time, t from 0 to 1, into the course of a motion. Apply picks the
 * formula, and only OutBounce needs a method of its own. The curves begin at 0 and end at 1, but
 * those with Back, for example, leave that range on the way.
 */
namespace Stage;

/// <summary>
/// OutQuad must stay first: as the default value it is what a motion step without "ease" gets.
/// </summary>
public enum Ease { OutQuad, Linear, InQuad, InOutQuad, InOutQuart, InBack, OutBack, InOutBack, OutBounce, InElastic, Spring }

static class Easing
{
    const float Back = 1.70158f, BackBoth = Back * 1.525f;

    public static float Apply(Ease ease, float t) => ease switch
    {
        Ease.Linear => t,
        Ease.InQuad => t * t,
        Ease.OutQuad => t * (2 - t),
        Ease.InOutQuad => t < 0.5f ? 2 * t * t : 1 - 2 * (1 - t) * (1 - t),
        Ease.InOutQuart => t < 0.5f ? 8 * t * t * t * t : 1 - 8 * (1 - t) * (1 - t) * (1 - t) * (1 - t),
        Ease.InBack => t * t * ((Back + 1) * t - Back),
        Ease.OutBack => 1 - (1 - t) * (1 - t) * ((Back + 1) * (1 - t) - Back),
        Ease.InOutBack => t < 0.5f
            ? 2 * t * t * ((BackBoth + 1) * 2 * t - BackBoth)
            : 1 - 2 * (1 - t) * (1 - t) * ((BackBoth + 1) * 2 * (1 - t) - BackBoth),
        Ease.OutBounce => Bounce(t),
        Ease.InElastic => t is 0 or 1 ? t : -MathF.Pow(2, 10 * (t - 1)) * MathF.Sin((t - 1.075f) * (2 * MathF.PI) / 0.3f),
        Ease.Spring => t >= 1 ? 1 : (MathF.Sin(t * MathF.PI * (0.2f + 2.5f * t * t * t)) * MathF.Pow(1 - t, 2.2f) + t) * (1 + 1.2f * (1 - t)),
        _ => t,
    };

    static float Bounce(float t)
    {
        // Four arcs of one parabola, each moved to its own middle and raised so that they meet at
        // 1. At t 0.5 the second gives 0.0156 + 0.75, about 0.766.
        const float n = 7.5625f, d = 2.75f;
        if (t < 1 / d) return n * t * t;
        if (t < 2 / d) { t -= 1.5f / d; return n * t * t + 0.75f; }
        if (t < 2.5f / d) { t -= 2.25f / d; return n * t * t + 0.9375f; }
        t -= 2.625f / d;
        return n * t * t + 0.984375f;
    }
}
