namespace Stage;

/// <summary>Moves the shown skeletons and particles, once a frame.</summary>
static class Animations
{
    public static void Step() { }
    public static void Reset() { }
}
