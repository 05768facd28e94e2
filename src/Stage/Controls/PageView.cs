namespace Stage;

/// <summary>Pages side by side, each as wide as the view, swiped one by one. A few slots can serve many pages: each is placed where its page lies.</summary>
public sealed class PageView : Component, IMover
{
    const float GlideSpeed = 12, SlowestGlide = 0.3f, SwipeShare = 0.3f, QuickSwipe = 900, PullShare = 0.3f;
    readonly List<(Node Slot, int Page)> slots = [];
    int pages, page, goal, reported = -1;
    float shown, placedWidth;
    float dragFrom, dragSpeed;
    bool isDragging, isGliding;

    /// <summary>What is seen, in pages: 1.5 lies between the second and the third.</summary>
    public float Shown => shown;
    /// <summary>Called with a page that it came to rest on, if that is not the one that it reported last.</summary>
    public Signal<int> Settled { get; } = new();
    /// <summary>A swipe ends only on pages for which it answers true.</summary>
    public Func<int, bool>? MayStop { get; set; }

    public void Setup(int pages)
    {
        this.pages = Math.Max(0, pages);
        page = goal = Math.Clamp(page, 0, Math.Max(0, this.pages - 1));
        (shown, isGliding) = (page, false);
        PlaceSlots();
    }

    /// <summary>Setting it jumps there at once.</summary>
    public int Page
    {
        get => page;
        set
        {
            if (pages == 0) return;
            goal = Math.Clamp(value, 0, pages - 1);
            isDragging = false;
            Rest();
        }
    }

    /// <summary>Glides there; nothing lies beyond the ends.</summary>
    public void Next() => Glide(page + 1);
    public void Previous() => Glide(page - 1);

    /// <summary>Moves a child to the place of a page.</summary>
    public void Place(Node slot, int page)
    {
        slots.RemoveAll(s => s.Slot == slot || !s.Slot.IsAlive());
        slots.Add((slot, page));
        PlaceSlots();
    }

    void Glide(int page)
    {
        if (page < 0 || page >= pages) return;
        goal = page;
        isGliding = true;
    }

    float PageWidth => Node.Size.X;

    void PlaceSlots()
    {
        placedWidth = PageWidth;
        foreach (var (slot, page) in slots)
            if (slot.IsAlive()) slot.LocalPosition = slot.LocalPosition with { X = (page - shown) * placedWidth };
    }

    void Rest()
    {
        (page, shown, isGliding) = (goal, goal, false);
        PlaceSlots();
        if (reported == page) return;
        reported = page;
        Settled.Raise(page);
    }

    protected override void OnDragStart(in Pointer p) => (isDragging, isGliding, dragFrom, dragSpeed) = (pages > 0, false, shown, 0);

    protected override void OnDrag(in Pointer p)
    {
        if (!isDragging || PageWidth <= 0 || !Matrix3x2.Invert(Node.Matrix, out var back)) return;
        var at = dragFrom - Vector2.TransformNormal(p.Position - p.Pressed, back).X / PageWidth;
        // Past the ends the pages follow reluctantly.
        if (at < 0) at *= PullShare;
        else if (at > pages - 1) at = pages - 1 + (at - (pages - 1)) * PullShare;
        if (Clock.RealDelta > 0) dragSpeed = float.Lerp(dragSpeed, (at - shown) * PageWidth / Clock.RealDelta, 0.5f);
        shown = at;
        PlaceSlots();
    }

    protected override void OnDragEnd(in Pointer p)
    {
        if (!isDragging) return;
        isDragging = false;
        var way = shown - page;
        var isSwipe = Math.Abs(way) > SwipeShare || Math.Abs(dragSpeed) > QuickSwipe && Math.Sign(dragSpeed) == Math.Sign(way);
        var next = isSwipe ? page + Math.Sign(way) : page;
        Glide(next >= 0 && next < pages && (next == page || MayStop == null || MayStop(next)) ? next : page);
    }

    internal override void Switched(bool on)
    {
        Movers.Switch(this, on);
        Drawing.TreeChanged();
        isDragging = false;
        if (on) TouchArea.Cover(Node);
    }

    bool IsMine(Node? hit)
    {
        while (hit != null && hit != Node) hit = hit.Parent;
        return hit != null;
    }

    void IMover.Move()
    {
        if (placedWidth != PageWidth) PlaceSlots();
        if (!isGliding) return;
        if (Input.Pressed && !IsMine(Drawing.Hit(Input.Position)?.Node))
        {
            // Whoever presses a button beside the pages means the page that is coming.
            Rest();
            return;
        }
        // It slows down, but does not creep: whoever sees it arrived expects all else to follow.
        var left = Math.Abs(goal - shown);
        var step = Math.Max(left * (1 - MathF.Exp(-GlideSpeed * Clock.RealDelta)), SlowestGlide * Clock.RealDelta);
        shown += Math.Sign(goal - shown) * step;
        if (step >= left) Rest();
        else PlaceSlots();
    }
}
