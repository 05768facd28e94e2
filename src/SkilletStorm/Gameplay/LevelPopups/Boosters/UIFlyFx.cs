/*
 * Plays the flight of a booster picture: Show lets it grow in place, then Fly moves it along a
 * bent path, hides it, makes the target bounce and calls onFinish.
 */
namespace SkilletStorm;

/// <summary>A bought booster flies to its place, which jumps when it arrives.</summary>
public sealed class UIFlyFx : Component
{
    const float Bend = 0.2f, FlightSeconds = 0.8f;

    [FromTemplate] Image imgIcon = null!;

    public void Show(Sprite? sprite, Node? target, Action onFinish)
    {
        Node.Active = true;
        imgIcon.Sprite = sprite;
        Node.LocalScale = new(0.5f);
        // Without a target it flies to the world's zero point.
        Node.ScaleTo(0.3f, 1).Eased(Ease.Linear).InRealTime().Finally(() => Fly(target?.WorldPosition ?? Vector3.Zero, target, onFinish));
    }

    public void Fly(Vector3 worldTargetPos, Node? targetObj, Action? onFinish)
    {
        var (from, way) = (Node.WorldPosition, worldTargetPos - Node.WorldPosition);
        // Moves the middle sideways by a fifth of the way: from (0, 0) to (10, 0) the path bends
        // through (5, 2).
        var middle = from + way / 2 + new Vector3(-way.Y, way.X, 0) * Bend;
        var end = targetObj.IsAlive() ? targetObj : (Destination)worldTargetPos;
        Node.Follow(FlightSeconds, Curve.Through(from, middle, worldTargetPos), end).Eased(Ease.InOutQuad).InRealTime().Finally(() =>
        {
            Node.Active = false;
            // The target may vanish during the flight; onFinish is called all the same.
            if (targetObj.IsAlive())
            {
                targetObj.Active = true;
                new Sequence().Then(targetObj.ScaleTo(0.1f, 1.15f)).Then(targetObj.ScaleTo(0.2f, new Vector3(0.9f, 0.9f, 1))).Then(targetObj.ScaleTo(0.1f, 1))
                    .For(targetObj).InRealTime();
            }
            onFinish?.Invoke();
        });
    }
}
