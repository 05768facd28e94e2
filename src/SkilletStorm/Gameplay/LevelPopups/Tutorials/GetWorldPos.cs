namespace SkilletStorm;

/// <summary>Marks a place by a name, so that tutorials find it.</summary>
public sealed class GetWorldPos : Component
{
    public string ConfigureName = "";

    public Vector3 pos => MiddleOf(Node);

    public Vector3 GetPos() => pos;

    /// <summary>Puts a marker on a part of a screen, or above its middle.</summary>
    public static void Mark(string name, Node? part, float y = 0)
    {
        if (!part.IsAlive()) return;
        var marker = UIUtils.CreateChildObject(name, part, new(0, y));
        marker.Add<GetWorldPos>().ConfigureName = name;
        marker.Add<LayoutItem>().Ignored = true; // the part makes no room for it
    }

    /// <summary>Where the marker of that name is, or else a part of the screen of that name.</summary>
    public static Vector3? Find(string name) => FindNode(name) is { } node ? MiddleOf(node) : null;

    public static Node? FindNode(string name)
    {
        List<GetWorldPos> places = [];
        Scenes.All(places);
        return places.Find(place => place.ConfigureName == name)?.Node
            ?? InPopups(name) ?? Scenes.Roots.Select(root => Below(root, name)).FirstOrDefault(found => found != null);
    }

    /// <summary>The map has buttons of the same names as the popups in front of it.</summary>
    static Node? InPopups(string name) => PopupManager.IsInstanced && PopupManager.Instance.uiCanvas is { } popups ? Below(popups.Node, name) : null;

    static Vector3 MiddleOf(Node node) => new(node.WorldCorners.Center, node.WorldPosition.Z);

    static Node? Below(Node node, string name)
    {
        if (!node.Active || node.IsDying) return null;
        if (node.Name == name) return node;
        foreach (var child in node.Children)
            if (Below(child, name) is { } found) return found;
        return null;
    }
}
