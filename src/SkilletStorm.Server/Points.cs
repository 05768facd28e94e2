namespace SkilletStorm.Server;

/// <summary>Points, stars and keys that a game says it has. Lists add them up for everybody, so a forged number must leave room for the others.</summary>
static class Points
{
    /// <summary>More than anybody reaches.</summary>
    const int Most = 10_000_000;

    public static int Add(int had, int more) => (int)Math.Min(Most, had + Math.Max(0L, more));
}
