namespace Stage;

/// <summary>Where something flies to: a place in the world, or what stands there. That moves when it hangs on an edge of the screen and the window changes.</summary>
public readonly struct Destination
{
    readonly Vector3 place;
    readonly Node? node;

    Destination(Vector3 place, Node? node) => (this.place, this.node) = (place, node);

    public Vector3 Now => node.IsAlive() ? node.WorldPosition : place;

    public static implicit operator Destination(Vector3 place) => new(place, null);
    public static implicit operator Destination(Node node) => new(node.WorldPosition, node);
    public static implicit operator Vector3(Destination to) => to.Now;
}
