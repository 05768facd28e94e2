/*
 * Plays the flight of a collected item, from its first spring to the callback at the end. Setup
 * gives the picture, then one of the two PlayAnimationCollect overloads picks the scales, the
 * flight time and the kind of movement. Both hand over to SpringAndFly, which runs the shared
 * sequence and starts the movement when the rest is over.
 */
namespace SkilletStorm;

/// <summary>What a level has earned for an event: it springs up on the map and flies into the event's button.</summary>
public sealed class KRFlyItem : Component
{
    const float SpringSeconds = 0.15f, RestSeconds = 0.5f, FlySeconds = 1, CurveSeconds = 2, AfterSeconds = 0.2f;

    [FromTemplate] Image imgTarget = null!;
    [FromTemplate] Label txtScore = null!;

    public void Setup(Sprite? spriteImgTarget) => imgTarget.Sprite = spriteImgTarget;

    /// <param name="ojbEnd">Where this is, the flight ends.</param>
    public void PlayAnimationCollect(Vector3 startPos, Vector3 endPos, Action? onFinished, int score, Node? ojbEnd, float delay)
    {
        Node.WorldPosition = startPos;
        txtScore.Node.Active = score > 0;
        txtScore.Text = "+" + score.ToShown();
        // The target is chosen when the flight starts, not when the method is called, so a node
        // destroyed during the delay or the spring falls back to endPos.
        SpringAndFly(0.7f, 0.63f, delay, FlySeconds, onFinished, () => Node.MoveWorld(FlySeconds, ojbEnd.IsAlive() ? ojbEnd : (Destination)endPos));
    }

    /// <param name="paths">The control points of a curve.</param>
    public void PlayAnimationCollect(IReadOnlyList<Vector3> paths, Action? onFinished) =>
        SpringAndFly(0.5f, 0.55f, 0, CurveSeconds, onFinished, () => Node.Follow(CurveSeconds, Curve.Bezier(paths)).Eased(Ease.Linear));

    void SpringAndFly(float firstScale, float lastScale, float delay, float seconds, Action? onFinished, Action fly)
    {
        AudioManager.Instance.PlayMusicNormal(TypeAudio.Sound_Fly_Item);
        Node.LocalScale = new(firstScale, firstScale, 1);
        // The sequence does not wait for what Call starts, so the next Wait has to cover the
        // flight. With no delay and a flight of 1 second, onFinished comes after 0.45 + 0.5 + 1 +
        // 0.2 = 2.15 seconds.
        new Sequence().Wait(delay).Then(Node.ScaleTo(SpringSeconds, 1.2f)).Then(Node.ScaleTo(SpringSeconds, 0.9f)).Then(Node.ScaleTo(SpringSeconds, 1))
            .Wait(RestSeconds).Call(() =>
            {
                Node.ScaleTo(FlySeconds, lastScale);
                fly();
            }).Wait(seconds + AfterSeconds).For(this).Finally(() => onFinished?.Invoke());
    }
}
