/*
 * Works out the scroll position, from 0 to 1 on each axis, that brings a point or item to the
 * middle of the view, then jumps or glides there. Items are first turned into points, so one
 * formula serves both. The coroutines work out their target once at the start and do not follow
 * content that changes on the way.
 */
using System.Collections;

namespace SkilletStorm;

/// <summary>
/// Scrolls a point of the content, or one of its items, to the middle. A point is measured from the lower left corner of the content, in
/// its own units.
/// </summary>
public static class ScrollViewFocusFunctions
{
    public static Vector2 CalculateFocusedScrollPosition(this Scroll scrollView, Vector2 focusPoint)
    {
        var content = scrollView.Content;
        var scale = new Vector2(content.LocalScale.X, content.LocalScale.Y);
        Vector2 whole = content.Size * scale, view = content.Parent!.Size, position = scrollView.Position, focus = focusPoint * scale;
        // Content 1000 wide in a view of 200 with the focus at 500 gives (500 - 100) / 800 = 0.5;
        // a focus at 50 is clamped to 0. An axis that is off or whose content fits keeps its
        // position, which also avoids dividing by zero.
        if (scrollView.Horizontal && view.X < whole.X) position.X = Math.Clamp((focus.X - view.X / 2) / (whole.X - view.X), 0, 1);
        if (scrollView.Vertical && view.Y < whole.Y) position.Y = Math.Clamp((focus.Y - view.Y / 2) / (whole.Y - view.Y), 0, 1);
        return position;
    }

    public static Vector2 CalculateFocusedScrollPosition(this Scroll scrollView, Node item)
    {
        var content = scrollView.Content;
        var middle = content.ToLocal(item.ToWorld(new(item.Area.Center, 0)));
        // The local point is measured from the pivot, so the pivot's offset is added to measure
        // from the lower left corner. With height 1000 and pivot 1, -300 becomes 700.
        return scrollView.CalculateFocusedScrollPosition(new Vector2(middle.X, middle.Y) + content.Size * content.Pivot);
    }

    public static void FocusAtPoint(this Scroll scrollView, Vector2 focusPoint) => scrollView.Position = scrollView.CalculateFocusedScrollPosition(focusPoint);

    public static void FocusOnItem(this Scroll scrollView, Node item) => scrollView.Position = scrollView.CalculateFocusedScrollPosition(item);

    public static void FocusOnItemVertical(this Scroll scrollView, Node item) =>
        scrollView.Position = scrollView.Position with { Y = scrollView.CalculateFocusedScrollPosition(item).Y };

    /// <summary>Slows down towards the target and takes 1 / speed seconds, also while the game stands still.</summary>
    public static IEnumerator LerpToScrollPositionCoroutine(this Scroll scrollView, Vector2 targetNormalizedPos, float speed)
    {
        var from = scrollView.Position;
        // The speed must be above 0, or t never reaches 1. Halfway through, at t = 0.5, the view
        // has covered 0.75 of the way.
        for (float t = 0; t < 1; t += speed * Clock.RealDelta)
        {
            scrollView.Position = Vector2.Lerp(from, targetNormalizedPos, 1 - (1 - t) * (1 - t));
            yield return null;
        }
        // The loop ends without drawing t = 1, so the exact target is set here.
        scrollView.Position = targetNormalizedPos;
    }

    public static IEnumerator FocusAtPointCoroutine(this Scroll scrollView, Vector2 focusPoint, float speed)
    {
        yield return scrollView.LerpToScrollPositionCoroutine(scrollView.CalculateFocusedScrollPosition(focusPoint), speed);
    }

    public static IEnumerator FocusOnItemCoroutine(this Scroll scrollView, Node item, float speed)
    {
        yield return scrollView.LerpToScrollPositionCoroutine(scrollView.CalculateFocusedScrollPosition(item), speed);
    }
}
