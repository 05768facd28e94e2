namespace SkilletStorm;

/// <summary>The shadows and outlines of a text take another colour where the bar behind it has reached it.</summary>
public class ChangeColorTextByProgressBar : Component
{
    [FromTemplate] Color colorDefault = Color.White, colorAfter = Color.White;

    /// <summary>The filling, 0 to 1, from which the second colour holds.</summary>
    public float processValue;
    [FromTemplate] Image fillImage = null!;

    readonly List<Shadow> effects = [];

    protected virtual void FindEffects(List<Shadow> found)
    {
        Node.AllBelow(found, true);
        found.RemoveAll(effect => effect.Node != Node);
    }

    protected override void OnEnabled()
    {
        effects.Clear();
        FindEffects(effects);
        Paint(colorDefault);
    }

    protected override void OnFrame() => Paint(fillImage.FillAmount < processValue ? colorDefault : colorAfter);

    void Paint(Color color)
    {
        foreach (var effect in effects) effect.Color = color;
    }
}

/// <summary>The same for one shadow and one outline that the template names.</summary>
public sealed class ChangeOutlineTextByProgressBar : ChangeColorTextByProgressBar
{
    [FromTemplate] Shadow shadows = null!;
    [FromTemplate] Outline outlines = null!;

    protected override void FindEffects(List<Shadow> found) => found.AddRange(new[] { shadows, outlines }.OfType<Shadow>());
}
