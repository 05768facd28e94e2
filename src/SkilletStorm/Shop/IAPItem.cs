namespace SkilletStorm;

/// <summary>A card of the store, and the gems that it gives for free.</summary>
public sealed partial class IAPItem : Component
{
    public static bool IsFreeGemAvailable => false;

    /// <summary>-1 as long as none were taken.</summary>
    public static double TimeInSecondsRemainToGetFreeGem => -1;

    /// <summary>Tells when there are free gems again.</summary>
    public static void CheckPushNotificationStoreFreeGem()
    {
    }
}
