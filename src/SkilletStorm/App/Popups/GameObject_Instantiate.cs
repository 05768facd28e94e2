namespace SkilletStorm;

public static class GameObject_Instantiate
{
    public static Node? Instantiate(Node? obj) => obj.IsAlive() ? obj.Copy(null) : null;

    /// <summary>At a place in its parent, turned by some degrees.</summary>
    public static Node? Instantiate(Node? obj, Vector3 position, float rotation)
    {
        var copy = Instantiate(obj);
        if (copy == null) return null;
        copy.LocalPosition = position;
        copy.LocalAngle = rotation;
        return copy;
    }
}
