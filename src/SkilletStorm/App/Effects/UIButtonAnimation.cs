/*
 * Shrinks its node to 0.9 of its size on a press and restores it on release, in real time. Both
 * targets come from the size stored at creation, not the current one, so quick presses do not add
 * up.
 */
namespace SkilletStorm;

/// <summary>Lets its node give way under the finger.</summary>
public sealed class UIButtonAnimation : Component
{
    const float Pressed = 0.9f, Seconds = 0.2f;
    [NonSerialized] public Vector3 originalScale = Vector3.One;

    protected override void OnCreated() => originalScale = Node.LocalScale;

    protected override void OnPointerDown(in Pointer p) => Node.ScaleTo(Seconds, originalScale * Pressed).InRealTime();

    protected override void OnPointerUp(in Pointer p) => Node.ScaleTo(Seconds, originalScale).InRealTime();

    protected override void OnDestroyed() => Node.LocalScale = originalScale;
}
