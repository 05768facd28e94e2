/*
 * Phases of a bubble's animation; NotAniming covers both fully open and closed.
 */
namespace Gameplay;

public enum OrderFoodPanelAnimState
{
    Opening = 0,
    NotAniming = 1,
    Closing = 2,
}
