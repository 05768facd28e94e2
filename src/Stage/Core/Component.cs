namespace Stage;

/// <summary>Behaviour of a node. The hooks are empty; a class that overrides one is called, no other.</summary>
public abstract partial class Component : StageObject
{
    bool enabled = true, created, on;
    internal Hooks Hooks { get; private set; } = null!;
    /// <summary>Whether its first frame has come.</summary>
    internal bool Begun;

    public Node Node { get; private set; } = null!;
    internal bool IsDying { get; private set; }
    /// <summary>Shown and enabled: its frame and pointer hooks are called.</summary>
    internal bool IsRunning => on;

    /// <summary>Switching off stops the frame and pointer hooks, not the routines.</summary>
    public bool Enabled
    {
        get => enabled;
        set { if (enabled != value) { enabled = value; Refresh(); } }
    }

    /// <summary>For copies, which are not in the scene yet.</summary>
    internal void TakeEnabled(bool value) => enabled = value;

    protected virtual void OnCreated() { }
    protected virtual void OnEnabled() { }
    protected virtual void OnFirstFrame() { }
    protected virtual void OnFrame() { }
    protected virtual void OnLateFrame() { }
    protected virtual void OnFixedStep() { }
    protected virtual void OnDisabled() { }
    protected virtual void OnDestroyed() { }
    protected virtual void OnPaused(bool paused) { }
    protected virtual void OnFocus(bool focused) { }
    protected virtual void OnQuit() { }
    protected virtual void OnPointerDown(in Pointer p) { }
    protected virtual void OnPointerUp(in Pointer p) { }
    protected virtual void OnClick(in Pointer p) { }
    protected virtual void OnDragStart(in Pointer p) { }
    protected virtual void OnDrag(in Pointer p) { }
    protected virtual void OnDragEnd(in Pointer p) { }

    /// <summary>A child was added, removed, moved among its siblings, shown or hidden.</summary>
    internal virtual void OnChildrenChanged() { }
    /// <summary>The node's own size was set.</summary>
    internal virtual void OnSizeChanged() { }

    internal void Join(Node node)
    {
        Node = node;
        Name = node.Name;
        Hooks = Hooks.Of(GetType());
    }

    internal void Create()
    {
        if (created || IsDead || IsDying || !Node.ActiveInScene) return;
        created = true;
        StageHost.Frames.Join(this);
        Tell(Hook.Created);
    }

    /// <summary>Raises OnEnabled or OnDisabled where the state has changed.</summary>
    internal void Refresh()
    {
        var should = enabled && created && !IsDead && Node.ActiveInScene;
        if (should == on) return;
        on = should;
        Switched(on);
        Tell(on ? Hook.Enabled : Hook.Disabled);
    }

    /// <summary>For the stage's own classes, which keep their hooks free for the game.</summary>
    internal virtual void Switched(bool on) { }

    internal void Disable()
    {
        if (!on) return;
        on = false;
        Switched(false);
        Tell(Hook.Disabled);
    }

    internal void End()
    {
        if (IsDead) return;
        StopRoutines();
        UnscheduleAll();
        if (created) Tell(Hook.Destroyed);
        IsDead = IsDying = true;
        StopRoutines(); // what the ends above have begun
        UnscheduleAll();
        StageHost.Frames.HasDead = true;
    }

    internal override void Doom()
    {
        if (IsDying) return;
        IsDying = true;
        base.Doom();
    }

    internal override void Release()
    {
        if (IsDead) return;
        Disable();
        End();
        Node.Components.Remove(this);
    }

    internal void Tell(Hook hook, bool value = false)
    {
        if (!Hooks.Has(hook)) return;
        try
        {
            switch (hook)
            {
                case Hook.Created: OnCreated(); break;
                case Hook.Enabled: OnEnabled(); break;
                case Hook.FirstFrame: OnFirstFrame(); break;
                case Hook.Frame: OnFrame(); break;
                case Hook.LateFrame: OnLateFrame(); break;
                case Hook.FixedStep: OnFixedStep(); break;
                case Hook.Disabled: OnDisabled(); break;
                case Hook.Destroyed: OnDestroyed(); break;
                case Hook.Paused: OnPaused(value); break;
                case Hook.Focus: OnFocus(value); break;
                case Hook.Quit: OnQuit(); break;
            }
        }
        catch (Exception e) { StageLog.Error(e, this); }
    }

    internal void Tell(Hook hook, in Pointer p)
    {
        if (!Hooks.Has(hook)) return;
        try
        {
            switch (hook)
            {
                case Hook.PointerDown: OnPointerDown(p); break;
                case Hook.PointerUp: OnPointerUp(p); break;
                case Hook.Click: OnClick(p); break;
                case Hook.DragStart: OnDragStart(p); break;
                case Hook.Drag: OnDrag(p); break;
                case Hook.DragEnd: OnDragEnd(p); break;
            }
        }
        catch (Exception e) { StageLog.Error(e, this); }
    }
}
