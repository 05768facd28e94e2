namespace SkilletStorm;

/// <summary>
/// The second click of a quick double one is meant for what has just been taken. What stands in its place by then may cost something, and
/// nobody has read it: whoever sells such a thing asks here first.
/// </summary>
public static class SecondClick
{
    const float ComesWithin = 0.5f;

    static double taken = double.MinValue;

    static SecondClick() => StageHost.Stopped += () => taken = double.MinValue;

    public static bool IsLikely => Clock.Real - taken < ComesWithin;

    /// <summary>Something was taken, and its button stands for something else now.</summary>
    public static void Expect() => taken = Clock.Real;
}
