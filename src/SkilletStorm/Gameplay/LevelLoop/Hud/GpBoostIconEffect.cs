namespace Gameplay;

/// <summary>A booster's icon shines now and then.</summary>
public sealed class GpBoostIconEffect : Component
{
    [FromTemplate] Image? whiteRotateImg;

    protected override void OnFirstFrame() => Schedule(Shine, 3 * Chance.Float(), 13 + 4 * Chance.Float());

    void Shine()
    {
        Reset();
        if (whiteRotateImg is not { } light || !Node.ActiveInScene) return;
        light.Node.TurnBy(0.2f, 180).Eased(Ease.Linear).Loop(1000);
        new Sequence().Then(light.Node.ScaleTo(0.3f, 1)).Wait(0.2f).Then(light.Node.ScaleTo(0.3f, 0)).Call(Reset).For(this);
    }

    void Reset()
    {
        Tween.KillAll(this);
        if (whiteRotateImg is not { } light) return;
        Tween.KillAll(light.Node);
        (light.Node.LocalScale, light.Node.LocalAngle) = (Vector3.Zero, 0);
    }

    protected override void OnDisabled() => Reset();
}
