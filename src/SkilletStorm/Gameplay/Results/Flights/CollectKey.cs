/*
 * Pops the key, flies it along a curve to its level, then flares and destroys its own node.
 * StartEffect only does the pop and hands over to MoveCurve, which reports the landing through
 * onFinish before the closing effects begin.
 */
namespace SkilletStorm;

/// <summary>A key flies to the level that it helps to open.</summary>
public sealed class CollectKey : Component
{
    const float FlightSeconds = 0.5f, GoneAfter = 0.5f;

    [FromTemplate] Node iconKey = null!, flare = null!;

    public void StartEffect(Node endPoint, Action? onFinish) =>
        new Sequence().Then(iconKey.ScaleTo(0.08f, 1.2f)).Then(iconKey.ScaleTo(0.18f, 0.9f)).Then(iconKey.ScaleTo(0.08f, 1)).Wait(0.1f)
            .For(this).Finally(() => MoveCurve(iconKey, endPoint, onFinish));

    public void MoveCurve(Node go, Node endPoint, Action? onFinish)
    {
        Vector3 start = go.WorldPosition, end = endPoint.WorldPosition;
        go.Follow(FlightSeconds, Curve.Bezier(start, new(start.X - 1, (end.Y - start.Y) * 0.5f, end.Z), end), endPoint).Eased(Ease.Linear).Finally(() =>
        {
            onFinish?.Invoke();
            // The callback just run may have destroyed this component, and then its nodes must not
            // be touched.
            if (!this.IsAlive()) return;
            flare.WorldPosition = go.WorldPosition;
            flare.Active = true;
            AudioManager.Instance?.PlayMusicNormal(TypeAudio.Coin_Topbar);
            new Sequence().Then(iconKey.ScaleTo(0.1f, 1.2f)).Then(iconKey.ScaleTo(0.1f, 0)).For(iconKey);
            // Half a second outlasts the 0.2 seconds in which the icon shrinks.
            Schedule(Node.Destroy, GoneAfter);
        });
    }
}
