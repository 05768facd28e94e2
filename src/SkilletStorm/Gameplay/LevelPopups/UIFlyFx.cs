/*
 * The icon grows where the node stands, then follows an arc to the target; on landing it is
 * hidden, the target pulses and the callback runs.
 */
namespace SkilletStorm;

/// <summary>A bought booster flies to its place, which jumps when it arrives.</summary>
public sealed class UIFlyFx : Component
{
    const float Bend = 8, FlightSeconds = 0.8f;

    [FromTemplate] Image? imgIcon;

    public void Show(Sprite? sprite, Node? target, Action onFinish)
    {
        Node.Active = true;
        imgIcon!.Sprite = sprite;
        Node.LocalScale = new(0.5f);
        // The target's position is read after the growth, at take-off; with no target the icon
        // flies to the world origin.
        Node.ScaleTo(0.3f, 1).Eased(Ease.Linear).InRealTime().OnDone(() => Fly(target?.WorldPosition ?? Vector3.Zero, target, onFinish));
    }

    public void Fly(Vector3 worldTargetPos, Node? targetObj, Action? onFinish)
    {
        var from = Node.WorldPosition;
        EffectManager.Instance.FollowArc(Node, new(from.X, from.Y), new(worldTargetPos.X, worldTargetPos.Y), Bend, FlightSeconds, () =>
        {
            Node.Active = false;
            // The target may be destroyed during the flight. The callback still runs then, and the
            // warning popup closes itself from it.
            if (targetObj.IsAlive())
            {
                targetObj.Active = true;
                new Sequence().Then(targetObj.ScaleTo(0.1f, 1.15f)).Then(targetObj.ScaleTo(0.2f, new Vector3(0.9f, 0.9f, 1))).Then(targetObj.ScaleTo(0.1f, 1)).For(targetObj).InRealTime();
            }
            onFinish?.Invoke();
        });
    }
}
