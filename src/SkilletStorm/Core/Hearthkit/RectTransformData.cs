/*
 * Carries a node's placement as plain serializable numbers and writes it onto a node, either whole
 * or only where a number is given. Both ways first refuse a node that is not alive, logging an
 * error and changing nothing. The small vector classes hold bare floats, and GetValue turns them
 * into the engine's vectors just before they are assigned.
 */
namespace Hearthkit;

/// <summary>Where a node lies, as the files of restaurants say it.</summary>
[Serializable]
public sealed class RectTransformData
{
    public Vector3Custom localPosition = new();
    public Vector2Custom size = new();
    /// <summary>
    /// Starts at 0 like the other fields. ApplyToGo writes that 0 as it is, while
    /// ApplyToGoIfHasValue takes it as not given.
    /// </summary>
    public Vector3Custom scale = new();
    /// <summary>
    /// Only z reaches a node, as its angle; neither way of applying reads x or y.
    /// </summary>
    public Vector3Custom rotation = new();
    public Vector2Custom anchorMax = new(), anchorMin = new(), pivot = new();

    /// <summary>The rotation is that in the world, whatever the parents' is.</summary>
    public void ApplyToGo(Node? go)
    {
        if (!go.IsAlive())
        {
            StageLog.Error("GO is null");
            return;
        }
        go.UpperAnchor = anchorMax.GetValue();
        go.LowerAnchor = anchorMin.GetValue();
        go.Pivot = pivot.GetValue();
        go.LocalPosition = localPosition.GetValue();
        go.LocalScale = scale.GetValue();
        go.WorldAngle = rotation.z;
        go.ExtraSize = size.GetValue();
    }

    /// <summary>Numbers that are 0 keep what the node has.</summary>
    public void ApplyToGoIfHasValue(Node? go)
    {
        if (!go.IsAlive())
        {
            StageLog.Error("GO is null");
            return;
        }
        go.UpperAnchor = Utilities.MergeIfHasValue(go.UpperAnchor, anchorMax.GetValue());
        go.LowerAnchor = Utilities.MergeIfHasValue(go.LowerAnchor, anchorMin.GetValue());
        go.Pivot = Utilities.MergeIfHasValue(go.Pivot, pivot.GetValue());
        go.LocalPosition = Utilities.MergeIfHasValue(go.LocalPosition, localPosition.GetValue());
        go.LocalScale = Utilities.MergeIfHasValue(go.LocalScale, scale.GetValue());
        // A z of 0 means not given, so a node at 30 degrees stays at 30, while a z of 45 turns it
        // to 45. Turning a node back to exactly 0 takes ApplyToGo.
        if (rotation.z != 0) go.WorldAngle = rotation.z;
        go.ExtraSize = Utilities.MergeIfHasValue(go.ExtraSize, size.GetValue());
    }

    public override string ToString() => Utilities.CreateLogContent(localPosition, size, scale, rotation, anchorMax, anchorMin, pivot)!;
}

[Serializable]
public sealed class Vector2Custom
{
    public float x, y;
    public Vector2 GetValue() => new(x, y);
    public void SetValue(Vector2 value) => (x, y) = (value.X, value.Y);
    public override string ToString() => $"x = {x}, y = {y}";
}

[Serializable]
public sealed class Vector3Custom
{
    public float x, y, z;
    public Vector3 GetValue() => new(x, y, z);
    public void SetValue(Vector3 value) => (x, y, z) = (value.X, value.Y, value.Z);
}
