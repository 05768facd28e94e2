namespace SkilletStorm.Server;

/// <summary>
/// Games remember by number what they were paid. But records can be lost, or older ones put back, and a game can come from another server: so that no
/// number is given twice, it follows from the time.
/// </summary>
static class Numbers
{
    public static int After(int last, DateTime now) => Math.Max(last + 1, (int)(now - GameServer.Earliest).TotalSeconds);
}
