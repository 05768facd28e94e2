/*
 * Schedules a repeating shine on a booster's icon, with a random first delay and a random interval
 * so that several icons do not flash together.
 */
namespace Gameplay;

/// <summary>A booster's icon shines now and then.</summary>
public sealed class GpBoostIconEffect : Component
{
    [FromTemplate] Image whiteRotateImg = null!;

    protected override void OnFirstFrame() => Schedule(Shine, 3 * Chance.Float(), 13 + 4 * Chance.Float());

    void Shine()
    {
        Reset();
        // Tested after Reset, so a hidden icon is left dark and still until its next turn.
        if (!Node.ActiveInScene) return;
        var light = whiteRotateImg.Node;
        light.TurnBy(0.2f, 180).Eased(Ease.Linear).Loop(1000);
        new Sequence().Then(light.ScaleTo(0.3f, 1)).Wait(0.2f).Then(light.ScaleTo(0.3f, 0)).Call(Reset).For(this);
    }

    void Reset()
    {
        Tween.KillAll(this);
        var light = whiteRotateImg.Node;
        Tween.KillAll(light);
        (light.LocalScale, light.LocalAngle) = (Vector3.Zero, 0);
    }

    protected override void OnDisabled() => Reset();
}
