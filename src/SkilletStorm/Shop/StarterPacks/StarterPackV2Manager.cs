namespace SkilletStorm;

/// <summary>The second starter pack. It is not on sale yet.</summary>
public static partial class StarterPackV2Manager
{
    /// <summary>It opened by itself in this run.</summary>
    public static bool autoPopupCalled;

    static StarterPackV2Manager() => StageHost.Stopped += () => autoPopupCalled = false;

    public static bool CanAutoPopup() => false;

    public static bool CanShowButton(out TimeSpan timeLeft)
    {
        timeLeft = TimeSpan.Zero;
        return false;
    }
}
