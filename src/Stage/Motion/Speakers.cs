namespace Stage;

/// <summary>The speakers that hold a voice. All are silent while the game is minimised.</summary>
static class Speakers
{
    public static readonly List<Speaker> Playing = [];
    public static bool ArePaused { get; private set; }

    public static void Pause(bool on)
    {
        ArePaused = on;
        foreach (var speaker in Playing) speaker.Tell();
    }

    public static void Reset()
    {
        Playing.Clear();
        ArePaused = false;
    }
}
