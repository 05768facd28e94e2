namespace Stage;

/// <summary>Takes hits and shows nothing, so that a control without a picture of its own is hit between its parts too.</summary>
sealed class TouchArea : Graphic
{
    public static void Cover(Node node)
    {
        if (node.Get<Graphic>() == null) node.Add<TouchArea>();
    }

    protected override void Draw(IPainter painter) { }
}
