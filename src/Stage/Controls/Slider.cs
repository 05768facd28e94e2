/*
 * Keeps a number between two bounds and shows it as a share of the way between them. A press or
 * drag goes through Follow to the Value setter, then SetQuietly, which fits the number and calls
 * Show; the setter raises Changed and the template call only afterwards. On a template node the
 * number is stored as given, and nothing is shown or raised.
 */
namespace Stage;

/// <summary>A value between two others, dragged or only shown. Setting it to something else raises Changed.</summary>
public class Slider : Component
{
    readonly TemplateCall call = new();
    float min, max = 1, value;

    /// <summary>
    /// Moving a bound can change the value too, but by way of SetQuietly, so Changed stays silent.
    /// </summary>
    public float Min { get => min; set { min = value; Keep(); } }
    public float Max { get => max; set { max = value; Keep(); } }
    public float Value
    {
        get => value;
        set
        {
            var old = this.value;
            SetQuietly(value);
            // Compared after fitting: at a Max of 1, setting 5 while the value is 1 raises
            // nothing.
            if (this.value == old || Node is not { IsTemplate: false }) return;
            Changed.Raise(this.value);
            call.Raise(this, Call, this.value);
        }
    }

    /// <summary>Takes whole numbers only.</summary>
    public bool Whole { get; set; }
    public bool Interactable { get; set; } = true;
    public Signal<float> Changed { get; } = new();
    public string? Call { get; set; }
    /// <summary>The part that grows with the value; the child "fill", when none is named.</summary>
    public Node? Bar { get; set; }
    /// <summary>Lies where the value ends; the child "handle", when none is named.</summary>
    public Node? Handle { get; set; }

    public void SetQuietly(float value)
    {
        this.value = Node is { IsTemplate: true } ? value : Fitting(value);
        Show();
    }

    float Fitting(float value)
    {
        // Halves round to the even number, 2.5 to 2 and 3.5 to 4. Min is applied last and wins if
        // the bounds are crossed, where Math.Clamp would throw. NaN passes through both and
        // becomes min below.
        value = Math.Max(min, Math.Min(max, Whole ? MathF.Round(value) : value));
        return float.IsNaN(value) ? min : value;
    }

    void Keep()
    {
        if (Node is { IsTemplate: false }) SetQuietly(value);
    }

    internal override void Switched(bool on)
    {
        if (!on) return;
        Bar ??= Node.Find("fill");
        Handle ??= Node.Find("handle");
        if (Interactable) TouchArea.Cover(Node);
        Keep();
    }

    protected override void OnPointerDown(in Pointer p) => Follow(p);
    protected override void OnDrag(in Pointer p) => Follow(p);

    void Follow(in Pointer p)
    {
        if (!Interactable || !Matrix3x2.Invert(Node.Matrix, out var back) || Node.Area is not { Width: > 0 } area) return;
        // In the node's own space: with area.X -50 and a width of 200, a pointer at 100 gives
        // 0.75, which is 7.5 between 0 and 10.
        var share = Math.Clamp((Vector2.Transform(p.Position, back).X - area.X) / area.Width, 0, 1);
        Value = min + (max - min) * share;
    }

    void Show()
    {
        if (Node is not { IsTemplate: false }) return;
        // Equal or crossed bounds give 0 instead of a division by zero.
        var share = max > min ? Math.Clamp((value - min) / (max - min), 0, 1) : 0;
        if (Bar.IsAlive())
        {
            if (Bar.Get<Image>() is { Fill: not Fill.Whole } image) image.FillAmount = share;
            else if (Bar.UpperAnchor.X != share) Bar.UpperAnchor = Bar.UpperAnchor with { X = share };
        }
        if (!Handle.IsAlive() || Handle.LowerAnchor.X == share) return;
        // Both anchors get the same X, so the handle moves without being stretched.
        Handle.LowerAnchor = Handle.LowerAnchor with { X = share };
        Handle.UpperAnchor = Handle.UpperAnchor with { X = share };
    }
}
