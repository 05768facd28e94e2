namespace Stage;

/// <summary>
/// A list whose rows exist only while they are shown. It stands on the node of its scroll and runs in the scroll's direction. Rows are
/// reused, so whoever fills them fills everything.
/// </summary>
public sealed class ListView : Component, IMover
{
    const int MostRounds = 8;
    sealed class Row { public required Node Node; public required string Template; public int Index = -1; public bool IsInUse; }

    readonly List<Row> rows = [];
    /// <summary>Of rows that were not shown yet it is that of the last row seen.</summary>
    readonly List<float> sizes = [];
    readonly List<bool> measured = [];
    Func<int, Node?>? fill;
    Node? holder;
    float guess = 100;
    bool isFilling, isStale;

    /// <summary>Between two rows.</summary>
    public float Spacing { get; set; }
    /// <summary>Room around all rows together.</summary>
    public Edges Padding { get; set { field = value; Update(); } }

    Scroll Scroll => Node.GetOrAdd<Scroll>();
    int Axis => Scroll is { Horizontal: true, Vertical: false } ? 0 : 1;
    float Before => Axis == 0 ? Padding.Left : Padding.Top;
    float After => Axis == 0 ? Padding.Right : Padding.Bottom;

    /// <summary>The room that the rows lie in.</summary>
    Node Holder
    {
        get
        {
            if (holder.IsAlive()) return holder;
            holder = Node.Find("content") ?? new Node("content", Node);
            var axis = Axis;
            var (lower, upper) = (Vector2.Zero, Vector2.One);
            lower[axis] = upper[axis] = axis;
            (holder.LowerAnchor, holder.UpperAnchor) = (lower, upper);
            holder.Pivot = axis == 0 ? new(0, 0.5f) : new(0.5f, 1);
            (holder.ExtraSize, holder.AnchorOffset) = (Vector2.Zero, Vector2.Zero);
            Scroll.Content = holder;
            return holder;
        }
    }

    /// <summary>The row function is handed an index and gives a row that it took with NewRow and filled, or null for none.</summary>
    public void Setup(int count, Func<int, Node?> row)
    {
        fill = row;
        _ = Holder;
        foreach (var old in rows) (old.IsInUse, old.Index) = (false, -1);
        sizes.Clear();
        measured.Clear();
        SetCount(count, true);
    }

    /// <summary>A row of that template, which is a hidden child of the list.</summary>
    public Node NewRow(string template)
    {
        Row? free = null;
        foreach (var row in rows)
            if (!row.IsInUse && row.Template == template && row.Node.IsAlive() && (free == null || row.Index == filling)) free = row;
        if (free == null)
        {
            var source = Node.Find(template) ?? Holder.Find(template) ?? throw new ArgumentException($"{Node.Name} has no row \"{template}\"");
            source.Active = false;
            free = new() { Node = source.Copy(Holder), Template = template };
            rows.Add(free);
        }
        free.IsInUse = true;
        free.Node.Active = true;
        return free.Node;
    }

    int filling = -1;

    /// <summary>An unchanged position unless "toStart" is given.</summary>
    public void SetCount(int count, bool toStart = false)
    {
        count = Math.Max(0, count);
        var isFewer = count < sizes.Count;
        if (isFewer)
        {
            sizes.RemoveRange(count, sizes.Count - count);
            measured.RemoveRange(count, measured.Count - count);
        }
        while (sizes.Count < count) { sizes.Add(guess); measured.Add(false); }
        if (toStart) MoveTo(0);
        else if (isFewer && Seen > Hidden) MoveTo(Hidden);
        Update();
    }

    /// <summary>Fills all shown rows anew.</summary>
    public void Redraw()
    {
        if (isFilling) { isStale = true; return; }
        // Each index takes its own row again.
        foreach (var row in rows) row.IsInUse = false;
        Update();
    }

    /// <summary>Brings a row to the start of what is seen, as far as the end allows.</summary>
    public void GoTo(int index, float offset = 0)
    {
        if (sizes.Count == 0) return;
        index = Math.Clamp(index, 0, sizes.Count - 1);
        // Rows that come into view may turn out larger than they were thought to be.
        for (var round = 0; round < MostRounds; round++)
        {
            var goal = StartOf(index) + offset;
            MoveTo(goal);
            Update();
            if (Math.Abs(StartOf(index) + offset - goal) < 0.5f && Math.Abs(Math.Min(goal, Hidden) - Seen) < 0.5f) return;
        }
    }

    public int ShownCount
    {
        get
        {
            var count = 0;
            foreach (var row in rows)
                if (row.IsInUse) count++;
            return count;
        }
    }

    /// <summary>How far the list is pulled beyond its last row.</summary>
    public float PastEnd => Seen - Hidden;

    /// <summary>Makes room behind the last row of a vertical list; less than nothing takes it back.</summary>
    public void Lengthen(float by)
    {
        if (by == 0) return;
        Padding = Padding with { Bottom = Padding.Bottom + by };
    }

    /// <summary>The row of that index, if it is shown.</summary>
    public Node? Shown(int index) => Find(index)?.Node;

    Row? Find(int index)
    {
        foreach (var row in rows)
            if (row.IsInUse && row.Index == index) return row;
        return null;
    }

    float Room => Node.Size[Axis];
    float Hidden => Math.Max(0, Total - Room);
    /// <summary>How far the content has moved past the start.</summary>
    float Seen => Axis == 0 ? -Holder.AnchorOffset.X : Holder.AnchorOffset.Y;
    float Total => StartOf(sizes.Count) - (sizes.Count > 0 ? Spacing : 0) + After;

    float StartOf(int index)
    {
        var at = Before;
        for (var i = 0; i < index; i++) at += sizes[i] + Spacing;
        return at;
    }

    void MoveTo(float start)
    {
        start = Math.Clamp(start, 0, Hidden) - Seen;
        Scroll.Shift(Axis == 0 ? new(-start, 0) : new(0, start));
        Scroll.Velocity = Vector2.Zero;
    }

    void IMover.Move()
    {
        if (fill != null && (isStale || seenLast != Seen || roomLast != Room)) Update();
    }

    float seenLast, roomLast;

    internal override void Switched(bool on)
    {
        Movers.Switch(this, on);
        isStale = true;
    }

    /// <summary>Gives every index in view its row, and puts the rest aside.</summary>
    void Update()
    {
        if (fill == null) return;
        // A row function may set the count, as when it asks for more.
        if (isFilling) { isStale = true; return; }
        isFilling = true;
        isStale = false;
        try
        {
            for (var round = 0; round < MostRounds && FillView(); round++) { }
            Arrange();
        }
        finally { isFilling = false; }
        (seenLast, roomLast) = (Seen, Room);
    }

    /// <summary>True when a size turned out otherwise, so that more or fewer rows may be in view.</summary>
    bool FillView()
    {
        var (from, to) = (Seen, Seen + Room);
        var at = Before;
        int first = sizes.Count, end = sizes.Count;
        for (var i = 0; i < sizes.Count; at += sizes[i++] + Spacing)
        {
            if (first == sizes.Count && at + sizes[i] > from) first = i;
            if (at >= to) { end = i; break; }
        }
        foreach (var row in rows)
            if (row.Index < first || row.Index >= end || !row.Node.IsAlive()) row.IsInUse = false;
        var isOther = false;
        for (var i = first; i < end && i < sizes.Count; i++)
        {
            if (Find(i) != null) continue;
            filling = i;
            var node = fill!(i);
            filling = -1;
            if (node == null) continue;
            foreach (var row in rows)
                if (row.Node == node) { row.Index = i; isOther |= Measure(row, i < first + 1); }
        }
        return isOther;
    }

    /// <summary>Whether the size is another one. What lies before the view keeps the view where it is.</summary>
    bool Measure(Row row, bool isFirst = false)
    {
        Layout.Rebuild(row.Node);
        var size = row.Node.Size[Axis];
        var old = sizes[row.Index];
        var wasAbove = isFirst && StartOf(row.Index) < Seen - 0.01f && !measured[row.Index];
        measured[row.Index] = true;
        guess = size;
        if (Math.Abs(size - old) < 0.01f) return false;
        sizes[row.Index] = size;
        for (var i = row.Index + 1; i < sizes.Count; i++)
            if (!measured[i]) sizes[i] = size;
        if (wasAbove) Scroll.Shift(Axis == 0 ? new(old - size, 0) : new(0, size - old));
        return true;
    }

    void Arrange()
    {
        var axis = Axis;
        var extent = Holder.ExtraSize;
        extent[axis] = Total;
        Holder.ExtraSize = extent;
        foreach (var row in rows)
        {
            if (!row.IsInUse) { row.Node.Active = false; continue; }
            var node = row.Node;
            var (lower, upper, offset) = (node.LowerAnchor, node.UpperAnchor, node.AnchorOffset);
            var size = node.Size[axis];
            lower[axis] = upper[axis] = axis;
            if (lower != node.LowerAnchor) node.LowerAnchor = lower;
            if (upper != node.UpperAnchor) node.UpperAnchor = upper;
            var extra = node.ExtraSize;
            extra[axis] = size;
            node.ExtraSize = extra;
            var start = StartOf(row.Index);
            offset[axis] = axis == 0 ? start + size * node.Pivot.X : -start - size * (1 - node.Pivot.Y);
            node.AnchorOffset = offset;
        }
        rows.RemoveAll(static r => !r.Node.IsAlive());
    }
}
