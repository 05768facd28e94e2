namespace SkilletStorm;

/// <summary>Where a swipe turns the store's tabs. A list that only goes up and down keeps drags to itself, so it has one of its own.</summary>
public sealed class StoreGestureController : Component
{
    protected override void OnDragEnd(in Pointer pointer) => StoreController.Instance?.MoveBySwipeGesture(pointer.Position - pointer.Pressed);
}
