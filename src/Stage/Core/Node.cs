namespace Stage;

/// <summary>An object of the scene: a name, a rectangle, components and children.</summary>
public sealed partial class Node : StageObject
{
    readonly List<Node> children = [];
    readonly List<Component> components = [];
    bool active = true;

    /// <summary>Without a parent it lies at the top of the active scene.</summary>
    public Node(string name, Node? parent = null)
    {
        Name = name;
        if (parent != null) Attach(parent, false);
        else Scenes.Enter(this);
        UpdateShown();
    }

    /// <summary>A template lies outside every scene: it can be read and copied, and its hooks never run.</summary>
    Node(string name, Node? parent, bool template)
    {
        Name = name;
        IsTemplate = template;
        if (parent != null) Attach(parent, false);
    }

    internal static Node NewTemplate(string name, Node? parent = null) => new(name, parent, true);

    internal bool IsTemplate { get; private set; }
    /// <summary>Survives scene changes; only meaningful for a node without a parent.</summary>
    public bool IsKept { get; private set; }
    internal List<Component> Components => components;
    internal List<Node> Nodes => children;
    internal string Path => Parent == null ? Name : Parent.Path + "/" + Name;

    public Node? Parent { get; private set; }
    /// <summary>Destroy was called in this frame.</summary>
    public bool IsDying { get; private set; }
    public int ChildCount => children.Count;
    public Node Child(int index) => children[index];
    public ChildList Children => new(children);

    /// <summary>The own flag; ActiveInScene also asks all parents.</summary>
    public bool Active
    {
        get => active;
        set
        {
            if (active == value || IsDead) return;
            active = value;
            UpdateShown();
            Parent?.ChildrenChanged();
        }
    }

    public bool ActiveInScene { get; private set; }

    /// <summary>Place among the siblings; too large is last.</summary>
    public int Index
    {
        get => Siblings.IndexOf(this);
        set
        {
            var list = Siblings;
            var from = list.IndexOf(this);
            var to = Math.Clamp(value, 0, list.Count - 1);
            if (from < 0 || from == to) return;
            list.RemoveAt(from);
            list.Insert(to, this);
            Drawing.TreeChanged();
            Parent?.ChildrenChanged();
        }
    }

    List<Node> Siblings => Parent?.children ?? Scenes.RootList;

    public void SetParent(Node? parent, bool keepWorld = false)
    {
        if (parent == Parent || IsDead) return;
        for (var above = parent; above != null; above = above.Parent)
            if (above == this) throw new InvalidOperationException($"{Path} cannot lie below itself");
        var (place, angle, scale) = (WorldPosition, WorldAngle, WorldScale);
        var old = Parent;
        Siblings.Remove(this);
        Parent = null;
        if (parent != null) Attach(parent, true);
        else Scenes.Enter(this);
        PlaceChanged();
        if (keepWorld)
        {
            var above = parent?.WorldScale ?? Vector3.One;
            LocalScale = new(Ratio(scale.X, above.X), Ratio(scale.Y, above.Y), Ratio(scale.Z, above.Z));
            WorldAngle = angle;
            WorldPosition = place;
        }
        old?.ChildrenChanged();
        Drawing.TreeChanged();
        UpdateShown();
    }

    static float Ratio(float a, float b) => b == 0 ? a : a / b;

    void Attach(Node parent, bool existing)
    {
        Parent = parent;
        IsKept = false;
        parent.children.Add(this);
        if (!existing) IsTemplate = parent.IsTemplate;
        else if (IsTemplate != parent.IsTemplate) MarkTemplate(parent.IsTemplate);
        parent.ChildrenChanged();
    }

    void MarkTemplate(bool template)
    {
        IsTemplate = template;
        foreach (var child in children) child.MarkTemplate(template);
    }

    /// <summary>Lets a node without a parent, and all below it, live on when the scene changes.</summary>
    public void KeepOverScenes()
    {
        if (Parent == null) IsKept = true;
        else StageLog.Warning("Only a node without a parent can be kept over scenes", this);
    }

    /// <summary>"A" or "A/B" below this node, hidden ones too.</summary>
    public Node? Find(string path)
    {
        var at = this;
        var rest = path.AsSpan();
        while (true)
        {
            var slash = rest.IndexOf('/');
            var name = slash < 0 ? rest : rest[..slash];
            Node? next = null;
            foreach (var child in at.children)
                if (!child.IsDying && name.SequenceEqual(child.Name)) { next = child; break; }
            if (next == null || slash < 0) return next;
            at = next;
            rest = rest[(slash + 1)..];
        }
    }

    public T Add<T>() where T : Component, new() => (T)Add(new T());

    internal Component Add(Component component)
    {
        component.Join(this);
        components.Add(component);
        if (ActiveInScene)
        {
            component.Create();
            component.Refresh();
        }
        return component;
    }

    public T? Get<T>() where T : class
    {
        foreach (var component in components)
            if (component is T found && !component.IsDying) return found;
        return null;
    }

    public T GetOrAdd<T>() where T : Component, new() => Get<T>() ?? Add<T>();

    /// <summary>The node itself first, then upwards.</summary>
    public T? GetAbove<T>() where T : class
    {
        for (var node = this; node != null; node = node.Parent)
            if (node.Get<T>() is { } found) return found;
        return null;
    }

    /// <summary>The node itself first, then downwards.</summary>
    public T? GetBelow<T>(bool hidden = false) where T : class
    {
        if (!hidden && !Visible) return null;
        if (Get<T>() is { } found) return found;
        foreach (var child in children)
            if (!child.IsDying && child.GetBelow<T>(hidden) is { } below) return below;
        return null;
    }

    public void AllBelow<T>(List<T> into, bool hidden = false) where T : class
    {
        if (!hidden && !Visible) return;
        foreach (var component in components)
            if (component is T found && !component.IsDying) into.Add(found);
        foreach (var child in children)
            if (!child.IsDying) child.AllBelow(into, hidden);
    }

    /// <summary>Templates are never in a scene: there the own flag decides.</summary>
    bool Visible => IsTemplate ? active : ActiveInScene;

    internal void ChildrenChanged()
    {
        foreach (var component in components) component.OnChildrenChanged();
    }
}

/// <summary>The children of a node, walked without allocation.</summary>
public readonly struct ChildList(List<Node> nodes)
{
    public int Count => nodes.Count;
    public List<Node>.Enumerator GetEnumerator() => nodes.GetEnumerator();
}
