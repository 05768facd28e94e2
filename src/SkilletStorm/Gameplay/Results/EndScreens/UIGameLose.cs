namespace SkilletStorm;

/// <summary>The screen after a lost level.</summary>
public sealed partial class UIGameLose : UIPopWindows
{
    static UIGameLose() => StageHost.Stopped += () => lvGameLose = 0;

    /// <summary>The level lost last; 0 after another was started.</summary>
    public static int lvGameLose;
}
