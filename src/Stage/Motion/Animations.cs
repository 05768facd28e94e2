namespace Stage;

/// <summary>Moves the shown skeletons and particles, once a frame.</summary>
static class Animations
{
    public static readonly ShownList Shown = new();
    public static void Step() => Shown.Step();
    public static void Reset() => Shown.Clear();
}

/// <summary>Graphics that move by themselves. What is hidden during the walk is skipped; what is shown joins the next one.</summary>
sealed class ShownList
{
    readonly List<Graphic?> all = [];
    bool hasGaps;

    public void Add(Graphic graphic) => all.Add(graphic);

    public void Remove(Graphic graphic)
    {
        var at = all.IndexOf(graphic);
        if (at < 0) return;
        all[at] = null;
        hasGaps = true;
    }

    public void Step()
    {
        for (int i = 0, count = all.Count; i < count; i++)
        {
            if (all[i] is not { } graphic) continue;
            try { graphic.Step(); }
            catch (Exception e) { StageLog.Error(e, graphic); }
        }
        if (!hasGaps) return;
        hasGaps = false;
        all.RemoveAll(static g => g == null);
    }

    public void Clear() => all.Clear();
}
