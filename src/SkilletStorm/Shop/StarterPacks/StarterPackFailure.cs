namespace SkilletStorm;

/// <summary>The popup of a pack against losing.</summary>
public sealed partial class StarterPackFailure : UIPopWindows
{
    /// <summary>The last one was closed without taking the pack.</summary>
    public static bool closeNotBuy;

    static StarterPackFailure() => StageHost.Stopped += () => closeNotBuy = false;
}
