namespace SkilletStorm;

/// <summary>The teams' popup. There is an instance while it is open.</summary>
public sealed partial class SocialController : UIPopWindows
{
    static SocialController() => StageHost.Stopped += () => Instance = null;

    public static SocialController? Instance { get; private set; }

    /// <summary>The player has taken the gift for joining a team, and sees what it covered.</summary>
    public void OnGiftTaken()
    {
    }
}
