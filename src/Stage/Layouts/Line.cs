/*
 * Lays items along one axis and treats each item by itself on the other. Wanted tells what the
 * items need on an axis, Around included; Arrange then gives each its place and size there. Row
 * and Column only choose the axis through Along: 0 is x, 1 is y.
 */
namespace Stage;

/// <summary>One item after the other. Those with a LayoutItem that grows share what is left.</summary>
public abstract class Line : Layout
{
    private protected abstract int Along { get; }
    public float Spacing { get; set { if (field != value) { field = value; Touch(); } } }
    /// <summary>Items take the whole room across the line.</summary>
    public bool Stretch { get; set { if (field != value) { field = value; Touch(); } } }

    protected internal override float Wanted(int axis)
    {
        // Gaps lie between items only: three at Spacing 10 add 20. Max keeps an empty line from
        // counting minus one gap.
        float sum = Spacing * Math.Max(0, Items.Count - 1), most = 0;
        foreach (var item in Items)
        {
            sum += AlongSize(item);
            if (axis != Along) most = Math.Max(most, Stretch ? NaturalSize(item, axis) : SizeOf(item, axis));
        }
        return (axis == Along ? sum : most) + Around(axis);
    }

    protected override void Arrange(int axis)
    {
        if (axis != Along)
        {
            var room = Node.Size[axis] - Around(axis);
            foreach (var item in Items)
            {
                var size = Stretch ? Math.Max(0, room) : SizeOf(item, axis);
                Put(item, axis, Begin(axis, size), size);
            }
            return;
        }
        var (grow, wanted) = (0f, Wanted(axis));
        foreach (var item in Items) grow += GrowOf(item);
        var free = Node.Size[axis] - wanted;
        // At size 300 with 200 wanted, Grow 1 and 3 make a share of 25, so the items gain 25 and
        // 75. Without free room nothing shrinks.
        var share = grow > 0 && free > 0 ? free / grow : 0;
        var at = Begin(axis, share > 0 ? Node.Size[axis] - Around(axis) : wanted - Around(axis));
        foreach (var item in Items)
        {
            var size = AlongSize(item) + share * GrowOf(item);
            Put(item, axis, at, size);
            at += size + Spacing;
        }
    }

    /// <summary>
    /// Wanted and Arrange both measure here, so shares are added to the very sizes from which the
    /// free room was reckoned.
    /// </summary>
    float AlongSize(Node item) => GrowOf(item) > 0 ? NaturalSize(item, Along) : SizeOf(item, Along);
    static float GrowOf(Node item) => item.Get<LayoutItem>()?.Grow ?? 0;
}

/// <summary>From left to right.</summary>
public class Row : Line { private protected override int Along => 0; }

/// <summary>From top to bottom.</summary>
public class Column : Line { private protected override int Along => 1; }
