namespace SkilletStorm;

/// <summary>Particles inside a popup are drawn at that popup's place.</summary>
public sealed class UIParticleAutoSetupLayer : Component
{
    protected override void OnEnabled()
    {
        List<Particles> particles = [];
        Node.AllBelow(particles, true);
        foreach (var effect in particles) effect.Sort(PopupManager.UI_LAYER, PopupManager.popupOrderInLayer);
    }
}
