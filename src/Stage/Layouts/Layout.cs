namespace Stage;

/// <summary>Arranges the children of its node.</summary>
public abstract class Layout : Component
{
    public Edges Padding { get; set; }
    public Align Align { get; set; }
    public IReadOnlyList<Node> Items => throw new NotImplementedException();
    /// <summary>Axis 0 is the width, 1 the height.</summary>
    protected abstract void Arrange(int axis);
    public static void Rebuild(Node node) => throw new NotImplementedException();
}

public class Row : Layout
{
    public float Spacing { get; set; }
    public bool Stretch { get; set; }
    protected override void Arrange(int axis) => throw new NotImplementedException();
}

public class Column : Layout
{
    public float Spacing { get; set; }
    public bool Stretch { get; set; }
    protected override void Arrange(int axis) => throw new NotImplementedException();
}

public class Grid : Layout
{
    public Vector2 Cell { get; set; } = new(100, 100);
    public Vector2 Spacing { get; set; }
    public Corner Start { get; set; }
    /// <summary>0: rows are filled first, 1: columns.</summary>
    public int Along { get; set; }
    public GridLimit Limit { get; set; }
    public int LimitCount { get; set; }
    protected override void Arrange(int axis) => throw new NotImplementedException();
}

/// <summary>Takes the node's size from its content.</summary>
public class Fit : Component
{
    public bool Width { get; set; }
    public bool Height { get; set; }
    protected virtual void OnResized() { }
}

public sealed class LayoutItem : Component
{
    public bool Ignored { get; set; }
    public Vector2 Preferred { get; set; }
    public float Grow { get; set; }
}
