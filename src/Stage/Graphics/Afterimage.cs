namespace Stage;

/// <summary>
/// What a branch looked like at one moment. It stays, and can be moved and faded, when the branch itself is gone: so something can leave
/// the screen gently and yet be over at once.
/// </summary>
public sealed class Afterimage : Graphic
{
    readonly List<Action<IPainter, Matrix3x2, float>> strokes = [];
    Matrix3x2 taken;

    public Afterimage() => Hits = false;

    /// <summary>Lies where the branch lies, in the same place of the drawing order.</summary>
    public static Afterimage Of(Node branch)
    {
        var node = new Node(branch.Name + " (Afterimage)", branch.Parent) { LocalPosition = branch.LocalPosition };
        var image = node.Add<Afterimage>();
        if (branch.Get<Canvas>() is { SortsItself: true, Layer: { } layer } canvas) image.Sort(layer, canvas.Order);
        image.taken = node.Matrix;
        Drawing.Draw(new Recorder(image.strokes), branch);
        return image;
    }

    /// <summary>Fades, and is gone then.</summary>
    public void Vanish(float seconds) => this.FadeTo(seconds, 0).Eased(Ease.InQuad).InRealTime().Finally(Node.Destroy);

    protected override void Draw(IPainter painter)
    {
        var alpha = Tint.A;
        if (alpha <= 0 || !Matrix3x2.Invert(taken, out var back)) return;
        var moved = back * View;
        foreach (var stroke in strokes) stroke(painter, moved, alpha);
    }

    sealed class Recorder(List<Action<IPainter, Matrix3x2, float>> strokes) : IPainter
    {
        public void Quad(Texture? texture, in Corners place, in Box source, Color color, Blend blend)
        {
            var (at, from) = (place, source);
            strokes.Add((painter, moved, alpha) => painter.Quad(texture, Move(at, moved), from, color with { A = color.A * alpha }, blend));
        }

        public void Text(TextRun run, in Matrix3x2 place, Color color)
        {
            var at = place;
            strokes.Add((painter, moved, alpha) => painter.Text(run, at * moved, color with { A = color.A * alpha }));
        }

        public Vector2 Measure(TextRun run) => StageHost.Setup.Painter.Measure(run);

        public void PushMask(Sprite? shape, in Corners place, bool outside)
        {
            var at = place;
            strokes.Add((painter, moved, _) => painter.PushMask(shape, Move(at, moved), outside));
        }

        public void PopMask() => strokes.Add(static (painter, _, _) => painter.PopMask());

        static Corners Move(in Corners at, in Matrix3x2 by) =>
            new(Vector2.Transform(at.LowerLeft, by), Vector2.Transform(at.UpperLeft, by), Vector2.Transform(at.UpperRight, by),
                Vector2.Transform(at.LowerRight, by));
    }
}
