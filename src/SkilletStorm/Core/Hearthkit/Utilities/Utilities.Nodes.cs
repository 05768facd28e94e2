/*
 * Creates, places, copies, destroys and finds nodes of the scene, and relates the cursor to the
 * world. The layout methods set anchors through Center and then the size or the offsets. The
 * setters for a single axis or edge read the whole vector, change one part and assign it back, so
 * the other parts keep their values. FindGameobject is the reverse of RootNameGo: it walks the
 * tree with TraverseDFS and compares path texts, so the two must keep to the same format.
 */
namespace Hearthkit;

public static partial class Utilities
{
    /// <summary>The child of that name, made when there is none.</summary>
    public static Node? CreateRectTransformGo(string name, Node? parent)
    {
        // A child that exists is returned as it is, without any reset of its layout.
        if (parent.IsAlive()) return parent.Find(name) ?? new Node(name, parent);
        StageLog.Error("(CreateRectTransformGo) Parent is null!");
        return null;
    }

    public static void ResetRectTransform(Node go)
    {
        // Both anchors meet in the middle of the parent, while ExpandMaxRectTransform spreads them
        // to its corners.
        Center(go, new(0.5f), new(0.5f));
        go.ExtraSize = new(100, 100);
    }

    /// <summary>Fills the parent.</summary>
    public static void ExpandMaxRectTransform(Node go)
    {
        Center(go, Vector2.Zero, Vector2.One);
        // Comes after Center, which sets the position, so that the zero offsets have the last word
        // and no gap to the parent's edges remains.
        go.LowerOffset = go.UpperOffset = Vector2.Zero;
    }

    static void Center(Node go, Vector2 lowerAnchor, Vector2 upperAnchor)
    {
        go.UpperAnchor = upperAnchor;
        go.LowerAnchor = lowerAnchor;
        go.Pivot = new(0.5f);
        go.LocalPosition = Vector3.Zero;
        go.LocalScale = Vector3.One;
        // The world angle, unlike the position and scale above, does not depend on the parent: the
        // node stands straight even under a turned one.
        go.WorldAngle = 0;
    }

    // Distances of the edges from the anchors, inwards

    public static float GetLeft(Node rt) => rt.LowerOffset.X;
    public static float GetBottom(Node rt) => rt.LowerOffset.Y;
    /// <summary>
    /// The upper offset is negative inside the parent, so the sign is turned: an offset of -20
    /// reads as a distance of 20. SetRight and SetTop turn it back.
    /// </summary>
    public static float GetRight(Node rt) => -rt.UpperOffset.X;
    public static float GetTop(Node rt) => -rt.UpperOffset.Y;
    public static void SetLeft(Node rt, float left) => rt.LowerOffset = rt.LowerOffset with { X = left };
    public static void SetBottom(Node rt, float bottom) => rt.LowerOffset = rt.LowerOffset with { Y = bottom };
    public static void SetRight(Node rt, float right) => rt.UpperOffset = rt.UpperOffset with { X = -right };
    public static void SetTop(Node rt, float top) => rt.UpperOffset = rt.UpperOffset with { Y = -top };

    public static void SetAnchoredPos_X(Node? go, float value)
    {
        // A missing or destroyed node is passed over silently; SetPos_X and its like have no such
        // check and need a living one.
        if (go.IsAlive()) go.AnchorOffset = go.AnchorOffset with { X = value };
    }

    public static void SetAnchoredPos_Y(Node? go, float value)
    {
        if (go.IsAlive()) go.AnchorOffset = go.AnchorOffset with { Y = value };
    }

    public static void SetPos_X(Node go_s, float value, bool isLocal)
    {
        if (isLocal) go_s.LocalPosition = go_s.LocalPosition with { X = value };
        else go_s.WorldPosition = go_s.WorldPosition with { X = value };
    }

    public static void SetPos_Y(Node go_s, float value, bool isLocal)
    {
        if (isLocal) go_s.LocalPosition = go_s.LocalPosition with { Y = value };
        else go_s.WorldPosition = go_s.WorldPosition with { Y = value };
    }

    public static void SetPos_Z(Node go_s, float value, bool isLocal)
    {
        if (isLocal) go_s.LocalPosition = go_s.LocalPosition with { Z = value };
        else go_s.WorldPosition = go_s.WorldPosition with { Z = value };
    }

    /// <summary>Makes up for the scale of the parent.</summary>
    public static void SetWorldScaleByParent(Node t) => t.LocalScale /= t.Parent!.LocalScale;

    /// <summary>A copy beside the original, out of view until it is used.</summary>
    public static Node InstantiateFarFromHome(Node go)
    {
        var copy = go.Copy(go.Parent);
        // Sets all three coordinates to 100 in the world, so the spot does not depend on the
        // parent. The scale is not touched.
        copy.WorldPosition = new(100);
        copy.WorldAngle = 0;
        return copy;
    }

    public static void Destroy(StageObject item) => item.Destroy();
    public static void SafeDestroy(StageObject? go) => go.Destroy();

    public static void CheckAndActiveGo(Node? go, bool active)
    {
        // Writes only when the state really changes.
        if (go.IsAlive() && go.Active != active) go.Active = active;
    }

    public static Node? FirstChild(Node go) => go.ChildCount > 0 ? go.Child(0) : null;
    public static Node? LastChild(Node go) => go.ChildCount > 0 ? go.Child(go.ChildCount - 1) : null;

    /// <summary>Parents first, until the callback says no. False when it did.</summary>
    public static bool TraverseDFS(Node root, Func<Node, bool> callback)
    {
        // A no ends the whole walk, not just the branch, because each level passes the false
        // upwards. If a holds b and d, and b holds c, the order is a, b, c, d; a no at b leaves
        // out c and d.
        if (!callback(root)) return false;
        foreach (var child in root.Children)
            if (!TraverseDFS(child, callback)) return false;
        return true;
    }

    /// <summary>Finds what <see cref="RootNameGo"/> has named.</summary>
    public static Node? FindGameobject(string? hierarchyPathFromRoot, bool includeIndex)
    {
        if (hierarchyPathFromRoot.IsNullOrEmpty()) throw new ArgumentException("root path null");
        // In "egg < pan < kitchen < " the root comes last; the empty piece after the final bar is
        // dropped.
        var names = hierarchyPathFromRoot!.Split('<', StringSplitOptions.RemoveEmptyEntries | StringSplitOptions.TrimEntries);
        if (names.Length == 0) throw new ArgumentException($"path arr null when split: {hierarchyPathFromRoot}");
        var rootName = names[^1];
        // Takes the index off the root's name, "kitchen (0)" becoming "kitchen". The last bracket
        // counts, so "pan (old) (2)" keeps its "(old)".
        if (includeIndex && rootName.LastIndexOf(" (", StringComparison.Ordinal) is > 0 and var end) rootName = rootName[..end];
        // A missing root throws, whereas a missing node below it gives null.
        var root = Scenes.Find(rootName) ?? throw new ArgumentException($"cant found go: {rootName}");

        Node? found = null;
        TraverseDFS(root, node =>
        {
            // Both texts are trimmed because RootNameGo ends with a space. includeIndex must be
            // the same as when the path was made. Without indexes, siblings of one name share a
            // path and the first one wins.
            if (RootNameGo(node, includeIndex)!.Trim() == hierarchyPathFromRoot.Trim()) found = node;
            return found == null;
        });
        return found;
    }

    // The view always looks at the middle of the world.

    public static Vector3 CursorWorldPosOnNCP => Screen.ToWorld(Input.Position);
    /// <summary>
    /// Seen from the origin, the way to a point is the point itself, so nothing is subtracted.
    /// </summary>
    public static Vector3 CameraToCursor => CursorWorldPosOnNCP;
    /// <summary>
    /// Takes the depth of the node, so the two differ only in X and Y.
    /// </summary>
    public static Vector3 CursorOnTransform(Node transform) => CursorWorldPosOnNCP with { Z = transform.WorldPosition.Z };

    public static float ScreenRatio(bool ignorePortrait)
    {
        var ratio = Screen.Width / Screen.Height;
        // Turns a portrait ratio over: 0.5 becomes 2.
        return ignorePortrait && ratio < 1 ? 1 / ratio : ratio;
    }

    /// <summary>
    /// Values outside 0 to 1 are cut to the nearer end. Unlike the overload for colours, this
    /// changes the item itself.
    /// </summary>
    public static void SetAlpha(Graphic item, float value) => item.Alpha = Math.Clamp(value, 0, 1);
}
