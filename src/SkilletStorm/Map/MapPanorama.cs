namespace SkilletStorm;

/// <summary>
/// Sky, horizon and water behind the pages of the map. They are one view: when the map is scrolled, what lies far away moves less. Each layer
/// holds one picture as wide as the screen's heart that joins itself.
/// </summary>
public sealed class MapPanorama : Component
{
    public List<Node> layers = [];

    /// <summary>For each layer: how far it follows the pages, and how fast it drifts by itself.</summary>
    public List<float> depths = [], drifts = [];

    float time;

    protected override void OnCreated()
    {
        foreach (var layer in layers)
        {
            var picture = layer.Child(0);
            foreach (var side in (ReadOnlySpan<int>)[-1, 1]) picture.Copy(layer).AnchorOffset += new Vector2(side * Screen.HeartWidth, 0);
        }
    }

    protected override void OnLateFrame()
    {
        time += Clock.Delta;
        var shown = WorldMapController.Instance.IsAlive() ? WorldMapController.Instance.Shown : 0;
        for (var index = 0; index < layers.Count; index++)
        {
            var way = shown * depths[index] * Screen.HeartWidth + time * drifts[index];
            layers[index].AnchorOffset = layers[index].AnchorOffset with { X = MathF.Round(way / Screen.HeartWidth) * Screen.HeartWidth - way };
        }
    }
}
