namespace Stage;

/// <summary>A part of the screen with its own place in the drawing order.</summary>
public sealed class Canvas : Component
{
    string? layer;
    int order;
    bool sortsItself, takesHits = true;

    /// <summary>Without a layer it has that of the canvas above.</summary>
    public string? Layer { get => layer; set { layer = value; SortsItself = true; } }
    public int Order { get => order; set { order = value; SortsItself = true; } }
    /// <summary>Until it sorts itself, the canvas stays in its place in the tree.</summary>
    public bool SortsItself { get => sortsItself; set { sortsItself = value; Drawing.TreeChanged(); } }

    /// <summary>The nearest canvas above a graphic decides, so that a piece can be lifted out of a screen that is switched off.</summary>
    public bool TakesHits { get => takesHits; set { takesHits = value; FollowsAbove = false; } }
    /// <summary>A canvas that only sorts an effect leaves hits to the canvas above.</summary>
    internal bool FollowsAbove;

    internal override void Switched(bool on) => Drawing.TreeChanged();
}
