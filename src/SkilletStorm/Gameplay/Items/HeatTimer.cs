/*
 * Names the four states of a heat timer, numbered 0 to 3.
 */
namespace Gameplay;

public sealed partial class HeatTimer : Component
{
    public enum TimerState { None = 0, Idle = 1, Upping = 2, Downing = 3 }
}
