namespace SkilletStorm;

/// <summary>
/// Keeps the player's own row in sight: a copy of it lies on the edge of the list behind which it went, and the other rows end before it.
/// </summary>
public sealed class PinnedRow : Component
{
    /// <summary>The player is not in the list, or too far down to be loaded.</summary>
    public const int Nowhere = -1, Far = int.MaxValue;

    ListView list = null!;
    Scroll scroll = null!;
    Node copy = null!;
    int index = Nowhere;

    float Strip => copy.Size.Y + list.Spacing;

    /// <param name="copy">Stands beside the list, and is filled by who fills the rows.</param>
    public static PinnedRow On(ListView list, Node copy)
    {
        var pinned = list.Node.GetOrAdd<PinnedRow>();
        (pinned.list, pinned.scroll, pinned.copy) = (list, list.Node.Get<Scroll>()!, copy);
        return pinned;
    }

    public void Pin(int index)
    {
        // A copy that never leaves must not hide the last row.
        if (index == Far != (this.index == Far)) list.Lengthen(index == Far ? Strip : -Strip);
        this.index = index;
        Place();
    }

    protected override void OnLateFrame() => Place();

    public void Place()
    {
        var way = WayOut();
        copy.Active = way != 0;
        scroll.Covered = new(0, way < 0 ? Strip : 0, 0, way > 0 ? Strip : 0);
        if (way == 0) return;
        var (view, row) = (list.Node.Area, copy.Area);
        var edge = list.Node.ToWorld(new(0, way > 0 ? view.Top - row.Top : view.Y - row.Y, 0));
        copy.WorldPosition = copy.WorldPosition with { Y = edge.Y };
    }

    /// <summary>1 above the view, -1 below it, 0 inside.</summary>
    int WayOut()
    {
        if (index < 0 || list.ShownCount == 0) return 0;
        if (index == Far) return -1;
        if (list.Shown(index) is { } row)
        {
            var (view, area) = (list.Node.Area, row.Area);
            var low = list.Node.ToLocal(row.ToWorld(new(0, area.Y, 0))).Y;
            return low + area.Height > view.Top + 1 ? 1 : low < view.Y - 1 ? -1 : 0;
        }
        for (var other = 0; other < index; other++)
            if (list.Shown(other) != null) return -1;
        return 1;
    }
}
