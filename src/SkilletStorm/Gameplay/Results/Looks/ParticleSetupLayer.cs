namespace SkilletStorm;

/// <summary>Puts particles in front of the canvas that they belong to.</summary>
public sealed class ParticleSetupLayer : Component
{
    [FromTemplate] Canvas? myParent;
    [FromTemplate] List<Particles> lstParticle = [];

    protected override void OnFirstFrame()
    {
        if (myParent != null) Init(myParent.Layer ?? "", myParent.Order + 1);
    }

    /// <param name="layerName">Empty to keep the layer.</param>
    /// <param name="orderLayer">Below 0 to keep the order.</param>
    public void Init(string layerName, int orderLayer)
    {
        foreach (var particles in lstParticle)
        {
            var canvas = particles.Node.GetOrAdd<Canvas>();
            if (layerName != "") canvas.Layer = layerName;
            if (orderLayer >= 0) canvas.Order = orderLayer;
        }
    }
}
