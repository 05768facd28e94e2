namespace SkilletStorm;

/// <summary>What the pointing hand does, and with it the tap that is asked for.</summary>
public enum UIFocusHandAnim
{
    NONE = 0,
    CLICK = 1,
    DOUBLE_CLICK = 2,
}
