namespace SkilletStorm;

/// <summary>The first popup that offers to end the ads.</summary>
public sealed partial class UINoAds : UIPopWindows
{
    /// <summary>Its rest is over.</summary>
    public static event Action? onWatchAdsCoolDownSuccess;

    static UINoAds() => StageHost.Stopped += () => onWatchAdsCoolDownSuccess = null;

    /// <summary>Not while there are no ads.</summary>
    public static bool CanShowUINoAds() => false;

    public static void RaiseCoolDownSuccess() => onWatchAdsCoolDownSuccess?.Invoke();
}
