namespace Stage;

/// <summary>Arranges once a frame what changed.</summary>
static class LayoutPass
{
    const int MostRounds = 4;
    static readonly List<Layout> shown = [];
    static readonly HashSet<Node> changed = [], branches = [];
    static readonly List<Fit> fits = [];
    static bool isRunning;

    /// <summary>The node's size or what lies in it is no longer what the layouts around it know.</summary>
    public static void ContentChanged(Node node)
    {
        if (!isRunning && node.ActiveInScene) changed.Add(node);
    }

    public static void Switch(Layout layout, bool on)
    {
        if (!on) { shown.Remove(layout); return; }
        shown.Add(layout);
        ContentChanged(layout.Node);
    }

    public static void Run()
    {
        for (var round = 0; round < MostRounds; round++)
        {
            // A stretched node changes with its parent, without being told.
            foreach (var layout in shown)
                if (layout.LaidSize != layout.Node.Size) changed.Add(layout.Node);
            if (changed.Count == 0) return;
            foreach (var node in changed)
                if (!node.IsDying && node.ActiveInScene) branches.Add(Top(node));
            changed.Clear();
            foreach (var branch in branches) Run(branch);
            branches.Clear();
        }
    }

    /// <summary>The highest node whose arrangement may depend on this one.</summary>
    static Node Top(Node node)
    {
        while (node.Parent is { } parent && IsLaidOut(parent)) node = parent;
        return node;
    }

    static bool IsLaidOut(Node node)
    {
        foreach (var component in node.Components)
            if (component is Layout or Fit && component.Enabled && !component.IsDying) return true;
        return false;
    }

    /// <summary>One branch, also a hidden one.</summary>
    public static void Run(Node branch)
    {
        if (isRunning) return;
        isRunning = true;
        try
        {
            for (var axis = 0; axis < 2; axis++)
            {
                TakeSizes(branch, axis);
                Arrange(branch, axis);
            }
        }
        finally { isRunning = false; }
        if (fits.Count == 0) return;
        var resized = fits.ToArray();
        fits.Clear();
        foreach (var fit in resized)
            if (!fit.IsDying) fit.TellResized();
    }

    /// <summary>Sizes that come from the content, from the bottom up.</summary>
    static void TakeSizes(Node node, int axis)
    {
        foreach (var child in node.Children)
            if (child.Active && !child.IsDying) TakeSizes(child, axis);
        foreach (var component in node.Components)
            if (component is Layout { Enabled: true, IsDying: false } layout) layout.TakeItems();
        foreach (var component in node.Components)
            if (component is Fit { Enabled: true, IsDying: false } fit)
            {
                fit.Resize(axis);
                if (axis == 1) fits.Add(fit);
            }
    }

    /// <summary>Places in the sizes that are known by now, from the top down.</summary>
    static void Arrange(Node node, int axis)
    {
        foreach (var component in node.Components)
            if (component is Layout { Enabled: true, IsDying: false } layout)
            {
                try { layout.ArrangeNow(axis); }
                catch (Exception e) { StageLog.Error(e, layout); }
                layout.LaidSize = node.Size;
            }
        foreach (var child in node.Children)
            if (child.Active && !child.IsDying) Arrange(child, axis);
    }

    public static void Reset()
    {
        shown.Clear();
        changed.Clear();
        branches.Clear();
        fits.Clear();
    }
}
