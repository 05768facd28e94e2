namespace SkilletStorm;

/// <summary>Hides its node some seconds after each showing.</summary>
public sealed class DeActiveByTime : Component
{
    [FromTemplate] float time;

    protected override void OnEnabled() => Tween.Delay(time, () => Node.Active = false).For(this).InRealTime();
}
