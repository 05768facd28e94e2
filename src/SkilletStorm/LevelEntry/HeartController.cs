namespace SkilletStorm;

/// <summary>The player's hearts.</summary>
public static partial class HeartController
{
    public static void CheckRegainHeartNotification2() { }
}
