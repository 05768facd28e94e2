namespace SkilletStorm;

/// <summary>Consent to tracking across applications, which only one kind of phone asks for.</summary>
public static class AppTrackingTransparencyManager
{
    public static bool CanAutoPopup() => false;
}
