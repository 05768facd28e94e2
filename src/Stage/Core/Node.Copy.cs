namespace Stage;

public sealed partial class Node
{
    /// <summary>Every OnCreated, then every OnEnabled, parents first, has run when it returns. Without a parent it lies at the top of the scene.</summary>
    public Node Copy(Node? parent) => BranchCopy.Run(this, parent);

    internal void TakeRect(Node source)
    {
        active = source.active;
        (lowerAnchor, upperAnchor, pivot) = (source.lowerAnchor, source.upperAnchor, source.pivot);
        (anchorOffset, extraSize, scale, angle, depth) = (source.anchorOffset, source.extraSize, source.scale, source.angle, source.depth);
    }

    /// <summary>Lets go of all children.</summary>
    internal Node[] Leave()
    {
        Node[] left = [.. children];
        children.Clear();
        foreach (var child in left) child.Parent = null;
        return left;
    }

    /// <summary>Brings a branch that was put together outside the scene under its parent.</summary>
    internal void EnterScene(Node? parent)
    {
        if (parent != null) Attach(parent, true);
        else
        {
            MarkTemplate(false);
            Scenes.Enter(this);
        }
        PlaceChanged();
        UpdateShown();
    }
}
