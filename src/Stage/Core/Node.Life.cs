/*
 * Carries a change of visibility, or the end of a node, through its whole branch. The components
 * are first gathered into a pooled list, parents before children, and the hooks run from that
 * list, so a hook may alter the tree during the walk. Each stage finishes for the whole branch
 * before the next begins.
 */
namespace Stage;

/// <summary>Showing, hiding and ending a branch, with the hooks of its components.</summary>
public sealed partial class Node
{
    internal void UpdateShown()
    {
        var shown = active && !IsTemplate && !IsDead && (Parent == null || Parent.ActiveInScene);
        if (shown == ActiveInScene) return;
        var branch = StageHost.Lists.Take();
        SetShown(shown, branch);
        if (shown)
        {
            // Create comes first because Refresh enables only what is created. Both check
            // ActiveInScene again, in case an earlier hook has hidden the node.
            foreach (var component in branch) component.Create();
            foreach (var component in branch) component.Refresh();
        }
        else
        {
            foreach (var component in branch)
            {
                component.Refresh();
                // Needed apart from Refresh, which does nothing for a disabled component whose
                // routines still run.
                component.StopRoutines();
            }
        }
        StageHost.Lists.Return(branch);
    }

    void SetShown(bool shown, List<Component> branch)
    {
        ActiveInScene = shown;
        branch.AddRange(components);
        // A child that is itself switched off stays hidden either way, so its branch is left out.
        foreach (var child in children)
            if (child.active) child.SetShown(shown, branch);
    }

    internal override void Doom()
    {
        if (IsDying) return;
        IsDying = true;
        if (Parent != null) Parent.ChildrenChanged();
        Drawing.TreeChanged();
        base.Doom();
    }

    /// <summary>Ends the whole branch: OnDisabled for all, then OnDestroyed for all.</summary>
    internal override void Release()
    {
        if (IsDead) return;
        var parent = Parent;
        var branch = StageHost.Lists.Take();
        Collect(branch);
        foreach (var component in branch) component.Disable();
        foreach (var component in branch) component.End();
        StageHost.Lists.Return(branch);
        // Only after the hooks, so that OnDestroyed still finds its node not marked dead.
        MarkDead();
        Siblings.Remove(this);
        parent?.ChildrenChanged();
    }

    void Collect(List<Component> branch)
    {
        branch.AddRange(components);
        foreach (var child in children) child.Collect(branch);
    }

    void MarkDead()
    {
        IsDead = true;
        IsDying = true;
        ActiveInScene = false;
        foreach (var child in children) child.MarkDead();
    }
}
