namespace SkilletStorm;

/// <summary>Switches its animation on whenever it is shown.</summary>
public sealed class AnimatorButton : Component
{
    public Motions? animComponent;
    public float timeDelayCall = 0.1f;

    protected override void OnEnabled() => animComponent?.Enabled = true;
}
