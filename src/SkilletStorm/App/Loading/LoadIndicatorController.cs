/*
 * Repeats a one-second sweep of the ring's fill in real time, started on each enabling and killed
 * on disabling.
 */
namespace SkilletStorm;

/// <summary>A ring that closes once a second.</summary>
public sealed class LoadIndicatorController : Component
{
    [FromTemplate] Image imgProgress = null!;
    Tween? tw;

    protected override void OnEnabled() => tw = Tween.Value(1, 0, 1, fill => imgProgress.FillAmount = fill).Eased(Ease.Linear).Loop(-1).InRealTime().For(this);
    protected override void OnDisabled() => tw.Kill();
}
