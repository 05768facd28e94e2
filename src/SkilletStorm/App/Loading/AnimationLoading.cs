/*
 * Sweeps the icon's fill from 0 to 1 every timeLoad seconds of real time, from each enabling until
 * the component is disabled.
 */
namespace SkilletStorm;

/// <summary>An icon that fills again and again.</summary>
public sealed class AnimationLoading : Component
{
    [FromTemplate] Image iconLoading = null!;
    public float timeLoad = 2;
    Tween? _tween;

    protected override void OnEnabled() =>
        _tween = Tween.Value(timeLoad, 0, 1, fill => iconLoading.FillAmount = fill).Eased(Ease.Linear).Loop(-1).InRealTime().For(this);
    protected override void OnDisabled() => _tween.Kill();
}
