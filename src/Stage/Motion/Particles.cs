namespace Stage;

/// <summary>Small sprites that fly. Showing plays them from the start, hiding removes them.</summary>
public sealed class Particles : Graphic
{
    public Particles() => Hits = false;
    public Color StartColor { get; set; } = Color.White;
    public void Play() => throw new NotImplementedException();
    /// <summary>Lets the living ones end.</summary>
    public void Stop() => throw new NotImplementedException();
    public bool IsPlaying => throw new NotImplementedException();
    protected override void Draw(IPainter painter) => throw new NotImplementedException();
}
