/*
 * Plays the collecting animation on its own node, and lends the same animation to Race1vs1FlyItem
 * through the static Collect. Setup only sets the picture and can come before or during the
 * flight.
 */
namespace SkilletStorm;

/// <summary>Something collected in a race flies to the button of that race.</summary>
public sealed class FlyItem : Component
{
    [FromTemplate] Image imgTarget = null!;

    public void Setup(Sprite spriteImgTarget) => imgTarget.Sprite = spriteImgTarget;

    public void PlayAnimationCollect(Vector3 startPos, Destination endPos, Action? onFinished) => Collect(Node, startPos, endPos, onFinished);

    /// <summary>Pops, waits and flies, a little smaller than it came.</summary>
    internal static void Collect(Node item, Vector3 start, Destination end, Action? onFinished)
    {
        const float Pop = 0.15f, Waits = 0.5f, FlightSeconds = 1, Rests = 0.2f;
        AudioManager.Instance?.PlayMusicNormal(TypeAudio.Sound_Fly_Item);
        item.WorldPosition = start;
        item.LocalScale = new(0.7f, 0.7f, 1);
        // The callback comes after 2.15 seconds: three pops of 0.15, a wait of 0.5, a flight of 1
        // and a rest of 0.2. The item is neither hidden nor destroyed here; that is left to the
        // caller.
        new Sequence()
            .Then(item.ScaleTo(Pop, 1.2f)).Then(item.ScaleTo(Pop, 0.9f)).Then(item.ScaleTo(Pop, 1)).Wait(Waits)
            .Then(item.MoveWorld(FlightSeconds, end)).With(item.ScaleTo(FlightSeconds, 0.63f))
            .Call(() => AudioManager.Instance?.PlayMusicNormal(TypeAudio.Reward_Land)).Wait(Rests)
            .For(item).Finally(() => onFinished?.Invoke());
    }
}
