namespace SkilletStorm;

/// <summary>A grid whose last line, when it is not full, is aligned on its own.</summary>
public sealed class GridLayoutGroupExt : Grid
{
    protected override void Arrange(int axis)
    {
        base.Arrange(axis);
        if (axis != Along || Items.Count == 0) return;
        var rest = Items.Count % (axis == 0 ? Counts().Columns : Counts().Rows);
        if (rest == 0) return;
        var step = Cell[axis] + Spacing[axis];
        var begin = Begin(axis, rest * step - Spacing[axis]);
        var isReversed = axis == 0 ? Start is Corner.TopRight or Corner.BottomRight : Start is Corner.BottomLeft or Corner.BottomRight;
        for (var i = 0; i < rest; i++)
            Put(Items[Items.Count - rest + i], axis, begin + step * (isReversed ? rest - 1 - i : i), Cell[axis]);
    }
}
