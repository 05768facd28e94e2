namespace Stage;

/// <summary>Shows a text, or the translation of a term.</summary>
public class Label : Graphic
{
    /// <summary>A text shrinks to this share of its size before a word breaks, as somebody's endless one does.</summary>
    const float LeastForWords = 0.5f;
    const float SmallestFont = 6;
    string text = "", font = "main";
    string? term;
    Dictionary<string, string>? values;
    float fontSize = 30, lineSpacing = 1;
    bool bestFit, wrap = true;
    Align align;

    /// <summary>The text as it is laid out now; null when something changed.</summary>
    TextRun? run;
    Vector2 runSize, laidFor;
    int language = -1;
    readonly List<TextRun> shadowRuns = [];

    public Label() => Hits = false;

    /// <summary>What is shown. Setting it ends the binding to a term.</summary>
    public string Text { get { Translate(); return text; } set { term = null; Show(value); } }
    public string Font { get => font; set { if (font != value) { font = value; Changed(); } } }
    /// <summary>Shows its translation in the present language, or the term itself where there is none.</summary>
    public string? Term
    {
        get => term;
        set
        {
            if (term == value) return;
            term = string.IsNullOrEmpty(value) ? null : value;
            language = -1;
            Changed();
        }
    }

    public float FontSize { get => fontSize; set { if (fontSize != value) { fontSize = value; Changed(); } } }
    public float LineSpacing { get => lineSpacing; set { if (lineSpacing != value) { lineSpacing = value; Changed(); } } }
    /// <summary>Shrinks the font until the text fits.</summary>
    public bool BestFit { get => bestFit; set { if (bestFit != value) { bestFit = value; Changed(); } } }
    public bool Wrap { get => wrap; set { if (wrap != value) { wrap = value; Changed(); } } }
    public Align Align { get => align; set { if (align != value) { align = value; run = null; } } }

    /// <summary>Puts a value in the place of "{[NAME]}" in the translation.</summary>
    public void SetValue(string name, string value)
    {
        values ??= [];
        if (values.TryGetValue(name, out var old) && old == value) return;
        values[name] = value;
        language = -1;
        if (term != null) Changed();
    }

    /// <summary>The width of its longest line; the height that it needs in the node's present width.</summary>
    public override Vector2 PreferredSize
    {
        get
        {
            Translate();
            var painter = StageHost.Setup.Painter;
            var whole = painter.Measure(NewRun(fontSize, 0, 0, default));
            var room = Node.Size.X;
            return wrap && whole.X > room && room > 0 ? whole with { Y = painter.Measure(NewRun(fontSize, room, 0, default)).Y } : whole;
        }
    }

    /// <summary>The size of the laid-out text and where it begins, measured from the node's pivot.</summary>
    internal Box TextArea
    {
        get
        {
            LayOut(StageHost.Setup.Painter);
            var area = Node.Area;
            var at = new Vector2(area.X, area.Y) + (area.Size - runSize) * align.Share();
            return new(at.X, at.Y, runSize.X, runSize.Y);
        }
    }

    /// <summary>The size of the letters after they have shrunk to fit.</summary>
    internal float ShownSize => run?.Size ?? fontSize;

    internal float WidthOf(string part) => part == "" ? 0 : StageHost.Setup.Painter.Measure(new() { Text = part, Font = font, Size = ShownSize }).X;

    private protected override bool DrawsOutlines => true;

    protected override void Draw(IPainter painter)
    {
        var tint = Tint;
        if (tint.A <= 0) return;
        var area = TextArea;
        if (text == "") return;
        var drawn = run!;
        if (Cast != null && drawn.Stroke > 0) drawn = ShadowRun(Cast.Color);
        painter.Text(drawn, Matrix3x2.CreateTranslation(area.X, area.Y) * View, tint);
    }

    void Show(string? value)
    {
        value ??= "";
        if (text == value) return;
        text = value;
        Changed();
    }

    void Changed()
    {
        run = null;
        if (Node != null) LayoutPass.ContentChanged(Node);
    }

    void Translate()
    {
        if (term == null || language == Texts.Version) return;
        language = Texts.Version;
        var found = Texts.Get(term) ?? term;
        if (values != null)
            foreach (var (name, value) in values) found = found.Replace("{[" + name + "]}", value, StringComparison.Ordinal);
        Show(found);
    }

    void LayOut(IPainter painter)
    {
        Translate();
        Outline? outline = null;
        if (Shadows != null)
            foreach (var shadow in Shadows)
                if (shadow is Outline found) outline = found;
        var (stroke, color) = outline == null ? (0, default) : (outline.Width, outline.Color);
        var room = Node.Size;
        if (run != null && (laidFor == room || !wrap && !bestFit) && strokeSet == (stroke, color)) return;
        (laidFor, strokeSet) = (room, (stroke, color));
        shadowRuns.Clear();
        var width = wrap ? room.X : 0;
        run = NewRun(fontSize, width, stroke, color);
        runSize = painter.Measure(run);
        if (!bestFit || Fits()) return;
        var (low, high) = (SmallestFont, fontSize);
        while (high - low > 0.5f)
        {
            var size = (low + high) / 2;
            run = NewRun(size, width, stroke * size / fontSize, color);
            runSize = painter.Measure(run);
            if (Fits()) low = size;
            else high = size;
        }
        run = NewRun(low, width, stroke * low / fontSize, color);
        runSize = painter.Measure(run);

        bool Fits() => runSize.X <= room.X + 0.5f && runSize.Y <= room.Y + 0.5f;
    }

    (float, Color) strokeSet;

    TextRun NewRun(float size, float width, float stroke, Color color) => new()
    {
        Text = text, Font = font, Size = size, WrapWidth = width, KeepsWords = bestFit && size >= fontSize * LeastForWords, LineSpacing = lineSpacing,
        Stroke = stroke, StrokeColor = color,
        Align = align.Share().X switch { 0 => Align.Left, 1 => Align.Right, _ => Align.Center },
    };

    /// <summary>The shadow of outlined letters includes the outline.</summary>
    TextRun ShadowRun(Color color)
    {
        color = color.WithAlpha(1);
        foreach (var known in shadowRuns)
            if (known.StrokeColor == color) return known;
        var made = NewRun(run!.Size, run.WrapWidth, run.Stroke, color);
        shadowRuns.Add(made);
        return made;
    }
}
