namespace SkilletStorm;

/// <summary>
/// Keeps the player's own row in sight: a copy of it lies at the edge of the list behind which it went. It stands on a node around the list,
/// with the copy beside the list.
/// </summary>
public sealed class PinnedRow : Component
{
    [FromTemplate] ListView list = null!;
    [FromTemplate] Node pinItem = null!;

    int index = -1;

    /// <summary>Where the player stands in the list; below 0 he is not there. The copy is filled by who fills the rows.</summary>
    public void Pin(int index) => this.index = index;

    protected override void OnLateFrame()
    {
        var way = index < 0 ? 0 : WayOut();
        pinItem.Active = way != 0;
        if (way == 0) return;
        var (view, row) = (list.Node.Area, pinItem.Area);
        var edge = list.Node.ToWorld(new(0, way > 0 ? view.Y + view.Height - row.Y - row.Height : view.Y - row.Y, 0));
        pinItem.WorldPosition = pinItem.WorldPosition with { Y = edge.Y };
    }

    /// <summary>1 above the view, -1 below it, 0 inside.</summary>
    int WayOut()
    {
        if (list.Shown(index) is { } row)
        {
            var (view, area) = (list.Node.Area, row.Area);
            var low = list.Node.ToLocal(row.ToWorld(new(0, area.Y, 0))).Y;
            return low + area.Height / 2 > view.Y + view.Height ? 1 : low + area.Height / 2 < view.Y ? -1 : 0;
        }
        if (list.ShownCount == 0) return 0;
        for (var other = 0; other < index; other++)
            if (list.Shown(other) != null) return -1;
        return 1;
    }
}
