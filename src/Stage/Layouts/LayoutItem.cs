namespace Stage;

/// <summary>What a layout above is asked for.</summary>
public sealed class LayoutItem : Component
{
    /// <summary>Keeps its place whatever the layout does.</summary>
    public bool Ignored { get; set { if (field != value) { field = value; Touch(); } } }
    /// <summary>A part of 0 leaves the node's own size.</summary>
    public Vector2 Preferred { get; set { if (field != value) { field = value; Touch(); } } }
    /// <summary>Its share of what is left in the line.</summary>
    public float Grow { get; set { if (field != value) { field = value; Touch(); } } }

    void Touch() => Node?.Parent?.ChildrenChanged();
    internal override void Switched(bool on) => Touch();
}
