namespace SkilletStorm;

/// <summary>The teams' popup. There is an instance while it is open.</summary>
public sealed partial class SocialController : UIPopWindows
{
    static SocialController() => StageHost.Stopped += () => Instance = null;

    public static SocialController? Instance { get; private set; }
}
