namespace QX.Tools;

/// <summary>Puts the graphic of its node on a layer.</summary>
public sealed class SortingLayer : Component
{
    public string sortingLayerName = "Default";
    public int sortingOrder;

    protected override void OnFirstFrame() => Node.Get<Graphic>()?.Sort(sortingLayerName, sortingOrder);
}
