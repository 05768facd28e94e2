namespace Stage;

/// <summary>Takes what lies behind a cover. Nothing of it is drawn, but its pictures get ready for the moment when the cover goes.</summary>
sealed class Unseen : IPainter
{
    const float Moment = 0.1f;
    public static readonly Unseen Painter = new();

    public void Quad(Texture? texture, in Corners place, in Box source, Color color, Blend blend)
    {
        if (!place.IsOffScreen) texture?.Await(Moment);
    }

    public Vector2 Measure(TextRun run) => StageHost.Setup.Painter.Measure(run);
    public void Text(TextRun run, in Matrix3x2 place, Color color) { }
    public void PushMask(Sprite? shape, in Corners place, bool outside) => shape?.Texture.Await(Moment);
    public void PopMask() { }
}
