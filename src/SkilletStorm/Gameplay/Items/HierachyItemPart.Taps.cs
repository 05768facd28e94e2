/*
 * Turns input on a part's touch area into taps of its item. AddClickEvents subscribes the kinds
 * that the item asked for, and their handlers end in Tap, which notes the kind in a static shared
 * by all parts before the item's rules run.
 */
using Hearthkit;

namespace Gameplay;

public sealed partial class HierachyItemPart
{
    const double DOUBLE_CLICK_SECONDS = 0.5;
    /// <summary>
    /// So far back that the first press can't be taken for the second of a pair.
    /// </summary>
    double lastClickTick = double.MinValue;

    static HierachyItemPart() => StageHost.Stopped += () => LastInteractionType = USER_INTERACTION_TYPE.NONE_INTERACTION;

    /// <summary>Of any part.</summary>
    public static USER_INTERACTION_TYPE LastInteractionType { get; private set; }

    /// <summary>Listens to the touch area, which is the last child.</summary>
    /// <param name="doubleClickHasDelay">A double press is then nothing else; otherwise each of its presses also counts as one.</param>
    public void AddClickEvents(bool click, bool doubleClick, bool pointerDown, bool doubleClickHasDelay)
    {
        // The touch area must stay the last child; ImageCollection moves it back to the end after
        // adding its pictures.
        var area = Utilities.LastChild(go)
            ?? throw new InvalidDataException($"{nameof(HierachyItemPart)} This item has click events but has no Touch Area: {Name}");
        var handler = area.Get<PointerDownHandler>()
            ?? throw new InvalidDataException($"This item has click events but has no PointerDownHandler component: {Name}");
        if (click) handler.AddAction(1, () => Tap(USER_INTERACTION_TYPE.CLICK));
        if (pointerDown) handler.AddAction(0, () => Tap(USER_INTERACTION_TYPE.POINTER_DOWN));
        if (!doubleClick) return;
        if (doubleClickHasDelay) handler.AddAction(2, () => Tap(USER_INTERACTION_TYPE.DOUBLE_CLICK));
        else handler.AddAction(0, DoubleClickAtOnce);
    }

    void DoubleClickAtOnce()
    {
        // Each press is compared with the one before: at 10.0, 10.3 and 10.6 seconds, both the
        // second and the third count as double.
        var isDouble = Clock.Real - lastClickTick < DOUBLE_CLICK_SECONDS;
        lastClickTick = Clock.Real;
        if (isDouble) Tap(USER_INTERACTION_TYPE.DOUBLE_CLICK);
    }

    void Tap(USER_INTERACTION_TYPE type)
    {
        LastInteractionType = type;
        item.OnTap(type, this);
    }
}
