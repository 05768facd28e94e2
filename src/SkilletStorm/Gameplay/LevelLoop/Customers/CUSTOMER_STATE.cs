namespace Gameplay;

/// <summary>How a customer feels and moves.</summary>
public enum CUSTOMER_STATE
{
    HAPPY = 0,
    WALK = 1,
    WALK_ANGRY = 2,
    ANGRY = 3,
    SAD = 4,
    IDLE = 5,

    /// <summary>End marker, also "no mood".</summary>
    CUSTOMER_STATE_COUNT = 6,
}
