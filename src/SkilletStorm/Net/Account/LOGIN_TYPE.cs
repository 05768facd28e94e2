namespace SkilletStorm;

/// <summary>How the player's account is reached.</summary>
public enum LOGIN_TYPE
{
    DEVICE = 0,
    FACEBOOK = 1,
    APPLE = 2,
}
