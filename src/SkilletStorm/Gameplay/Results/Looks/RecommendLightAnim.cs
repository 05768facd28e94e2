namespace SkilletStorm;

/// <summary>The light behind a recommended booster breathes.</summary>
public sealed class RecommendLightAnim : Component
{
    protected override void OnFirstFrame()
    {
        Node.LocalScale = new(0.9f, 0.9f, 1);
        Node.ScaleTo(1, 1.05f).Eased(Ease.Linear).Loop(-1, back: true);
    }
}
