namespace Stage;

/// <summary>The voices of all speakers.</summary>
static class Speakers
{
    public static void Pause(bool on) { }
    public static void Reset() { }
}
