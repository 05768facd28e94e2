namespace Stage;

/// <summary>Content that can be dragged. Positions run from (0, 0), left and bottom, to (1, 1), right and top.</summary>
public class Scroll : Component
{
    public Node Content { get; set; } = null!;
    public bool Horizontal { get; set; }
    public bool Vertical { get; set; } = true;
    public Vector2 Position { get; set; }
    public Vector2 Velocity { get; set; }
    public Signal<Vector2> Moved { get; } = new();
    public Node? VerticalBar { get; set; }
    internal void Turn(float by) { }
}
