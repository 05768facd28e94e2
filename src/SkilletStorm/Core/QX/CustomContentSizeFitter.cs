namespace QX.Tools;

/// <summary>Takes its size from its content, and makes another node a little larger than itself.</summary>
public sealed class CustomContentSizeFitter : Fit
{
    public Node? target;
    public float expandX = 10, expandY = 10;

    protected override void OnResized()
    {
        base.OnResized();
        target?.ExtraSize = Node.Size + new Vector2(expandX, expandY);
    }
}
