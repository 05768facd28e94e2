/*
 * Computes the column and row counts from the items, the limit and the node's room, then uses them
 * both to report the wanted size and to place items. Counts settles how many items go in a line;
 * Arrange turns each index into a place on one axis at a time.
 */
namespace Stage;

/// <summary>Items of one size in rows and columns.</summary>
public class Grid : Layout
{
    public Vector2 Cell { get; set { if (field != value) { field = value; Touch(); } } } = new(100, 100);
    public Vector2 Spacing { get; set { if (field != value) { field = value; Touch(); } } }
    public Corner Start { get; set { if (field != value) { field = value; Touch(); } } }
    /// <summary>0: rows are filled first, 1: columns.</summary>
    public int Along { get; set { if (field != value) { field = value; Touch(); } } }
    public GridLimit Limit { get; set { if (field != value) { field = value; Touch(); } } }
    public int LimitCount { get; set { if (field != value) { field = value; Touch(); } } }

    protected internal override float Wanted(int axis)
    {
        var count = axis == 0 ? Counts().Columns : Counts().Rows;
        // There is one gap fewer than cells: three of 100 with spacing 10 want 320, plus padding.
        return Around(axis) + Math.Max(0, count * (Cell[axis] + Spacing[axis]) - Spacing[axis]);
    }

    protected override void Arrange(int axis)
    {
        var (columns, rows) = Counts();
        var count = axis == 0 ? columns : rows;
        var step = Cell[axis] + Spacing[axis];
        var begin = Begin(axis, count * step - Spacing[axis]);
        var isReversed = axis == 0 ? Start is Corner.TopRight or Corner.BottomRight : Start is Corner.BottomLeft or Corner.BottomRight;
        var perLine = Along == 0 ? columns : rows;
        for (var i = 0; i < Items.Count; i++)
        {
            var place = axis == Along ? i % perLine : i / perLine;
            if (isReversed) place = count - 1 - place;
            Put(Items[i], axis, begin + step * place, Cell[axis]);
        }
    }

    /// <summary>How many columns and rows are in use.</summary>
    protected (int Columns, int Rows) Counts()
    {
        var items = Items.Count;
        if (items == 0) return (1, 1);
        var limit = Math.Max(1, LimitCount);
        int perLine;
        if (Limit == GridLimit.None) perLine = Room(Along);
        else if (Limit == GridLimit.Columns == (Along == 0)) perLine = limit;
        else perLine = (items + limit - 1) / limit;
        // At least one, even when no cell fits, so the divisions hold; at most the item count, so
        // empty places take no room.
        perLine = Math.Clamp(perLine, 1, items);
        var lines = (items + perLine - 1) / perLine;
        return Along == 0 ? (perLine, lines) : (lines, perLine);
    }

    int Room(int axis)
    {
        var step = Cell[axis] + Spacing[axis];
        // The last cell needs no gap, so one spacing is added back: 320 with a step of 110 holds
        // 3. The small extra absorbs rounding errors.
        return step <= 0 ? int.MaxValue : (int)MathF.Floor((Node.Size[axis] - Around(axis) + Spacing[axis] + 0.001f) / step);
    }
}
