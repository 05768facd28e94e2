using System.Text;

namespace Stage;

/// <summary>Draws the frame. Called in drawing order, in screen units (1920 x 1080, y up).</summary>
public interface IPainter
{
    /// <summary>
    /// Without a texture the quad is white. The source is in pixels from the lower left; a negative width or height mirrors it. The quad is
    /// two triangles that meet on the line from its lower left to its upper right corner, and may lie either way round.
    /// </summary>
    void Quad(Texture? texture, in Corners place, in Box source, Color color, Blend blend);
    /// <summary>The run never changes, so it can be cached by reference. The place maps the run's own box, whose lower left corner is 0, 0.</summary>
    /// <remarks>The colour is that of the letters; its alpha holds for their outline too.</remarks>
    void Text(TextRun run, in Matrix3x2 place, Color color);
    /// <summary>The room of the lines, without the outline.</summary>
    Vector2 Measure(TextRun run);
    /// <summary>Whether the fonts have this letter.</summary>
    bool Has(Rune letter) => true;
    /// <summary>Cuts what follows to the quad, or to the shape laid over it; "outside" keeps what lies around it.</summary>
    void PushMask(Sprite? shape, in Corners place, bool outside);
    void PopMask();
}

/// <summary>Plays voices; the number of a voice is valid until it is stopped.</summary>
public interface ISoundOut
{
    int Start(Sound sound, float volume, bool loop, float at);
    void Set(int voice, float volume, bool paused);
    void Stop(int voice);
}

/// <summary>One laid-out piece of text as a label draws it.</summary>
public sealed class TextRun
{
    public required string Text { get; init; }
    public required string Font { get; init; }
    public required float Size { get; init; }
    /// <summary>The width at which lines break; 0 for none.</summary>
    public float WrapWidth { get; init; }
    /// <summary>A word that is wider than its line stands out of it, in place of being broken in the middle.</summary>
    public bool KeepsWords { get; init; }
    /// <summary>Left, centre or right of the lines among each other.</summary>
    public Align Align { get; init; }
    public float LineSpacing { get; init; } = 1;
    /// <summary>Width of the outline on each side, drawn behind the fill.</summary>
    public float Stroke { get; init; }
    public Color StrokeColor { get; init; }
    /// <summary>Whatever the painter keeps with this run.</summary>
    public object? Cache;
}
