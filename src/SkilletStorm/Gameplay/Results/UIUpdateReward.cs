namespace SkilletStorm;

/// <summary>The gift after an update.</summary>
public sealed partial class UIUpdateReward : UIPopWindows
{
    public static bool IsShowed { get; private set; }
}
