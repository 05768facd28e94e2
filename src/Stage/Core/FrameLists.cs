namespace Stage;

/// <summary>Who wants to be called each frame, oldest first.</summary>
sealed class FrameLists
{
    readonly List<Component> frame = [], late = [], fixedStep = [], all = [];
    List<Component> fresh = [], walked = [];
    /// <summary>Some entries ended since the last clean-up.</summary>
    public bool HasDead;

    public int Count => all.Count;

    public void Join(Component c)
    {
        all.Add(c);
        if (c.Hooks.Has(Hook.FirstFrame)) fresh.Add(c);
        else c.Begun = true;
        if (c.Hooks.Has(Hook.Frame)) frame.Add(c);
        if (c.Hooks.Has(Hook.LateFrame)) late.Add(c);
        if (c.Hooks.Has(Hook.FixedStep)) fixedStep.Add(c);
    }

    /// <summary>OnFirstFrame of all that are shown and have not had it; those that appear meanwhile follow.</summary>
    public void Begin()
    {
        for (var again = fresh.Count > 0; again;)
        {
            again = false;
            (walked, fresh) = (fresh, walked);
            foreach (var c in walked)
            {
                if (c.IsDead) continue;
                if (!c.IsRunning) { fresh.Add(c); continue; }
                c.Begun = true;
                c.Tell(Hook.FirstFrame);
                again = true;
            }
            walked.Clear();
            again &= fresh.Exists(static c => c.IsRunning);
        }
    }

    public void Frame() => Walk(frame, Hook.Frame);
    public void Late() => Walk(late, Hook.LateFrame);
    public void Fixed() => Walk(fixedStep, Hook.FixedStep);

    /// <summary>For the rare events of the whole application.</summary>
    public void Tell(Hook hook, bool value)
    {
        foreach (var c in all.ToArray())
            if (!c.IsDead && c.Node.ActiveInScene) c.Tell(hook, value);
    }

    static void Walk(List<Component> list, Hook hook)
    {
        for (int i = 0, count = list.Count; i < count; i++)
            if (list[i] is { IsRunning: true, Begun: true } c) c.Tell(hook);
    }

    public void DropDead()
    {
        if (!HasDead) return;
        HasDead = false;
        foreach (var list in (ReadOnlySpan<List<Component>>)[frame, late, fixedStep, all, fresh]) list.RemoveAll(static c => c.IsDead);
    }
}

/// <summary>Lists that are used for the length of one call, so that showing and hiding allocate nothing.</summary>
sealed class ListPool
{
    readonly Stack<List<Component>> idle = [];
    public List<Component> Take() => idle.TryPop(out var list) ? list : [];
    public void Return(List<Component> list) { list.Clear(); idle.Push(list); }
}
