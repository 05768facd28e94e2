namespace Stage;

/// <summary>Shows a sprite over the node's rectangle; without one it is a plain white rectangle.</summary>
public class Image : Graphic
{
    public Sprite? Sprite { get; set; }
    public bool KeepAspect { get; set; }
    public Fill Fill { get; set; }
    public float FillAmount { get; set; } = 1;
    public void UseSpriteSize() => throw new NotImplementedException();
    protected override void Draw(IPainter painter) => throw new NotImplementedException();
}

/// <summary>A hole in a veil, measured from the node's pivot.</summary>
public record struct Hole(bool Round, Vector2 Center, Vector2 HalfSize);

/// <summary>A veil with holes: what lies in a hole is seen and can be tapped.</summary>
public sealed class HoleImage : Image
{
    public List<Hole> Holes { get; } = [];
}
