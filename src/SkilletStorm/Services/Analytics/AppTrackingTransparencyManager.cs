namespace SkilletStorm;

public enum TRACKING_STATUS
{
    NOT_DETERMINED = 0,
    RESTRICTED = 1,
    DENIED = 2,
    AUTHORIZED = 3,
}

/// <summary>Consent to tracking across applications, which only one kind of phone asks for. Elsewhere nobody tracks, and nobody is asked.</summary>
public static class AppTrackingTransparencyManager
{
    public static event Action<TRACKING_STATUS>? onAnswered;

    static AppTrackingTransparencyManager() => StageHost.Stopped += () => onAnswered = null;

    public static TRACKING_STATUS Status => TRACKING_STATUS.NOT_DETERMINED;

    public static bool CanAutoPopup() => false;

    public static void Request() => Tween.Delay(0, () => onAnswered?.Invoke(Status)).InRealTime();
}
