namespace SkilletStorm;

/// <summary>Sparks around what was just bought, above its screen.</summary>
public sealed class UpgradeEffectController : Component
{
    [FromTemplate] List<Particles> particleSystemRenderers = [];

    public void Init(int orderInLayer, Action? onInit = null, Action? onEnd = null)
    {
        for (var index = 0; index < particleSystemRenderers.Count; index++) particleSystemRenderers[index].Sort(PopupManager.UI_LAYER,
            orderInLayer + index + 1);
    }
}
