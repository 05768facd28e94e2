namespace Stage;

/// <summary>Arranges once a frame what changed.</summary>
static class LayoutPass
{
    public static void Run() { }
    public static void ContentChanged(Node node) { }
}
