namespace Stage;

/// <summary>The one active scene and the nodes that outlive it.</summary>
public static class Scenes
{
    internal const string Folder = "scenes/";
    internal static readonly List<Node> RootList = [];
    static SceneLoad? next;

    public static string Active { get; private set; } = "";
    public static event Action<string>? Loaded;
    public static event Action<string>? Unloaded;
    public static IReadOnlyList<Node> Roots => RootList;

    /// <summary>Replaces the scene at the end of this frame.</summary>
    public static void Load(string name) => next = new SceneLoad(name) { MayActivate = true, IsAtOnce = true };

    /// <summary>Makes a scene ready while the present one goes on; it waits for MayActivate. One that was on its way gives up its place.</summary>
    public static SceneLoad LoadHeld(string name)
    {
        next?.GiveWay();
        return next = new SceneLoad(name);
    }

    /// <summary>An active node of that name, also by a path.</summary>
    public static Node? Find(string path)
    {
        var slash = path.IndexOf('/');
        var name = slash < 0 ? path.AsSpan() : path.AsSpan(0, slash);
        foreach (var root in RootList)
        {
            if (!root.ActiveInScene || root.IsDying) continue;
            if (slash >= 0)
            {
                if (name.SequenceEqual(root.Name) && root.Find(path[(slash + 1)..]) is { ActiveInScene: true } found) return found;
            }
            else if (FindNamed(root, path) is { } found) return found;
        }
        return null;
    }

    static Node? FindNamed(Node node, string name)
    {
        if (node.Name == name) return node;
        foreach (var child in node.Children)
            if (child.ActiveInScene && !child.IsDying && FindNamed(child, name) is { } found) return found;
        return null;
    }

    public static T? First<T>() where T : class
    {
        foreach (var root in RootList)
            if (!root.IsDying && root.GetBelow<T>() is { } found) return found;
        return null;
    }

    public static void All<T>(List<T> into) where T : class
    {
        foreach (var root in RootList)
            if (!root.IsDying) root.AllBelow(into);
    }

    internal static void Enter(Node node) => RootList.Add(node);

    internal static void EndFrame()
    {
        if (next is not { } load || !load.Prepare()) return;
        next = null;
        var old = Active;
        foreach (var root in RootList.ToArray())
            if (!root.IsKept) root.Release();
        if (old != "") Tell(Unloaded, old);
        Active = load.Name;
        if (load.Template is { } template)
            BranchCopy.OpenScene(template);
        load.IsDone = true;
        Tell(Loaded, load.Name);
    }

    static void Tell(Action<string>? heard, string name) => StageLog.Guard(() => heard?.Invoke(name), null);

    internal static void Reset()
    {
        foreach (var root in RootList.ToArray()) root.Release();
        RootList.Clear();
        next = null;
        Active = "";
        Loaded = Unloaded = null;
    }
}

/// <summary>A scene on its way.</summary>
public sealed class SceneLoad
{
    const float Ready = 0.9f, Step = Ready / 4;
    double picturesUntil;

    internal SceneLoad(string name) => Name = name;
    internal string Name { get; }
    internal bool IsAtOnce { get; init; }
    internal Node? Template { get; private set; }
    /// <summary>Rises to 0.9, which it reaches when its pictures have come, and waits there for MayActivate.</summary>
    public float Progress { get; private set; }
    public bool MayActivate { get; set; }
    /// <summary>Nothing is left to wait for but MayActivate.</summary>
    public bool IsReady => Progress >= Ready;
    public bool IsDone { get; internal set { field = value; if (value) Progress = 1; } }

    void Read()
    {
        Template = Content.Get<Node>(Scenes.Folder + Name);
        if (Template != null) Texture.AwaitAll(Template);
        picturesUntil = Clock.Real + Texture.Opening;
    }

    bool AwaitsPictures => Clock.Real < picturesUntil && Texture.AreAnyAwaited;

    /// <summary>It never comes, and nobody has to wait for it.</summary>
    internal void GiveWay() => Progress = Ready;

    /// <summary>Whether the scene can take over now. A name without a file is an empty scene.</summary>
    internal bool Prepare()
    {
        if (Progress == 0) Read();
        Progress = IsAtOnce ? Ready : Math.Max(Progress, Math.Min(AwaitsPictures ? Ready - Step : Ready, Progress + Step));
        return MayActivate && IsReady;
    }
}
