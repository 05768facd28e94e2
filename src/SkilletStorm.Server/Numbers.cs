namespace SkilletStorm.Server;

/// <summary>
/// Games remember by number what they were paid. But records can be lost, or older ones put back, and a game can come from another server: so that no
/// number is given twice, it follows from the time.
/// </summary>
static class Numbers
{
    /// <summary>In the year 2087. From then on they are only counted, and must not end soon, also when a clock has just run there by mistake.</summary>
    const int LastSecond = 2_000_000_000;

    public static int After(int last, DateTime now) => Math.Max(last + 1, (int)Math.Min((now - GameServer.Earliest).TotalSeconds, LastSecond));
}
