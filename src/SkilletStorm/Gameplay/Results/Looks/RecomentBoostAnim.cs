/*
 * Enabling starts an endless beat, up to 1.2 in 0.6 s and back to 1 in 0.3 s; disabling ends it.
 */
namespace SkilletStorm;

/// <summary>A recommended booster beats like a heart.</summary>
public sealed class RecomentBoostAnim : Component
{
    Tween? tweener;

    protected override void OnEnabled()
    {
        tweener.Kill();
        tweener = new Sequence().Then(Node.ScaleTo(0.6f, 1.2f)).Then(Node.ScaleTo(0.3f, 1)).Loop(-1).For(Node).InRealTime();
    }

    protected override void OnDisabled() => tweener.Kill();
}
