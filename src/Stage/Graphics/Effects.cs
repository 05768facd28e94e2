namespace Stage;

/// <summary>Cuts what lies below to the node's rectangle or to a shape.</summary>
public sealed class Clip : Component
{
    public Sprite? Shape { get; set; }
    internal override void Switched(bool on) => Drawing.TreeChanged();
}

/// <summary>A shadow of the label or image on the same node; several are allowed.</summary>
public class Shadow : Component
{
    public Color Color { get; set; } = new(0, 0, 0, 0.5f);
    public Vector2 Offset { get; set; } = new(0, -2);
    internal override void Switched(bool on) => Drawing.TreeChanged();
}

/// <summary>An outline is also a shadow, all around: its offset is its width.</summary>
public sealed class Outline : Shadow
{
    internal float Width => Math.Max(Math.Abs(Offset.X), Math.Abs(Offset.Y));
}

/// <summary>Alpha and hits for a whole branch.</summary>
public sealed class Group : Component
{
    public float Alpha { get; set; } = 1;
    public bool TakesHits { get; set; } = true;

    /// <summary>The groups above it do not fade it.</summary>
    public bool StandsAlone { get; set; }

    internal override void Switched(bool on) => Drawing.TreeChanged();
}
