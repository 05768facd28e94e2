namespace SkilletStorm;

/// <summary>The values that are fixed when the game is built and that only the game reads.</summary>
public static class GameBuild
{
    public static string Get(string name) => BuildSettings.Get(name, typeof(GameBuild).Assembly);
}
