/*
 * Passes presses and drags on its node to callbacks that other code assigns; an unset one is
 * skipped.
 */
namespace SkilletStorm;

/// <summary>Tells of presses and drags on a scroll view.</summary>
public sealed class ScrollRectUtility : Component
{
    /// <summary>
    /// Plain delegates, not events: assigning with = drops the listeners set before, += keeps them.
    /// </summary>
    public Action? onPointerDownCallBack, onBeginDragCallBack, onDragCallBack, onEndDragCallBack, onDraggingCallback;

    protected override void OnPointerDown(in Pointer p) => onPointerDownCallBack?.Invoke();
    protected override void OnDragStart(in Pointer p) => onBeginDragCallBack?.Invoke();
    protected override void OnDrag(in Pointer p) => onDragCallBack?.Invoke();
    protected override void OnDragEnd(in Pointer p) => onEndDragCallBack?.Invoke();
}
