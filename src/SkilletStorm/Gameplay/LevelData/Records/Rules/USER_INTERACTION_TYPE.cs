/*
 * The gestures that interaction rules match on; explicit numbers keep each value independent of
 * declaration order.
 */
namespace SkilletStorm;

public enum USER_INTERACTION_TYPE
{
    NONE_INTERACTION = 0,
    CLICK = 1,
    DOUBLE_CLICK = 2,
    POINTER_DOWN = 3,
    DRAG_DROP = 4,
    USER_INTERACTION_TYPE_COUNT = 5,
}
