namespace SkilletStorm;

/// <summary>The screen after a won level.</summary>
public sealed partial class UIGameWin : UIPopWindows
{
    static UIGameWin() => StageHost.Stopped += () => isLastKeyCollected = false;

    /// <summary>The level gave the last key of its restaurant.</summary>
    public static bool isLastKeyCollected;
}
