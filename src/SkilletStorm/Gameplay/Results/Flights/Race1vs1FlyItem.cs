/*
 * Flies a collected item to the race button with the animation of FlyItem.Collect.
 */
namespace SkilletStorm;

public sealed class Race1vs1FlyItem : Component
{
    /// <summary>Where the button of the race usually is.</summary>
    static readonly Vector3 usualPlace = new(2.5f, -1.1f, 0);

    [FromTemplate] Image imgTarget = null!;

    public void Setup(Sprite spriteImgTarget) => imgTarget.Sprite = spriteImgTarget;

    /// <summary>
    /// A null or destroyed button is replaced by the usual place, so the flight still has a target.
    /// </summary>
    public void PlayAnimationCollect(Vector3 startPos, Node? endPosGo, Action? onFinished) =>
        FlyItem.Collect(Node, startPos, endPosGo.IsAlive() ? endPosGo : (Destination)usualPlace, onFinished);
}
