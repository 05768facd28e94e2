namespace Stage;

/// <summary>Walks the shown nodes in drawing order.</summary>
static class Drawing
{
    public static void Frame(IPainter painter) { }
    public static void Reset() { }
}
