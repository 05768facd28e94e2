/*
 * Slides a node between fixed heights. Enabling shrinks it to nothing, and one real-time second
 * later ShowAnim drops it to its resting height; HideAnim sends it up from wherever it then
 * stands.
 */
namespace SkilletStorm;

/// <summary>A panel that drops in from above and leaves the way it came.</summary>
public sealed class DropDownController : Component
{
    const float Above = 120, Gone = 600;

    [FromTemplate] float dropDownPosY = -5;

    protected override void OnEnabled()
    {
        Node.LocalScale = Vector3.Zero;
        Tween.Delay(1, ShowAnim).For(this).InRealTime();
    }

    public void ShowAnim() => Move(Above, dropDownPosY, 0.5f, Ease.OutBack);

    public void HideAnim() => Move(Node.LocalPosition.Y, Gone, 1, Ease.Linear);

    void Move(float from, float to, float seconds, Ease ease)
    {
        // The delayed or a late call may come after the node has died.
        if (!Node.IsAlive()) return;
        Node.LocalScale = Vector3.One;
        Node.LocalPosition = Node.LocalPosition with { Y = from };
        Node.MoveLocal(seconds, y: to).Eased(ease);
    }
}
