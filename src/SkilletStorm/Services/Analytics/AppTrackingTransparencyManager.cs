/*
 * Keeps the player's tracking status in the settings and hands it to listeners on request, without
 * showing any question itself. Request reads back what SetAuthorizationStatus stored and raises
 * onAuthorizationATTDone, so listeners must subscribe before the answer comes.
 */
namespace SkilletStorm;

/// <summary>
/// The settings hold these as numbers, so a changed number would give stored answers another
/// meaning.
/// </summary>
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
    const string AUTHORIZATION_STATUS = "AUTHORIZATION_STATUS";

    public static event Action<TRACKING_STATUS>? onAuthorizationATTDone;

    static AppTrackingTransparencyManager() => StageHost.Stopped += () => onAuthorizationATTDone = null;

    public static TRACKING_STATUS GetAuthorizationStatus() => (TRACKING_STATUS)Settings.GetInt(AUTHORIZATION_STATUS);

    public static void SetAuthorizationStatus(TRACKING_STATUS status) => Settings.Set(AUTHORIZATION_STATUS, (int)status);

    public static bool IsAppTrackingAccepted() => Settings.GetInt("IOS_REQUEST_ADS_TRACKING_ACCEPT") == 1;

    public static bool CanAutoPopup() => false;

    /// <summary>
    /// The status is read when the delay ends, not when Request is called, so a status set in
    /// between is the one reported.
    /// </summary>
    public static void Request() => Tween.Delay(0, () => onAuthorizationATTDone?.Invoke(GetAuthorizationStatus())).InRealTime();
}
