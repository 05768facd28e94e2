namespace Hearthkit;

/// <summary>Tells when its node is pressed and let go, and the direction of the way between.</summary>
public sealed class PointerHoverHandler : Component
{
    public float limit = 20;
    public event Action? DoOnPointerDown;
    public event Action? DoOnPointerUp;
    /// <summary>Called at every release, with None after a tap.</summary>
    public Action<Direction>? OnSwipe { get; set; }

    protected override void OnPointerDown(in Pointer p) => DoOnPointerDown?.Invoke();

    protected override void OnPointerUp(in Pointer p)
    {
        DoOnPointerUp?.Invoke();
        OnSwipe?.Invoke(Swipe.GetDirection(p.Pressed, p.Position, limit));
    }
}
